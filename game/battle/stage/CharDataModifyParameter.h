// What a stage's layout says of a fighter that waits at one of its points.
#pragma once

#include "game/game.h"

struct CharDataModifyParameter {
  RECORD(CharDataModifyParameter)
  FIELD(std::string, m_char_id);
  FIELD(std::string, m_char_name);
  FIELD(std::string, m_char_asset_path);
  FIELD(int, m_char_rank);
  FIELD(int, m_char_level);
  FIELD(int, m_char_hp_lv);
  FIELD(int, m_char_atk_lv);
  FIELD(int, m_char_def_lv);
  FIELD(int, m_char_spd_lv);
  FIELD(int, m_char_hp_point);
  FIELD(int, m_char_atk_point);
  FIELD(int, m_char_def_point);
};
