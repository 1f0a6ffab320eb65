/*
 * Sends the request for Breath and bounds the purchases by the account's VIP count, not by the
 * row's max_buy_cnt.
 */
#include "game/shops/SalesmanMenuUI_Ap.h"

#include "game/data/GameDataSystem_shops.h"
#include "game/net/AppNetworkSystem_market.h"

REGISTER(SalesmanMenuUI_Ap)

void SalesmanMenuUI_Ap::Ask(const _OnResponseCallback& callback) { AppNetworkSystem::MarketBuyAp(callback); }
int SalesmanMenuUI_Ap::Limit(const t_market_shop_data&) const {
  return GameDataSystem::GetAccountVipUnlockMaxCnt(goods_.vip_type);
}
