/*
 * Gives a particle what it needs to touch things: a collider of the asked shape, the layer of its
 * spell, and a component that is handed the hit data. The capsule and box setups run the same
 * steps in the same order and differ only in the shape. Layer and kind of calculator both come
 * from the emitter's parent spell, so m_parent must be set before a setup is called.
 */
#include "engine/world/Collider.h"
#include "game/battle/NumerousTargetHitCalculator.h"
#include "game/battle/ParticleUnitHandler.h"
#include "game/battle/SpecificTargetHitCalculator.h"
#include "game/battle/SpellEffectBase.h"
#include "game/battle/SpellEmitterBase.h"

namespace {

template <class T> void AddHitCalculator(const Row<SpellEmitterParameterObj>& emitter, const Ref<SceneObject>& particle,
                                         const Ref<SceneObject>& target, bool collect_colliders, bool trigger) {
  const auto calculator = particle->AddComponent<T>();
  calculator->IntialHitData(emitter->m_hitEffectObj, target);
  calculator->m_trigger = trigger;
  if (collect_colliders) calculator->CollectSubColliders();
}

}  // namespace

void SpellEmitterBase::SetupPrticle_CapsuleCollider(const Ref<ParticleUnitHandler>& particle,
                                                    const Row<SpellEmitterParameterObj>& emitter,
                                                    const Ref<SceneObject>& target, float height, float radius,
                                                    bool trigger) {
  const Ref<SceneObject> object = &particle->object();
  // GetOrAdd may hand back a collider that is already there, so every value is written anew and
  // nothing of an earlier setup remains.
  const auto collider = object->GetOrAdd<CapsuleCollider>();
  collider->height = height;
  collider->radius = radius;
  collider->trigger = trigger;
  SetParticleLayer(emitter, object);
  SetHitCalculator(emitter, object, target, false, trigger);
  // This comes last, so that a collider that was off begins to touch only when its shape, layer
  // and calculator are in place.
  collider->SetEnabled(true);
}

void SpellEmitterBase::SetupPrticle_BoxCollider(const Ref<ParticleUnitHandler>& particle,
                                                const Row<SpellEmitterParameterObj>& emitter,
                                                const Ref<SceneObject>& target, float x, float y, float z,
                                                float centre_z, bool trigger) {
  const Ref<SceneObject> object = &particle->object();
  const auto collider = object->GetOrAdd<BoxCollider>();
  collider->size = {x, y, z};
  // The box is shifted along z only; x and y stay centred on the particle.
  collider->centre = {0, 0, centre_z};
  collider->trigger = trigger;
  SetParticleLayer(emitter, object);
  SetHitCalculator(emitter, object, target, false, trigger);
  collider->SetEnabled(true);
}

void SpellEmitterBase::SetParticleLayer(const Row<SpellEmitterParameterObj>& emitter,
                                        const Ref<SceneObject>& particle) {
  SpellEffectBase::SetParticleLayer(*emitter->m_parent, particle);
}

// Without a target it flies for show.
void SpellEmitterBase::SetHitCalculator(const Row<SpellEmitterParameterObj>& emitter, const Ref<SceneObject>& particle,
                                        const Ref<SceneObject>& target, bool collect_colliders, bool trigger) {
  if (!target) return;
  // The choice goes by the attack type of the spell itself, not by the one that the hit carries.
  // Every type other than SpecificTarget gets the calculator for many.
  if (emitter->m_parent->m_SpellAttackType == SpellAttackType::SpecificTarget) {
    AddHitCalculator<SpecificTargetHitCalculator>(emitter, particle, target, collect_colliders, trigger);
  } else {
    AddHitCalculator<NumerousTargetHitCalculator>(emitter, particle, target, collect_colliders, trigger);
  }
}
