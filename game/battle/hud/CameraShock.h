// Lets the picture pulse when a hit asks for it: a little nearer, farther, nearer, until it rests.
#pragma once

#include "engine/world/Camera.h"
#include "game/game.h"

struct GameEvent;

struct camera_shock_param {
  RECORD(camera_shock_param)
  FIELD(float, timer_shock_max) = 0.6f;
  FIELD(float, shake_offset) = 2;  // in degrees
  FIELD(float, inverse_time_interval) = 0.1f;
};

class CameraShock : public Component {
  COMPONENT(CameraShock, Component)
  FIELD(std::vector<camera_shock_param>, m_shock_params);  // from weak to strong

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnCameraShock(GameEvent& evt);
  void CalcFov();

  Ref<Camera> m_camera;
  float m_origFOV = 30;
  camera_shock_param m_shock;
  float m_timer_shock = std::numeric_limits<float>::max();
  float m_shake_inverse_timer = 0;
  float m_shake_fov_from = 0;
  float m_shake_fov_to = 0;
  float m_shake_dir = -1;
};
