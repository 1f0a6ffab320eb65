// Effects at work.
#pragma once

#include "game/battle/SpellTypes.h"
#include "game/game.h"

class FightComponent;
class ParticleUnit;
class ParticleUnitHandler;
class SatelliteBase;

using OnParticleLoadDoneCallback = std::function<void(const Ref<ParticleUnitHandler>&)>;
using ParticleEventCallback = Callback<>;

// All that begins anew with each effect.
struct ParticleUnitWork {
  std::string m_particle_id;
  Ref<ParticleUnit> m_pu;

  OnParticleLoadDoneCallback m_resource_ready_callback;
  Ref<ParticleUnit> m_pu_resource;  // waits to be attached
  bool m_pu_load_err = false;
  float m_fDelayAwake = 0;
  float m_delay_awake_timer = 0;

  bool m_explosion_flag = true;  // it has ended, or not begun
  float m_working_timer = 0;
  float m_life_time = 1.25f;
  ParticleEventCallback m_explosion_callback;

  EmitFromType m_aEmitFrom = EmitFromType::Base;
  ParticleMoveType m_aMoveType = ParticleMoveType::None;
  std::vector<float> m_move_params;
  bool m_moving_component_initialed = false;
  float m_moving_speed = 0;
  float m_delay_moving_sec = 0;
  float m_fDistanceMax_SqrLen = 100;
  Ref<SceneObject> m_attack_target;
  Ref<FightComponent> m_announces;
};

// Carries one effect through its life: waits for it, places and moves it, ends it, and goes back to its pool.
class ParticleUnitHandler : public Component, private ParticleUnitWork {
  COMPONENT(ParticleUnitHandler, Component)

  // Starts it at a place in its parent. Until then it is not to be seen.
  void PU_Initial(const Vec3& position);
  void PU_Initial(const Vec3& position, const Vec3& direction);

  // Once it is started.
  void SetupLifeTime(float fLifeTime) { m_life_time = fLifeTime; }
  void SetupAttackTarget(const Ref<SceneObject>& target) { m_attack_target = target; }
  // It shows where he is about to strike, and ends with that.
  void SetupAnnounced(const Ref<FightComponent>& fighter) { m_announces = fighter; }
  void SetupMaxDistance(float fDistanceMax) { m_fDistanceMax_SqrLen = fDistanceMax * fDistanceMax; }
  void SetupExplosionCallback(const ParticleEventCallback& callback) { m_explosion_callback = callback; }
  void SetupMovingSpeed(float fSpeed) { m_moving_speed = fSpeed; }
  void SetupMovingType(EmitFromType aEmitFrom, ParticleMoveType aMoveType, std::vector<float> params = {});
  void SetupMovingDelay(float seconds) { m_delay_moving_sec = seconds; }
  void Setup_StartRotationY(float degreeY);
  void Setup_StartRotationY();  // as it stands

  // Its end: once, whoever says it first.
  OPERATION(ForceExplosion);
  OPERATION(SatelliteStopWorking, Ref<SatelliteBase> satellite);
  bool IsWorking() const { return !m_explosion_flag; }

  void ActiveParticles(bool bActive);

  // Back to the pools, with its effect.
  OPERATION(DestroySelf);
  void ResetSelf();
  void SetupPu(const Ref<ParticleUnit>& pu);
  const Ref<ParticleUnit>& GetPu() const { return m_pu; }

  // For the manager: an effect that is there, or one that has to be loaded first.
  void SetupRequest(const std::string& particle_id, float fDelayAwake);
  void StartDelayAwake(const Ref<ParticleUnit>& pu, OnParticleLoadDoneCallback callback);
  void StartLoadParticleUnitResource(OnParticleLoadDoneCallback callback);
  void Deliver(const OnParticleLoadDoneCallback& callback);

 private:
  void Update() override;
  void OnParticleUnitLoadDone(const Template<SceneObject>& particle);
  void AttachParticleResource();
  void InitialMovingComponent();
  template <class T> Ref<T> AddSatellite(const Ref<SceneObject>& target);
};
