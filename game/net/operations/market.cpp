#include "game/net/operations/market.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(64, GetMarketShopDataHandler)
ENTER_HANDLER(65, GetMarketShopRecordsHandler)
ENTER_HANDLER(66, MarketBuyStoreItemHandler)
ENTER_HANDLER(67, MarketBuyApHandler)
ENTER_HANDLER(68, MarketBuyChestItemHandler)
ENTER_HANDLER(69, MarketBuyMoneyHandler)
ENTER_HANDLER(70, MarketExchangeHeroHandler)
ENTER_HANDLER(71, MarketExchangePiecesToHero_Handler)
ENTER_HANDLER(72, MarketExpandWarehouseSizeHandler)
ENTER_HANDLER(73, MarketResetChallengeStageHandler)
ENTER_HANDLER(74, MarketBuySpellPointsHandler)
