/*
 * Takes one effect from request to pool. After SetupRequest it is either given a finished unit or
 * loads one; Update waits for the unit and the delay, attaches the unit and calls the callback,
 * which has to start the effect with PU_Initial. From then on Update counts the working time until
 * ForceExplosion ends it. Two fields steer this: a set m_resource_ready_callback means waiting,
 * and a set m_explosion_flag means not at work.
 */
#include "game/battle/ParticleUnitHandler.h"

#include "engine/world/Collider.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/ParticleUnit.h"
#include "game/battle/ParticleUnitManager.h"
#include "game/battle/SubParticlesTracingToTarget.h"

REGISTER(ParticleUnitHandler)

// ---- Waiting for the effect

void ParticleUnitHandler::SetupRequest(const std::string& particle_id, float fDelayAwake) {
  m_particle_id = particle_id;
  m_fDelayAwake = fDelayAwake;
}

void ParticleUnitHandler::StartDelayAwake(const Ref<ParticleUnit>& pu, OnParticleLoadDoneCallback callback) {
  m_pu_resource = pu;
  m_resource_ready_callback = std::move(callback);
}

void ParticleUnitHandler::StartLoadParticleUnitResource(OnParticleLoadDoneCallback callback) {
  m_resource_ready_callback = std::move(callback);
  if (!ParticleEffectSystem::instance) {
    m_pu_load_err = true;
    return;
  }
  // The answer comes later, when this handler may be gone, hence the check of self.
  ParticleEffectSystem::GetParticleTemplate(m_particle_id, [self = Ref(this)](const auto& particle) {
    if (self) self->OnParticleUnitLoadDone(particle);
  });
}

void ParticleUnitHandler::OnParticleUnitLoadDone(const Template<SceneObject>& particle) {
  m_pu_resource = ParticleUnitManager::InstantiateNewParticleUnit(particle);
  // A failure is only noted here; Update acts on it once the delay is over.
  m_pu_load_err = !m_pu_resource;
}

void ParticleUnitHandler::Update() {
  if (m_resource_ready_callback) {
    // The delay runs while the effect loads: with a delay of 0.5 seconds and 0.3 seconds of
    // loading, only 0.2 more are waited.
    if (m_fDelayAwake > m_delay_awake_timer) m_delay_awake_timer += Time::delta;
    if (m_fDelayAwake > m_delay_awake_timer) return;
    if (m_pu_load_err) return DestroySelf();
    if (m_pu_resource) AttachParticleResource();
    return;
  }
  if (m_explosion_flag) return;
  // Done in the first Update after the start and not in PU_Initial, so that target, speed and
  // moving type can still be set after it.
  if (!std::exchange(m_moving_component_initialed, true)) InitialMovingComponent();
  m_working_timer += Time::delta;
  if (m_announces && !m_announces->IsAboutToStrike()) {
    // At 0.8 seconds a life of 2 is cut to 0.9, while one of 0.85 stays. Clearing m_announces
    // makes this happen once.
    m_life_time = std::min(m_life_time, m_working_timer + 0.1f);  // the blow lands a moment after its clip strikes
    m_announces = nullptr;
  }
  if (m_working_timer >= m_life_time) ForceExplosion();
}

void ParticleUnitHandler::AttachParticleResource() {
  SetupPu(std::exchange(m_pu_resource, nullptr));
  m_pu->AttachTo(&object());
  m_pu->object().SetActive(true);
  m_pu->object().SendDown("Reset");
  // The callback is taken out before it is called, which ends the waiting.
  Deliver(std::exchange(m_resource_ready_callback, nullptr));
}

void ParticleUnitHandler::Deliver(const OnParticleLoadDoneCallback& callback) {
  callback(this);
  // The flag is still set if the callback did not call PU_Initial; the handler then goes back
  // instead of staying idle.
  if (m_explosion_flag) DestroySelf();
}

// ---- At work

void ParticleUnitHandler::PU_Initial(const Vec3& position) {
  object().SetLocalPosition(position);
  // The start sets the life time anew, so SetupLifeTime counts only when called after it. Without
  // a unit the default of ParticleUnitWork holds.
  m_life_time = m_pu ? m_pu->m_explosion_time : ParticleUnitWork().m_life_time;
  m_working_timer = 0;
  m_explosion_flag = false;
  m_moving_component_initialed = false;
  ActiveParticles(true);
}
void ParticleUnitHandler::PU_Initial(const Vec3& position, const Vec3& direction) {
  object().SetForward(direction);
  PU_Initial(position);
}

void ParticleUnitHandler::SetupMovingType(EmitFromType aEmitFrom, ParticleMoveType aMoveType,
                                          std::vector<float> params) {
  m_aEmitFrom = aEmitFrom;
  m_aMoveType = aMoveType;
  m_move_params = std::move(params);
}

void ParticleUnitHandler::Setup_StartRotationY(float degreeY) {
  ParticleUnitManager::SetupPU_StartRotationY(m_pu, degreeY);
}
void ParticleUnitHandler::Setup_StartRotationY() {
  const Vec3 forward = object().forward();
  // The angle is 0 along z and 90 along x.
  Setup_StartRotationY(glm::degrees(std::atan2(forward.x, forward.z)));
}

template <class T> Ref<T> ParticleUnitHandler::AddSatellite(const Ref<SceneObject>& target) {
  const auto satellite = object().AddComponent<T>();
  satellite->m_target = target;
  satellite->m_forward = object().forward();
  satellite->m_speed = m_moving_speed;
  // The limit is passed on as a square: a distance of 10 given to SetupMaxDistance arrives as 100.
  satellite->m_max_move_dist = m_fDistanceMax_SqrLen;
  return satellite;
}

void ParticleUnitHandler::InitialMovingComponent() {
  if (m_aMoveType == ParticleMoveType::Following) {
    // A fighter is followed at the point of his body that m_aEmitFrom names; a target without a
    // fight component is followed itself.
    const auto fighter = FightComponentCenter::GetComponent(m_attack_target);
    AddSatellite<SatelliteFollowing>(fighter ? fighter->m_looks.GetEffectPointDummy(m_aEmitFrom) : m_attack_target);
  } else if (m_aMoveType == ParticleMoveType::MoveForward) {
    AddSatellite<SatelliteForward>(nullptr);
  } else if (m_aMoveType == ParticleMoveType::MoveToTarget) {
    AddSatellite<SatelliteToTarget>(m_attack_target);
  } else if (m_aMoveType == ParticleMoveType::PS_MoveToTarget) {
    const auto tracing = AddSatellite<SubParticlesTracingToTarget>(m_attack_target);
    tracing->m_pu = m_pu;
    tracing->m_delay_start_time = m_delay_moving_sec;
    tracing->SetupParam(m_move_params);
  }
}

void ParticleUnitHandler::ActiveParticles(bool bActive) {
  if (m_pu) m_pu->ActiveParticleSystem(bActive);
}

// ---- Its end

void ParticleUnitHandler::ForceExplosion() {
  // Life time, satellite and outside callers may all end the effect; whoever comes second returns
  // here, so the callback runs once.
  if (std::exchange(m_explosion_flag, true)) return;
  ActiveParticles(false);
  std::exchange(m_explosion_callback, {})();
  DestroySelf();
}
void ParticleUnitHandler::SatelliteStopWorking(Ref<SatelliteBase>) { ForceExplosion(); }
void ParticleUnitHandler::DestroySelf() { ParticleUnitManager::CollectParticleUnitRoot(this); }

void ParticleUnitHandler::SetupPu(const Ref<ParticleUnit>& pu) {
  // The new unit is in place before the old one is given back; with null this only gives back.
  ParticleUnitManager::CollectParticleUnit(std::exchange(m_pu, pu));
}

void ParticleUnitHandler::ResetSelf() {
  SetupPu(nullptr);
  ParticleUnitManager::CollectParticleUnit(m_pu_resource);
  // A fresh ParticleUnitWork resets all its fields at once, including those added later, and
  // leaves the handler marked as not at work. Both units must be given back before this, as their
  // references are lost here.
  static_cast<ParticleUnitWork&>(*this) = {};
  object().SetParent(nullptr);
  object().SetLocalScale(Vec3(1));
  object().SetLocalRotation(Quat(1, 0, 0, 0));
  // It is parked at a height of -100 until PU_Initial places it again.
  object().SetLocalPosition({object().localPosition().x, -100, object().localPosition().z});
  while (const auto part = object().GetComponent<SpellBase>()) part->Remove();
  // Colliders stay on the object and are only switched off, so the next user has to enable the one
  // he needs.
  for (const auto& component : object().components()) {
    if (auto* collider = dynamic_cast<Collider*>(component.get())) collider->SetEnabled(false);
  }
}
