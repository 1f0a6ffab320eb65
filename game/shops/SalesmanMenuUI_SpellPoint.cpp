/*
 * Sends the purchase through MarketBuySpellPoints; the base handles the answer.
 */
#include "game/shops/SalesmanMenuUI_SpellPoint.h"

#include "game/net/AppNetworkSystem_market.h"

REGISTER(SalesmanMenuUI_SpellPoint)

void SalesmanMenuUI_SpellPoint::Ask(const _OnResponseCallback& callback) {
  AppNetworkSystem::MarketBuySpellPoints(callback);
}
