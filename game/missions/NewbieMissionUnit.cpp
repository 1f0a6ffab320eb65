/*
 * Registers the group button, whose behaviour is written inline in its header.
 */
#include "game/missions/NewbieMissionUnit.h"

REGISTER(NewbieMissionUnit)
