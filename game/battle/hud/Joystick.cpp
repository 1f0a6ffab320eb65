/*
 * Turns a finger's drag into a knob position and axes, which Update hands to the InputManager each
 * frame until the finger lifts.
 */
#include "game/battle/hud/Joystick.h"

#include "engine/ui/UITapArea.h"
#include "game/battle/hud/InputManager.h"

REGISTER(Joystick)

void Joystick::OnPress(bool pressed) {
  Push(Vec2(0));
  if (!pressed && std::exchange(m_moves, false) && InputManager::instance) InputManager::instance->JoysticMoveEnd();
}

void Joystick::OnDrag(Vec2) { Push(UIEvents::Way()); }

void Joystick::Push(Vec2 way) {
  const float length = glm::length(way);
  // The larger divisor caps the axes at length 1: with a reach of 60, a way of 30 gives 0.5 and
  // one of 120 gives 1.
  m_axes = way / std::max(length, m_reach);
  m_knob->SetLocalPosition(Vec3(m_axes * m_reach, 0));
}

void Joystick::Update() {
  if (m_axes == Vec2(0) || !InputManager::instance) return;
  if (std::exchange(m_moves, true)) {
    InputManager::instance->JoystickMove(m_axes);
  } else {
    InputManager::instance->JoystickMoveStart(m_axes);
  }
}
