/*
 * Works out a playing speed and writes it to the animator, clamped to 0.2 to 5. Entering a state
 * sets it once, while UpdateRunning sets it again on each call. A changed attack ratio therefore
 * shows only when the next attack is entered.
 */
#include "game/battle/CharAnimatorSpeedControl.h"

#include <cmath>

#include "game/battle/CharAnimatorStateCache.h"

void CharAnimatorSpeedControl::OnStateEnter(int state) {
  // The burst has its own speed, which its camera follows.
  const bool follows_auras = CharAnimatorStateCache::IsAttackHash(state) && state != StateHash("attack7");
  if (follows_auras) {
    m_fRunningSpeedUpTimer = 0;
    m_fRunningSpeedUpRatio = 1;
  }
  SetAnimatorSpeed(follows_auras ? m_fAttackingSpeedRatio_Extra : 1);
}

void CharAnimatorSpeedControl::UpdateRunning() {
  constexpr float kIgnored = 1, kEven = 0.5f;  // seconds at the same speed: after an order, and before he gets faster
  constexpr float kFastest = 2.4f;
  if (!m_bEnableAutoRunningSpeedUp) {
    m_fRunningSpeedUpRatio = 1;
  } else if ((m_fIgnoreRunningSpeedUp_Timer += Time::delta) < kIgnored) {
    m_fRunningSpeedUpRatio = 1;
  } else if ((m_fRunningSpeedUpTimer += Time::delta) > kEven && m_fRunningSpeedUpRatio < m_fRunningSpeedUpRatio_Max) {
    // With a step of 0.02 and a scale of 3, a ratio of 1 moves 0.06 of the way to 2.4, which gives
    // 1.084.
    m_fRunningSpeedUpRatio = std::lerp(m_fRunningSpeedUpRatio, m_fRunningSpeedUpRatio_Max,
                                       std::min(Time::delta * m_fRunningSpeedUpTimeScale, 1.0f));
  }
  float speed = m_fRunningSpeedRatio_AuraExtra;
  if (speed >= 1) speed *= m_fRunningSpeedUpRatio;  // who is slowed stays slow
  SetAnimatorSpeed(std::min(speed, kFastest));
}

void CharAnimatorSpeedControl::ResetIgnoreRunSpeedUpTimer() {
  m_fIgnoreRunningSpeedUp_Timer = 0;
  m_fRunningSpeedUpTimer = 0;
  m_fRunningSpeedUpRatio = 1;
}

void CharAnimatorSpeedControl::SetAnimatorSpeed(float speed) {
  if (m_animator) m_animator->speed = std::clamp(speed, 0.2f, 5.0f);
}
