/*
 * Tells the player when a button leads nowhere yet. IsStillToCome finds out beforehand, by whether
 * anything listens for the screen's event. The component catches the remaining cases: once the
 * main menu has hidden and no popup follows within a few frames, it brings the menu back.
 */
#include "game/missing/ScreensToCome.h"

#include "engine/device/Input.h"
#include "game/app/GameEventManager_listeners.h"
#include "game/data/StringTable.h"
#include "game/lobby/MainMenuBottomBarMgr.h"
#include "game/ui/MessageBox.h"
#include "game/ui/MenuManager.h"

REGISTER(ScreensToCome)

bool IsStillToCome(Event screen) {
  if (GameEventManager::HasListener(screen)) return false;
  const auto text = StringTable::GetStringByKey("ERR_NOT_OPEN");
  const auto bar = MainMenuBottomBarMgr::instance;
  if (bar && bar->object().active()) {
    bar->ShowHint(text, {0, -200, 0});
  } else {
    ShowMessageBox(text);
  }
  return true;
}

void ScreensToCome::Awake() { Listen(this, GameEventDef::MAIN_MENU_HIDE, &ScreensToCome::OnHide); }
void ScreensToCome::OnHide(GameEvent&) {
  m_frames = 1;
  m_pressed = !Input::Touches().empty();
}
void ScreensToCome::Update() {
  const auto menus = MenuManager::instance;
  if (m_frames == 0 || !menus || menus->IsMenuUIStillLoading()) return;
  if (MenuManager::IsAnyMenuInPopupList()) m_frames = 0;
  // The count starts at 1 when the menu hides and goes 2, 3, 4, so the third update that gets here
  // acts. Updates while a menu is still loading return earlier and do not count.
  if (m_frames == 0 || ++m_frames < 4) return;
  m_frames = 0;
  dispatchEvent(GameEventDef::SPEC_ACTIVITY_TURN_OFF);
  dispatchEvent(GameEventDef::CUMULATED_LOGIN_TURN_OFF);
  menus->ReturnToMainMenu();
  const auto bar = MainMenuBottomBarMgr::instance;
  if (m_pressed && bar) bar->ShowHint(StringTable::GetStringByKey("ERR_NOT_OPEN"), {0, -200, 0});
}
