// The player's team stands behind the main menu while no screen is open. A finger turns a hero, a tap lets him act, and
// two taps open his screen.
#pragma once

#include "engine/world/Camera.h"
#include "game/app/GameEventManager.h"
#include "game/battle/hud/TouchDetector.h"
#include "game/lobby/SoloComponent.h"

class MyCharacterStage : public Component {
  COMPONENT(MyCharacterStage, Component)
  FIELD(Ref<Camera>, m_camera);
  FIELD(std::vector<Ref<SceneObject>>, m_MyPos);  // for each place in the team

 private:
  using Team = std::array<std::string, 5>;
  void Start() override;
  void Update() override;

  void ShowTeam();
  void HideTeam();
  void OnLoaded();
  void MakeModels();
  void ReleaseModels();
  void FadeIn();
  void OnReadyToLoadStage();

  bool IsCanTouch() const;
  void OnPress(GameEvent& event);
  void OnMove(const Ray& ray, const Vec3& screen);
  void OnRelease();
  void JudgeTaps();
  void ShowCharInfo(const std::string& sn);

  Team m_MyTeam_Sns;  // who stands there, or will
  Team m_MyTeam_CharIds;
  std::vector<Ref<SoloComponent>> m_models;
  bool m_bLobbyCharShow = false;

  TouchDetector m_touchDetector;
  Ref<SoloComponent> m_pressed;
  Ref<SoloComponent> m_tapped;  // last
  Vec2 m_clicked_screen_pt{0};
  Quat m_clicked_rotation{1, 0, 0, 0};
  bool m_rotation_flag = false;  // he has been turned since the press
  int m_clicked_counter = 0;
  float m_clicked_timer = 0;  // since the last press or release
};
