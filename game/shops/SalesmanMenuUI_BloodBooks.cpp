/*
 * Sends the purchase through PVP_AF_BuyPoints; the base handles the answer.
 */
#include "game/shops/SalesmanMenuUI_BloodBooks.h"

#include "game/net/AppNetworkSystem_arenas.h"

REGISTER(SalesmanMenuUI_BloodBooks)

void SalesmanMenuUI_BloodBooks::Ask(const _OnResponseCallback& callback) {
  AppNetworkSystem::PVP_AF_BuyPoints(callback);
}
