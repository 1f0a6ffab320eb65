/*
 * Registers a component whose own Start hides its target icon.
 */
#include "game/battle/hud/Target_UI.h"

REGISTER(Target_UI)
