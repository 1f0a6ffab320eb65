// How strong a fighter is: worked out once, from his hero, its level and all that it wears and has learnt.
#pragma once

#include "game/game.h"

class CharDataLink;
class CharDataLinkExtra;
enum class GameMode;
struct t_account_warehouse_char;
struct t_character_value;
struct t_character_value_float;

// _p adds percent, _f a fixed amount.
struct CharValues {
  float m_hp_max_init = 1;
  float m_atk = 0;
  float m_def = 0;
  float m_rev = 0;
  float m_cdr = 0;  // percent of the damage that a critical hit deals
  float m_cdr_init = 0;
  float m_cri_plus = 0;  // percent of the hits that are critical
  float m_cri_init = 0;
  float m_anti_cri = 0;
  float m_break_armor = 0;  // share of a target's defence

  float m_hp_max_p = 0;
  float m_atk_p = 0;
  float m_def_p = 0;
  float m_rev_p = 0;
  float m_dmg_p = 0;
  float m_be_dmg_p = 0;
  float m_heal_p = 0;
  float m_be_heal_p = 0;

  float m_hp_max_f = 0;
  float m_atk_f = 0;
  float m_def_f = 0;
  float m_rev_f = 0;
  float m_cdr_f = 0;
  float m_dmg_f = 0;
  float m_be_dmg_f = 0;
  float m_heal_f = 0;
  float m_be_heal_f = 0;

  float m_hp_max_final = 0;       // without auras
  float m_hp_max_final_temp = 0;  // also without what the arena adds
  float m_atk_final = 0;
  float m_def_final = 0;
  float m_rev_final = 0;
  float m_cdr_final = 0;
  float m_atk_final_plus = 0;  // comes on top of all percentages

  float m_hp_max_ds = 0;  // _ds: by training
  float m_atk_ds = 0;
  float m_def_ds = 0;
  float m_rev_ds = 0;
  float m_cdr_ds = 0;
  float m_cri_ds = 0;
  float m_anti_cri_ds = 0;
  float m_destiny_lv_gap_power = 0.008417496f;

  float m_dmg_float_down = 95;  // each hit deals between so many percent
  float m_dmg_float_up = 105;

  void SetDmgFloatToEnemyType();

 protected:
  void Compute(const std::string& char_id, const t_character_value& own, const t_character_value& a_charValue_max,
               const Row<t_character_value_float>& init_value, const Row<t_account_warehouse_char>& hero,
               const Ref<CharDataLink>& data_link, const Ref<CharDataLinkExtra>& data_link_extra, GameMode gameMode);

 private:
  // Gives the defence that bonds add.
  int SetUpValuePower(const Row<t_account_warehouse_char>& a_warehouse_char, const std::array<int, 23>& equip_values);
  void SetUpValueFixed(const Row<t_account_warehouse_char>& a_warehouse_char, const t_character_value& a_charValue_max);
  void SetupAccountEvoValues(const std::string& char_sn, const std::string& cid);
  void SetupAccountMasterValues(const std::string& guid, GameMode game_mode);
  void SetupAccountMagicWeaponValues(const std::string& guid, GameMode game_mode);
};
