/*
 * Sets the rotation in each frame from the one noted in Awake and a running timer.
 */
#include "game/battle/SelfRotation.h"

REGISTER(SelfRotation)

void SelfRotation::Awake() { m_initial_rotation = object().rotation(); }

void SelfRotation::Update() {
  if (m_self_rotate_timer_max <= 0) return;
  m_update_timer += Time::delta;
  const float turn = glm::radians(360 * m_update_timer / m_self_rotate_timer_max);
  // Multiplied from the left, so the initial rotation doesn't tilt the axis.
  object().SetRotation(glm::angleAxis(turn, m_self_rotate_axis) * m_initial_rotation);
  if (m_update_timer > 1) m_update_timer = 0;
}
