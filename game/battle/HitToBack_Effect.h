// He is pushed away from who hits him.
#pragma once

#include "game/battle/PhysicalEffectBase.h"

class HitToBack_Effect : public PhysicalEffectBase {
  COMPONENT(HitToBack_Effect, PhysicalEffectBase)
  using PhysicalEffectBase::SpellEffectAt;
  void SpellEffectAt(const Ref<SceneObject>& target, bool damage, bool critical) override;

 protected:
  // Where he flies to, in a length of 1. `away` is the way from the caster to him, along the ground.
  virtual Vec3 Direction(const Vec3& away, float angle) const;
};
