// The back door by itself: whoever is known there also sees what thanks he has to spend elsewhere.
#pragma once

#include "game/shops/ModeShop.h"

class UIMarketOnSalesMgr : public ModeShop {
  COMPONENT(UIMarketOnSalesMgr, ModeShop)
  FIELD(Ref<UILabel>, m_AccountHeroPointsLabel);

 private:
  void ShowGoods() override;
};
