#include "game/battle/SpellParametersMono.h"

#include "game/battle/SpellSystem.h"

Row<SpellAffectParameter> SpellGrowthParameterMono::GetSpellAffectParameter(int level) const {
  auto sum = MakeRow<SpellAffectParameter>();
  sum->level = level;
  for (const auto& row : spellGrothParameterSet) {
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
  const auto row = std::ranges::find(spellGrothParameterSet, level, &SpellGrowthParameterSet::level);
  return row == spellGrothParameterSet.end() ? GrowthType::None : row->type;
}

int SpellParametersMono::GetAttackHitEffectCnt() const {
  int count = 0;
  const auto add = [&](const SpellBulletEmitterSet& set) {
    if (set.m_HitedEffect) count += set.m_RepeatHit + 1;
  };
  if (m_EmitByTimes) {
    std::ranges::for_each(m_BulletEmitters, add);
  } else {
    add(m_OnAttackHit_EmitterSetA);
    add(m_OnAttackHit_EmitterSetB);
  }
  return count;
}
