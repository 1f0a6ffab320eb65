// Shakes the camera when a hit asks for it.
#pragma once

#include "game/game.h"

struct GameEvent;

struct camera_shake_param {
  RECORD(camera_shake_param)
  FIELD(float, startingShakeDistance) = 0.8f;
  FIELD(float, decreasePercentage) = 0.5f;  // what each swing leaves of it
  FIELD(float, shakeSpeed) = 50;            // radians a second
  FIELD(int, numberOfShakes) = 10;
};

// On the camera's own object, below its stand.
class CameraShake : public Component {
  COMPONENT(CameraShake, Component)
  FIELD(std::vector<camera_shake_param>, shock_params);  // from weak to strong

  // Whether a fighter may move the camera: while a burst runs, only whose it is.
  static bool IsHeard(const GameEvent& evt);

 private:
  void Awake() override;
  void Update() override;
  void StartShake(GameEvent& evt);

  struct Swing : camera_shake_param {
    double hit_time = 0;
  };
  void Step(int axis);
  Swing m_swings[2];  // sideways, and up and down
};
