// The counter: breath, chests, and whatever else is always there.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/shops.h"
#include "game/net/WWWResponse.h"

// Keeps the counter's panel: a scrolling grid of copied cells, and four fixed ones for breath and
// chests. It hides itself at the start and comes up on the market's event or through ShowMenu.
// Clicks arrive with the cell as their only argument, and m_ConfirmBuyWindow takes over once the
// price is covered.
class UIMarketBuyItemConfirmMgr;

class UIMarketBuyItemMgr : public Component {
  COMPONENT(UIMarketBuyItemMgr, Component)
  FIELD(Ref<UIMarketBuyItemConfirmMgr>, m_ConfirmBuyWindow);
  FIELD(Template<SceneObject>, m_BuyItemTemplate);
  FIELD(Ref<UIScrollView>, m_BuyItemList);
  FIELD(Ref<SceneObject>, m_BuyItemPanel);
  FIELD(Ref<UIGrid>, m_UIGrid);
  FIELD(Ref<SceneObject>, m_ApItemObj);
  FIELD(Ref<SceneObject>, m_GoldChestObj);
  FIELD(Ref<SceneObject>, m_SliverChestObj);
  FIELD(Ref<SceneObject>, m_CopperChestObj);
  FIELD(Ref<UILabel>, m_AccountFriendPointLabel);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  // A cell's name tells what it sells: "Item-3-05".
  OPERATION(OnClickItem, Ref<SceneObject> cell);
  OPERATION(OnClickBuyApItem, Ref<SceneObject> cell);

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void MarketUI_BuyItemShow(GameEvent& evt);
  void SetFriendPointData();
  void SetItemList();
  void SetBuyItemList();
  void SetChestItemData(const t_market_shop_data& row);
  void SetApItemData(const t_market_shop_data& row);
  void SetLimited(const Ref<SceneObject>& cell, const t_market_shop_data& row, int vip, const char* click);
  void OnRefresh_ItemShopData(int shop_id);
  // Goes straight to SetBuyItemList, past SetItemList, so that the list doesn't jump back to its
  // top after a purchase.
  void ConfirmMoneyShopData(const Row<WWWResponse>&, int, const std::string&) { SetBuyItemList(); }

  // Only the copies of m_BuyItemTemplate, in grid order; grows when needed and is never trimmed.
  std::vector<Ref<SceneObject>> m_ItemObjList;
};
