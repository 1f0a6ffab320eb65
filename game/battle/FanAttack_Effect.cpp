/*
 * Carries out a hit on one target or on an area. SpellEffectAt picks the way, finds the centre and
 * the type to look for, and hands what the virtual FindTargets returns to MultiAttack, so a
 * subclass can change the shape alone.
 */
#include "game/battle/FanAttack_Effect.h"

#include "game/battle/AttackRangeCalculator.h"
#include "game/battle/GameTypes.h"

REGISTER(FanAttack_Effect)

void FanAttack_Effect::SpellEffectAt(const Ref<SceneObject>& target) {
  const auto& hit = *m_paramObj;
  const auto& definition = *hit.m_src;
  if (hit.m_SpellAttackType == SpellAttackType::SpecificTarget || definition.m_Range <= 0) return AttackOne(target);
  Vec3 centre = target ? target->position() : hit.m_caster->position();
  // This overrides the target's place: an offset of 2 puts the centre two units ahead of the
  // caster.
  if (definition.m_Center == SpellRangeAttackCenter::Caster) {
    centre = hit.m_caster->position() + hit.m_caster->forward() * definition.m_CenterOffset;
  }
  const int type =
      GameTypes::CalcAttackFilterType(hit.m_parent->m_caster_type, static_cast<int>(hit.m_SpellAttackTargetType));
  MultiAttack(FindTargets(type, centre));
}

std::vector<Ref<SceneObject>> FanAttack_Effect::FindTargets(int type, const Vec3& centre) const {
  const auto& definition = *m_paramObj->m_src;
  return AttackRangeCalculator::AttackFan(type, centre, m_paramObj->m_caster->forward(), definition.m_Range,
                                          definition.m_Angle, definition.m_Count);
}
