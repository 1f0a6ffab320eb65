/*
 * Offers a reward for an update that the player can sign up for before it is there and collect
 * once the game runs it. Refresh_UpdateReward draws one cell for each band of levels and lights
 * those that fit the player, then Refresh_AccountUpdateReward sets the button and the texts. Both
 * work from the shared data in GameDataSystem, and one button serves both signing up and
 * collecting, depending on IsReleased.
 */
#include "game/activities/UpdateRewardUIManager.h"

#include "game/activities/GameEventDef_activities.h"
#include "game/app/AppTime.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/UITools.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/ItemHint.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"

REGISTER(UpdateRewardUIManager)

using GameDataSystem::m_update_reward_data;
using GameDataSystem::m_update_reward_preorder_record;
using GameDataSystem::m_update_reward_receive_record;
using GameDataSystem::m_update_reward_schedule;
using LanguageStringTable::GetText;

namespace {

enum { kTeamLevels = 1, kRegulars = 2 };  // what a band is for

// Reads the schedule without a check, so it must be loaded before this is called.
bool IsReleased() { return GameGlobalVariables::m_svn_revision >= m_update_reward_schedule->version; }

bool Fits(const t_update_reward& band) {
  const int level = band.range_type == kRegulars ? GameDataSystem::vip() : GameDataSystem::team_level();
  const bool known = band.range_type == kRegulars || band.range_type == kTeamLevels;
  // Both ends belong to the band: 10 to 20 fits levels 10 and 20, but not 21. A band of an unknown
  // type fits nobody.
  return known && band.range_btm <= level && level <= band.range_top;
}

std::string RangeOf(const t_update_reward& band) {
  // Only a VIP band shrinks to one number: 5 to 5 reads "VIP 5", while the same team levels read
  // "Lv 5–5".
  const bool regulars = band.range_type == kRegulars, single = regulars && band.range_btm == band.range_top;
  const auto levels = single ? std::to_string(band.range_btm) : Join("–", band.range_btm, band.range_top);
  return (regulars ? "[b]VIP " : "[b]Lv ") + levels + "[/b]";
}

std::string TimeLeft() {
  // An end date that cannot be read counts as now, which leaves 0 days and 0 hours.
  const auto end = TimeTool::FindDateTime(m_update_reward_schedule->end_date).value_or(AppTime::CurrentDateTime());
  const auto hours = std::chrono::floor<std::chrono::hours>(end - AppTime::CurrentDateTime()).count();
  const int left = static_cast<int>(std::max<std::int64_t>(hours, 0));
  // Whole hours, rounded down: 50 and a half hours left give 2 days and 2 hours.
  return GetText("UPDATE_REWARD_03_COUNT_DAY", left / 24, left % 24);
}

}  // namespace

void UpdateRewardUIManager::Awake() { Listen(this, Event::UPDATE_REWARD_SHOW, &UpdateRewardUIManager::ShowMenu); }

void UpdateRewardUIManager::ShowMenu() {
  MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
  Refresh_UpdateReward();
  scrollView->ResetPosition();
}

// Those that the player gets are lit.
void UpdateRewardUIManager::Refresh_UpdateReward() {
  if (!m_update_reward_data || !m_update_reward_schedule) return;
  // The reward is sure once the update is there or the player has signed up; fitting bands then
  // get the special pad.
  const bool released = IsReleased(), sure = released || m_update_reward_preorder_record;
  int count = 0;
  for (const auto& band : m_update_reward_data) {
    // Cells follow the order of the data, which OnClick_Reward relies on.
    const UIReward cell(GridCells::At(gridReward, count++));
    const bool fits = Fits(*band);
    cell.SetPlain(!fits ? "daypresent_pad_nor" : sure ? "updatet_pad_spe" : "daypresent_pad_spe");
    // After SetPlain, which sets this overlay to 0. Bands that do not fit are dimmed only once the
    // update is out.
    if (released && !fits) cell.m_spritePadOff->SetAlpha(0.4f);
    cell.m_itemInfoUnit->Refresh(band->_type, band->_item_id, band->_amount);
    UITools::GetComponentInChild<UILabel>(cell.m_obj, "Label - Rect")->SetText(RangeOf(*band));
  }
  GridCells::End(gridReward, count);
  Refresh_AccountUpdateReward();
}

void UpdateRewardUIManager::Refresh_AccountUpdateReward() {
  const bool released = IsReleased(), received = m_update_reward_receive_record;
  // Signed up, but the update is not there yet. The button is hidden then and after receiving.
  // Once the update is out it comes back for collecting.
  const bool waits = !released && m_update_reward_preorder_record;
  const auto done = GetText("UPDATE_REWARD_05_AFTER_GET_REWARD");
  signCost_Btn->SetActive(!received && !waits);
  signCost_Label->SetText(GetText(released ? "ADVENTURE_UI_08_GOT_REWARD" : "UPDATE_REWARD_02_SIGN"));
  alreadySign_Label->object().SetActive(received || waits);
  alreadySign_Label->SetText(received ? done : GetText("UPDATE_REWARD_04_AFTER_SIGN"));
  UpdateRewardHint->SetText(received ? done : released ? GetText("UPDATE_REWARD_01_HINT") : TimeLeft());
}

void UpdateRewardUIManager::OnClick_SignCost() {
  MenuSoundManager::PlaySound("OPEN");
  if (IsReleased()) return AppNetworkSystem::ReceiveUpdateReward({this, &UpdateRewardUIManager::Response_Receive});
  AppNetworkSystem::PreorderUpdateReward({this, &UpdateRewardUIManager::Response_Preorder});
}
void UpdateRewardUIManager::Response_Receive(const Row<WWWResponse>&, int code, const std::string&) {
  // Here 0 counts as success too; only negative codes stop.
  if (code < 0) return;
  Refresh_UpdateReward();
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
}

void UpdateRewardUIManager::OnClick_Reward(Ref<SceneObject> cell) {
  // The place among its siblings is the index of the band, so the grid must hold nothing but these
  // cells, in the order of the data.
  const auto& band = *m_update_reward_data[cell->siblingIndex()];
  ShowItemHint(cell, band._type, band._item_id, band._amount, ItemHint::kInTheMiddle);
}
