// A window that sells more of something that has run out, over whatever screen needs it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/shops.h"
#include "game/net/WWWResponse.h"

class SalesmanMenuUI : public Component {
  COMPONENT(SalesmanMenuUI, Component)
  FIELD(Ref<SceneObject>, nodeExpand);
  FIELD(Ref<UITexture>, m_saleWarehouseIcon);
  FIELD(Ref<UILabel>, m_saleWarehouseTitle);
  FIELD(Ref<UILabel>, m_cost_value_label);
  FIELD(Ref<UILabel>, m_exchange_value_label);
  FIELD(Ref<UISprite>, m_CostIcon);
  FIELD(Ref<UISprite>, m_ExchangeIcon);
  FIELD(Ref<SceneObject>, m_SaleCount);
  FIELD(Ref<UILabel>, m_sale_count_label);
  FIELD(Ref<SceneObject>, m_Vip);
  FIELD(Ref<UILabel>, m_vip_level_label);  // the level that may buy more
  FIELD(Ref<SceneObject>, m_btnBuy);
  FIELD(Ref<UISprite>, m_btn_bg);

  OPERATION(OnClick_Close) { nodeExpand->SetActive(false); }

 protected:
  // What it sells: a row of the market, and the privilege that allows more of it.
  struct Goods {
    EventName shown_by;
    int shop;
    int item;
    int vip_type;
    const char* title;
    int sold_out;  // the message
  };
  explicit SalesmanMenuUI(const Goods& goods) : goods_(goods) {}
  void Awake() override;

  virtual void Show(GameEvent& evt);
  void Buy();
  virtual int Limit(const t_market_shop_data& row) const { return row.max_buy_cnt; }
  virtual void ShowCount(int count, int most);
  virtual void TellSoldOut() const;
  virtual void TellNotEnough(int cost_type) const;
  virtual void Ask(const _OnResponseCallback&) {}
  virtual void OnBought() {}

  Goods goods_;

 private:
  void Answer(const Row<WWWResponse>& response, int code, const std::string& message);
};
