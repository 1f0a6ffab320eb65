// The lobby's room: a finger pulls the view sideways, and some things in the room can be touched.
#pragma once

#include "engine/world/Camera.h"
#include "engine/world/ParticleSystem.h"
#include "game/battle/hud/TouchDetector.h"

// Above the widgets that belong to things in the room: each has the name of its thing.
class LobbySceneUIManager : public Component {
  COMPONENT(LobbySceneUIManager, Component)
};

struct LobbySceneClickObj {
  RECORD(LobbySceneClickObj)
  FIELD(std::string, m_name);
  FIELD(Ref<SceneObject>, m_target);
  FIELD(std::string, m_message);
};

class LobbySceneCamera : public Component {
  COMPONENT(LobbySceneCamera, Component)
  FIELD(Ref<LobbySceneUIManager>, m_LobbySceneUIMgr);
  FIELD(float, m_LeftBoundX) = 109;  // the greatest x, beside what the camera stands on
  FIELD(float, m_RightBoundX) = -109;
  FIELD(std::vector<LobbySceneClickObj>, m_click_objs);

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void FitScreen();
  void SetupClickObjs();
  void OnPress(const Ray& ray, const Vec3& screen);
  void OnMove(const Ray& ray, const Vec3& screen);
  void OnRelease(const Ray& ray, const Vec3& screen);
  void MoveTo(float x);

  unsigned m_fitted = 0;   // which size of the screen
  float m_usual_view = 0;  // on a wide one
  TouchDetector m_touchDetector;
  Vec3 m_camera_orig_pos{0};  // at the last press
  Vec3 m_screen_pt_click_down{0};
  double m_click_down_time = 0;
  bool m_click_down = false;
  Ref<SceneObject> m_lastHitObj;
  float m_rolling_dir = 0;  // how fast it glides on
};

// Pairs a thing with its widget.
class LobbySceneButton : public Component {
  COMPONENT(LobbySceneButton, Component)
  void Setup(const Ref<SceneObject>& btn_ui);
  Ref<SceneObject> m_button_ui;
};

// Keeps a widget over a place of the room.
class LobbySceneButtonLabel : public Component {
  COMPONENT(LobbySceneButtonLabel, Component)
  FIELD(Ref<SceneObject>, m_src_3d);

 private:
  void Awake() override;
  void LateUpdate() override;
  Ref<Camera> m_cam_3d, m_cam_2d;
};

// A thing shines while a finger is on it.
class LobbySceneButtonLight : public Component {
  COMPONENT(LobbySceneButtonLight, Component)
  OPERATION(LightOn) { Switch(true); }
  OPERATION(LightOff) { Switch(false); }

 private:
  void Awake() override;
  void Switch(bool on);
  Ref<ParticleSystem> m_local_light;
  int m_original_layer = 0;
};
