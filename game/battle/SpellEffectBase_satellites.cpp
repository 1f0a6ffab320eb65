/*
 * Lets a particle follow a fighter by giving it a satellite; other move types are left alone here.
 */
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/SatelliteBase.h"
#include "game/battle/SpellEffectBase.h"

void SpellEffectBase::SetParticleMoveType(const Ref<SceneObject>& particle, const Ref<SceneObject>& fighter,
                                          ParticleMoveType move_type, EmitFromType emit_from) {
  if (!particle || move_type != ParticleMoveType::Following) return;
  const auto component = FightComponentCenter::GetComponent(fighter);
  // Follows the chosen point of his body, or the fighter himself if he has no fight component.
  AddSatelliteFollowing(particle, component ? component->m_looks.GetEffectPointDummy(emit_from) : fighter);
}

void SpellEffectBase::AddSatelliteFollowing(const Ref<SceneObject>& particle, const Ref<SceneObject>& target) {
  // Without a target no satellite is added, and the particle isn't moved from here.
  if (target) particle->AddComponent<SatelliteFollowing>()->m_target = target;
}
