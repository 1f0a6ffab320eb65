/*
 * Turns a press of the back key into one step back. Update ignores the key while something is busy
 * or loading, then takes the first case that fits: a showing window, a running tutorial, the popup
 * list, the activity display, and last the question whether to leave. Hint windows join the
 * showing windows by way of events, so the key closes them like the others.
 */
#include "game/start/EscCapture.h"

#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MessageBox.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/data/LanguageStringTable.h"
#include "game/lobby/MainMenuUIManager.h"
#include "game/login/DevLumoSDK.h"
#include "game/login/GameEventDef_login.h"
#include "game/start/GameEventDef_start.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/MenuScenes.h"

REGISTER(EscCapture)

void EscCapture::Awake() {
  Listen(this, GameEventDef::SHOW_HINT_WINDOW, &EscCapture::HintWindowAddToShowingWindow);
  Listen(this, GameEventDef::HIDE_HINT_WINDOW, &EscCapture::OnHideHintWindow);
  Listen(this, GameEventDef::DEV_LUMO_LEAVE_PLATFORM, &EscCapture::OnLeavePlatfrom);
}

void EscCapture::OnLeavePlatfrom(GameEvent&) { Device::Quit(); }

void EscCapture::HintWindowAddToShowingWindow(GameEvent& evt) {
  // The old name must go before the new one is stored: when hint 7 follows hint 5, "5" is taken
  // out first, and would otherwise stay in the list with nothing to remove it by.
  MenuManager::RemoveShowingMenu(hint_window_);  // there is only one, whatever it is called
  hint_window_ = std::to_string(evt.id);
  MenuManager::AddShowingMenu(hint_window_, {this, &EscCapture::HideHintWindow});
}
void EscCapture::OnHideHintWindow(GameEvent&) { MenuManager::RemoveShowingMenu(hint_window_); }
// Only sends the event. OnHideHintWindow then takes the name out of the list, just as when
// something else hides the hint.
void EscCapture::HideHintWindow() { dispatchEvent(GameEventDef::HIDE_HINT_WINDOW); }

void EscCapture::Update() {
  const auto menus = MenuManager::instance;
  // A press that comes at a bad time is dropped, not kept; the player has to press again.
  if (!Input::Pressed(Key::kEscape) || m_IsBusy || GameGlobalVariables::m_bLockControl) return;
  if (!UIEvents::GateIsOpen()) return;  // an answer is on its way to the screen
  if (!menus || !menus->instantiateFinished() || MenuScenes::IsMenuUIStillLoading()) return;
  if (MenuManager::GetShowingMenuCnt() > 0) return MenuManager::HideShowingMenu();
  // Stands before the popup list, so that during a tutorial the key offers to quit and does not go
  // back through the menus.
  if (TeachingManager::IsTutorialRunning()) return ShowQuitBox();
  if (MenuManager::IsAnyMenuInPopupList()) {
    if (const auto main = object().GetComponentInChildren<MainMenuUIManager>()) main->OnClickReturn();
    // Returns even if no main menu was found, so an open popup does not lead on to the question
    // about leaving.
    return;
  }
  if (!menus->AutoDisplayActivityMenuMode()) return AskToLeave();
  dispatchEvent(GameEventDef::CUMULATED_LOGIN_ESC);
  dispatchEvent(GameEventDef::CUMULATED_LOGIN_TURN_OFF);
}

void EscCapture::AskToLeave() {
  // On the other channels the game asks by itself. On this one the quit comes later, when the
  // leave event reaches OnLeavePlatfrom.
  if (GameGlobalVariables::m_Channel_Login != CHANNEL_TYPE::DevLumo) return ShowQuitBox();
  DevLumoSDK::Logout();  // tells when the player has left
}

void EscCapture::ShowQuitBox() { ShowYesNoBox(LanguageStringTable::GetText("ESC_GAME_1"), Device::Quit); }
