/*
 * Shows the goals of the board game and its reward chests, and fetches a chest's reward.
 * RefreshQuestTotalNumber starts from the active points and hands them to the bar and to the
 * chests. CheckQuestScore leaves its result in the active flags of the chest objects, and
 * OnClickChestBox reads those flags back instead of working the state out again. So the chests
 * must have been refreshed before a click on them means anything.
 */
#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/RichDataSystem.h"
#include "game/events/RichGameManager.h"
#include "game/events/RichMissionDataUnit.h"
#include "game/inventory/PackageCells.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/GridCells.h"

using namespace RichDataSystem;

// ---- The goals

void RichGameManager::OnClickArrowMission() {
  // The goals and the chest's reward window take turns: this closes the one, and RefreshRewardItem
  // closes the other.
  m_rewardInfoWindow->SetActive(false);
  m_nodeBgS->SetActive(false);
  m_nodeBgL->SetActive(true);
  m_missionObj->SetActive(true);
  SetMissionList();
}
void RichGameManager::OnClickCloseArrowMission() {
  m_nodeBgS->SetActive(true);
  m_nodeBgL->SetActive(false);
  m_missionObj->SetActive(false);
}

void RichGameManager::SetMissionList() {
  int shown = 0;
  for (const auto& mission : m_rich_mission_data) {
    const auto cell = GridCells::At(m_gridMission, shown++, m_missionPrafeb);
    cell->name = Join("-", "QuestList", mission->mission_group, mission->mission_order);
    cell->GetComponent<RichMissionDataUnit>()->Refresh(*mission);
  }
  GridCells::End(m_gridMission, shown);
}

void RichGameManager::RefreshQuestTotalNumber() {
  // Without records the points count as 0, so the label, bar and chests can still be drawn.
  const int points = m_account_rich_records ? m_account_rich_records->active_point : 0;
  m_questTotalNumber->SetText(LanguageStringTable::GetText("RICH_GAME_UI_09_ACTIVITY_QUESTTOTAL", points));
  RefreshBarLineState(points);
  CheckQuestScore(points);
}

// The last chest stands at the end of the bar.
void RichGameManager::RefreshBarLineState(int points) {
  constexpr std::size_t kLast = 4;
  const int most = m_rich_mission_reward.size() > kLast ? m_rich_mission_reward[kLast]->_condition : 0;
  const auto segments = static_cast<float>(m_spirteFilledArray.size());
  // With five segments, 50 points and a last chest at 100, full starts at 2.5. The segments then
  // get 1, 1, 0.5, 0 and 0, as full drops by one after each and the clamp cuts both ends. Fewer
  // than five rewards leave the bar empty.
  float full = most > 0 ? segments * static_cast<float>(points) / static_cast<float>(most) : 0;
  for (const auto& segment : m_spirteFilledArray) segment->SetFillAmount(std::clamp(full--, 0.0f, 1.0f));
}

// ---- The chests

static bool IsEarned(const t_rich_mission_reward& chest, int points) { return points >= chest._condition; }

void RichGameManager::CheckQuestScore(int points) {
  const auto chests = std::min(m_rich_mission_reward.size(), m_closeBox.size());
  for (std::size_t i = 0; i < chests; ++i) {
    const auto& chest = *m_rich_mission_reward[i];
    // A chest is in one of three states: open, earned but still closed, which also turns on its
    // m_animBox, or not yet earned.
    const bool open = IsEarned(chest, points) && CheckRichMissionRewardById(chest.reward_id);
    m_openBox.at(i)->SetActive(open);
    m_closeBox.at(i)->SetActive(!open);
    m_animBox.at(i)->SetActive(!open && IsEarned(chest, points));
    m_boxNumLabel.at(i)->SetText(Number(chest._condition));
  }
}

void RichGameManager::OnClickChestBox(Ref<SceneObject> object) {
  const int number = object ? ToInt(object->name) : 0;
  // The clicked object's name is the chest's number, counted from 1, so the lists are read at
  // number - 1. A null object gives 0 and is dropped.
  if (number < 1 || number > std::ssize(m_animBox) || m_openBox[number - 1]->activeSelf()) return;
  // No animation on a closed chest means too few points, so the click only shows what is inside.
  if (!m_animBox[number - 1]->activeSelf()) return RefreshRewardItem(number);
  if (m_isBusy) return;  // what the hero is about to find must be shown first
  AppNetworkSystem::ConfirmRichMissionReward(number, {this, [this](const auto&, int code, const auto&) {
                                                        if (code < 0) return;
                                                        RefreshActiveUI();
                                                        RewardUIManager::Show(RewardUIManager::WINDOW, true);
                                                      }});
}

void RichGameManager::RefreshRewardItem(int chest) {
  OnClickCloseArrowMission();
  m_rewardInfoWindow->SetActive(false);  // it unfolds again for each chest
  m_rewardInfoWindow->SetActive(true);
  ShowPackage(m_item, Lookup(GameDataSystem::m_package_reward_dict, GetRichRewardForPackageID(chest)));
}

void RichGameManager::OnClickShowRuleWindow() {
  MenuSoundManager::PlaySound("SELECT2");
  m_rewardInfoWindow->SetActive(false);
  m_nodeRuleWindow->SetActive(true);
}
