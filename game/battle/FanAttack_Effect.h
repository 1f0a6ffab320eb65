// Hits one fighter, or those who stand in front of the caster.
#pragma once

#include "game/battle/ValueEffectBase.h"

class FanAttack_Effect : public ValueEffectBase {
  COMPONENT(FanAttack_Effect, ValueEffectBase)
  void SpellEffectAt(const Ref<SceneObject>& target) override;

 protected:
  // All of a type around a place, as far and as many as the hit takes.
  virtual std::vector<Ref<SceneObject>> FindTargets(int type, const Vec3& centre) const;
};
