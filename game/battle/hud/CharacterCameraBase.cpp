/*
 * Keeps a smoothed point and distance, and places the stand from them. Awake sets both to their
 * defaults, derived classes supply m_FocusPos through UpdateFocusPos, and call UpdateCameraPos
 * once in each physics step. ResetPosition skips the easing after a cut, such as a fade-in.
 */
#include "game/battle/hud/CharacterCameraBase.h"

#include "game/battle/GameEventDef_battle.h"
#include "game/battle/stage/GameEventDef_stage.h"

REGISTER(CharacterCameraBase)

void CharacterCameraBase::Awake() {
  m_Camera = object().GetComponentInChildren<Camera>();
  m_CharCamRotation = m_CharCamRotation_Default;
  m_CharCamDistance_Tracing = glm::length(m_CharCamDefaultOffset);
  SetCamTransform();
}

void CharacterCameraBase::Start() {
  Listen(this, Event::SCREEN_START_FADE_IN, &CharacterCameraBase::OnScreenStartFadeIn);
  Listen(this, Event::STAGE_READY, &CharacterCameraBase::OnStageReady);
  Listen(this, Event::GAME_START, &CharacterCameraBase::OnStageReady);
}

void CharacterCameraBase::ResetPosition() {
  UpdateFocusPos();
  // The object itself moves with the next UpdateCameraPos.
  m_TracingPos = m_FocusPos;
  m_CharCamRotation = m_CharCamRotation_Default;
  m_CharCamDistance_Tracing = glm::length(m_CharCamDefaultOffset);
}

void CharacterCameraBase::UpdateCameraPos(float distance_ratio, float zoom_speed) {
  constexpr float kTracingSpeed = 10;
  constexpr float kStill = 0.01f;  // squared: it does not follow every breath
  UpdateFocusPos();
  const Vec3 way = m_FocusPos - m_TracingPos;
  // Each step covers a share of what is left, so it slows down on arrival. Height is left out, so
  // jumps don't lift the camera; ResetPosition alone takes it over.
  if (glm::dot(way, way) >= kStill) m_TracingPos += Vec3(way.x, 0, way.z) * (Time::kPhysicsStep * kTracingSpeed);
  // The default offset is about 12 long, so a ratio of 0.8 aims at 9.6.
  const float distance = glm::length(m_CharCamDefaultOffset) * distance_ratio;
  m_CharCamDistance_Tracing += (distance - m_CharCamDistance_Tracing) * (Time::kPhysicsStep * zoom_speed);
  SetCamTransform();
}

void CharacterCameraBase::SetCamTransform() {
  const Quat turn = glm::angleAxis(glm::radians(m_CharCamRotation), Vec3(0, 1, 0));
  // The offset gives the direction and must not be zero. Looking along -back keeps the traced
  // point in the middle at any distance.
  const Vec3 back = turn * glm::normalize(m_CharCamDefaultOffset);
  object().SetPosition(m_TracingPos + back * m_CharCamDistance_Tracing);
  object().SetForward(-back);
}
