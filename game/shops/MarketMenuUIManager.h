// The way to all that is for sale.
#pragma once

#include "game/app/GameEventManager.h"

class ModeShop;

class MarketMenuUIManager : public Component {
  COMPONENT(MarketMenuUIManager, Component)
  FIELD(Ref<SceneObject>, m_objSecretShopLock);
  FIELD(Ref<SceneObject>, m_objSecretShopDoor);
  // Opened by a direct call to Open, not by an event as the other screens of this menu are.
  FIELD(Ref<ModeShop>, m_SecretShop);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_OnSales);
  OPERATION(OnClick_Summon);
  OPERATION(OnClick_BuyItems);
  OPERATION(OnClick_BuyMoney);
  OPERATION(OnClick_SecretShop);
  // The tutorial takes the same way as a press of the button, so the same locks hold for it.
  void OnTutorialClickStore() { OnClick_OnSales(); }

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void MarketMenuShow(GameEvent& evt);
  template <class F> void Leave(F open);
};
