/*
 * Swaps the fan of its base class for a full circle by overriding the search alone. SpellEffectAt
 * of the base still decides between one target and many, and works out the centre.
 */
#include "game/battle/AttackRangeCalculator.h"
#include "game/battle/FanAttack_Effect.h"

// Hits one fighter, or all around a place.
class CircleAttack_Effect : public FanAttack_Effect {
  COMPONENT(CircleAttack_Effect, FanAttack_Effect)

 protected:
  std::vector<Ref<SceneObject>> FindTargets(int type, const Vec3& centre) const override;
};

REGISTER(CircleAttack_Effect)

std::vector<Ref<SceneObject>> CircleAttack_Effect::FindTargets(int type, const Vec3& centre) const {
  const auto& definition = *m_paramObj->m_src;
  return AttackRangeCalculator::AttackCircle(type, centre, definition.m_Range, definition.m_Count);
}
