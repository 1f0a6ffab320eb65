/*
 * Swings the camera's field of view about its resting value, ever less, until timer_shock_max is
 * reached. OnCameraShock picks the parameters by level and notes the resting value, CalcFov sets
 * the next goal on the other side, and Update moves towards it.
 */
#include "game/battle/hud/CameraShock.h"

#include "game/app/GameEventManager.h"
#include "game/battle/hud/CameraShake.h"
#include "game/battle/hud/GameEventDef_hud.h"

REGISTER(CameraShock)

void CameraShock::Awake() { m_camera = object().GetComponent<Camera>(); }

void CameraShock::Start() {
  Listen(this, Event::CAMERA_SHOCK, &CameraShock::OnCameraShock);
  // Ends a running pulse, because CameraSlowMotion writes the same field of view from then on.
  Listen(this, Event::CAMERA_SLOW_MOTION_START, [this](GameEvent&) { m_timer_shock = m_shock.timer_shock_max; });
}

void CameraShock::OnCameraShock(GameEvent& evt) {
  const int level = static_cast<int>(evt.fData);
  // A hit during a pulse is ignored. Otherwise m_origFOV would be taken from a view that is
  // already displaced.
  const bool runs = m_timer_shock < m_shock.timer_shock_max;
  if (!CameraShake::IsHeard(evt) || runs || evt.iData != 0 || level < 1) return;
  if (level > static_cast<int>(m_shock_params.size())) return;
  m_shock = m_shock_params[level - 1];
  m_timer_shock = 0;
  m_shake_dir = -1;
  m_origFOV = m_camera->fieldOfView;  // duels choose their own
  CalcFov();
}

void CameraShock::CalcFov() {
  m_shake_inverse_timer = 0;
  m_shake_fov_from = m_camera->fieldOfView;
  // With the defaults and a view of 30 the goals are 28, then about 31.7 after 0.1 seconds, then
  // about 28.7.
  m_shake_fov_to = m_origFOV + m_shock.shake_offset * (1 - m_timer_shock / m_shock.timer_shock_max) * m_shake_dir;
  m_shake_dir = -m_shake_dir;
}

void CameraShock::Update() {
  if (m_timer_shock >= m_shock.timer_shock_max) return;
  m_timer_shock += Time::delta;
  m_shake_inverse_timer += Time::delta;
  if (m_timer_shock >= m_shock.timer_shock_max) {
    // Sets the noted value itself, so no remainder of the pulse stays.
    m_camera->fieldOfView = m_origFOV;
    return;
  }
  if (m_shake_inverse_timer >= m_shock.inverse_time_interval) CalcFov();
  m_camera->fieldOfView =
      glm::mix(m_shake_fov_from, m_shake_fov_to, m_shake_inverse_timer / m_shock.inverse_time_interval);
}
