// Sells Padlocks, small and large ones.
#pragma once

#include "game/shops/GameEventDef_shops.h"
#include "game/shops/SalesmanMenuUI.h"

// Item 1 is only a start value, replaced by the event's at each Show. The two zeros, for privilege
// and sold-out message, are not used, because ShowCount and TellSoldOut are overridden.
class SalesmanMenuUI_BlockFight : public SalesmanMenuUI {
  COMPONENT(SalesmanMenuUI_BlockFight, SalesmanMenuUI)
  SalesmanMenuUI_BlockFight() : SalesmanMenuUI({Event::SALESMAN_BUY_BF, 10, 1, 0, "UI_SALESMAN_BUY_BF", 0}) {}
  OPERATION(OnClick_BuyBlockFight) { Buy(); }

 private:
  void Ask(const _OnResponseCallback& callback) override;
  void Show(GameEvent& evt) override;
  void ShowCount(int count, int most) override;
  void TellSoldOut() const override;
  void TellNotEnough(int cost_type) const override;
  void OnBought() override { dispatchEvent(Event::REFRESH_BLOCK_FIGHT); }
};
