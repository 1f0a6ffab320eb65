// A countdown of game time that can pause.
#pragma once

#include "game/game.h"

class TimerObject : public Component {
  COMPONENT(TimerObject, Component)
  void Init(float countdown, Callback<> time_up);
  void SetCountdownTimeUpCallback(Callback<> time_up) { m_TimeUpFunc = std::move(time_up); }
  void StartCountdown();
  float GetRemainTime() const;
  void Pause();
  void Resume();

 private:
  void Update() override;
  float Elapsed() const;

  float m_fCountdownTime = 0;
  double m_fStartTime = 0;  // moves on by each pause
  double m_fPauseStartTime = 0;
  bool m_bStartCountdown = false;
  bool m_bPauseTime = false;
  Callback<> m_TimeUpFunc;
};
