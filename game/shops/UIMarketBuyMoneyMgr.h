// Heaps of coppers for gold leaf. Each heap costs once more with every purchase of the day.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

// Keeps the panel that sells money: a scrolling grid of cells copied from one template, the friend
// points, and the way to the confirm window. It hides itself at the start and comes up on its
// event or through ShowMenu. All heaps share one click operation, which tells them apart by the
// cell.
class UIMarketBuyItemConfirmMgr;

class UIMarketBuyMoneyMgr : public Component {
  COMPONENT(UIMarketBuyMoneyMgr, Component)
  FIELD(Ref<UIMarketBuyItemConfirmMgr>, m_ConfirmBuyWindow);
  FIELD(Template<SceneObject>, m_MoneyItemTemplate);
  FIELD(std::array<Ref<SceneObject>, 2>, m_BuyMoneyPage);  // tabs: only the second is there
  FIELD(Ref<UIScrollView>, m_BuyMoneyItemList);
  FIELD(Ref<SceneObject>, m_BuyMoneyPanel);
  // Only index 0 is used.
  FIELD(std::array<Ref<UIGrid>, 1>, m_UIGrid);
  FIELD(Ref<UILabel>, m_FriendPointsLabel);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClickBuyMoney);
  OPERATION(OnClickMoneyItem, Ref<SceneObject> cell);

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void MarketUI_BuyMoneyShow(GameEvent& evt);
  void GetMarketShopRecords_Callback(const Row<WWWResponse>& response, int code, const std::string& message);
  void SetFriendPointData();
  void SetItemList();
  void SetMoneyItemList();
  void OnRefresh_MoneyShopData(int shop_id);
  // Redraws the heaps without SetItemList, so the list keeps its scroll position after a purchase.
  void ConfirmMoneyShopData(const Row<WWWResponse>&, int, const std::string&) { SetMoneyItemList(); }

  std::vector<Ref<SceneObject>> m_MoneyItemObjList;
};
