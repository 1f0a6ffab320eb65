/*
 * Hands a touched fighter on to OnTargetHit once, remembered by his root object, so that several
 * colliders on one body make a single hit.
 */
#include "game/battle/NumerousTargetHitCalculator.h"

#include "engine/world/Collider.h"
#include "game/battle/CharData.h"
#include "game/battle/StageCharSystem.h"

REGISTER(NumerousTargetHitCalculator)

void NumerousTargetHitCalculator::OnHitEvent(const Ref<Collider>& other) {
  const auto fighter = other->object().root();
  if (!m_set_hited.insert(fighter.get()).second) return;
  const auto record = StageCharSystem::instance->m_roster.GetCharDataByTransform(fighter);
  if (record) OnTargetHit(fighter, *record);
}
