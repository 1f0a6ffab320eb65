#include "game/net/operations/event_lottery.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(207, GetEventLotteryDataHandler)
ENTER_HANDLER(208, EventLotteryDrawHandler)
ENTER_HANDLER(209, GetEventLotteryRankHandler)
