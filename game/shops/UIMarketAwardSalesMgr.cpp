/*
 * Registers a panel whose own code does nothing but hide it.
 */
#include "game/shops/UIMarketAwardSalesMgr.h"

REGISTER(UIMarketAwardSalesMgr)
