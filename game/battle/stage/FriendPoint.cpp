/*
 * Registers the friend's point; its code is all in the header.
 */
#include "game/battle/stage/FriendPoint.h"

REGISTER(FriendPoint)
