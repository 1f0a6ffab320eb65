// A window over a screen. While it is open the bar at the top is out of reach, and the back key closes it.
#pragma once

#include "game/game.h"

class SmallWindow : public Component {
  COMPONENT(SmallWindow, Component)

 private:
  void OnEnable() override;
  void OnDisable() override;
  void Close() { object().SetActive(false); }
};
