// Hides what floats over the fighters' heads while the fight pauses and once it is over.
#pragma once

#include "engine/world/Camera.h"
#include "game/app/GameEventManager.h"

class FightDamageCameraControl : public Component {
  COMPONENT(FightDamageCameraControl, Component)
  FIELD(Ref<Camera>, m_fight_demage_cam);

 private:
  void Awake() override;
  void Hide(GameEvent&) { m_fight_demage_cam->SetEnabled(false); }
  void Show(GameEvent&) { m_fight_demage_cam->SetEnabled(true); }
  void OnBoutOver(GameEvent&);
};
