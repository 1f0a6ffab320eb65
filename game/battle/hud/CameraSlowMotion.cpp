/*
 * Slows the game and narrows the field of view on one event, and turns the camera's stand on
 * another. The two run independently: the slow motion ends by its own timer and then sends
 * CAMERA_SLOW_MOTION_END, while the turning goes on until CAMERA_ROTATION_STOP clears m_cc.
 */
#include "game/battle/hud/CameraSlowMotion.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/battle/hud/CharacterCamera.h"
#include "game/battle/hud/GameEventDef_hud.h"

REGISTER(CameraSlowMotion)

static constexpr float kSeconds = 1.1f;  // of game time, which runs at a third

void CameraSlowMotion::Awake() {
  m_camera = object().GetComponent<Camera>();
  m_origFOV = m_camera->fieldOfView;
  Listen(this, Event::CAMERA_SLOW_MOTION_START, &CameraSlowMotion::StartSlowMotion);
  Listen(this, Event::CAMERA_ROTATION_START, &CameraSlowMotion::StartCameraRotation);
  Listen(this, Event::CAMERA_ROTATION_STOP, [this](GameEvent&) { m_cc = nullptr; });
}

void CameraSlowMotion::StartSlowMotion() {
  m_bCameraSlowMotion = true;
  m_timerSlowMotion = 0;
  EngineTimeScale::SetupEngineTimeScale(0.33f);
}

void CameraSlowMotion::StartCameraRotation() {
  const auto stand = object().parent();
  m_cc = stand ? stand->GetComponent<CharacterCamera>() : nullptr;
}

void CameraSlowMotion::Update() {
  // DoRotation multiplies by 45, which makes 225 degrees for each second of game time. It changes
  // just the angle; the stand moves with its next position update.
  if (m_cc) m_cc->DoRotation(Time::delta * 5);
  if (!m_bCameraSlowMotion) return;
  if (m_timerSlowMotion < kSeconds) {
    m_timerSlowMotion += Time::delta;
    // The min makes the last frame land exactly on m_slowMotion_fov_to.
    m_camera->fieldOfView = glm::mix(m_origFOV, m_slowMotion_fov_to, std::min(m_timerSlowMotion / kSeconds, 1.0f));
    return;
  }
  m_bCameraSlowMotion = false;
  // The speed is restored before the event goes out, so its listeners find the game at its base
  // speed.
  EngineTimeScale::SetTimeScaleToBase();
  dispatchEvent(Event::CAMERA_SLOW_MOTION_END);
}
