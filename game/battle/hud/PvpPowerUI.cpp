/*
 * Registers the power bar, whose update is complete in the header.
 */
#include "game/battle/hud/PvpPowerUI.h"

REGISTER(PvpPowerUI)
