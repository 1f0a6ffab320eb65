// Sells Crowbars.
#pragma once

#include "game/shops/GameEventDef_shops.h"
#include "game/shops/SalesmanMenuUI.h"

// Sells item 1 of shop 9 and adds only the request to the base. The limit stays the row's
// max_buy_cnt, and -8967 gives the sold-out text.
class SalesmanMenuUI_BloodBooks : public SalesmanMenuUI {
  COMPONENT(SalesmanMenuUI_BloodBooks, SalesmanMenuUI)
  SalesmanMenuUI_BloodBooks()
      : SalesmanMenuUI({Event::SALESMAN_BUY_BB, 9, 1, VIP_TYPE::BUY_BLOOD_BOOK, "UI_SALESMAN_BUY_BB", -8967}) {}
  OPERATION(OnClick_BuyBloodBooks) { Buy(); }

 private:
  void Ask(const _OnResponseCallback& callback) override;
};
