/*
 * Works out a fighter's values in one pass, where each step builds on what the last one left in
 * the members. Compute takes his own values with the shares of the stage, raises them by
 * percentages, adds equipment, bonds, training and stars, and multiplies the sums into the _final
 * members; the account's progress goes on top of those. Without a hero the raised base values are
 * final. A percentage acts just on what was added before it, so the order of steps decides the
 * result. Several members are added to without being reset, so Compute needs a fresh object.
 */
#include "game/battle/CharValues.h"

#include <cmath>

#include "game/app/GameGlobalMode.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/CharDataLinkExtra.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace {

// Where equipment, bonds and the like keep what they add. Percentages, rates and the break come in hundredths.
namespace Slot {
// These are positions in the array of 23 numbers, so their order must not change. DMG is set to 13
// because places 11 and 12 are not used here, which puts BREAK_ARMOR at 21.
enum {
  HP,
  HP_P,
  ATK,
  ATK_P,
  DEF,
  DEF_P,
  REV,
  REV_P,
  CRI,
  CDR,
  ANTI_CRI,
  DMG = 13,
  DMG_P,
  BE_DMG,
  BE_DMG_P,
  HEAL,
  HEAL_P,
  BE_HEAL,
  BE_HEAL_P,
  BREAK_ARMOR
};
}  // namespace Slot

int RoundUp(float value) { return static_cast<int>(std::ceil(value)); }

// Raises what a hero has by himself.
void AddPercent(CharValues& data, int hp, int atk, int def, int rev) {
  // Rounds the added part up: 10 percent of 1001 is 100.1, so 101 is added. Compute calls this
  // twice for a hero, and the second call works on the raised values: 1000 with 10 percent twice
  // becomes 1100, then 1210.
  const auto part = [](float stat, int percent) { return std::ceil(stat * percent * 0.01f); };
  data.m_hp_max_init += part(data.m_hp_max_init, hp);
  data.m_atk += part(data.m_atk, atk);
  data.m_def += part(data.m_def, def);
  data.m_rev += part(data.m_rev, rev);
}

// What equipment and bonds add alike. Their defence is no part of it: it comes after all percentages.
void AddValues(CharValues& data, const EquipValues& values) {
  data.m_hp_max_init += values[Slot::HP];
  data.m_atk += values[Slot::ATK];
  data.m_rev += values[Slot::REV];
  data.m_cri_plus += values[Slot::CRI] * 0.01f;
  data.m_cdr += values[Slot::CDR] * 0.01f;
  data.m_anti_cri += values[Slot::ANTI_CRI] * 0.01f;
  data.m_dmg_f += values[Slot::DMG];
  data.m_be_dmg_f += values[Slot::BE_DMG];
  data.m_heal_f += values[Slot::HEAL];
  data.m_be_heal_f += values[Slot::BE_HEAL];
}

// A slot of 2500 becomes 25 percent here, and Compute turns that into a factor of 1.25. These add
// up, so SetUpValuePower must clear the members first.
void AddPercentages(CharValues& data, const EquipValues& values) {
  data.m_hp_max_p += values[Slot::HP_P] * 0.01f;
  data.m_atk_p += values[Slot::ATK_P] * 0.01f;
  data.m_def_p += values[Slot::DEF_P] * 0.01f;
  data.m_rev_p += values[Slot::REV_P] * 0.01f;
  data.m_dmg_p += values[Slot::DMG_P] * 0.01f;
  data.m_be_dmg_p += values[Slot::BE_DMG_P] * 0.01f;
  data.m_heal_p += values[Slot::HEAL_P] * 0.01f;
  data.m_be_heal_p += values[Slot::BE_HEAL_P] * 0.01f;
}

// What an account's progress adds, after all percentages.
void AddFinalValues(CharValues& data, const EquipValues& values, float atk_factor = 1) {
  data.m_hp_max_final += values[Slot::HP];
  // The factor touches the attack in m_atk_final alone; m_atk_final_plus takes the plain value.
  // With a factor of 1.2, a slot of 100 adds 120 to the first and 100 to the second.
  data.m_atk_final += values[Slot::ATK] * atk_factor;
  data.m_atk_final_plus += values[Slot::ATK];
  data.m_def_final += values[Slot::DEF];
  data.m_cri_plus += values[Slot::CRI] * 0.01f;
  data.m_cdr_final += values[Slot::CDR] * 0.01f;
  data.m_anti_cri += values[Slot::ANTI_CRI] * 0.01f;
  data.m_break_armor += values[Slot::BREAK_ARMOR] * 0.0001f;
}

}  // namespace

void CharValues::Compute(const std::string& char_id, const t_character_value& own,
                         const t_character_value& a_charValue_max, const Row<t_character_value_float>& init_value,
                         const Row<t_account_warehouse_char>& hero, const Ref<CharDataLink>& data_link,
                         const Ref<CharDataLinkExtra>& data_link_extra, GameMode gameMode) {
  int stage_hp = 0, stage_atk = 0, stage_def = 0;
  if (data_link) {
    // The stage's share is taken from his own value and rounded up: 1010 health at 5 percent gives
    // 50.5, so 51.
    stage_hp = RoundUp(own.hp * (data_link->m_char_hp_lv * 0.01f));
    stage_atk = RoundUp(own.atk * (data_link->m_char_atk_lv * 0.01f));
    stage_def = RoundUp(own.def * (data_link->m_char_def_lv * 0.01f));
  }
  if (data_link_extra) {
    stage_hp += data_link_extra->m_char_hp_point;
    stage_atk += data_link_extra->m_char_atk_point;
    stage_def += data_link_extra->m_char_def_point;
  }
  m_hp_max_init = own.hp + stage_hp;
  m_atk = own.atk + stage_atk;
  m_def = own.def + stage_def;
  m_rev = own.rev;
  m_cdr_init = init_value ? init_value->cdr : 0;
  m_cri_init = init_value ? init_value->cri : 0;

  // A hero's own cid goes before char_id. If a hero's definition is missing, this raise is left
  // out and the rest still runs.
  if (const auto definition = GameDataSystem::GetCharacterDef(hero ? hero->cid : char_id)) {
    AddPercent(*this, definition->hp_fix, definition->atk_fix, definition->def_fix, definition->rev_fix);
  } else if (hero) {
    LogWarning("[error] character data not found for key: " + hero->cid);
  }

  if (hero) {
    AddPercent(*this, hero->hp_float, hero->atk_float, hero->def_float, hero->rev_float);
    const auto equips = GameDataSystem::GetEquipValuesInChar(hero);
    AddValues(*this, equips);
    m_break_armor += equips[Slot::BREAK_ARMOR] * 0.0001f;
    // Must run before the final values are formed, as it fills the percentages they use. The
    // bonds' defence is kept aside until those have been applied.
    const int bond_defence = SetUpValuePower(hero, equips);
    SetUpValueFixed(hero, a_charValue_max);

    // Fixed amounts are added before the percentage: 1000 health, 200 fixed and 25 percent give
    // 1200 * 1.25 = 1500.
    m_hp_max_final = std::ceil((m_hp_max_init + m_hp_max_f) * (m_hp_max_p * 0.01f + 1));
    m_atk_final = std::ceil((m_atk + m_atk_f) * (m_atk_p * 0.01f + 1));
    m_def_final = std::ceil((m_def + m_def_f) * (m_def_p * 0.01f + 1));
    m_rev_final = std::ceil((m_rev + m_rev_f) * (m_rev_p * 0.01f + 1));
    m_cdr_final = m_cdr + m_cdr_f + m_cdr_init;
    // Added late so that no percentage raises it: 100 defence with 25 percent and 40 from
    // equipment makes 165, not 175.
    m_def_final += equips[Slot::DEF];
    m_def_final += bond_defence;
    // The account's steps add to the _final members, so they must follow the assignments above,
    // which would overwrite them.
    SetupAccountEvoValues(hero->sn, hero->cid);
    SetupAccountMasterValues(hero->guid, gameMode);
    SetupAccountMagicWeaponValues(hero->guid, gameMode);
  } else {
    m_hp_max_final = m_hp_max_init;
    m_atk_final = m_atk;
    m_def_final = m_def;
    m_rev_final = m_rev;
    m_cdr_final = m_cdr + m_cdr_f + m_cdr_init;
  }
  SetDmgFloatToEnemyType();

  // Taken before the doubling: 3000 health in PVPB_MODE leaves 3000 here and 6000 in
  // m_hp_max_final.
  m_hp_max_final_temp = m_hp_max_final;
  if (gameMode == GameMode::PVPB_MODE) m_hp_max_final *= 2;
}

int CharValues::SetUpValuePower(const Row<t_account_warehouse_char>& a_warehouse_char,
                                const EquipValues& equip_values) {
  for (const auto percentage :
       {&CharValues::m_hp_max_p, &CharValues::m_atk_p, &CharValues::m_def_p, &CharValues::m_rev_p, &CharValues::m_dmg_p,
        &CharValues::m_be_dmg_p, &CharValues::m_heal_p, &CharValues::m_be_heal_p}) {
    this->*percentage = 0;
  }
  AddPercentages(*this, equip_values);

  bool found = false;
  auto bonds = GameDataSystem::GetKarmaValuesInChar_ByTeamData(a_warehouse_char, found);
  // The bonds from the team data win; the hero's own are asked for just when the first call
  // reports none.
  if (!found) bonds = GameDataSystem::GetKarmaValuesInChar(a_warehouse_char);
  AddValues(*this, bonds);
  AddPercentages(*this, bonds);
  return bonds[Slot::DEF];
}

void CharValues::SetUpValueFixed(const Row<t_account_warehouse_char>& a_warehouse_char,
                                 const t_character_value& a_charValue_max) {
  const auto& hero = *a_warehouse_char;
  // Training gives a small share of the highest value for each level: level 10 of a highest value
  // of 1000 gives 84.17, rounded up to 85.
  const auto trained = [this](int most, int level) { return std::ceil(most * m_destiny_lv_gap_power * level); };
  m_hp_max_f = m_hp_max_ds = trained(a_charValue_max.hp, hero.destiny_hp);
  m_atk_f = m_atk_ds = trained(a_charValue_max.atk, hero.destiny_atk);
  m_def_f = m_def_ds = trained(a_charValue_max.def, hero.destiny_def);
  m_rev_f = m_rev_ds = trained(a_charValue_max.rev, hero.destiny_rev);
  m_cdr_f = m_cdr_ds = hero.destiny_cdr * 0.1f;
  m_cri_ds = hero.destiny_cri * 0.1f;
  m_anti_cri_ds = hero.destiny_anti_cri * 0.1f;
  // These two count for more than screens show.
  m_cri_plus += hero.destiny_cri * 0.5f;
  // A training level of 10 stands as 1 in m_anti_cri_ds but adds 5 here.
  m_anti_cri += hero.destiny_anti_cri * 0.5f;

  const auto stars = GameDataSystem::GetStarUpValuesInChar(a_warehouse_char);
  // Comes after the _ds members were set, so those hold training without stars.
  m_hp_max_f += stars[Slot::HP];
  m_atk_f += stars[Slot::ATK];
  m_def_f += stars[Slot::DEF];
}

void CharValues::SetupAccountEvoValues(const std::string& char_sn, const std::string& cid) {
  // The attack is raised here by the percentage from equipment and bonds, because m_atk_final has
  // already had its own applied.
  AddFinalValues(*this, GameDataSystem::GetAccountEvoValues(char_sn, cid), 1 + m_atk_p * 0.01f);
}
void CharValues::SetupAccountMasterValues(const std::string& guid, GameMode game_mode) {
  // In UI_MODE the final values leave this out, so a screen can show less than a fight uses.
  if (game_mode != GameMode::UI_MODE) AddFinalValues(*this, GameDataSystem::GetAccountMasterValues(guid));
}
void CharValues::SetupAccountMagicWeaponValues(const std::string& guid, GameMode game_mode) {
  if (game_mode != GameMode::UI_MODE) AddFinalValues(*this, GameDataSystem::GetAccountMagicWeaponValues(guid));
}

void CharValues::SetDmgFloatToEnemyType() {
  m_dmg_float_down = 95;
  m_dmg_float_up = 105;
}
