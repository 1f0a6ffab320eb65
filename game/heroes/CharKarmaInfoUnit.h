// The bonds of a hero, on his card.
#pragma once

#include "game/game.h"

struct t_account_warehouse_char;

class CharKarmaInfoUnit : public Component {
  COMPONENT(CharKarmaInfoUnit, Component)
  void Refresh(const Row<t_account_warehouse_char>&) {}
};
