/*
 * Throws a fighter away from whoever struck him, with the force of the spell's hit parameters or,
 * when there are none, of an aura. The spell's way also shows the hit effect and animation, the
 * aura's way only throws. Both take their course from Direction, which a subclass can replace.
 */
#include "game/battle/HitToBack_Effect.h"

#include "game/battle/AuraComponent.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/PhysicalAttackCenter.h"

REGISTER(HitToBack_Effect)

namespace {

// From one fighter to the other. Where the second stands on the first or there is no first, somebody's facing decides.
Vec3 Away(const Ref<SceneObject>& caster, const Ref<SceneObject>& target) {
  if (!caster) return -target->forward();
  Vec3 away = target->position() - caster->position();
  away.y = 0;
  // A vector of length 0 cannot be normalized in Direction, so two fighters on one spot need
  // another way.
  return away == Vec3(0) ? caster->forward() : away;
}

}  // namespace

void HitToBack_Effect::SpellEffectAt(const Ref<SceneObject>& target, bool damage, bool critical) {
  const auto& fighter = target || !m_paramObj ? target : m_paramObj->m_target;
  const auto component = FightComponentCenter::GetComponent(fighter);
  const auto body = PhysicalAttackCenter::GetComponent(fighter);
  if (!body || (component && component->IsPowerExplosionProcessing())) return;

  if (m_paramObj) {
    const auto& hit = *m_paramObj->m_src;
    const auto& caster = m_paramObj->m_caster;
    body->SetFlying(Direction(Away(caster, fighter), hit.m_HitToFly_Angle), hit.m_Force);
    body->ShowHitEffect();
    body->PlayHitAnimation(caster, m_paramObj->m_is_normal_skill, damage, critical, true);
  } else if (m_auraComObj) {
    const auto& aura = *m_auraComObj->GetAuraData();
    body->SetFlying(Direction(Away(m_auraComObj->m_caster, fighter), aura.m_HitToFly_Angle), aura.m_Force);
  }
}

// The angle is not used here: an away of (3, 0, 4) becomes about (0.6, 0.02, 0.8).
Vec3 HitToBack_Effect::Direction(const Vec3& away, float) const { return glm::normalize(Vec3(away.x, 0.1f, away.z)); }
