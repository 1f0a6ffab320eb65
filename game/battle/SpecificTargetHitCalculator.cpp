#include "game/battle/SpecificTargetHitCalculator.h"

#include "engine/world/Collider.h"
#include "game/battle/CharData.h"
#include "game/battle/StageCharSystem.h"

REGISTER(SpecificTargetHitCalculator)

void SpecificTargetHitCalculator::OnHitEvent(const Ref<Collider>& other) {
  const auto fighter = other->object().root();
  if (m_hited || !m_AssignedAttackTarget || fighter != m_AssignedAttackTarget) return;
  m_hited = true;
  if (const auto record = StageCharSystem::instance->GetCharDataByTransform(fighter)) OnTargetHit(fighter, *record);
  SendBulletExplosion();
}
