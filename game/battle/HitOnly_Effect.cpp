/*
 * Plays what a struck fighter shows: the hit effect and the hit animation, and before them a throw
 * if the hit is critical and the caster is known. Without spell parameters nothing happens.
 */
#include "engine/core/Random.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/PhysicalAttackCenter.h"
#include "game/battle/PhysicalEffectBase.h"

// He staggers. A critical hit throws him, too.
class HitOnly_Effect : public PhysicalEffectBase {
  COMPONENT(HitOnly_Effect, PhysicalEffectBase)
  using PhysicalEffectBase::SpellEffectAt;
  void SpellEffectAt(const Ref<SceneObject>& target, bool damage, bool critical) override;
};

REGISTER(HitOnly_Effect)

void HitOnly_Effect::SpellEffectAt(const Ref<SceneObject>& target, bool damage, bool critical) {
  if (!m_paramObj) return;
  // A caller may pass no target; the one stored in the spell then takes the hit.
  const auto& fighter = target ? target : m_paramObj->m_target;
  const auto component = FightComponentCenter::GetComponent(fighter);
  const auto body = PhysicalAttackCenter::GetComponent(fighter);
  if (!body || (component && component->IsPowerExplosionProcessing())) return;

  const auto& caster = m_paramObj->m_caster;
  if (critical && caster) {
    Vec3 direction = fighter->position() - caster->position();
    // The difference in height is overwritten, so the throw is nearly level: from 3 units away he
    // rises by about 2 degrees.
    direction.y = 0.1f;
    body->SetFlying(glm::normalize(direction), Random::Float(45, 90));
  }
  body->ShowHitEffect();
  body->PlayHitAnimation(caster, m_paramObj->m_is_normal_skill, damage, critical, false);
}
