/*
 * Passes clicks on the tabs to the bottom bar, which opens the screens; without a bar they do
 * nothing. The lock on the errands is set only when the object is enabled, so a later unlock shows
 * the next time.
 */
#include "game/missions/TabButtonControl.h"

#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/lobby/MainMenuBottomBarMgr.h"

REGISTER(TabButtonControl)

void TabButtonControl::OnEnable() { m_errandsLock->SetActive(!GameDataSystem::IsOpen(kErrands)); }

void TabButtonControl::Widget_OnClick_Tab_DailyMission() {
  if (const auto bar = MainMenuBottomBarMgr::instance) bar->OnClickDailyMission(true, 0);
}

void TabButtonControl::Widget_OnClick_Tab_Quest_Achievement() {
  if (const auto bar = MainMenuBottomBarMgr::instance) bar->OnClickAchievement();
}

void TabButtonControl::Widget_OnClick_Tab_XiaTravel() {
  if (const auto bar = MainMenuBottomBarMgr::instance) bar->OnClickDailyMission(true, 1);
}
