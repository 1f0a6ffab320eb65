/*
 * Copies three extra points for health, attack and defence from a point of the stage, replacing
 * earlier values.
 */
#include "game/battle/CharDataLinkExtra.h"

#include "game/battle/stage/CP_params.h"

REGISTER(CharDataLinkExtra)

void CharDataLinkExtra::LoadFrom(const CharDataModifyParameter& point) {
  m_char_hp_point = point.m_char_hp_point;
  m_char_atk_point = point.m_char_atk_point;
  m_char_def_point = point.m_char_def_point;
}
