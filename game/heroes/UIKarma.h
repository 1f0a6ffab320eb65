// The bonds of a hero.
#pragma once

#include "game/game.h"

class UIKarma : public Component {
  COMPONENT(UIKarma, Component)
  void SetAchieve(const std::vector<int>&) {}
};
