/*
 * Registers SpellPanelButton, whose whole behaviour is inline in its header.
 */
#include "game/battle/hud/SpellPanelButton.h"

REGISTER(SpellPanelButton)
