// Six shops whose stock changes, behind a row of tabs. Each good can be had once until the next stock comes.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/shops.h"
#include "game/net/WWWResponse.h"

class UIMarketBuyItemConfirmMgr;

// A tab, and the shop behind it by the privilege that refreshes it.
struct ShopButtonSetup {
  RECORD(ShopButtonSetup)
  FIELD(int, Shop_Types) = VIP_TYPE::SECRET_SHOP_RESET;
  FIELD(std::string, ButtonName);  // where it stands now
};

class UIMutiPurposeShopMgr : public Component {
  COMPONENT(UIMutiPurposeShopMgr, Component)
  FIELD(std::vector<ShopButtonSetup>, m_TypeList);
  FIELD(std::vector<Ref<SceneObject>>, m_ButtonList);
  FIELD(Ref<UIScrollBar>, m_scrollBar);
  FIELD(Template<SceneObject>, m_ItemUnit);
  FIELD(Ref<UIGrid>, m_UIGrid);
  FIELD(Ref<UISprite>, m_RefreshButton);
  FIELD(Ref<UILabel>, m_NextResetTime);
  FIELD(Ref<UILabel>, Title_name);
  FIELD(Ref<SceneObject>, m_resource_Hint);  // what the player has of the shop's own currency
  FIELD(Ref<UISprite>, m_resource_icon);
  FIELD(Ref<UILabel>, m_resource_count);
  FIELD(Ref<UISprite>, m_resource_icon2);
  FIELD(Ref<UILabel>, m_resource_count2);
  FIELD(Ref<UIGrid>, m_grid_button);
  FIELD(Ref<SceneObject>, m_hint_icon);
  FIELD(Ref<UIMarketBuyItemConfirmMgr>, m_ConfirmBuyWindow);

  OPERATION(ShowMenu);
  OPERATION(HideMenu) { object().SetActive(false); }
  OPERATION(OnClick_SelectShopType, Ref<SceneObject> button);
  OPERATION(OnItemClick, Ref<SceneObject> cell);
  OPERATION(OnClickRefreshShop);
  OPERATION(OnClickGoToUI);
  OPERATION(OnClickMarket);  // all else that is for sale

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void MarketUI_OnSaleShow(GameEvent& evt);
  void RefreshShop();
  void GetShopData();
  void GetShopDataCallback(const Row<WWWResponse>& response, int code, const std::string& message);
  void SetOnSalesItemList();
  void RefreshButtons();
  bool ButtonUnLock(int shop) const;
  void SetButton(const Ref<UILabel>& label, const Ref<UISprite>& icon, int shop);
  void SetRescourceSprite();
  void SetShopData(int slot);
  void GoToUI();

  int Shop_Type = VIP_TYPE::SECRET_SHOP_RESET;
  OrderedMap<int, Row<t_multiple_shop_data>> m_ShopDataDict;  // by slot
};
