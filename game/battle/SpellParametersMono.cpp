/*
 * Adds up what a spell gains from its growth rows, and finds which kind of gain a level brings.
 */
#include "game/battle/SpellParametersMono.h"

#include "game/battle/SpellSystem.h"

Row<SpellAffectParameter> SpellGrowthParameterMono::GetSpellAffectParameter(int level) const {
  auto sum = MakeRow<SpellAffectParameter>();
  sum->level = level;
  for (const auto& row : spellGrothParameterSet) {
    // The rows must be sorted by rising level, because the first one above the asked level ends
    // the sum. With rows at 1, 3 and 5, level 4 adds the first two.
    if (row.level > level) break;
    switch (row.type) {
      case GrowthType::DamageValue:
        sum->m_damageValue += row.value;
        break;
      case GrowthType::DamagePower:
        sum->m_damagePower += row.value;
        break;
      case GrowthType::HealPower:
        sum->m_healPower += row.value;
        break;
      case GrowthType::HealValue:
        sum->m_healValue += row.value;
        break;
      case GrowthType::AuraExitTime:
        sum->m_auraExitTime += row.value;
        break;
      case GrowthType::AuraDotPower:
        sum->m_auraDotPower += row.value;
        break;
      case GrowthType::DecSpellCD:
        sum->m_decSpellCD += row.value;
        break;
      case GrowthType::None:
        break;
    }
  }
  return sum;
}

GrowthType SpellGrowthParameterMono::GetSpellAffectTypeByLevel(int level) const {
  // Only an exact match counts: a level between two rows gives None, although the sum above still
  // includes the earlier rows.
  const auto row = std::ranges::find(spellGrothParameterSet, level, &SpellGrowthParameterSet::level);
  return row == spellGrothParameterSet.end() ? GrowthType::None : row->type;
}
