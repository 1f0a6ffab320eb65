#pragma once

#include "game/game.h"

// What a fighter's template can say of its own.
class FightComponentParameters : public Component {
  COMPONENT(FightComponentParameters, Component)
  FIELD(std::string, m_hit_particle);  // shown where he is hit
};
