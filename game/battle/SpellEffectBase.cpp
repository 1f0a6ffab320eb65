#include "game/battle/SpellEffectBase.h"

REGISTER(SpellEffectBase)

void SpellEffectBase::SetParticleLayer(const SpellAttackHitParameterObj& hit, const Ref<SceneObject>& particle) {
  SetParticleLayer(*hit.m_parent, particle);
}
void SpellEffectBase::SetParticleLayer(const SpellParametersObj&, const Ref<SceneObject>&) {}
