/*
 * Computes what heroes gain from levels and strengthening, and how far their experience bar is
 * filled. Attributes start from the base values of the cid; a strengthening row found by rank,
 * talent and strengthen adds to the growth per level. CalCharGrowthValue holds the formula that
 * both the attributes and the displayed growth share, so a change there moves both. The setup
 * functions have to run first, since missing rows count as no growth rather than as an error.
 */
#include <cmath>

#include "engine/formats/Text.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

int GetUpGap(int rank, int talent, int strengthen) {
  // The parts of the key have a fixed order: rank 4, talent 2, strengthen 1 make "4-2-1".
  const auto row = Lookup(m_strengthen_data_char, Join("-", rank, talent, strengthen));
  return row ? row->up_gap_value : 0;
}

}  // namespace

Row<t_strengthen_data_char> GetNextStar(const t_account_warehouse_char& hero) {
  const auto definition = GetCharacterDef(hero.cid);
  // Rank and strengthen come from the owned hero, but talent is a trait of the definition.
  return definition ? Lookup(m_strengthen_data_char, Join("-", hero.rank, definition->talent, hero.strengthen))
                    : nullptr;
}

void SetupCharacterBaseValue(const List<Row<t_character_base_value>>& rows) {
  own::m_character_base_value_data.clear();
  for (const auto& row : rows) own::m_character_base_value_data[row->cid] = row;
}

void SetupCharacterValueData(const List<Row<t_character_value>>& rows) {
  own::m_character_value_data.clear();
  for (const auto& row : rows) AddToGroup(own::m_character_value_data, row->style_type, row);
}

void SetupExpData(const List<Row<t_exp_data>>& rows) {
  own::m_exp_type_data.clear();
  for (const auto& row : rows) AddToGroup(own::m_exp_type_data, row->exp_type, row);
}

float CalCharGrowthValue(int base_value, int gap_value, int up_gap_value) {
  // In 64 bits, since the smallest number divided by -1 fits no int.
  const auto times = base_value == 0 ? 0 : std::int64_t{gap_value} / base_value;
  // The whole-number quotient is 0 when the base is 0 or larger than the gap; 1 then avoids
  // dividing by zero. Base 100, gap 250 and up gap 4 give a quotient of 2 and a growth of 2.5 + 4
  // * (2.5 / 2) = 7.5.
  const float divisor = times == 0 ? 1.0f : static_cast<float>(times);
  const float growth = gap_value * 0.01f;
  return growth + up_gap_value * (growth / divisor);
}

int CalCharAttributeValue(int base_value, int gap_value, int up_gap_value, int level) {
  // Level 1 has the bare base value, and lower levels count as 1. With base 100 and growth 7.5,
  // level 11 gives 100 + 10 * 7.5 = 175.
  const float levels = level >= 1 ? level - 1 : 0;
  return CutToInt(std::floor(base_value + levels * CalCharGrowthValue(base_value, gap_value, up_gap_value)));
}

Row<t_character_value> GetCharAttributeValue(const std::string& cid, int c_rank, int c_level, int c_strengthen,
                                             int c_talent) {
  auto values = MakeRow<t_character_value>();
  values->rank = c_rank;
  values->level = c_level;
  values->hp = 0;
  if (const auto base = Lookup(m_character_base_value_data, cid)) {
    const int up_gap = GetUpGap(c_rank, c_talent, c_strengthen);
    values->hp = CalCharAttributeValue(base->hp, base->hp_gap, up_gap, c_level);
    values->atk = CalCharAttributeValue(base->atk, base->atk_gap, up_gap, c_level);
    values->def = CalCharAttributeValue(base->def, base->def_gap, up_gap, c_level);
    values->rev = CalCharAttributeValue(base->rev, base->rev_gap, up_gap, c_level);
  }
  return values;
}

Row<t_character_value> GetCharValue_Max(const std::string& cid, int rank) {
  const auto hero = GetCharacterDef(cid);
  // Strengthen stays at 0, so this is the value at the top level before any strengthening.
  return GetCharAttributeValue(cid, rank, GetCharMaxLevel(rank, 0), 0, hero ? hero->talent : 0);
}

Row<t_character_value_float> Get_Growth_Values(const std::string& cid, int c_rank, int c_strengthen) {
  auto growth = MakeRow<t_character_value_float>();
  growth->hp = 0;
  const auto base = Lookup(m_character_base_value_data, cid);
  const auto hero = GetCharacterDef(cid);
  if (base && hero) {
    const int up_gap = GetUpGap(c_rank, hero->talent, c_strengthen);
    // Turns a correction in percent into a factor: 10 becomes 1.1, -20 becomes 0.8.
    const auto own = [](int percent) { return static_cast<float>(100 + percent) / 100; };
    growth->rank = c_rank;
    growth->hp = CalCharGrowthValue(base->hp, base->hp_gap, up_gap) * own(hero->hp_fix);
    growth->atk = CalCharGrowthValue(base->atk, base->atk_gap, up_gap) * own(hero->atk_fix);
    growth->def = CalCharGrowthValue(base->def, base->def_gap, up_gap) * own(hero->def_fix);
    // These two come straight from the base row, with neither growth nor correction.
    growth->cri = base->cri;
    growth->cdr = base->cdr;
  }
  return growth;
}

int GetCharMaxLevel(int, int) { return GameConstant("char_level_max", 99); }

int GetCharMaxLevel(const std::string& char_sn) { return GetChar(char_sn) ? GetCharMaxLevel(0, 0) : 0; }

bool CheckCharMaxLevel(const std::string& char_sn) {
  const auto hero = GetChar(char_sn);
  return hero && hero->level >= GetCharMaxLevel(0, 0);
}

void GetCharExp(const std::string& charKey, int level, int addExp, int& exp, int& totalExp) {
  // If a table lacks the hero or level, the bar reads 1 of 1, which also keeps the length from
  // being 0.
  exp = totalExp = 1;
  const auto hero = GetCharacterDef(charKey);
  const auto type = hero ? Lookup(m_exp_type_data, hero->exp_type) : nullptr;
  if (!type) return;
  const auto row = Lookup(type->data_dict, hero->rank, level);
  if (!row) return;
  // A level that asks for no more experience shows a full bar.
  if (row->exp == 0) {
    exp = totalExp = row->add_exp;
    return;
  }
  totalExp = row->exp;
  // With add_exp 500 and exp 200, a total of 620 shows 120 of 200. A total of exactly 500 shows
  // 200 of 200 instead of an empty bar; the test for 1 leaves a hero without experience at 0.
  exp = addExp >= 1 && addExp == row->add_exp ? row->exp : addExp - row->add_exp;
}

}  // namespace GameDataSystem
