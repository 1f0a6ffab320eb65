#include "game/net/operations/forces.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(233, ForceJoinHandler)
ENTER_HANDLER(234, ForceDefectionHandler)
ENTER_HANDLER(235, GetAccountForceDataHandler)
ENTER_HANDLER(243, GetAccountForceResourceUseTimesHandler)
ENTER_HANDLER(244, ForceBuyDefectionPointHandler)
ENTER_HANDLER(245, CheckForceBalanceHandler)
ENTER_HANDLER(269, GetForceStageTreasureHandler)
ENTER_HANDLER(270, GetForceStageProgressHandler)
ENTER_HANDLER(271, ForceShopRefreshItemHandler)
ENTER_HANDLER(272, GetAccountForceShopDataHandler)
ENTER_HANDLER(273, BuyForceShopItemHandler)
