// A mode's own shop: goods out of a stock that changes, for the money that the mode pays. Each can be had once until the
// next stock comes.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "game/data/records/shops.h"
#include "game/net/WWWResponse.h"

class UIMarketBuyItemConfirmMgr;

class ModeShop : public Component {
  COMPONENT(ModeShop, Component)
  FIELD(int, m_kind);  // the privilege that refreshes it: it tells which shop it is
  FIELD(Ref<UIGrid>, m_UIGrid);
  FIELD(Ref<UILabel>, m_labelMoney);
  FIELD(Ref<UILabel>, m_labelNextResetTime);
  // Not every shop has these.
  FIELD(Ref<UILabel>, m_RefreshPointsLabel);  // tickets for new stock
  FIELD(Ref<SceneObject>, nodeSoldHint);
  FIELD(Ref<UILabel>, labelSoldHint);
  FIELD(Ref<UIMarketBuyItemConfirmMgr>, m_ConfirmBuyWindow);

  void Open();
  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnItemClick, Ref<SceneObject> cell);
  OPERATION(OnClickRefreshShop);
  OPERATION(OnFinishTweenReset) { nodeSoldHint->SetActive(false); }

 protected:
  virtual void ShowGoods();

 private:
  void Awake() override;
  void RequestGoods();
  void OnBought(int slot);

  OrderedMap<int, Row<t_multiple_shop_data>> m_goods;  // by slot
};
