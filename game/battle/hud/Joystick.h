// Steers the hero where a finger pushes its knob.
#pragma once

#include "game/game.h"

class Joystick : public Component {
  COMPONENT(Joystick, Component)
  FIELD(Ref<SceneObject>, m_knob);
  FIELD(float, m_reach) = 60;  // how far the knob goes from its middle

 private:
  void OnPress(bool pressed) override;
  void OnDrag(Vec2 delta) override;
  void Update() override;
  void OnDisable() override { OnPress(false); }
  void Push(Vec2 way);

  Vec2 m_axes{0};
  bool m_moves = false;
};
