#include "game/shops/UIMarketOnSalesMgr.h"

#include "game/data/GameDataSystem_account.h"

REGISTER(UIMarketOnSalesMgr)

void UIMarketOnSalesMgr::ShowGoods() {
  ModeShop::ShowGoods();
  m_AccountHeroPointsLabel->SetText(std::to_string(GameDataSystem::GetAccountResource("hero_points")));
}
