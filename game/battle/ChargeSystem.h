// The charged strike: a hero who holds his stance is guarded, and after a while his next hits are critical.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/game.h"

class ChargeSystem : public Component {
  COMPONENT(ChargeSystem, Component)
  static inline Ref<ChargeSystem> instance;
  FIELD(Template<SceneObject>, m_PlayerTouchTemplate);  // a press on it is one on the hero
  FIELD(float, m_fChargeTime) = 2;                      // in seconds

  void AttachPlayerTouch(const Ref<SceneObject>& player);
  bool m_bInCharge = false;
  bool m_bChargeComplete = false;  // and not used yet

 private:
  void Awake() override;
  void Update() override;
  void OnPlayerInit(GameEvent& event) { AttachPlayerTouch(event.gameObj); }
  void OnChargeState(GameEvent& event);
  void OnDisableChargeState(GameEvent&);
  void OnChargeFailed(GameEvent&);
  void OnChargeUsed(GameEvent&) { m_bChargeComplete = false; }
  void ChargeComplete();

  Ref<SceneObject> m_ChargeChar;
  float m_fTimer = 0;
  bool m_bInDefense = false;
};
