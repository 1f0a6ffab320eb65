// How long an encounter stays, and how long a fight has lasted.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class AdventureEvent_Base;

class TimeCountDownUI : public Component {
  COMPONENT(TimeCountDownUI, Component)
  FIELD(Ref<UILabel>, countDownLabel);
  FIELD(Ref<AdventureEvent_Base>, AdventureBase);
  FIELD(Ref<SceneObject>, parentObject);

 private:
  void OnEnable() override;
  void Update() override;
  bool Active = false;
};

class TimeCounter : public Component {
  COMPONENT(TimeCounter, Component)

 private:
  void Update() override;
  float m_FrameTimer = 0;
};
