#include "game/net/operations/escort_guard.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(217, SelectEscortGuardPathHandler)
ENTER_HANDLER(218, RefreshEscortGuardCartHandler)
ENTER_HANDLER(219, StartEscortGuardHandler)
ENTER_HANDLER(221, GetEscortGuardEventHandler)
ENTER_HANDLER(222, EscortGuardEventHandler)
ENTER_HANDLER(223, GetEscortGuardFightHandler)
ENTER_HANDLER(224, EndEscortGuardHandler)
ENTER_HANDLER(225, GetEscortGuardRefreshCountsHandler)
ENTER_HANDLER(226, GetEscortGuardRefreshDataHandler)
