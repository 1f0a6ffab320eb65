/*
 * Measures a countdown by the clock instead of adding up frames. Init sets the length,
 * StartCountdown notes the start, and Update calls back once when the time is up.
 */
#include "game/app/TimerObject.h"

REGISTER(TimerObject)

void TimerObject::Init(float countdown, Callback<> time_up) {
  m_fCountdownTime = countdown;
  m_TimeUpFunc = std::move(time_up);
  m_bStartCountdown = false;
}

void TimerObject::StartCountdown() {
  m_fStartTime = Time::now;
  m_bPauseTime = false;
  m_bStartCountdown = true;
}

void TimerObject::Pause() {
  if (!m_bStartCountdown || m_bPauseTime) return;
  m_fPauseStartTime = Time::now;
  m_bPauseTime = true;
}

void TimerObject::Resume() {
  if (!std::exchange(m_bPauseTime, false)) return;
  // A pause of 3 seconds moves the start on by 3, so Elapsed continues from where it stood.
  m_fStartTime += Time::now - m_fPauseStartTime;
}

float TimerObject::Elapsed() const {
  return static_cast<float>((m_bPauseTime ? m_fPauseStartTime : Time::now) - m_fStartTime);
}

float TimerObject::GetRemainTime() const {
  return m_bStartCountdown ? std::max(m_fCountdownTime - Elapsed(), 0.0f) : m_fCountdownTime;
}

void TimerObject::Update() {
  if (!m_bStartCountdown || m_bPauseTime || Elapsed() < m_fCountdownTime) return;
  m_bStartCountdown = false;  // before the call, which may start it anew
  m_TimeUpFunc();
}
