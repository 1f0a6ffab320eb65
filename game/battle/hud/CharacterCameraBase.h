// A stand for a camera that eases after what it looks at, always from the same side.
#pragma once

#include "engine/world/Camera.h"
#include "game/app/GameEventManager.h"
#include "game/game.h"

// The camera is on its object or on a child: effects move that one and leave the stand alone.
class CharacterCameraBase : public Component {
  COMPONENT(CharacterCameraBase, Component)
  FIELD(Vec3, m_CharCamDefaultOffset) = {0, 6.9f, -9.8f};  // from what it looks at
  FIELD(float, m_CharCamRotation_Default) = 0;             // about the upright axis, in degrees

  void DoRotation(float value) { m_CharCamRotation += 45 * value; }
  void TurnOnCamera() { m_Camera->SetEnabled(true); }
  void TurnOffCamera() { m_Camera->SetEnabled(false); }

 protected:
  void Awake() override;
  void Start() override;
  // Keeps the last point when it has nothing to look at.
  virtual void UpdateFocusPos() {}
  virtual void OnStageReady() {}
  virtual void OnScreenStartFadeIn() { ResetPosition(); }
  void ResetPosition();  // at once, also in height
  void UpdateCameraPos(float distance_ratio, float zoom_speed);

  Ref<Camera> m_Camera;
  Vec3 m_FocusPos{0};

 private:
  void SetCamTransform();

  Vec3 m_TracingPos{0};
  float m_CharCamDistance_Tracing = 0;
  float m_CharCamRotation = 0;
};
