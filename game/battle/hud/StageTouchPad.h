// Lies behind the fight's buttons and covers the screen: touches that reach it are meant for the stage.
#pragma once

#include "game/game.h"

class StageTouchPad : public Component {
  COMPONENT(StageTouchPad, Component)

 private:
  void Awake() override;
  void Start() override;
  void OnPress(bool pressed) override;
};

// What the pad knows, for who reads touches.
namespace StageTouchCenter {
inline bool m_touch_released = true;
}
