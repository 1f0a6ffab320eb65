/*
 * Registers a component whose Refresh leaves the card as it is.
 */
#include "game/heroes/CharSkillInfoUnit.h"

REGISTER(CharSkillInfoUnit)
