// A character that a stage's layout places.
#pragma once

#include "game/battle/stage/Transform_params.h"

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

struct CP_params : Transform_params {
  RECORD(CP_params, Transform_params)
  FIELD(bool, isEnemy) = true;
  FIELD(bool, isKeyMan) = true;
  FIELD(bool, isBoss);
  FIELD(bool, isFinalBoss);
  FIELD(bool, isSummon);  // comes when a summon point calls him
  FIELD(bool, isNpc);
  FIELD(bool, isDoor);
  FIELD(bool, isHide);
  FIELD(bool, isKinematic);
  FIELD(bool, enableCollider) = true;
  FIELD(bool, disableMeshRender);
  FIELD(std::string, deathStoryId);
  FIELD(std::string, m_key_man_for_show);
  FIELD(std::string, m_key_man_for_hide);  // with whose death he leaves
  FIELD(std::string, m_says);              // once he has found an enemy; a message's id, as in other points
  FIELD(bool, m_spins);                    // like a mill
  FIELD(std::string, aiSettings);
  FIELD(std::string, charDataLink);
  FIELD(CharDataModifyParameter, m_CharDataModifyParameter);
};
