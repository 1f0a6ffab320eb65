/*
 * Fills the counter from the market's shop rows and passes a clicked good on to the confirm
 * window. Breath and the three chests have fixed cells of their own; other goods on offer get
 * copied cells in the grid. A click finds the row behind its cell, checks the price against what
 * the player has, and only then opens the window. After a purchase the friend points are written
 * again, the market records are fetched, and their answer redraws the goods.
 */
#include "game/shops/UIMarketBuyItemMgr.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/cards/Cards.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/shops/MarketGoods.h"
#include "game/shops/UIMarketBuyItemConfirmMgr.h"
#include "game/ui/MenuManager.h"

REGISTER(UIMarketBuyItemMgr)

namespace {
using MarketGoods::kBreath;
// Counts up from 7: gold 7, silver 8, copper 9. SetBuyItemList tests for the whole span, so these
// must stay consecutive, with gold first and copper last.
enum Good { kGoldChest = 7, kSilverChest, kCopperChest };
}  // namespace

void UIMarketBuyItemMgr::Awake() {
  Listen(this, Event::MARKET_UI_BUYITEM_SHOW, &UIMarketBuyItemMgr::MarketUI_BuyItemShow);
}

void UIMarketBuyItemMgr::MarketUI_BuyItemShow(GameEvent&) {
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}

void UIMarketBuyItemMgr::ShowMenu() {
  object().SetActive(true);
  SetItemList();
  SetFriendPointData();
  m_BuyItemPanel->SetActive(true);
  m_BuyItemList->object().SetActive(true);
}

void UIMarketBuyItemMgr::SetFriendPointData() {
  m_AccountFriendPointLabel->SetText(Number(GameDataSystem::GetAccountResource("friend_points")));
}

// ---- The goods

void UIMarketBuyItemMgr::SetItemList() {
  // Copied cells are kept from one showing to the next, so they all go dark first; otherwise a
  // shorter list would leave old goods standing behind its last one.
  for (const auto& cell : m_ItemObjList) cell->SetActive(false);
  SetBuyItemList();
  m_BuyItemList->ResetPosition();
}

void UIMarketBuyItemMgr::SetBuyItemList() {
  int count = 0;
  for (const auto& row : GameDataSystem::GetMarketShopItemList()) {
    // Flag 0 keeps a row off the counter. It is skipped before count moves, so it leaves no gap in
    // the grid.
    if (row->shop_item_flag == 0) continue;
    if (row->shop_item_id == kBreath) {
      SetApItemData(*row);
    } else if (row->shop_item_id >= kGoldChest && row->shop_item_id <= kCopperChest) {
      SetChestItemData(*row);
    } else {
      // Copies are made only when the goods outgrow the cells: with 5 cells and 6 goods one more
      // is made, and the first five are written over.
      if (count == std::ssize(m_ItemObjList)) m_ItemObjList.push_back(Copy(m_BuyItemTemplate, &m_UIGrid->object()));
      const auto& cell = m_ItemObjList[count++];
      cell->SetActive(true);
      cell->name = MarketGoods::CellName(*row, 2);
      MarketGoods::Show(cell, *row);
    }
  }
  m_UIGrid->Reposition();
}

void UIMarketBuyItemMgr::SetChestItemData(const t_market_shop_data& row) {
  const auto& cell = row.shop_item_id == kGoldChest     ? m_GoldChestObj
                     : row.shop_item_id == kSilverChest ? m_SliverChestObj
                                                        : m_CopperChestObj;
  // The click goes by its operation's name as text, so renaming OnClickItem means changing this
  // string as well. Chests pass 0 where breath passes a VIP level.
  SetLimited(cell, row, 0, "OnClickItem");
}
void UIMarketBuyItemMgr::SetApItemData(const t_market_shop_data& row) {
  const int vip = GameDataSystem::GetVipNextUnlockLevel(GameDataSystem::vip(), VIP_TYPE::BUY_AP);
  SetLimited(m_ApItemObj, row, vip, "OnClickBuyApItem");
  // With a limit of 3, this still holds after 2 purchases and fails after the third.
  const bool left = GameDataSystem::GetAccountShopCount(row.shop_id, row.shop_item_id) < row.max_buy_cnt;
  Cards::Switch(m_ApItemObj->FindChild("UILabel - ItemDescription"), left);
}
void UIMarketBuyItemMgr::SetLimited(const Ref<SceneObject>& cell, const t_market_shop_data& row, int vip,
                                    const char* click) {
  MarketGoods::Show(cell, row);
  MarketGoods::SetLimit(cell, row, vip, &object(), click);
}

// ---- Buying

void UIMarketBuyItemMgr::OnClickItem(Ref<SceneObject> cell) {
  const auto row = MarketGoods::Of(cell);
  if (!row) return;
  const int type = row->shop_item_cost_type;
  if (!MarketCheckEnoughCostValue::MarketCheckEnoughCost(type, MarketGoods::PriceOf(*row))) {
    // Money and gold share one general message; for other currencies the text depends on the cost
    // type.
    const bool everyday = type == MARKET_COST_TYPE::MONEY || type == MARKET_COST_TYPE::GOLD;
    return ShowMessageBox(everyday ? StringTable::GetStringByKey("MARKET_RESOURCE_NOT_ENOUGH")
                                   : MarketCheckEnoughCostValue::NotEnoughText(type));
  }
  m_ConfirmBuyWindow->TurnOnConfirmWindow(row->shop_id, row, {this, &UIMarketBuyItemMgr::OnRefresh_ItemShopData});
  MenuSoundManager::PlaySound("SELECT2");
}

void UIMarketBuyItemMgr::OnClickBuyApItem(Ref<SceneObject> cell) {
  const auto row = MarketGoods::Of(cell);
  if (!row) return;
  if (!MarketCheckEnoughCostValue::MarketCheckEnoughCost(row->shop_item_cost_type, MarketGoods::PriceOf(*row))) {
    return ShowMessageBox(StringTable::GetStringByKey("MARKET_RESOURCE_NOT_ENOUGH"));
  }
  m_ConfirmBuyWindow->TurnOnConfirmBuyApWindow(row->shop_id, row, {this, &UIMarketBuyItemMgr::OnRefresh_ItemShopData});
  MenuSoundManager::PlaySound("SELECT2");
}

// Called by the confirm window after a purchase. The goods wait for fresh records, since what is
// left to buy depends on how often it was bought.
void UIMarketBuyItemMgr::OnRefresh_ItemShopData(int) {
  SetFriendPointData();
  AppNetworkSystem::GetMarketRecords({this, &UIMarketBuyItemMgr::ConfirmMoneyShopData});
}
