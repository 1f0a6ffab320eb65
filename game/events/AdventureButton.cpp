#include "game/events/AdventureButton.h"

REGISTER(AdventureButton)

void AdventureButton::Awake() {
  Listen(this, GameEventDef::ADVENTURE_MAINMENU_BUTTON_CHECK, &AdventureButton::Check);
  object().SetActive(false);
}
