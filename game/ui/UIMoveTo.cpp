/*
 * Each frame mixes the start point with the place where the target is now, then runs the callbacks
 * on arrival.
 */
#include "game/ui/UIMoveTo.h"

REGISTER(UIMoveTo)

void UIMoveTo::StartMoveTo(float seconds, const _MoveEndCallback& done, const Ref<SceneObject>& target) {
  if (target) m_TargetXform = target;
  if (!m_TargetXform) return;
  // A move begun anew before its end keeps the earlier callbacks, and all of them run on arrival.
  if (done) m_callback.push_back(done);
  m_fMoveTime = seconds;
  m_StartPoint = object().position();
  m_fTime = 0;
  m_bStartMove = true;
}

void UIMoveTo::Update() {
  if (!m_bStartMove) return;
  if (!m_TargetXform) m_fTime = m_fMoveTime;  // it has gone: arrived where it stands
  const Vec3 end = m_TargetXform ? m_TargetXform->position() : object().position();
  // With a time of 0 the first update arrives at once, and nothing is divided by it.
  if (m_fTime < m_fMoveTime) {
    object().SetPosition(glm::mix(m_StartPoint, end, m_fTime / m_fMoveTime));
    m_fTime += Time::delta;
    return;
  }
  object().SetPosition(end);
  m_bStartMove = false;
  // The flag and the list are cleared before this, so a callback may start another move. The reset
  // below is then left out.
  for (const auto& done : std::exchange(m_callback, {})) done(object().name);
  if (m_bResetPosWhenEnd && !m_bStartMove) ResetPosition(m_bDisableWhenEnd);
}

void UIMoveTo::ResetPosition(bool hide) {
  if (hide) object().SetActive(false);
  object().SetPosition(m_StartPoint);
}
