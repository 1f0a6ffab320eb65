/*
 * Switches the shared background by events; it starts listening first and then hides itself.
 */
#include "game/ui/MenuUIBGManager.h"

#include "game/ui/GameEventDef_ui.h"

REGISTER(MenuUIBGManager)

void MenuUIBGManager::Start() {
  Listen(this, GameEventDef::MENU_UI_BG_SHOW, &MenuUIBGManager::Show);
  Listen(this, GameEventDef::MENU_UI_BG_HIDE, &MenuUIBGManager::Hide);
  object().SetActive(false);
}
