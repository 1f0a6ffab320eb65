/*
 * Puts fetched shop goods into the game's data store. The three handlers with an OnSuccess here
 * pass their rows to RefreshMultipleShopById, and an answer without rows leaves the store as it
 * was; the others rely on what Handler does by itself.
 */
#include "game/net/operations/shops.h"

#include "game/data/GameDataSystem_shops.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(75, RefreshAccountSecretShopHandler)
ENTER_HANDLER(76, GetAccountSecretShopHandler)
ENTER_HANDLER(77, BuyAccountSecretShopHandler)
ENTER_HANDLER(78, RefreshAccountSpecialShopHandler)
ENTER_HANDLER(79, BuyAccountSpecialShopHandler)
ENTER_HANDLER(80, RecycleShopRefreshItemHandler)
ENTER_HANDLER(81, GetAccountRecycleShopDataHandler)
ENTER_HANDLER(82, BuyRecycleShopItemHandler)
ENTER_HANDLER(136, GetAccountMultipleShopDataHandler)
ENTER_HANDLER(137, BuyAccountMultipleShopHandler)
ENTER_HANDLER(138, AccountShopRefreshItemHandler)

void GetAccountSecretShopHandler::OnSuccess() {
  if (const auto& rows = response().rows) GameDataSystem::RefreshMultipleShopById(MultipleShopType::secret_shop, rows);
}
void GetAccountRecycleShopDataHandler::OnSuccess() {
  if (const auto& rows = response().rows) GameDataSystem::RefreshMultipleShopById(MultipleShopType::recycle_shop, rows);
}
void GetAccountMultipleShopDataHandler::OnSuccess() {
  // The response names no shop, so the id comes from the request it answers.
  if (const auto& rows = response().rows) GameDataSystem::RefreshMultipleShopById(sent().shop_id, rows);
}
