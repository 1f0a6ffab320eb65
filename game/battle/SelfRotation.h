// Spins a part of an effect.
#pragma once

#include "game/game.h"

class SelfRotation : public Component {
  COMPONENT(SelfRotation, Component)
  FIELD(Vec3, m_self_rotate_axis) = Vec3(0, 1, 0);
  FIELD(float, m_self_rotate_timer_max);  // seconds of a turn

 private:
  void Awake() override;
  void Update() override;
  Quat m_initial_rotation{1, 0, 0, 0};
  float m_update_timer = 0;
};
