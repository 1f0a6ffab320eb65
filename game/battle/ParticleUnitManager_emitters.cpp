/*
 * Turns a prepared request into a call of InstantiateParticle. The setup methods only store
 * values; Generate packs what it needs into a callback, which places and starts the effect once a
 * carrier is delivered. Except in style A the callback holds a copy of the whole emitter, so the
 * emitter itself may be gone by then. What is read inside the callback, such as the target's
 * position, is that of the delivery, not of the request.
 */
#include "game/battle/ParticleUnitManager_emitters.h"

#include "game/battle/HitCalculator.h"
#include "game/battle/SpellEffectBase.h"
#include "game/battle/SpellEmitterBase.h"

using Manager = ParticleUnitManager;

// The caster is accepted but not kept. The delay is used differently by the kinds of request: see
// their Generate.
void Manager::SpellParticleEmitterBase::SetupParticle(const Row<SpellEmitterParameterObj>& paramObj,
                                                      const Ref<SceneObject>&, const std::string& particle_id,
                                                      const Ref<SceneObject>& target, float fDelayTime) {
  m_SpellEmitterParamObj = paramObj;
  m_particle_id = particle_id;
  m_target = target;
  m_fDelayTime = fDelayTime;
}
void Manager::SpellParticleEmitterBase::SetupInitPos(const Vec3& position, const Vec3& direction) {
  m_vecPos = position;
  m_vecDir = direction;
}
void Manager::SpellParticleEmitterBase::SetupLifeTime(float fLifeTime, float fDistanceMax) {
  m_fLifeTime = fLifeTime;
  m_fDistanceMax = fDistanceMax;
}
void Manager::SpellParticleEmitterBase::SetupMoveType(EmitFromType emitfrom, ParticleMoveType movetype) {
  m_emitfrom = emitfrom;
  m_movetype = movetype;
}
void Manager::SpellParticleEmitterBase::AddColliderParams_Capsule(float fHeight, float fRadius, bool triggerFlag) {
  m_collider_type = ColliderType::Capsule;
  // BindCollider reads these by index, so the order counts: height, then radius. A later
  // AddColliderParams call replaces the shape chosen before.
  m_collider_params = {fHeight, fRadius};
  m_trigger_flag = triggerFlag;
}
void Manager::SpellParticleEmitterBase::AddColliderParams_Box(float fX, float fY, float fZ, float fCenterZ,
                                                              bool triggerFlag) {
  m_collider_type = ColliderType::Box;
  // Three sizes and then the centre along z, in the order BindCollider passes them on.
  m_collider_params = {fX, fY, fZ, fCenterZ};
  m_trigger_flag = triggerFlag;
}
void Manager::SpellParticleEmitterBase::AddColliderParams_Custom(bool triggerFlag) {
  // No sizes are stored, since BindCollider reads none for this type.
  m_collider_type = ColliderType::Custom;
  m_trigger_flag = triggerFlag;
}

void Manager::SpellParticleEmitterStyleA::Generate() const {
  // Settled now and not at delivery: if the target walks on during the delay, the effect still
  // appears where he stood. Without a target the position from SetupInitPos counts.
  const Vec3 place = m_target ? m_target->position() : m_vecPos;
  InstantiateParticle(
      m_particle_id, [=](const auto& particle) { particle->PU_Initial(place); }, m_fDelayTime);
}

void Manager::SpellParticleEmitterStyleB::Generate() const {
  const auto place = [emitter = *this](const Ref<ParticleUnitHandler>& particle) {
    const auto& target = emitter.m_target;
    // The target may have vanished since the request. The carrier is then not started and goes
    // back to its pool.
    if (!target) return;
    // Only x and z follow the target. With him at (3, 1.5, 7) and a fixed height of 0.1 the effect
    // lies at (3, 0.1, 7).
    particle->PU_Initial({target->position().x, emitter.m_fFixedY, target->position().z});
    // No height makes it flat. The scale starts as 0, so whoever sends the request has to set it
    // for the effect to have any width.
    particle->object().SetLocalScale({emitter.m_fScale, 0, emitter.m_fScale});
    particle->SetupAttackTarget(target);
    particle->SetupAnnounced(emitter.m_announces);
    particle->SetupMovingType(emitter.m_emitfrom, emitter.m_movetype);
  };
  InstantiateParticle(m_particle_id, place, m_fDelayTime);
}

void Manager::SpellParticleEmitterStyleC::Generate() const {
  const auto place = [emitter = *this](const Ref<ParticleUnitHandler>& particle) {
    // Unlike style B this doesn't ask for a target first: place and direction come from the
    // request itself, so a bullet can start without one.
    emitter.BindCollider(particle);
    particle->PU_Initial(emitter.m_vecPos, emitter.m_vecDir);
    particle->Setup_StartRotationY();
    particle->SetupAttackTarget(emitter.m_target);
    particle->SetupLifeTime(emitter.m_fLifeTime);
    particle->SetupMaxDistance(emitter.m_fDistanceMax);
    particle->SetupMovingType(emitter.m_emitfrom, emitter.m_movetype);
    particle->SetupMovingSpeed(emitter.m_fSpeed);
  };
  InstantiateParticle(m_particle_id, place, m_fDelayTime);
}

// Gives the carrier its layer and, for a shape, the collider with the stored sizes. The sizes are
// read without a check, so the type and its parameters must come from the same AddColliderParams
// call. Without such a call the type is None, and only the layer is set.
void Manager::SpellParticleEmitterStyleC::BindCollider(const Ref<ParticleUnitHandler>& particle) const {
  const auto& emitter = m_SpellEmitterParamObj;
  const auto& size = m_collider_params;
  switch (m_collider_type) {
    case ColliderType::None:
      return SpellEmitterBase::SetParticleLayer(emitter, &particle->object());
    case ColliderType::Capsule:
      return SpellEmitterBase::SetupPrticle_CapsuleCollider(particle, emitter, m_target, size[0], size[1],
                                                            m_trigger_flag);
    case ColliderType::Box:
      return SpellEmitterBase::SetupPrticle_BoxCollider(particle, emitter, m_target, size[0], size[1], size[2], size[3],
                                                        m_trigger_flag);
    case ColliderType::Custom:
      SpellEmitterBase::SetParticleLayer(emitter, &particle->object());
      // The effect brings its own collider, so only the hit calculator is added, and no size is
      // passed.
      return SpellEmitterBase::SetHitCalculator(emitter, &particle->object(), m_target, true, m_trigger_flag);
  }
}

void Manager::AttackHitParticleUnit::Generate() const {
  const auto place = [emitter = *this](const Ref<ParticleUnitHandler>& particle) {
    const auto& target = emitter.m_target;
    if (!target) return;
    // The layer comes from the parent of the hit parameters, so m_SpellAttackHitParamObj must be
    // set before Generate.
    SpellEffectBase::SetParticleLayer(*emitter.m_SpellAttackHitParamObj->m_parent, &particle->object());
    // Worked out at delivery, so the effect sits on the target where he is by then.
    particle->PU_Initial(HitCalculator::GetTargetHitPos(target));
    particle->Setup_StartRotationY();
    particle->SetupAttackTarget(target);
    SpellEffectBase::SetParticleMoveType(&particle->object(), target, emitter.m_movetype, emitter.m_emitfrom);
  };
  // No delay is passed: one given to SetupParticle has no effect here.
  InstantiateParticle(m_particle_id, place);
}

void Manager::TracingParticleUnit::Generate() const {
  const auto place = [emitter = *this](const Ref<ParticleUnitHandler>& particle) {
    particle->PU_Initial(emitter.m_vecPos);
    particle->SetupAttackTarget(emitter.m_target);
    particle->SetupLifeTime(emitter.m_fLifeTime);
    particle->SetupMaxDistance(emitter.m_fDistanceMax);
    particle->SetupMovingType(emitter.m_emitfrom, emitter.m_movetype);
    particle->SetupExplosionCallback(emitter.m_callback);
    // Here the delay holds back the movement and not the appearance. With 0.5 the effect is
    // requested without a delay, and the half second goes to its moving. That is why
    // InstantiateParticle below gets none.
    particle->SetupMovingDelay(emitter.m_fDelayTime);
  };
  InstantiateParticle(m_particle_id, place);
}
