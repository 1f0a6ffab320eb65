// How long an encounter stays, and how long a fight has lasted.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/game.h"

class AdventureEvent_Base;
struct AdventureData;

class TimeCountDownUI : public Component {
  COMPONENT(TimeCountDownUI, Component)
  FIELD(Ref<UILabel>, countDownLabel);
  FIELD(Ref<AdventureEvent_Base>, AdventureBase);

 private:
  void Update() override;
  Row<AdventureData> m_over;  // the last one whose time has run out
};

class TimeCounter : public Component {
  COMPONENT(TimeCounter, Component)

 private:
  void Update() override;
  float m_FrameTimer = 0;
};
