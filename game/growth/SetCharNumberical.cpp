/*
 * Fills a comparison panel with a hero's level, star and skills, and with the values he would have
 * after a trade. Refresh writes level and star and calls ShowSkill for each of three skills. Skill
 * levels are not simply copied: the money behind the partner's level is looked up at his rank and
 * turned back into a level at the hero's own rank. RightObjActiveCancel switches the whole right
 * side, and whichever call comes last decides which rows are seen.
 */
#include "game/growth/SetCharNumberical.h"

#include "game/app/Theme.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"

REGISTER(SetCharNumberical)

namespace {

// Given when no price row of the rank reaches the money.
constexpr int kSkillWithoutRow = 80;
using Theme::kInk, Theme::kGood, Theme::kBad;

int HighestLevel() { return GameConstant("char_level_max", 99); }

int LevelOf(const t_character_data& definition, int exp) {
  const auto type = Lookup(GameDataSystem::m_exp_type_data, definition.exp_type);
  int reached = 0;
  for (int level = 1; type && level <= HighestLevel(); ++level) {
    const auto row = Lookup(type->data_dict, definition.rank, level);
    // The last row reached wins. If levels 1, 2 and 3 ask for 0, 100 and 250, then 120 exp gives
    // level 2.
    if (row && exp >= row->add_exp) reached = level;
  }
  return reached > 0 ? reached : HighestLevel();
}

int SkillMoney(int rank, int level) {
  const auto prices = Lookup(GameDataSystem::m_spell_up_money_data, rank);
  const auto price = prices ? Lookup(prices->data_dict, level) : nullptr;
  return price ? price->add_money : 0;
}
// What the money buys at another rank.
int SkillLevelOf(int rank, int money) {
  const auto prices = Lookup(GameDataSystem::m_spell_up_money_data, rank);
  for (int level = 1; prices && level < HighestLevel(); ++level) {
    const auto price = Lookup(prices->data_dict, level);
    // The first price that covers the money decides. With prices 0, 100 and 300 for levels 1 to 3,
    // 100 gives level 2 and 150 gives level 3.
    if (price && price->add_money >= money) return level;
  }
  return kSkillWithoutRow;
}

int SkillOf(const t_account_warehouse_char& hero, std::size_t skill) {
  // Skills count from 0 to 2; at() throws for anything else.
  return std::array{hero.spell_lv_1, hero.spell_lv_2, hero.spell_lv_3}.at(skill);
}

void ShowNext(const Ref<UILabel>& label, int now, int next, const char* sign = "") {
  label->SetText(sign + std::to_string(next));
  // Gain, loss and no change each have their own colour.
  label->SetColour(next > now ? kGood : next < now ? kBad : kInk);
}

}  // namespace

void SetCharNumberical::Refresh(const Row<t_account_warehouse_char>& hero, const Row<t_account_warehouse_char>& other) {
  if (!hero) return;
  m_charLevel->SetText(std::to_string(hero->level));
  m_charStarUp->SetText("+" + std::to_string(hero->star));
  const auto definition = other ? GameDataSystem::GetCharacterDef(other->cid) : nullptr;
  if (definition) {
    ShowNext(m_char2Level, hero->level, LevelOf(*definition, other->add_exp));
    ShowNext(m_char2StarUp, hero->star, other->star, "+");
  }
  for (std::size_t skill = 0; skill < 3; ++skill) ShowSkill(skill, hero, other);
}

void SetCharNumberical::ShowSkill(std::size_t skill, const Row<t_account_warehouse_char>& hero,
                                  const Row<t_account_warehouse_char>& other) {
  const auto definition = GameDataSystem::GetCharacterDef(hero->cid);
  const auto spell = definition ? GameDataSystem::GetItemDef(definition->skills().at(skill)) : nullptr;
  // The skills begin at row 2, so the last one is row 4.
  const auto row = skill + 2;
  m_leftInfoObj.at(row)->SetActive(static_cast<bool>(spell));
  const auto others = other ? GameDataSystem::GetCharacterDef(other->cid) : nullptr;
  // The right-hand row needs a skill at this position in both heroes.
  m_rightInfoObj.at(row)->SetActive(spell && others && GameDataSystem::GetItemDef(others->skills().at(skill)));
  if (!spell) return;
  const int level = SkillOf(*hero, skill);
  std::array{m_skillTitleName1, m_skillTitleName2, m_skillTitleName3}[skill]->SetText(spell->c_name);
  std::array{m_charSkillValue1, m_charSkillValue2, m_charSkillValue3}[skill]->SetText(std::to_string(level));
  // Without a partner the right-hand value keeps its old text; its row is already hidden.
  if (!other) return;
  const int money = SkillMoney(other->rank, SkillOf(*other, skill));
  ShowNext(std::array{m_char2SkillValue1, m_char2SkillValue2, m_char2SkillValue3}[skill], level,
           SkillLevelOf(hero->rank, money));
}

void SetCharNumberical::RightObjActiveCancel(bool shown) {
  for (const auto& row : m_rightInfoObj) row->SetActive(shown);
}
