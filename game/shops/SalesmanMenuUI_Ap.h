// Sells Breath.
#pragma once

#include "game/shops/GameEventDef_shops.h"
#include "game/shops/SalesmanMenuUI.h"

// Sells item 3 of shop 3; showing, checking and answering are the base's work. The text for -8968
// is shown when the limit is reached.
class SalesmanMenuUI_Ap : public SalesmanMenuUI {
  COMPONENT(SalesmanMenuUI_Ap, SalesmanMenuUI)
  SalesmanMenuUI_Ap() : SalesmanMenuUI({Event::SALESMAN_BUY_AP, 3, 3, VIP_TYPE::BUY_AP, "UI_SALESMAN_BUY_AP", -8968}) {}
  OPERATION(OnClick_BuyAp) { Buy(); }

 private:
  void Ask(const _OnResponseCallback& callback) override;
  int Limit(const t_market_shop_data& row) const override;
};
