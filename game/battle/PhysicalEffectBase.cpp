/*
 * Remembers the aura behind an effect until Clear, which clears the base first.
 */
#include "game/battle/PhysicalEffectBase.h"

#include "game/battle/AuraComponent.h"

REGISTER(PhysicalEffectBase)

void PhysicalEffectBase::SetupAura(const Ref<AuraComponent>& aura) { m_auraComObj = aura; }

void PhysicalEffectBase::Clear() {
  SpellEffectBase::Clear();
  m_auraComObj = nullptr;
}
