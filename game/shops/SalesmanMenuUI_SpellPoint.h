// Sells Insight.
#pragma once

#include "game/shops/GameEventDef_shops.h"
#include "game/shops/SalesmanMenuUI.h"

// Sells item 1 of shop 8 and adds only the request to the base. The limit stays the row's
// max_buy_cnt, and -8966 gives the sold-out text.
class SalesmanMenuUI_SpellPoint : public SalesmanMenuUI {
  COMPONENT(SalesmanMenuUI_SpellPoint, SalesmanMenuUI)
  SalesmanMenuUI_SpellPoint()
      : SalesmanMenuUI({Event::SALESMAN_BUY_SP, 8, 1, VIP_TYPE::BUY_SPELL_POINTS, "UI_SALESMAN_BUY_SP", -8966}) {}
  OPERATION(OnClick_BuySpellPoint) { Buy(); }

 private:
  void Ask(const _OnResponseCallback& callback) override;
};
