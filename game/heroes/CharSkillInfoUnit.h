// The skills of a hero, on his card.
#pragma once

#include "game/game.h"

struct t_account_warehouse_char;

class CharSkillInfoUnit : public Component {
  COMPONENT(CharSkillInfoUnit, Component)
  void Refresh(const Row<t_account_warehouse_char>&, bool) {}
};
