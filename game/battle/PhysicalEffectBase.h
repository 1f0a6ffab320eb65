// How a fighter reacts to a hit or an aura: he staggers, is pushed back or flies.
#pragma once

#include "game/battle/SpellEffectBase.h"

class AuraComponent;

class PhysicalEffectBase : public SpellEffectBase {
  COMPONENT(PhysicalEffectBase, SpellEffectBase)
  FIELD(SpellPhysicalEffectDef, m_phyEffectId);

  void SetupAura(const Ref<AuraComponent>& aura);
  void Clear() override;
  using SpellEffectBase::SpellEffectAt;
  bool SpellEffectAt(const Ref<SceneObject>& target) override { return SpellEffectAt(target, false, false); }

 protected:
  Ref<AuraComponent> m_auraComObj;
};
