/*
 * Opens the workbench on an event and hands the event's id, kind and serial to StrengthenManager,
 * which picks the screen.
 */
#include "game/upgrades/StrengthenDirector.h"

#include "game/app/MenuSoundManager.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(StrengthenDirector)

void StrengthenDirector::Awake() {
  Listen(this, Event::STRENGTHEN_UI_MAIN_SHOW, &StrengthenDirector::Open);
  Listen(this, Event::STRENGTHEN_UI_MAIN_HIDE, &StrengthenDirector::HideMenu);
}

void StrengthenDirector::Open(GameEvent& evt) {
  // Asked before the object is switched on, so a window that is already open is not listed twice.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  strengthenMgr->Refresh(static_cast<STRENGTHEN_TYPE>(evt.id), evt.iData, evt.strData);
}

void StrengthenDirector::ShowMenu() {
  object().SetActive(true);
  // No serial is passed, so the tab comes back but no thing is chosen.
  strengthenMgr->Refresh(strengthenMgr->type(), strengthenMgr->kind());
}
