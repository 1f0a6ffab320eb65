// Asks before anything is bought: what it is, how much of it the player has, and its price. Each shop has one of its
// own.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/items.h"
#include "game/data/records/shops.h"
#include "game/net/WWWResponse.h"

class UIMarketBuyItemConfirmMgr : public Component {
  COMPONENT(UIMarketBuyItemConfirmMgr, Component)
  FIELD(Ref<SceneObject>, m_btnBuy);
  FIELD(Ref<SceneObject>, m_objHintMsg);
  FIELD(Ref<UILabel>, m_labelHint);  // why it can't be bought
  FIELD(Ref<SceneObject>, m_BuyItem);
  FIELD(int, m_market_type) = MultipleShopType::secret_shop;  // which of the shops whose stock changes
  FIELD(Ref<SceneObject>, m_freeWordObj);
  FIELD(Ref<SceneObject>, m_costObj);

  // Called with the shop, or the slot, once something has been bought.
  using _RefreshMarket = Callback<int>;
  Callback<> restocked;  // when other goods have come meanwhile

  // ---- Goods that are always there
  void TurnOnConfirmWindow(int shop_id, const Row<t_market_shop_data>& row, const _RefreshMarket& bought);
  void TurnOnConfirmBuyApWindow(int shop_id, const Row<t_market_shop_data>& row, const _RefreshMarket& bought);
  void TurnOnConfirmBuyMoneyWindow(int shop_id, const Row<t_market_shop_data>& row, const _RefreshMarket& bought);
  // ---- Goods out of a stock that changes
  void TurnOnConfirmWindow(const Row<t_multiple_shop_data>& row, const _RefreshMarket& bought);
  void TurnOnConfirmWindow(const Row<t_market_escort_shop_data>& row, const _RefreshMarket& bought);

  OPERATION(OnClickConfirmBuy);
  OPERATION(OnClickCancle);

 private:
  enum class Shop { kCounter, kStock, kEscort };
  void Open(Shop shop, int id, int item_id, const _RefreshMarket& bought);
  void ShowCounterGood(const t_market_shop_data& row, const std::string& name);
  void ShowStockGood(int cost_type, int cost, int exchange_type, int item_id, int amount);
  void SetRankLight(int exchange_type, const Row<t_item_data>& item);
  void SetWarehouseAmount(const Row<t_item_data>& item);
  void SetWarehouseAmount(int cost_type);
  void WriteHeld(const std::string& held, const std::string& description);
  void CheckResourceEnoughOrNot(int cost_type, int price);
  void Write(const char* label, const std::string& text);
  void SetPicture(const std::string& texture);
  void SetPiece(bool shown);

  void Ask(const _OnResponseCallback& callback);
  void Bought(int shop, const _RefreshMarket& refresh, int lowest_success, const Row<WWWResponse>& response, int code);

  Shop shop_ = Shop::kCounter;
  int m_iShopId = 0;  // a stock's: the slot
  int m_iItemId = 0;
  _RefreshMarket m_refresh_callback;
};
