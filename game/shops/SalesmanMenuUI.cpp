/*
 * Runs the common course of the small selling windows; the derived classes give the goods, the
 * request and whatever differs. The event named in goods_ leads to Show, which fills the window
 * from the market row and the account's count. Buy checks the limit and the money, then hands
 * Answer to Ask as the callback. A good answer runs OnBought, announces the new data, closes the
 * window and tells the player.
 */
#include "game/shops/SalesmanMenuUI.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/cards/ListUITools.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/StringTable.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/shops/MarketGoods.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(SalesmanMenuUI)

static const Colour kWhite(1), kGrey(0.6f, 0.6f, 0.6f, 1);

void SalesmanMenuUI::Awake() {
  // The event comes from goods_, so the derived constructor must have named it before Awake runs.
  Listen(this, goods_.shown_by, &SalesmanMenuUI::Show);
  Listen(this, Event::SALESMAN_CLOSE, [this](GameEvent&) { OnClick_Close(); });
  // Hides only nodeExpand; the object itself stays active.
  OnClick_Close();
}

void SalesmanMenuUI::Show(GameEvent&) {
  const auto row = GameDataSystem::GetMarketShopData(goods_.shop, goods_.item);
  // Without a row the window stays as it is, and nothing opens.
  if (!row) return;
  const int count = GameDataSystem::GetAccountShopCount(goods_.shop, goods_.item);
  m_saleWarehouseTitle->SetText(StringTable::GetStringByKey(goods_.title));
  m_cost_value_label->SetText(Number(MarketGoods::PriceOf(*row)));
  m_exchange_value_label->SetText(Number(row->exchange_value));
  m_CostIcon->SetSprite(GameDataSystem::GetMarketCostTypeName(row->shop_item_cost_type));
  m_ExchangeIcon->SetSprite(GameDataSystem::GetMarketCostTypeName(row->exchange_type));
  m_saleWarehouseIcon->Load(row->shop_item_icon);
  ListUITools::SetItemRankLight(nodeExpand, 4);
  // Grey is only a sign and does not block the press; Buy makes its own check.
  m_btn_bg->SetColour(count < row->max_buy_cnt ? kWhite : kGrey);
  ShowCount(count, row->max_buy_cnt);
  nodeExpand->SetActive(true);
}

void SalesmanMenuUI::ShowCount(int count, int most) {
  // One of the two is on at a time. With a most of 5, a count of 4 shows the sale count and 5
  // shows the VIP part.
  m_SaleCount->SetActive(count < most);
  m_Vip->SetActive(count >= most);
  m_sale_count_label->SetText(Join("/", count, most));
  const int level = GameDataSystem::GetVipNextUnlockLevel(GameDataSystem::vip(), goods_.vip_type);
  m_vip_level_label->SetText("VIP" + std::to_string(level));
}

void SalesmanMenuUI::Buy() {
  MenuSoundManager::PlaySound("OPEN");
  const auto row = GameDataSystem::GetMarketShopData(goods_.shop, goods_.item);
  if (!row) return;
  const int count = GameDataSystem::GetAccountShopCount(goods_.shop, goods_.item);
  // Row and count are read again, since they may have changed while the window stood open. At a
  // limit of 5, a count of 4 may still buy and 5 may not.
  if (count >= Limit(*row)) {
    TellSoldOut();
    return OnClick_Close();
  }
  if (!MarketCheckEnoughCostValue::MarketCheckEnoughCost(row->shop_item_cost_type, MarketGoods::PriceOf(*row))) {
    // The window stays open here, while a reached limit closes it.
    return TellNotEnough(row->shop_item_cost_type);
  }
  Ask({this, &SalesmanMenuUI::Answer});
}

void SalesmanMenuUI::Answer(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;  // the player knows already, and may try again
  // The derived class has its turn before the general update goes out and the window closes.
  OnBought();
  dispatchEvent(Event::ON_GAME_DATA_UPDATE);
  OnClick_Close();
  ShowMessageBox(StringTable::GetStringByKey("MARKET_BUY_ITEM_SUCCESS"));
}

void SalesmanMenuUI::TellSoldOut() const { ShowMessageBox(StringTable::ConvertErrorCode(goods_.sold_out, "")); }
void SalesmanMenuUI::TellNotEnough(int) const {
  ShowMessageBox(StringTable::GetStringByKey("MARKET_RESOURCE_NOT_ENOUGH"));
}
