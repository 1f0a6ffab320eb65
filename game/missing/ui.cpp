#include "game/missing/ui.h"


REGISTER(CharInfoUnit)
REGISTER(UISkills)
REGISTER(UIKarma)
REGISTER(ItemHintUnit)
REGISTER(ItemInfoUnit)
REGISTER(SpecialActivityContent)
REGISTER(AdventureUIManager)
REGISTER(AdventureEvent_Base)

SpellAffectParameter SpellGrowthParameterMono::GetSpellAffectParameter(int level) const {
  static constexpr std::array kFields{&SpellAffectParameter::m_damageValue,  &SpellAffectParameter::m_damagePower,
                                      &SpellAffectParameter::m_healPower,    &SpellAffectParameter::m_healValue,
                                      &SpellAffectParameter::m_auraExitTime, &SpellAffectParameter::m_auraDotPower,
                                      &SpellAffectParameter::m_decSpellCD};
  SpellAffectParameter sum;
  for (const auto& step : steps) {
    if (step.level <= level) sum.*kFields.at(step.type - 1) += step.value;
  }
  return sum;
}
int SpellGrowthParameterMono::GetSpellAffectTypeByLevel(int level) const {
  for (const auto& step : steps) {
    if (step.level == level) return step.type;
  }
  return 0;
}
