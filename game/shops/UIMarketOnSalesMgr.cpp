/*
 * Lets ModeShop show its goods first, then adds the player's hero points.
 */
#include "game/shops/UIMarketOnSalesMgr.h"

#include "game/app/Number.h"
#include "game/data/GameDataSystem_account.h"

REGISTER(UIMarketOnSalesMgr)

void UIMarketOnSalesMgr::ShowGoods() {
  ModeShop::ShowGoods();
  m_AccountHeroPointsLabel->SetText(Number(GameDataSystem::GetAccountResource("hero_points")));
}
