/*
 * Lists the heaps of money on sale and passes a clicked one on to the confirm window. Showing the
 * menu asks for the market records first, and the list is drawn when a good answer comes. A click
 * finds the row behind its cell and checks the price before the window opens. After a purchase the
 * friend points are written again and the records fetched once more, so that the heaps are redrawn
 * from new figures.
 */
#include "game/shops/UIMarketBuyMoneyMgr.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/cards/ListUITools.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/shops/MarketGoods.h"
#include "game/shops/UIMarketBuyItemConfirmMgr.h"
#include "game/ui/MenuManager.h"

REGISTER(UIMarketBuyMoneyMgr)

void UIMarketBuyMoneyMgr::Awake() {
  Listen(this, Event::MARKET_UI_BUYMONEY_SHOW, &UIMarketBuyMoneyMgr::MarketUI_BuyMoneyShow);
}

void UIMarketBuyMoneyMgr::MarketUI_BuyMoneyShow(GameEvent&) {
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}

void UIMarketBuyMoneyMgr::ShowMenu() {
  // The answer's callback draws the heaps, not this method; the rest of the panel doesn't depend
  // on the answer.
  AppNetworkSystem::GetMarketRecords({this, &UIMarketBuyMoneyMgr::GetMarketShopRecords_Callback});
  SetFriendPointData();
  object().SetActive(true);
  ListUITools::SetButtonPageBG(m_BuyMoneyPage[1], true);
  m_BuyMoneyPanel->SetActive(true);
}
void UIMarketBuyMoneyMgr::GetMarketShopRecords_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  // A negative code is a failure and leaves the list as it stands.
  if (code >= 0) SetItemList();
}
void UIMarketBuyMoneyMgr::OnClickBuyMoney() {
  // Draws from the rows already held, without asking for new records.
  SetItemList();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void UIMarketBuyMoneyMgr::SetFriendPointData() {
  m_FriendPointsLabel->SetText(Number(GameDataSystem::GetAccountResource("friend_points")));
}

void UIMarketBuyMoneyMgr::SetItemList() {
  SetMoneyItemList();
  m_BuyMoneyItemList->object().SetActive(true);
  m_BuyMoneyItemList->ResetPosition();
}

void UIMarketBuyMoneyMgr::SetMoneyItemList() {
  // The VIP level belongs to buying money as such, not to one heap, so a single lookup serves the
  // whole loop.
  const int vip = GameDataSystem::GetVipNextUnlockLevel(GameDataSystem::vip(), VIP_TYPE::BUY_MONEY);
  int count = 0;
  for (const auto& row : GameDataSystem::GetMarketShopMoneyList()) {
    // Cells are used again by position; a copy is made only for a heap beyond the last cell, as
    // for the 4th heap when there are 3 cells.
    if (count == std::ssize(m_MoneyItemObjList)) {
      m_MoneyItemObjList.push_back(Copy(m_MoneyItemTemplate, &m_UIGrid[0]->object()));
    }
    const auto& cell = m_MoneyItemObjList[count++];
    cell->SetActive(true);
    cell->name = MarketGoods::CellName(*row, 1);
    MarketGoods::Show(cell, *row);
    // The click handler is given by name, so this text must match the operation OnClickMoneyItem.
    MarketGoods::SetLimit(cell, *row, vip, &object(), "OnClickMoneyItem");
  }
  m_UIGrid[0]->Reposition();
}

void UIMarketBuyMoneyMgr::OnClickMoneyItem(Ref<SceneObject> cell) {
  const auto row = MarketGoods::Of(cell);
  if (!row) return;
  if (!MarketCheckEnoughCostValue::MarketCheckEnoughCost(row->shop_item_cost_type, MarketGoods::PriceOf(*row))) {
    return ShowMessageBox(StringTable::GetStringByKey("MARKET_RESOURCE_NOT_ENOUGH"));
  }
  m_ConfirmBuyWindow->TurnOnConfirmBuyMoneyWindow(row->shop_id, row,
                                                  {this, &UIMarketBuyMoneyMgr::OnRefresh_MoneyShopData});
  MenuSoundManager::PlaySound("SELECT2");
}

void UIMarketBuyMoneyMgr::OnRefresh_MoneyShopData(int) {
  SetFriendPointData();
  AppNetworkSystem::GetMarketRecords({this, &UIMarketBuyMoneyMgr::ConfirmMoneyShopData});
}
