/*
 * Turns an aura's settings into numbers for a given fighter and level. Each value first passes
 * CheckTriggerType, so an aura bound to a health condition yields 0 while that fails, and callers
 * need no test of their own. Find only forwards to the dictionary in AuraSystem.
 */
#include "game/battle/AuraDataMono.h"

#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"

Row<AuraDataMono> AuraDataMono::Find(const std::string& id) { return AuraSystem::GetAuraDataMono(id); }

bool AuraDataMono::CheckTriggerType(const CharData& record) const {
  if (m_AuraTriggerType != AURA_TRIGGER::MaxHp) return m_AuraTriggerType == AURA_TRIGGER::None;
  // Points and percentage add up: 50 points and 30 percent of a maximum of 1000 make 350. With
  // m_TriggerLess, 349 counts and 350 does not; without it, 350 does.
  const float threshold = static_cast<float>(m_AuraTriggerValue) +
                          record.HpMaxFinal() * static_cast<float>(m_AuraTriggerPercentage) * 0.01f;
  return m_TriggerLess ? record.HP() < threshold : record.HP() >= threshold;
}

float AuraDataMono::GetTriggerHpValue(const CharData& record, int level) const {
  // A value of -10 with a gap of -2 gives -16 at level 3.
  return CheckTriggerType(record) ? static_cast<float>(m_TriggerHpValue + level * m_HpValueLvGap) : 0;
}
float AuraDataMono::GetTriggerHpPercentage(const CharData& record, int level) const {
  return CheckTriggerType(record) ? static_cast<float>(m_TriggerHpPercentage + level * m_HpPercentageLvGap) : 0;
}
float AuraDataMono::GetTriggerHpByRev(const CharData& record, int level) const {
  return CheckTriggerType(record) ? m_TriggerHpByRev + static_cast<float>(level) * m_HpByRevLvGap : 0;
}
int AuraDataMono::GetTriggerHpByAtk(const CharData& record) const {
  return CheckTriggerType(record) ? m_TriggerHpByAtk_P : 0;
}

float AuraDataMono::GetAuraEffectValue(const CharData& record, int index, int level) const {
  if (m_AuraEffect.empty() || !CheckTriggerType(record)) return 0;
  // The index must fit the list, or at() throws.
  const auto& effect = m_AuraEffect.at(index);
  return effect.m_value + static_cast<float>(level) * effect.m_value_lv_gap;
}
float AuraDataMono::GetAuraEffectPercentage(const CharData& record, int index, int level) const {
  if (m_AuraEffect.empty() || !CheckTriggerType(record)) return 0;
  const auto& effect = m_AuraEffect.at(index);
  return effect.m_percentage + static_cast<float>(level) * effect.m_percentage_lv_gap;
}
