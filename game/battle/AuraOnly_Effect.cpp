#include "game/battle/ValueEffectBase.h"

// Leaves the health of its one target alone: the hit is there for its auras.
class AuraOnly_Effect : public ValueEffectBase {
  COMPONENT(AuraOnly_Effect, ValueEffectBase)
  void SpellEffectAt(const Ref<SceneObject>& target) override { AttackOne(target); }
};

REGISTER(AuraOnly_Effect)
