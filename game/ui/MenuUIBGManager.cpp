#include "game/ui/MenuUIBGManager.h"

REGISTER(MenuUIBGManager)

void MenuUIBGManager::Start() {
  GameEventManager::addEventListener(GameEventDef::MENU_UI_BG_SHOW, {this, &MenuUIBGManager::Show}, false);
  GameEventManager::addEventListener(GameEventDef::MENU_UI_BG_HIDE, {this, &MenuUIBGManager::Hide}, false);
  object().SetActive(false);
}
