// The seconds that two players' teams have left to fight. Stands on its label.
#pragma once

#include "game/game.h"

class PvpTimerUI : public Component {
  COMPONENT(PvpTimerUI, Component)

 private:
  void Awake() override;
  void Update() override;
  bool m_bFinish = false;
};
