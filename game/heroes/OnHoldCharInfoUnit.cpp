/*
 * Fills the panel with a hero's name, his progress through the present level and his skill icons,
 * with everything looked up in the game tables at the time of the call. SetCharData ends in
 * SetExp, so the latter is needed alone only when just the experience has changed.
 */
#include "game/heroes/OnHoldCharInfoUnit.h"

#include "engine/formats/Text.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"

REGISTER(OnHoldCharInfoUnit)

void OnHoldCharInfoUnit::SetCharData(const Row<t_account_warehouse_char>& hero) {
  if (const auto definition = GameDataSystem::GetCharacterDef(hero->cid)) m_CharNameLabel->SetText(definition->c_name);
  SetExp(hero);
}

void OnHoldCharInfoUnit::SetExp(const Row<t_account_warehouse_char>& hero) {
  const auto level = ListUITools::GetExpData(hero->cid + "-" + std::to_string(hero->rank), hero->level, hero->rank);
  // Progress within this level only: add_exp 150 against a row with add_exp 100 and exp 200 gives
  // 0.25, shown as "25%". A missing row or an exp of 0 gives 0, so nothing is divided by zero.
  const float done = level && level->exp != 0
                         ? static_cast<float>(hero->add_exp - level->add_exp) / static_cast<float>(level->exp)
                         : 0;
  m_ExpSprite->SetFillAmount(done);
  m_ExpLabel->SetText(std::to_string(RoundToInt(done * 100)) + "%");
}

void OnHoldCharInfoUnit::SetCharSkill(const std::string& char_sn) {
  if (char_sn == "0") return m_CharSkill->EnableSkillIcon(false);
  const auto normal = ListUITools::GetCharNormalSkillData(char_sn),
             passive = ListUITools::GetCharPassiveSkillData(char_sn);
  m_CharSkill->SetCharSkillsIcon({normal.begin(), normal.end()}, {passive.begin(), passive.end()},
                                 GameDataSystem::GetSpellIdsOfChar(char_sn));
}
