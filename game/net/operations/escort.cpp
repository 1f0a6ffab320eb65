#include "game/net/operations/escort.h"

#include "game/data/GameDataSystem_escort.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(83, EscortShopRefreshItemHandler)
ENTER_HANDLER(84, GetAccountEscortShopDataHandler)
ENTER_HANDLER(85, BuyEscortShopItemHandler)
ENTER_HANDLER(213, MarketBuyEscortGuardPointsHandler)
ENTER_HANDLER(214, MarketBuyEscortRobPointsHandler)
ENTER_HANDLER(215, GetEscortTipsHandler)
ENTER_HANDLER(216, AccountEscortGuardTeamHandler)
ENTER_HANDLER(227, AccountEscortRobTeamHandler)

void GetEscortTipsHandler::OnSuccess() { GameDataSystem::BuildEscortTips(response().escort_tips); }
