#include "game/battle/SpellEmitterBase.h"

REGISTER(SpellEmitterBase)
REGISTER(Satellite_Around)
REGISTER(StaticParallelWall)

void SpellEmitterBase::DoEmit(const Row<SpellEmitterParameterObj>&) const {}
void SpellEmitterBase::Setup(const Row<SpellEmitterParameterObj>&) {}
bool SpellEmitterBase::SpellEmitting() { return false; }
bool Satellite_Around::SpellEmitting() { return true; }
bool StaticParallelWall::SpellEmitting() { return true; }
Vec3 SpellEmitterBase::GetEmitFromPosition(const Ref<SceneObject>& fighter, EmitFromType) {
  return fighter->position();
}
