// Orders: the one that the player may give, and what all of them bring.
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/ForceConstant.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/forces/IsDue.h"
#include "game/net/AppNetworkSystem_force_war.h"

using GameDataSystem::m_ForceAddAllStateOpp;
using GameDataSystem::m_ForceAddAllStateSelf;
using GameDataSystem::m_ForceWar_AllBuff;

namespace {

// Hands the one value over as a span of length one, so the text behind the id can take a single
// value and no more.
void Write(const Ref<UILabel>& label, const std::string& id, const FormatValue& value) {
  label->SetText(LanguageStringTable::GetText(id, std::span(&value, 1)));
}

}  // namespace

// ---- Who may give which: the first three, the elders, and those who come after them

int ForceWarUIManager::CheckForceRank() {
  // The limits are tried from the highest titles down, and the first that still holds the place
  // decides. With limits of, say, 5, 30 and 60, a place of 12 fails the first, passes the second
  // and gives order 2. Without a row for the account the place is 0, the loop doesn't run and the
  // answer is 0: no order. A table too short for a title skips that title instead of reading past
  // its end.
  const auto& reaches = GameDataSystem::m_force_rank_range;
  const auto& mine = GameDataSystem::m_account_force;
  const int place = mine ? mine->force_rank : 0;
  constexpr std::array<std::size_t, 3> kLast{3, 8, 9};  // titles that still give an order
  for (int i = 0; place > 0 && i < 3; ++i) {
    if (kLast[i] < reaches.size() && place <= reaches[kLast[i]]) return i + 1;
  }
  return 0;
}

// A player without an order still gets a filled panel: shown falls back to 1 so that the text keys
// and the icon have a valid number, while the buttons hang on command itself and stay hidden.
void ForceWarUIManager::SetCommandPushPanelContent() {
  const int command = CheckForceRank(), shown = std::max(command, 1);
  m_RankCommandBtn->SetActive(command > 0);
  m_RankCommandBtnTimes->SetActive(command > 0);
  const std::string number = std::to_string(shown);
  for (const auto& name : {m_lbRankCommand, m_lbPushCommandName}) {
    name->SetText(LanguageStringTable::GetText("FORCE_WAR_RANKCOMMAND" + number));
  }
  const int place = ForceWarOrders::PlaceOf(shown);
  Write(m_lbPushCommandContent, "FORCE_WAR_SKILL_TIP" + number,
        place < 0 ? FormatValue("") : FormatValue(GameDataSystem::m_ForceCommandData[place]));
  // Command ids count from 1, the array from 0. The range check keeps an unknown id from writing
  // outside the three places, and an order that nobody has given stays at 0.
  std::array<int, 3> times{};
  for (const auto& order : GameDataSystem::m_force_command_self) {
    if (order && order->command_id > 0 && order->command_id <= 3) times[order->command_id - 1] = order->command_times;
  }
  m_lbPushCommandTimes->SetText(
      LanguageStringTable::GetText("FORCE_WAR_COMMAND_USE_TIMES", times[0], times[1], times[2]));
  m_lbPushCommandCost->SetText(Number(ForceConstant("force_rank_command_cost_" + number, 0)));
  for (int i = 0; i < 3; ++i) m_CommandIcon[i]->SetActive(i + 1 == shown);
}

void ForceWarUIManager::OnForceRankCommandClick() {
  MenuSoundManager::PlaySound("UI_open");
  m_CommandPushObj->SetActive(true);
}

// The order is worked out anew from the player's rank when he clicks, not read back from the
// panel, whose number may be the fallback.
void ForceWarUIManager::OnForcePushCommandClick() {
  MenuSoundManager::PlaySound("UI_open");
  m_CommandPushObj->SetActive(false);
  AppNetworkSystem::GVG_RankCommand(CheckForceRank(), {this, &ForceWarUIManager::OnRankCommandCallback});
}

// Nothing is changed here by hand after a success: orders, broadcasts and team are asked for
// again, and their answers redraw the screen. Of the effects, Add_Power shows the cheer alone,
// All_Fire the renascence at once and the cheer with a delay of 1, and other orders the renascence
// alone.
void ForceWarUIManager::OnRankCommandCallback(const Answer&, int code, const std::string&) {
  if (code < 0) return;
  AskForOrders();
  AppNetworkSystem::GVG_GetBroadcastRecords({this, &ForceWarUIManager::GetBroadcastRecordsCallback});
  AskForTeam();
  const int command = CheckForceRank();
  if (command != Add_Power) SetEffectRenascence();
  if (command == Add_Power) SetEffectInspire();
  if (command == All_Fire) CallLater(1, &ForceWarUIManager::SetEffectInspire);
}

void ForceWarUIManager::SetEffectInspire() {
  MenuSoundManager::PlaySound("UI_cheer");
  for (const auto& member : m_TeamMember) member->ShowInspire();
}
void ForceWarUIManager::SetEffectRenascence() {
  for (const auto& member : m_TeamMember) member->ShowRenascence();
}

// ---- Those in the air

void ForceWarUIManager::AskForOrders() {
  AppNetworkSystem::GVG_GetRankCommandRecords({this, &ForceWarUIManager::SetForceSkillState});
}

// The next fight must do without an order that has ended. Somebody may have called out another, and all have got up.
void ForceWarUIManager::WatchOrders() {
  // The new number is kept in any case, and the old one is compared with it. From 2 to 3 or from 2
  // to 2 nothing more happens here; from 3 to 2 the bonus is counted again and the server is
  // asked.
  const int before = std::exchange(m_Orders, ForceWarOrders::InTheAir());
  if (m_Orders >= before) return;
  ShowBonus();
  AskForOrders();
  AskForTeam();
}

// Somebody of the own force has been talked about: it may have been for an order.
void ForceWarUIManager::GetCommandData() {
  // The test for an active object has to come first: IsDue moves its time on when it says yes, so
  // asking it while hidden would use up the five seconds for nothing.
  if (object().active() && IsDue(m_Time_Broadcast, 5)) AskForOrders();
}

// Takes the answer to AskForOrders and redraws what depends on orders: the own list, those of the
// other forces, the push panel and the bonus.
void ForceWarUIManager::SetForceSkillState(const Answer&, int code, const std::string&) {
  if (code < 0) return;
  CountToSendNetwork();
  m_SelfForceRankCommandUI->Show(GameDataSystem::m_force_command_self);
  // The map sorts by force number, so the panels are filled in ascending order whatever order the
  // records come in. With forces 3 and 1 in the records, the first panel gets 1 and the second 3.
  // Forces beyond the last panel are dropped.
  std::map<int, List<Row<t_force_command_records>>> others;
  for (const auto& order : GameDataSystem::m_force_command_else) {
    if (order) others[order->force_id].push_back(order);
  }
  auto panel = m_OtherForceRankCommandUI.begin();
  for (const auto& [force, orders] : others) {
    if (panel == m_OtherForceRankCommandUI.end()) break;
    const auto title = (*panel)->object().FindChild("m_ForceTitle");
    title->GetComponent<UILabel>()->SetText(LanguageStringTable::GetText("FORCE_NO" + std::to_string(force)));
    (*panel++)->Show(orders);
  }
  SetCommandPushPanelContent();
  ShowBonus();
}

// Counts first, because both bonuses are worked out from the counted state. The labels show the
// sum with its fraction, while the stored parts are whole numbers: 12.5 is kept as 12.
void ForceWarUIManager::ShowBonus() {
  ForceWarOrders::Count(GameDataSystem::m_force_command_self, GameDataSystem::own::m_ForceAddAllStateSelf);
  const float orders = ForceWarOrders::CommandBonus(GameDataSystem::own::m_ForceAddAllStateSelf);
  const float inspired = ForceWarOrders::InspireBonus(m_ForceAddAllStateSelf);
  // Places 0 and 1 belong to the own force, 2 and 3 to the opponent's, which SetOppBuffState
  // fills.
  GameDataSystem::own::m_ForceWar_AllBuff[0] = static_cast<int>(orders);
  GameDataSystem::own::m_ForceWar_AllBuff[1] = static_cast<int>(inspired);
  Write(m_lbATK, "FORCE_ATK", orders + inspired);
  Write(m_lbHP, "FORCE_HP", orders + inspired);
  Write(m_lbDEF, "FORCE_DEF", 0);
  Write(m_CommandFightPointAdd, "FORCE_WAR_COMMAND_FIGHT_POINT",
        ForceConstant("force_rank_command_bonus", 100) * m_ForceAddAllStateSelf[0]);
}

// The counterpart of ShowBonus for the opponent, without labels. The pep talk goes in as 0 or 1
// after the count and before InspireBonus reads the state. The test for an empty list has to stand
// before the look at its first record.
void ForceWarUIManager::SetOppBuffState() {
  ForceWarOrders::Count(GameDataSystem::m_force_command_others, GameDataSystem::own::m_ForceAddAllStateOpp);
  const auto& inspired = GameDataSystem::own::m_account_force_command_records_others;
  GameDataSystem::own::m_ForceAddAllStateOpp[2] = !inspired.empty() && inspired[0]->inspire_stack > 0;
  GameDataSystem::own::m_ForceWar_AllBuff[2] = static_cast<int>(ForceWarOrders::CommandBonus(m_ForceAddAllStateOpp));
  GameDataSystem::own::m_ForceWar_AllBuff[3] = static_cast<int>(ForceWarOrders::InspireBonus(m_ForceAddAllStateOpp));
}
