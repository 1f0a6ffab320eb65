// Turns the player's touches into orders for the steered hero.
#pragma once

#include "game/game.h"

class InputManager : public Component {
  COMPONENT(InputManager, Component)
  static inline Ref<InputManager> instance;
  static inline bool m_JoystickHold = false;

  void HideMouseEffect() {}

 private:
  void Awake() override { instance = this; }
};
