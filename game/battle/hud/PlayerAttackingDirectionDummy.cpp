/*
 * Registers the arrow component, whose methods are complete in the header.
 */
#include "game/battle/hud/PlayerAttackingDirectionDummy.h"

REGISTER(PlayerAttackingDirectionDummy)
