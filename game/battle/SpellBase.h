// What a bullet carries for the time of one flight: hit calculators and satellites. All of it goes when the particle
// returns to its pool.
#pragma once

#include "game/game.h"

class SpellBase : public Component {
  COMPONENT(SpellBase, Component)
};
