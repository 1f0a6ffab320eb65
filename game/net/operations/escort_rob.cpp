#include "game/net/operations/escort_rob.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(220, RefreshEscortGuardAugurHandler)
ENTER_HANDLER(228, RefreshEscortRobCartHandler)
ENTER_HANDLER(229, StartEscortRobHandler)
ENTER_HANDLER(230, RefreshEscortRobAugurHandler)
ENTER_HANDLER(231, GetEscortRobedTeamHandler)
ENTER_HANDLER(232, EndEscortRobHandler)
