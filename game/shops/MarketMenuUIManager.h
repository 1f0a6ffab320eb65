// The way to the goods on sale, the pawn tickets and the counter.
#pragma once

#include "game/app/GameEventManager.h"

class MarketMenuUIManager : public Component {
  COMPONENT(MarketMenuUIManager, Component)
  FIELD(Ref<SceneObject>, m_objSecretShopLock);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClick_OnSales);
  OPERATION(OnClick_Summon);
  OPERATION(OnClick_BuyItems);
  void OnTutorialClickStore() { OnClick_OnSales(); }
  void OnTutorialClickSummon() { OnClick_Summon(); }

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void MarketMenuShow(GameEvent& evt);
  void Open(Event screen, int page = 0);
};
