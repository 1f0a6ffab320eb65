// How a fighter reacts to a hit or an aura: he staggers, is pushed back or flies.
#pragma once

#include "game/battle/SpellEffectBase.h"

class AuraComponent;

class PhysicalEffectBase : public SpellEffectBase {
  COMPONENT(PhysicalEffectBase, SpellEffectBase)
  FIELD(SpellPhysicalEffectDef, m_phyEffectId) = SpellPhysicalEffectDef::None;

  void SetupAura(const Ref<AuraComponent>& aura);
  void Clear() override;
  void SpellEffectAt(const Ref<SceneObject>& target) override { SpellEffectAt(target, false, false); }
  virtual void SpellEffectAt(const Ref<SceneObject>&, bool /*damage*/, bool /*critical*/) {}

 protected:
  Ref<AuraComponent> m_auraComObj;
};
