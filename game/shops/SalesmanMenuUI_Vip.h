// One window for all that gold buys so many times a day, more often with each VIP level; and for the doors that only open
// from some level on. Screens send events, and hear of a purchase through the event's callback.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/shops.h"
#include "game/net/WWWResponse.h"

class SalesmanMenuUI_Vip : public Component {
  COMPONENT(SalesmanMenuUI_Vip, Component)
  FIELD(std::array<Ref<SceneObject>, 4>, m_typeContent);  // by Content
  FIELD(Ref<UITexture>, m_texIcon);
  FIELD(Ref<UISprite>, m_IconLight);
  FIELD(Ref<SceneObject>, m_buyCost);          // a price
  FIELD(Ref<SceneObject>, m_excCost);          // a price, and what it buys
  FIELD(Ref<SceneObject>, m_buyMoneySuccess);  // and what it has bought
  FIELD(Ref<SceneObject>, m_buyMoneyCost);
  FIELD(Ref<SceneObject>, m_buyMoneyExc);
  FIELD(Ref<SceneObject>, m_buyMoneyCritAnim);

  OPERATION(HideMenu);
  OPERATION(OnClick_Buy);
  OPERATION(OnClick_Confirm);

  void BuyResource(int kind);
  void BuyResetStage(int chapter, int stage, int rank);
  static bool CheckDepletion_ByVipType(int kind);  // whether there must be nothing left of it
  static bool TryGetVipTypeByResetStage(int chapter, int& kind);
  static bool TryRefreshShop(int kind);
  static bool CheckVipUnLockType(int kind, int& level);

 private:
  enum Content { kNothing = -1, kBuy, kHigherVip, kTopLevel, kLocked };
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void OnEnable() override;
  void OnDisable() override;

  void Listener_BuyResource(GameEvent& evt);
  void Listener_BuyResetStage(GameEvent& evt);
  void Listener_BuyRefreshShop(GameEvent& evt);
  void Listener_BuyVipPackage(GameEvent& evt) { SetContent_Type5(VIP_TYPE::VIP_PACKAGE, evt.id); }
  void Listener_CheckUnlock(GameEvent& evt);

  void ReadyToBuy(int kind, bool must_be_used_up);
  void ShowContent(int kind, const Row<t_market_shop_data>& goods, int count, int most);
  void EnableContent(Content content);
  void Write(Content content, const std::string& label, const std::string& text);
  void SetIcon(int kind, int rank);
  void SetBuy(int kind, int count, int most);
  void SetCost(int kind, int cost, int amount);
  void SetHigherVip(int kind, int next_level, int count, int most);
  void SetTopLevel(int kind, int count, int most);
  void SetLocked(int kind, int vip_level, int team_level);
  void SetContent_Type5(int kind, int level);
  void SetBuyMoneySuccessDisplay();

  void Ask(int kind, const _OnResponseCallback& callback);

  void CheckUnlock(int kind, int number);
  void UnlockVipType(int kind);
  void CheckUnlockQuicklyPlayStage(int kind, int plays);
  void CheckUnlockQuicklyPlayEventStage(int plays);
  void CheckRevivePeople();
  bool CheckReviveCnt();
  void CheckXiaTravelMissionCount();
  void SendSuccessCallBack() { std::exchange(m_buy_success, nullptr)(); }
  void SendFailCallBack() { std::exchange(m_buy_fail, nullptr)(); }

  int m_vip_type = 0;
  int m_cost = 0;
  int m_chapter_id = 0;
  int m_stage_id = 0;
  int m_rank_id = 0;
  _GameEventCallback m_buy_success;
  _GameEventCallback m_buy_fail;
};
