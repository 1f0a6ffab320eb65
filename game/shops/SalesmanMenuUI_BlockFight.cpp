/*
 * Fits the common selling window to goods of two kinds. The event that opens it says which item is
 * meant, and that choice holds for the row, the price and the request until the next event. Want
 * of gold or money leads on to another window instead of a plain message.
 */
#include "game/shops/SalesmanMenuUI_BlockFight.h"

#include "engine/ui/UITapArea.h"
#include "game/app/MessageBox.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(SalesmanMenuUI_BlockFight)

void SalesmanMenuUI_BlockFight::Ask(const _OnResponseCallback& callback) {
  AppNetworkSystem::PVP_AF_BuyBlockFight(goods_.item, callback);
}

void SalesmanMenuUI_BlockFight::Show(GameEvent& evt) {
  // Must come before the base's Show, which finds the row by it; Buy and Ask use it later.
  goods_.item = evt.iData;
  SalesmanMenuUI::Show(evt);
  // Comes after the base's Show, which sets this icon from the row.
  m_ExchangeIcon->SetSprite("block_fight_points");  // the same for both kinds
}

void SalesmanMenuUI_BlockFight::ShowCount(int count, int most) {
  m_Vip->SetActive(false);
  m_SaleCount->SetActive(true);
  m_sale_count_label->SetText(StringTable::GetStringByKey("BUY_COUNT_MAX", count, most));
  // Unlike in the base, the button itself goes dead at the limit.
  m_btnBuy->GetComponent<UITapArea>()->SetEnabled(count < most);
}

void SalesmanMenuUI_BlockFight::TellSoldOut() const {
  ShowMessageBox(StringTable::GetStringByKey("MARKET_BUY_BF_ERROR"));
}

void SalesmanMenuUI_BlockFight::TellNotEnough(int cost_type) const {
  if (cost_type == MARKET_COST_TYPE::GOLD) return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  if (cost_type != MARKET_COST_TYPE::MONEY) return SalesmanMenuUI::TellNotEnough(cost_type);
  dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
}
