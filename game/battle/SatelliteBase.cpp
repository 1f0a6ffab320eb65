/*
 * Moves objects a little in each frame, each kind by its own rule. The kinds built on
 * SatelliteBase act only while m_working holds; StopWorking clears it and tells the object, and
 * nothing here sets it again. SatelliteMoveUp and SatelliteRotation have no such flag and work
 * from the place they noted in Start.
 */
#include "game/battle/SatelliteBase.h"

REGISTER(SatelliteBase)
REGISTER(SatelliteFollowing)
REGISTER(SatelliteForward)
REGISTER(SatelliteToTarget)
REGISTER(SatellitePosition)
REGISTER(SatelliteMoveUp)
REGISTER(SatelliteRotation)

static float SquaredDistance(const Vec3& a, const Vec3& b) { return glm::dot(a - b, a - b); }

void SatelliteBase::StopWorking() {
  // The exchange lets the message go out once, however often a stop is asked for.
  if (std::exchange(m_working, false)) object().Send("SatelliteStopWorking", Ref(this));
}

void SatelliteBase::CheckDistance() {
  // Both sides are squares, so the default of 100 stops it 10 metres from its start.
  if (SquaredDistance(object().position(), m_init_pos) >= m_max_move_dist) StopWorking();
}

void SatelliteFollowing::Update() {
  if (m_working && m_target) object().SetPosition(m_target->position());
}

void SatelliteForward::Update() {
  if (!m_working || m_speed == 0) return;
  object().SetPosition(object().position() + m_forward * (m_speed * Time::delta));
  CheckDistance();
}

void SatelliteToTarget::Update() {
  if (!m_working || m_speed == 0 || !m_target) return;
  const Vec3 way = m_target->position() - object().position();
  const float step = m_speed * Time::delta;
  // Compares squares to spare a root. A way of zero length falls to the other branch, so normalize
  // never divides by zero, and a step longer than the way can't overshoot.
  if (glm::dot(way, way) > step * step) {
    m_forward = glm::normalize(way);
    object().SetPosition(object().position() + m_forward * step);
  } else {
    object().SetPosition(m_target->position());
    StopWorking();
  }
  CheckDistance();
}

void SatelliteMoveUp::Start() {
  m_from_pos = object().position();
  m_to_pos = m_from_pos + m_offset_pos;
}
void SatelliteMoveUp::Update() {
  m_timer += Time::delta;
  // The clamp holds it at the top once the time is over.
  object().SetPosition(glm::mix(m_from_pos, m_to_pos, std::clamp(m_timer / m_move_time_max, 0.0f, 1.0f)));
}

void SatelliteRotation::Start() {
  if (m_satellite_transform) m_satellite_vec_orig = m_satellite_transform->localPosition();
}
void SatelliteRotation::Update() {
  if (m_satellite_rotate_timer_max <= 0 || !m_satellite_transform) return;
  m_satellite_rotate_timer += Time::delta;
  // Subtracting a round instead of setting zero keeps the surplus time, so the circling stays
  // even.
  if (m_satellite_rotate_timer > m_satellite_rotate_timer_max) m_satellite_rotate_timer -= m_satellite_rotate_timer_max;
  const float turn = glm::radians(360 * m_satellite_rotate_timer / m_satellite_rotate_timer_max);
  // Turns the offset noted in Start, not the current one, so rounding errors don't add up. One
  // second into a round of four gives 90 degrees.
  m_satellite_transform->SetLocalPosition(glm::angleAxis(turn, m_satellite_rotate_axis) * m_satellite_vec_orig);
}
