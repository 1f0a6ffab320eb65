// A button for something that goes on by itself. While it is off, it pulses.
#pragma once

#include "game/game.h"

class AutoBtn_UI : public Component {
  COMPONENT(AutoBtn_UI, Component)
  FIELD(std::string, m_sprite);  // its pictures are this with "_on" and "_off"
  void SetAutoAttackBG(bool on);
};
