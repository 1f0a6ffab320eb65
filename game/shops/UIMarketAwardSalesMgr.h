// An empty panel that can hide.
#pragma once

#include "game/game.h"

class UIMarketAwardSalesMgr : public Component {
  COMPONENT(UIMarketAwardSalesMgr, Component)
  OPERATION(HideMenu) { object().SetActive(false); }
};
