/*
 * Ignores each contact but the first with the assigned target, then applies the hit and sets off
 * the explosion.
 */
#include "game/battle/SpecificTargetHitCalculator.h"

#include "engine/world/Collider.h"
#include "game/battle/CharData.h"
#include "game/battle/StageCharSystem.h"

REGISTER(SpecificTargetHitCalculator)

void SpecificTargetHitCalculator::OnHitEvent(const Ref<Collider>& other) {
  // The collider may sit on a limb, so the root is compared.
  const auto fighter = other->object().root();
  if (m_hited || !m_AssignedAttackTarget || fighter != m_AssignedAttackTarget) return;
  m_hited = true;
  const auto record = StageCharSystem::instance->m_roster.GetCharDataByTransform(fighter);
  if (record) OnTargetHit(fighter, *record);
  // Explodes even when the roster has no record of him.
  SendBulletExplosion();
}
