// Makes the last blow of a stage last, and goes nearer. It can also go round the hero.
#pragma once

#include "engine/world/Camera.h"
#include "game/game.h"

class CharacterCamera;

class CameraSlowMotion : public Component {
  COMPONENT(CameraSlowMotion, Component)
  FIELD(float, m_slowMotion_fov_to) = 15;

 private:
  void Awake() override;
  void Update() override;
  void StartSlowMotion();
  void StartCameraRotation();

  Ref<Camera> m_camera;
  float m_origFOV = 30;
  bool m_bCameraSlowMotion = false;
  float m_timerSlowMotion = 0;
  Ref<CharacterCamera> m_cc;  // while it goes round
};
