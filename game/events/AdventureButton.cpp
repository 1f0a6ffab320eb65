/*
 * Starts hidden, and each check event then shows or hides it by its flag.
 */
#include "game/events/AdventureButton.h"

#include "game/lobby/GameEventDef_lobby.h"

REGISTER(AdventureButton)

void AdventureButton::Awake() {
  Listen(this, GameEventDef::ADVENTURE_MAINMENU_BUTTON_CHECK, &AdventureButton::Check);
  object().SetActive(false);
}
