// Where the freight road begins: guard a cart, stop one, or spend what that has brought. It is open for some hours a day.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"

class EscortMainMenuManager : public Component {
  COMPONENT(EscortMainMenuManager, Component)
  FIELD(bool, m_bHaveDart);  // a cart drives by before the way goes on
  FIELD(Ref<SceneObject>, m_animeGuardDart);
  FIELD(Ref<SceneObject>, m_animeRobDart);
  FIELD(Ref<SceneObject>, m_animeMask);
  FIELD(Ref<UILabel>, m_labelRule);
  FIELD(Ref<UILabel>, m_labelTips);
  FIELD(Ref<UISprite>, m_spritePop);
  FIELD(Ref<SceneObject>, m_rule);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickGuardEscort) { Enter(kGuard); }
  OPERATION(OnClickRobEscort) { Enter(kRob); }
  OPERATION(OnClickEscortShop);
  OPERATION(OnClickTipsIcon) { m_rule->SetActive(true); }
  OPERATION(OnClickChangeTalkPop);
  OPERATION(OnDartAnimeEnd);

  static bool CheckEscortOpenTime();

 private:
  enum Trade { kGuard, kRob };
  void Awake() override;
  void Update() override;
  void EscortMainMenuShow(GameEvent& evt);
  void SetRuleDisplay();
  void Enter(Trade trade);
  void ShowTips();
  void Fade(float alpha, float seconds);
  Routine ChangeTips();

  Trade m_iDartType = kGuard;
  float m_fTipsGapTime = 5;
  float m_fTipsTimer = 0;
};
