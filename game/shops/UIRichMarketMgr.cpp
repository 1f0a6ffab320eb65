/*
 * Shows a shop's goods in a grid, beside what the player owns of three currencies, and lets him
 * buy. Rows come in through Refresh; SetOnSalesItemList draws them and files them by slot. A click
 * finds its row by that slot and hands it to the confirm window with two ways back: SetShopData
 * for a slot that was bought, ReadAgain to fetch the list anew.
 */
#include "game/shops/UIRichMarketMgr.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/StallCells.h"
#include "game/shops/UIMarketBuyItemConfirmMgr.h"
#include "game/ui/GridCells.h"

REGISTER(UIRichMarketMgr)

void UIRichMarketMgr::Refresh(const List<Row<t_multiple_shop_data>>& rows) {
  // Without a list the goods shown before stay.
  if (!rows) return;
  m_MultipleShopData = rows;
  SetOnSalesItemList();
}

void UIRichMarketMgr::ReadAgain() {
  AppNetworkSystem::GetAccountMultipleShop(m_ConfirmBuyWindow->m_market_type,
                                           {this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                              if (code >= 0) Refresh(GameDataSystem::m_market_rich_shop_data);
                                            }});
}

void UIRichMarketMgr::SetOnSalesItemList() {
  // Emptied first, so that a click can't find a slot that has left the list.
  m_ShopDataDict.clear();
  SetSourceIconCount();
  int index = 0;
  for (const auto& row : m_MultipleShopData) {
    m_ShopDataDict[row->slot] = row;
    StallCells::Show(GridCells::At(m_UIGrid, index++, m_ItemUnit), "ShopItem", row, &object(), "OnItemClick");
  }
  GridCells::End(m_UIGrid, index);
  m_scrollBar->SetValue(0);
}

void UIRichMarketMgr::SetSourceIconCount() {
  const auto show = [](const auto& icon, const auto& count, int cost_type) {
    icon->SetSprite(GameDataSystem::GetMarketCostTypeName(cost_type));
    count->SetText(Number(GameDataSystem::GetAccountResource(cost_type)));
  };
  if (!m_goldResource_Icon || !m_moneyResource_Icon || !m_EvoResource_Icon) return;
  show(m_goldResource_Icon, m_goldResource_count, MARKET_COST_TYPE::GOLD);
  show(m_moneyResource_Icon, m_moneyResource_count, MARKET_COST_TYPE::MONEY);
  show(m_EvoResource_Icon, m_EvoResource_count, MARKET_COST_TYPE::EVO_BOOK);
}

void UIRichMarketMgr::OnItemClick(Ref<SceneObject> cell) {
  const auto row = Lookup(m_ShopDataDict, StallCells::SlotOf(cell));
  // A count above 0 means sold out, so one purchase closes the slot.
  if (!row || row->shop_counter > 0 || !m_ConfirmBuyWindow) return;
  MenuSoundManager::PlaySound("SELECT2");
  m_ConfirmBuyWindow->restocked = {this, &UIRichMarketMgr::ReadAgain};
  m_ConfirmBuyWindow->TurnOnConfirmWindow(row, {this, &UIRichMarketMgr::SetShopData});
}

void UIRichMarketMgr::SetShopData(int slot) {
  // Counted here, before the redraw, without asking the server for the list.
  if (const auto row = Lookup(m_ShopDataDict, slot)) ++row->shop_counter;
  SetOnSalesItemList();
  object().SendUp("RefreshActiveUI");  // the board shows the purse, too
}
