// The cameras of a fight: the one that follows it, that of the power burst, and those of the screens.
#pragma once

#include "game/battle/hud/AppCameraManager.h"

class StageCameraSystem : public Component {
  COMPONENT(StageCameraSystem, Component)
  static inline Ref<StageCameraSystem> instance;
  FIELD(Ref<Camera>, m_3D_Camera);
  FIELD(Template<Camera>, m_AnimateCamera_template);  // flies with a hero's burst
  Ref<Camera> m_MainCamera;                           // the one that looks at the fight now
  float m_AttackingViewRange = 0;                     // how far those spread whom the steered hero fights
  int m_AttackingEnemyCnt = 0;

  // 0 lets the picture pulse, 1 to 3 shake it sideways, up and down, or both. From 1, weak, to 5.
  void CameraShock(int shock_type, float shock_value, const Ref<SceneObject>& shock_caster);

  // The burst's camera sits on a point of the hero that his animation moves.
  void Attach_Play_PowerCamera();
  void Stop_PowerCamera();
  void ani_camera_stay();  // while he moves on
  void ani_camera_come_back();
  void ani_camera_hide_enemy() { ShowEnemies(false); }
  void ani_camera_show_enemy() { ShowEnemies(true); }

 private:
  void Awake() override;
  void ShowEnemies(bool show);

  Ref<Camera> m_AnimateCamera;
  bool m_shows_enemies = true;  // his clip may say so before there is the camera
};
