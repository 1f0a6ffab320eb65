/*
 * Registers the market's root, whose behaviour is all in its class.
 */
#include "game/shops/UIMarketMainMgr.h"

REGISTER(UIMarketMainMgr)
