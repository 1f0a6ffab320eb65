/*
 * Registers the component that passes the animation's end on.
 */
#include "game/activities/ActivityTreasureAni.h"

REGISTER(ActivityTreasureAni)
