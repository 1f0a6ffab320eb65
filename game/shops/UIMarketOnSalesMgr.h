// The secret shop by itself: who wants what is gone hears a remark.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/shops.h"
#include "game/net/WWWResponse.h"

class UIMarketBuyItemConfirmMgr;

class UIMarketOnSalesMgr : public Component {
  COMPONENT(UIMarketOnSalesMgr, Component)
  FIELD(Ref<SceneObject>, m_OnSalesPanel);
  FIELD(Ref<SceneObject>, m_OnSalesNode);
  FIELD(Ref<UIGrid>, m_UIGrid);
  FIELD(Template<SceneObject>, m_SecretItemTemplate);
  FIELD(Ref<UISprite>, m_RefreshButtonSprite);
  FIELD(Ref<UILabel>, m_RefreshPointsLabel);
  FIELD(Ref<SceneObject>, m_CountDownObj);
  FIELD(Ref<SceneObject>, m_FullSecretShopApObj);
  FIELD(Ref<UILabel>, m_RefreshTimeLabel);
  FIELD(Ref<UILabel>, m_AccountHeroPointsLabel);
  FIELD(Ref<UILabel>, m_AccountFriendPointLabel);
  FIELD(Ref<SceneObject>, nodeSoldHint);
  FIELD(Ref<UILabel>, labelSoldHint);
  FIELD(Ref<UILabel>, labelNextResetTime);
  FIELD(Ref<UIMarketBuyItemConfirmMgr>, m_ConfirmBuyWindow);
  FIELD(int, m_CountDown);
  FIELD(bool, m_isCountDown);

  OPERATION(MarketUI_OnSaleShow);
  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnSecretItemClick, Ref<SceneObject> cell);
  OPERATION(OnClickRefreshSecretShop);
  OPERATION(OnFinishTweenReset) { nodeSoldHint->SetActive(false); }
  void SetOnSalesPage(bool shown);

 private:
  void Start() override { object().SetActive(false); }
  void Update() override;
  void GetSecretShopData();
  void GetSecretShopDataCallback(const Row<WWWResponse>& response, int code, const std::string& message);
  void SetOnSalesItemList();
  Ref<SceneObject> CheckItemObj(int index);
  void ShowSoldHintDialog();
  void RefreshSecretShopData(int slot);
  void SetupRefreshPoints(int points);
  void SetAccountResourceData();

  std::vector<Ref<SceneObject>> m_SecretItemList;
  OrderedMap<int, Row<t_multiple_shop_data>> m_SecretShopDataDict;  // by slot
};
