// Saves what the player has set, soon and when he turns away, and decides what a return after a while means.
#pragma once

#include "game/game.h"

class ApplicationPauseChecker : public Component {
  COMPONENT(ApplicationPauseChecker, Component)

 private:
  void OnApplicationPause(bool isPause) override;
  void OnDestroy() override;
  void Update() override;
  static bool CheckNetowrk();

  float m_save_timer = 0;
  double m_pause_time = 0;  // real time, which no answer moves; 0 before the first pause
};
