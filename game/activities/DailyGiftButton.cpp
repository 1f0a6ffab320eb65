/*
 * Shows the daily gift button with the main menu and hides it again, driven by events. Each
 * showing draws from the data at hand, then asks for newer data if it is old or there are no
 * gifts, and the answer draws again. A click closes other menus before the event that opens the
 * gift board.
 */
#include "game/activities/DailyGiftButton.h"

#include "game/activities/GameEventDef_activities.h"
#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/TimeStampManager.h"
#include "game/cards/UIRedBall.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/lobby/MainMenuBottomBarMgr.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(DailyGiftButton)

void DailyGiftButton::Awake() {
  Listen(this, Event::MAIN_MENU_SHOW, &DailyGiftButton::ShowMainMenu);
  Listen(this, Event::MAIN_MENU_HIDE, [this](GameEvent&) { object().SetActive(false); });
  Listen(this, Event::DAILY_REWARD_SPECIAL_TIPS, &DailyGiftButton::Refresh);
  Listen(this, Event::DAILY_REWARD_TURN_OFF, [](GameEvent&) {
    if (MenuManager::instance) MenuManager::instance->ReturnToMainMenu();
  });
}

void DailyGiftButton::ShowMainMenu() {
  constexpr int kSeconds = 600;  // a new day brings a new gift
  object().SetActive(true);
  Refresh();
  // An empty gift list is asked for even before the ten minutes are over.
  if (TimeStampManager::CheckTimePass("GetAccountDailyGift", kSeconds) || GameDataSystem::m_daily_gift_def.empty()) {
    AppNetworkSystem::GetAccountDailyGift({this, &DailyGiftButton::GetDailyGift_Callback});
  }
}

void DailyGiftButton::Refresh() {
  // The button needs both a gift list and a valid daily reward; the count is set even while it is
  // hidden.
  btnDailyGift->SetActive(!GameDataSystem::m_daily_gift_def.empty() && GameUISystem::CheckDailyRewardValid(false));
  stateCountUnit->SetCount(GameUISystem::CheckDailyRewardCanReceive());
}

void DailyGiftButton::OnClickDailyGift() {
  MenuSoundManager::PlaySound("OPEN");
  MainMenuBottomBarMgr::OffOtherMenu();
  dispatchEvent(Event::DAILY_REWARD_SHOW);
}
