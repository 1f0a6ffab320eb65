/*
 * Runs an emitter from template to bullets. DoEmit copies the template, hands the copy its
 * parameters and fires the first volley; CheckRepeat then plans the next ones and the copy's end.
 * This base only keeps that timing, and the two kinds below add no bullets either. Other kinds can
 * build theirs with EmitParticle, which needs m_paramObj from Setup.
 */
#include "game/battle/SpellEmitterBase.h"

#include "game/app/SoundManager.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/ParticleUnitManager_emitters.h"
#include "game/battle/SpellParametersObj.h"

REGISTER(SpellEmitterBase)
REGISTER(Satellite_Around)
REGISTER(StaticParallelWall)

void SpellEmitterBase::DoEmit(const Row<SpellEmitterParameterObj>& paramObj) const {
  if (!paramObj->m_src) return;
  // The copy holds the countdown and parameters of this one cast, so the template stays unchanged
  // and several casts can run side by side.
  const auto emitter = Copy(object())->GetComponent<SpellEmitterBase>();
  emitter->Setup(paramObj);
  emitter->SpellEmitting();
}

void SpellEmitterBase::Setup(const Row<SpellEmitterParameterObj>& paramObj) {
  m_paramObj = paramObj;
  m_repeat_count = paramObj->m_iRepeatEmit;
  m_repeat_interval = paramObj->m_fRepeatEmit_Interval;
}

bool SpellEmitterBase::SpellEmitting() {
  CheckRepeat();
  return false;
}

void SpellEmitterBase::CheckRepeat() {
  // Without an interval there are no repeats, whatever the count says.
  if (m_repeat_interval <= 0) m_repeat_count = 0;
  if (m_repeat_count > 0) {
    --m_repeat_count;
    // Calls the virtual method, so a derived kind fires its own volley again. A count of 2 with
    // 0.5 seconds gives volleys at 0, 0.5 and 1: the first one isn't counted.
    CallLater(m_repeat_interval, Callback<>(this, [this] { SpellEmitting(); }));
  }
  // The countdown to the end starts when no repeats are left to plan, in the example at 0.5, so
  // the copy goes at 1.5.
  if (m_repeat_count == 0) CallLater(1, &SpellEmitterBase::DestroySelf);
}

Vec3 SpellEmitterBase::GetEmitFromPosition(const Ref<SceneObject>& fighter, EmitFromType point) {
  const auto component = FightComponentCenter::GetComponent(fighter);
  // Who has no fight component emits from his own position.
  return component ? component->m_looks.GetEffectPoint(point) : fighter->position();
}

void SpellEmitterBase::EmitParticle(const SpellParticleParamSet& entry, const Ref<SceneObject>& from,
                                    const Ref<SceneObject>& target, const Vec3& direction, ParticleMoveType move_type,
                                    float reach) const {
  // An entry without a particle id is an unused place and emits nothing.
  if (entry.m_Particle_id.empty()) return;
  const auto& emitter = *m_paramObj->m_src;
  ParticleUnitManager::SpellParticleEmitterStyleC particle;
  particle.SetupParticle(m_paramObj, m_paramObj->m_caster, entry.m_Particle_id, target, emitter.m_fDelayAwakeTime);
  particle.SetupInitPos(GetEmitFromPosition(from, entry.m_Particle_emitfrom), direction);
  particle.SetupLifeTime(emitter.m_BulletLifeTime, reach);
  particle.SetupMoveType(entry.m_Particle_emitfrom, move_type);
  particle.SetupMovingSpeed(emitter.m_EmitterSpeed);
  const bool trigger = entry.m_Particle_collision_trigger_only;
  // Only one collider is added: the capsule goes before the box, and the box before the custom
  // one.
  if (entry.m_Particle_capsule_collider) {
    particle.AddColliderParams_Capsule(entry.m_Particle_capsule_height, entry.m_Particle_capsule_radius, trigger);
  } else if (entry.m_Particle_box_collider) {
    particle.AddColliderParams_Box(entry.m_Particle_box_x, entry.m_Particle_box_y, entry.m_Particle_box_z,
                                   entry.m_Particle_box_center_z, trigger);
  } else if (entry.m_Particle_has_collider) {
    particle.AddColliderParams_Custom(trigger);
  }
  // Comes last, when all settings above have been gathered.
  particle.Generate();
}

void SpellEmitterBase::PlaySound() const {
  const std::string& sound = m_paramObj->m_src->m_EmitterSoundId;
  // A sound needs a caster, as his name is read here.
  if (!sound.empty()) SoundManager::PlaySound(sound, 3, m_paramObj->m_caster->name);
}

bool Satellite_Around::SpellEmitting() {
  SpellEmitterBase::SpellEmitting();
  return true;
}
bool StaticParallelWall::SpellEmitting() {
  SpellEmitterBase::SpellEmitting();
  return true;
}
