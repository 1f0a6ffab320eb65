/*
 * Runs the escort's side of a series of up to five duels: announcing each one, keeping its result,
 * marking the cells and deciding who has won. The results and the number of the current duel are
 * in the store, and everything shown or decided is derived from them. Count must come before
 * MarkCells and Decide, as both take the duel number to have moved on already. At the end the
 * outcome is reported, and the answer determines whether rewards are shown beside it.
 */
#include "game/escort/UIEscortRobFight.h"

#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/ui/MenuManager_return.h"

REGISTER(UIEscortRobFight)

using namespace GameDataSystem;

namespace {

constexpr int kDuels = 5;

// In the flags 1 is a duel won and -1 one lost. A 0 is in neither count, whether the duel is still
// to come or ended without a winner.
int Duels(int result) { return static_cast<int>(std::ranges::count(m_escort_rob_fight_flags, result)); }

}  // namespace

void UIEscortRobFight::Awake() {
  DuelSeries::Awake();
  Listen(this, Event::ESCORT_ROB_FIGHT_START, [this](GameEvent&) { BeginDuel(); });
  Listen(this, Event::GAME_GIVE_UP, [](GameEvent&) { MenuManager::SetInitMenu(MenuManager::MENU::ESCORT_MENU); });
  const auto follow = [this](EventName event, const Ref<DuelPlate>& plate) {
    // The plate is captured by value, because the reference belongs to a call that is over when
    // the event arrives.
    Listen(this, event, [plate](GameEvent& evt) { plate->SetHp(evt.iDataArray[1], evt.iDataArray[2]); });
  };
  follow(Event::ESCORT_ROB_PLAYER_DAMAGE, m_PlayerPlate);
  follow(Event::ESCORT_ROB_OPPONENT_DAMAGE, m_OpponentPlate);
  // Five zeros clear the results of an earlier series, which Decide would otherwise count.
  own::m_escort_rob_fight_flags = std::vector<int>(kDuels);
  m_PlayerPlate->m_labelName->SetText(Markup::Harmless(GameGlobalVariables::account_username));
  // Without this data the opponent's label keeps its text. Entry 1 is the name shown here, while
  // entry 0 goes into the report.
  if (m_escort_robed_string_data)
    m_OpponentPlate->m_labelName->SetText(Markup::Harmless(m_escort_robed_string_data[1]));
}

// ---- Who fights

std::string UIEscortRobFight::RoundText() const {
  return LanguageStringTable::GetText("ESCORT_FIGHT_ROUND_" + std::to_string(m_escort_rob_fight_order));
}

void UIEscortRobFight::ShowFighters() {
  const auto stage = StageCharSystem::instance;
  const auto show = [&](const Ref<SceneObject>& fighter, const Ref<DuelPlate>& plate) {
    // A fighter without a record leaves his plate as it was.
    if (const auto record = stage->m_roster.GetCharDataByTransform(fighter)) plate->Show(*record, record->m_lv);
  };
  show(stage->m_roster.GetPlayer(0), m_PlayerPlate);
  show(stage->m_roster.GetOpponent(0), m_OpponentPlate);
}

void UIEscortRobFight::CallNext() {
  dispatchEvent(Event::ESCORT_ROB_NEXT_FIGHT, {.id = m_escort_rob_fight_order});
  // EscortTimerUI answers this by writing the full time for the new duel.
  dispatchEvent(Event::ESCORT_ROB_TIME_RESET);
}

void UIEscortRobFight::MarkCells() {
  // Needs a duel number of at least 1. After the second duel it is 2: cell 1 is greyed and
  // stamped, and cell 2 lights up as the next. After the fifth there is no next cell to light.
  const int next = m_escort_rob_fight_order, last = next - 1;
  const bool won = m_escort_rob_fight_flags[last] == 1;
  const auto mark = [&](std::array<Ref<DuelCell>, 5>& cells, bool winner) {
    cells.at(last)->SetGray(true);
    cells[last]->Stamp(winner);
    if (next < kDuels) cells[next]->SetGray(false);
  };
  mark(m_PlayerTeam, won);
  mark(m_OpponentTeam, !won);
}

// ---- How it goes

void UIEscortRobFight::Count(int result) { own::m_escort_rob_fight_flags[own::m_escort_rob_fight_order++] = result; }

// A duel that runs out of time counts for nobody. After the last one the guards need no more than a draw.
int UIEscortRobFight::Decide() const {
  constexpr int kEnough = 3;
  const int won = Duels(1), lost = Duels(-1);
  // Three of five can't be overtaken, so the series may end early. Otherwise 0 means it goes on: 2
  // to 1 after four duels is still open, but after five it is a win, and 2 to 2 a loss.
  if (won == kEnough) return 1;
  if (lost == kEnough) return -1;
  return m_escort_rob_fight_order < kDuels ? 0 : won > lost ? 1 : -1;
}

// ---- The end

void UIEscortRobFight::Report(bool won) {
  // Only the side that won is sent, not the score: a series won 2 to 1 is reported as 3 too.
  AppNetworkSystem::EndEscortRob(m_escort_rob_path_id, won ? 3 : -3, m_escort_robed_string_data[0],
                                 {this, &UIEscortRobFight::Response_End});
}

// A refused report leaves the numbers out, not the way home.
void UIEscortRobFight::Response_End(const Row<WWWResponse>&, int code, const std::string&) {
  // Remembered for ShowResource. The result is shown a second later in either case, with the
  // winner worked out again from the stored flags.
  m_bReported = code > 0;
  CallLater(1, Callback<>(this, [this] { ShowFightResult(Decide() > 0); }));
}

void UIEscortRobFight::ShowResource() {
  m_labelWin->SetText(std::to_string(Duels(1)));
  m_labelLose->SetText(std::to_string(Duels(-1)));
  const auto& all = GetCacheRewardInfoList();
  // After a refusal the cached list is ignored, so rewards left in it from something else are not
  // shown as this fight's.
  const auto rewards = m_bReported && !all.empty() ? all[0] : nullptr;
  // The second panel also serves when the pieces were turned into evo books, even if the merged
  // list is empty.
  const bool pieces = rewards && (HaveCharPiecesToEvoBook || !rewards->m_merged_reward_items.empty());
  m_nodeResource->SetActive(!pieces);
  m_nodeResource_piece->SetActive(pieces);
  if (pieces) return ShowPieces(*rewards);
  const auto write = [&](const Ref<UILabel>& label, const char* currency) {
    // Blank after a refusal, 0 if the report was accepted but no reward is listed, and otherwise
    // the amount.
    label->SetText(!m_bReported ? "" : Number(rewards ? rewards->GetAccountResource(currency) : 0));
  };
  write(m_labelMoney, "game_money");
  write(m_labelHeroExp, "hero_exp");
  write(m_labelEscortPoint, "escort_points");
}

void UIEscortRobFight::ShowPieces(const t_reward_info& rewards) {
  m_labelMoney_piece->SetText(Number(rewards.GetAccountResource("game_money")));
  m_labelEscortPoint_piece->SetText(Number(rewards.GetAccountResource("escort_points")));
  m_labelEvoBook->SetText(Number(rewards.GetAccountResource("evo_book")));
  m_nodePiece->SetActive(!HaveCharPiecesToEvoBook);
  m_nodeEvoBook->SetActive(HaveCharPiecesToEvoBook);
  if (HaveCharPiecesToEvoBook) {
    return m_labelEvoDesc->SetText(
        LanguageStringTable::GetText("EVOLUTION_EVO_BOOK_25", GetCharacterDef_Name(OriEvoChar)));
  }
  // Entry 0 exists here: without the evo book flag, ShowResource calls this only when the merged
  // list isn't empty.
  const auto& piece = rewards.m_merged_reward_items[0];
  m_nodeCharPiece->Refresh(piece);
  const auto item = GetItemDef(piece->item_id);
  m_labelCharPiece->SetText((item ? item->c_name : "") + StringTable::GetStringByKey("PIECE_STR") + " X 1");
}

void UIEscortRobFight::OnClickEndEscortRobFight() {
  MenuSoundManager::PlaySound("OPEN");
  MenuManager::SetInitMenu(MenuManager::MENU::ESCORT_MENU);
  // The stage is left a second later, after the menu to return to has been set.
  StartRoutine(Leave());
}
Routine UIEscortRobFight::Leave() {
  co_await Seconds(1);
  StageCharSystem::instance->ReadyToExitStage();
}
