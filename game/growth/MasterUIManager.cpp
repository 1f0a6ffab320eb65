/*
 * Runs the window of a level that belongs to the whole account, from showing its values to asking
 * for the next level. RefreshValue stores the values of this level and the next in pre_Data and
 * now_Data. A good answer to the request turns their difference into a queue, and only then
 * refreshes the window. Update holds that queue back until the level up animation has stopped,
 * then passes it on to be shown. m_levelUpPlays marks that animation and keeps a second request
 * from starting meanwhile.
 */
#include "game/growth/MasterUIManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/records/items.h"
#include "game/data/records/missions.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_warehouse.h"
#include "game/shops/SalesmanMenuUI_Vip.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(MasterUIManager)

using LanguageStringTable::GetText;

static Row<t_master_level_data> LevelData(int level) { return Lookup(GameDataSystem::m_master_level_data_dict, level); }
static int MasterPoints() { return GameDataSystem::GetAccountResource("master_points"); }
static std::string LevelText(int level) {
  return "[b]" + GetText("CHARACTER_24_LEVEL") + std::to_string(level) + "[/b]";
}
static std::string Coloured(int number, bool enough) {
  return (enough ? "[00FF00]" : "[FF0000]") + Number(number) + "[-]";
}

// Counts experience from the start of the present level. If this level starts at 300, the next at
// 500 and the account has 350, progress is 50 and, with an interval of 200, part is 0.25. Once the
// total has reached the next level, the stored exp is taken off instead. With no row for the
// present level nothing is taken off.
MasterProgress::MasterProgress(const t_master_level_data& next) : needed(next.interval_exp) {
  const auto& master = *GameDataSystem::m_account_master_level;
  const auto now = LevelData(master.lv);
  const int before = master.add_exp >= next.add_exp ? master.exp : now ? now->add_exp : 0;
  progress = std::max(master.add_exp - before, 0);
  // An interval of 0 must not reach the division. Part is not capped, so it can pass 1 when more
  // than enough was gathered.
  const bool begun = master.add_exp != 0 && next.add_exp != 0 && needed != 0;
  part = begun ? static_cast<float>(progress) / static_cast<float>(needed) : 0;
}

void MasterUIManager::Awake() {
  // The listeners are set up before the window switches itself off, because the show event is what
  // brings it back.
  Listen(this, Event::SHOW_MASTRER_WINDOW, &MasterUIManager::ShowMasterWindows);
  Listen(this, Event::HIDE_MASTRER_WINDOW, &MasterUIManager::HideMasterWindows);
  object().SetActive(false);
}

void MasterUIManager::ShowMasterWindows() {
  m_plusValuesUI->Reset();
  object().SetActive(true);
  // Notices, tips and the animation may still stand from the last time, since HideMasterWindows
  // leaves them as they are.
  OnClick_HideNotice();
  m_MasterTips->SetActive(false);
  m_LevelUp_Anim->object().SetActive(false);
  m_levelUpPlays = false;
  RefreshValue();
  MenuManager::AddShowingMenu(object().name, {this, &MasterUIManager::OnClick_HideMasterWindow});
  MenuSoundManager::PlaySound("OPEN");
}

void MasterUIManager::HideMasterWindows() {
  object().SetActive(false);
  MenuManager::RemoveShowingMenu(object().name);
  m_plusValuesUI->Reset();
}
void MasterUIManager::OnClick_HideMasterWindow() {
  OnClick_HideNotice();
  HideMasterWindows();
}
void MasterUIManager::OnClick_HideNotice() {
  for (const auto& node : {m_noteWindows, m_EXPTips, m_PointTips}) node->SetActive(false);
}

// ---- What the level gives

void MasterUIManager::RefreshValue() {
  const auto& master = GameDataSystem::m_account_master_level;
  if (!master) return;
  const auto show = [](const t_master_level_data& data, const Ref<UILabel>& level,
                       const std::vector<Ref<UILabel>>& labels) {
    level->SetText(LevelText(data.lv));
    const std::array values{data.hp, data.atk, data.def, data.cri, data.anti_cri};
    // Needs at least five labels in each list, as at() throws on a shorter one.
    for (std::size_t i = 0; i < values.size(); ++i) labels.at(i)->SetText("+" + Number(values[i]));
    // Seven values are kept though five are shown. Their order must match kinds in
    // Response_Strengthen, which pairs them by index.
    return Values{data.hp, data.atk, data.def, data.fight_points, data.cri, data.anti_cri, data.cdr};
  };
  if (const auto now = LevelData(master->lv)) pre_Data = show(*now, Current_Level, Current_value);
  // The last level is known by the lack of a row after it. Price, button and next column then give
  // way to the two tips.
  const auto next = LevelData(master->lv + 1);
  for (const auto& node : {m_PriceTips, m_btn_Buy, Next_level_Cont}) node->SetActive(next != nullptr);
  for (const auto& node : {Max_Level_Tips_1, Max_Level_Tips_2}) node->SetActive(!next);
  if (next) {
    now_Data = show(*next, Next_level, Next_value);
    // Leaves here, so that the full bar below is set for the last level only.
    return ShowPrice(*next);
  }
  m_MasterBar->isMax = true;
  m_MasterBar->Set(1);
  m_MasterValue->SetText(GetText("STRENGTHEN_MAX"));
}

void MasterUIManager::ShowPrice(const t_master_level_data& next) {
  const MasterProgress way(next);
  m_MasterBar->isMax = way.part >= 1;
  m_MasterBar->Set(way.part);
  m_MasterValue->SetText(way.text());
  m_MoneySpending->SetText(Coloured(next.game_money, GameDataSystem::game_money() >= next.game_money));
  // Money shows just the price, points show what is owned before what is needed. With 30 points of
  // 50, the 30 is red.
  m_PointsSpending->SetText(Coloured(MasterPoints(), MasterPoints() >= next.master_points) + " / " +
                            Number(next.master_points));
}

// ---- A level up

void MasterUIManager::OnClick_Master_LevelUp() {
  // Experience, points and money are checked in this order. The first one lacking shows its own
  // notice or offer, and nothing is sent.
  const auto& master = GameDataSystem::m_account_master_level;
  const auto next = master ? LevelData(master->lv + 1) : nullptr;
  if (!next || m_levelUpPlays) return;
  if (master->add_exp < next->add_exp) return ShowNotice(m_EXPTips, true);
  if (MasterPoints() < next->master_points) {
    constexpr auto kTravel = TeachingDef::XIATRAVEL_SYSTEM;
    // The button that leads on appears only if the travel feature is flagged open.
    return ShowNotice(m_PointTips, GameDataSystem::CheckFunctionOpenFlag(kTravel));
  }
  if (GameDataSystem::game_money() < next->game_money) {
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = static_cast<int>(VIP_TYPE::BUY_MONEY),
                                                   .btn_yes_callback = {this, &MasterUIManager::RefreshValue}});
  }
  m_number1->SetText(std::to_string(master->lv));
  // Stays blank until the answer brings the level that was reached.
  m_number2->SetText("");
  m_LevelUp_Anim->object().SetActive(true);
  m_LevelUp_Anim->PlayFromStart();
  m_levelUpPlays = true;
  AppNetworkSystem::ConfirmAccountMasterLevelUp({this, &MasterUIManager::Response_Strengthen});
}

void MasterUIManager::ShowNotice(const Ref<SceneObject>& text, bool has_way) {
  // Clears both texts first, so that only the one asked for is seen.
  OnClick_HideNotice();
  m_noteWindows->SetActive(true);
  text->SetActive(true);
  m_GoTo->SetActive(has_way);
}

void MasterUIManager::Response_Strengthen(const Row<WWWResponse>&, int code, const std::string&) {
  // On failure the animation is cut short and the button works again. Nothing is queued.
  if (code < 1) {
    m_levelUpPlays = false;
    return m_LevelUp_Anim->object().SetActive(false);
  }
  MenuSoundManager::PlaySound("CHAR_LEVEL_UP");
  m_number2->SetText(std::to_string(GameDataSystem::m_account_master_level->lv));
  constexpr std::array kinds{ITEM_EFFECT::HP,  ITEM_EFFECT::ATK,      ITEM_EFFECT::DEF, ITEM_EFFECT::FIGHT_POINT,
                             ITEM_EFFECT::CRI, ITEM_EFFECT::ANTI_CRI, ITEM_EFFECT::CDR};
  // Both arrays still describe the old level and the one just gained. Health going from 100 to 120
  // queues HP with 20, and a value that stays the same is left out.
  for (std::size_t i = 0; i < kinds.size(); ++i) {
    if (pre_Data[i] == now_Data[i]) continue;
    type_list.push_back(kinds[i]);
    value_list.push_back(now_Data[i] - pre_Data[i]);
  }
  // Has to follow the loop, because it overwrites both arrays with the values of the new level.
  RefreshValue();
  dispatchEvent(Event::REFRESH_MASTER_VALUE);
}

void MasterUIManager::Update() {
  if (m_levelUpPlays && m_LevelUp_Anim->IsPlaying()) return;
  // The exchange yields true once for each animation, so it is switched off a single time. If the
  // answer comes later than the end of the animation, a later frame finds the queue filled and
  // shows it.
  if (std::exchange(m_levelUpPlays, false)) m_LevelUp_Anim->object().SetActive(false);
  ShowPlusValue();
}

void MasterUIManager::ShowPlusValue() {
  if (type_list.empty()) return;
  m_plusValuesUI->object().SetActive(true);
  // Empties both lists while handing them over, so that no gain is shown twice.
  m_plusValuesUI->Show(std::exchange(type_list, {}), std::exchange(value_list, {}));
}

// ---- Where to get what is missing

void MasterUIManager::OnClick_GoToCharList() {
  // Must be asked before the window closes, since closing also hides m_PointTips and the way to
  // the travel would be lost.
  if (m_PointTips->active()) return OnClick_GoToXiaTravel();
  OnClick_HideMasterWindow();
  GameUISystem::GoToUI(UI_DEF::CHAR_LIST);
}

void MasterUIManager::OnClick_GoToXiaTravel() {
  OnClick_HideMasterWindow();
  // The window is already closed here and stays so even if the menu may not be left.
  if (!GameUISystem::MayLeaveMenu()) return;
  GameUISystem::OffOtherMenu();
  dispatchEvent(Event::DAILY_MISSION_SHOW, {.iData = 1});
}
