#include "game/battle/ParticleUnitManager_emitters.h"

using Manager = ParticleUnitManager;

void Manager::SpellParticleEmitterBase::SetupParticle(const Row<SpellEmitterParameterObj>&, const Ref<SceneObject>&,
                                                      const std::string&, const Ref<SceneObject>&, float) {}
void Manager::SpellParticleEmitterBase::SetupInitPos(const Vec3&, const Vec3&) {}
void Manager::SpellParticleEmitterBase::SetupLifeTime(float, float) {}
void Manager::SpellParticleEmitterBase::SetupMoveType(EmitFromType, ParticleMoveType) {}
void Manager::SpellParticleEmitterStyleA::Generate() const {}
void Manager::SpellParticleEmitterStyleB::Generate() const {}
void Manager::SpellParticleEmitterStyleC::Generate() const {}
void Manager::AttackHitParticleUnit::Generate() const {}
void Manager::TracingParticleUnit::Generate() const {}
