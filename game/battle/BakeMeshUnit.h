// Lets a copy of a figure fade away.
#pragma once

#include "game/game.h"

class BakeMeshUnit : public Component {
  COMPONENT(BakeMeshUnit, Component)
  void StartBake(float seconds);  // after which it is gone

 private:
  void Update() override;
  bool m_bStartBake = false;
  float m_fBakeTime = 0;
  float m_fTimer = 0;
};
