/*
 * Fills the achievements window and keeps its list up to date. ShowMenu first draws what is
 * already known and then asks the server, whose answers draw the list again. SetAchieveDataList
 * chooses and sorts the steps, the grid has SetCell fill its cells, and each cell is given
 * SetAchieveDataList to call in turn.
 */
#include "game/missions/AchievementMenuUIManager.h"

#include "game/app/TimeStampManager.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameEventDef_data.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/missions/TabButtonControl.h"
#include "game/missions/UIAchieveDataUnit.h"
#include "game/missions/XiaTravelUIManager.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/ui/MenuManager.h"

REGISTER(AchievementMenuUIManager)

void AchievementMenuUIManager::Awake() {
  // Both connections are made here because Start hides the window right afterwards, and it is the
  // event that brings it back.
  m_NodeAchieveGrid->OnSetValue = {this, &AchievementMenuUIManager::SetCell};
  Listen(this, Event::ACHIEVEMENT_MENU_SHOW, &AchievementMenuUIManager::ShowMenu);
}

void AchievementMenuUIManager::ShowMenu() {
  // Only when it was hidden: a second show event refreshes an open window without listing it as a
  // popup again.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
  GameDataSystem::RefreshAccountAchievementStatus();  // work in the lobby counts, too
  dispatchEvent(Event::REFRESH_ACHIEVEMENT);
  dispatchEvent(Event::REFRESH_DAILY_MISSION);
  SetAchieveDataList();
  CheckXiaMissionReward();
  // Somebody may have said yes meanwhile.
  AppNetworkSystem::GetAccountFriendsData({this, &AchievementMenuUIManager::GetAchievementDataValueCallback});
  constexpr int kFresh = 600;
  // The friends are asked for at each opening, the achievement values only when enough time has
  // passed for this key.
  if (!TimeStampManager::CheckTimePass("AchievementMenuUIManager.RequestGetAccountAchievement", kFresh)) return;
  AppNetworkSystem::GetAccountAchievementValues({this, &AchievementMenuUIManager::GetAchievementDataValueCallback});
}
void AchievementMenuUIManager::GetAchievementDataValueCallback(const Row<WWWResponse>&, int code, const std::string&) {
  // Serves both requests. A negative code is a failure and leaves the list as it was.
  if (code >= 0) SetAchieveDataList();
}
void AchievementMenuUIManager::HideMenu() {
  // Start comes through here as well, so both events also go out once when the window is first set
  // up.
  dispatchEvent(Event::REFRESH_ACHIEVEMENT);
  dispatchEvent(Event::REFRESH_DAILY_MISSION);
  object().SetActive(false);
}

void AchievementMenuUIManager::SetAchieveDataList() {
  std::vector<Row<t_achievement_list>> steps;
  for (const auto& step : GameDataSystem::GetAccountAchievementValues()) {
    if (step->m_show_flag && !step->m_already_got_rewards) steps.push_back(step);
  }
  std::ranges::stable_sort(steps, {}, [](const auto& step) {
    // False sorts before true, so the negated flag puts fulfilled goals on top: a fulfilled step
    // of group 5 stands above an open one of group 1. Within each half the group decides first,
    // then the order, the condition and the value.
    return std::tuple(!step->m_condition_flag, step->achieve_group, step->achieve_order, step->achieve_condition,
                      step->achieve_value);
  });
  m_NodeAchieveGrid->GetListData().assign(steps.begin(), steps.end());
  m_NodeAchieveGrid->Refresh();
  // Each rebuild scrolls back to the start, also one that a server answer or a cell has caused.
  m_NodeAchieveList->ResetPosition();
}

void AchievementMenuUIManager::SetCell(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto step = entry.As<t_achievement_list>();
  cell->name = Join("-", "Achievement", step->achieve_group, step->achieve_order);
  cell->GetComponentInChildren<UIAchieveDataUnit>()->Refresh(step,
                                                             {this, &AchievementMenuUIManager::SetAchieveDataList});
}

void AchievementMenuUIManager::CheckXiaMissionReward() {
  m_BtnObjXia->SetActive(GameDataSystem::CheckFunctionOpenFlag(TabButtonControl::kErrands));
  const auto& errands = XiaTravelUIManager::_instance;
  // Without the errands' manager there is nothing to ask, and the mark stays off.
  m_XiaRedBallObj->SetActive(errands && errands->m_isAnyReward);
}
