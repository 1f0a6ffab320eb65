// Points that a stage adds to a fighter's own health, attack and defence.
#pragma once

#include "game/game.h"

struct CharDataModifyParameter;

class CharDataLinkExtra : public Component {
  COMPONENT(CharDataLinkExtra, Component)
  FIELD(int, m_char_hp_point);
  FIELD(int, m_char_atk_point);
  FIELD(int, m_char_def_point);

  void LoadFrom(const CharDataModifyParameter& point);
};
