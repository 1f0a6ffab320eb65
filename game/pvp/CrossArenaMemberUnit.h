// The cell of a hero in one of the fair's teams.
#pragma once

#include "game/data/records/arenas.h"
#include "game/pvp/ArenaMember.h"

class CrossArenaMemberUnit : public ArenaMember {
  COMPONENT(CrossArenaMemberUnit, ArenaMember)
  FIELD(Ref<UILabel>, m_element_win);  // how much stronger his element makes him

  using ArenaMember::Refresh;
  void Refresh(const t_cross_arena_team_data& member);
  void SetElementBonus(int bonus);
};
