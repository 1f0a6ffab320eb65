/*
 * Follows the centre of a duel and fits the field of view to the range that the fighters need.
 * FixedUpdate does nothing until OnStageReady has placed the camera and set the range without
 * easing.
 */
#include "game/battle/hud/PvpCamera.h"

#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"

REGISTER(PvpCamera)

void PvpCamera::Start() {
  CharacterCameraBase::Start();
  Listen(this, Event::ESCORT_ROB_RESET_CAMERA, &PvpCamera::OnStageReady);
}

void PvpCamera::OnStageReady() {
  ResetPosition();
  m_FovViewRange_Current = WantedRange();
  // A range of 5 gives 80 degrees.
  m_Camera->fieldOfView = m_FovViewRange_Current * m_FovViewMagnification;
  m_bCameraWorking = true;
}

void PvpCamera::FixedUpdate() {
  if (!m_bCameraWorking || !StageCharSystem::instance) return;
  UpdateCameraPos(1, 5);
  // Once it sees as wide as it should, the field of view is left to the effects.
  const float wanted = WantedRange();
  if (wanted == m_FovViewRange_Current) return;
  // With a speed of 2 and a step of 0.02 seconds it closes 4% of the gap each time. The cap of 1
  // prevents overshooting.
  m_FovViewRange_Current += (wanted - m_FovViewRange_Current) * std::min(Time::kPhysicsStep * m_CmaFovLerpSpeed, 1.0f);
  m_Camera->fieldOfView = m_FovViewRange_Current * m_FovViewMagnification;
}

void PvpCamera::UpdateFocusPos() { m_FocusPos = StageCharSystem::instance->m_duels.GetPvpViewCenter(); }

float PvpCamera::WantedRange() const {
  return std::clamp(StageCharSystem::instance->m_duels.GetPvpViewRange(), m_FovViewRangeMin, m_FovViewRangeMax);
}
