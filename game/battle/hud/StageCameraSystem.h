// The cameras of a fight: the one that follows it, that of the power burst, and those of the screens.
#pragma once

#include "engine/world/Camera.h"
#include "game/game.h"

class StageCameraSystem : public Component {
  COMPONENT(StageCameraSystem, Component)
  static inline Ref<StageCameraSystem> instance;
  FIELD(Ref<Camera>, m_3D_Camera);
  Ref<Camera> m_MainCamera;  // the one that looks at the fight now
  float m_AttackingViewRange = 0;
  int m_AttackingEnemyCnt = 0;  // in its view

  void CameraShock(int shock_type, float shock_value, const Ref<SceneObject>& shock_caster);
  void Attach_Play_PowerCamera() {}
  void Stop_PowerCamera() {}
  void ani_camera_stay() {}
  void ani_camera_come_back() {}
  void ani_camera_hide_enemy() {}
  void ani_camera_show_enemy() {}

 private:
  void Awake() override;
};
