// All effects of the fight. They and their carriers are made once, kept in pools, and limited by the graphics setting.
#pragma once

#include <deque>

#include "game/battle/ParticleUnitHandler.h"

class ParticleUnitManager : public Component {
  COMPONENT(ParticleUnitManager, Component)

  // ---- Limits
  static inline bool s_EnableParticleSystem = true;
  static inline int s_ParticleUnitsLimitsLevel = 1;
  static inline int s_ParticleUnitsLimitsPVE = 10;
  static inline int s_ParticleUnitsLimitsPVP = 6;
  static inline int s_ParticleUnitsLimitsCurrent = 10;  // effects of one id
  static inline int s_EngineParticlesMaxLimits = 12;    // particles of one system
  static void SetupParticleQuality(int iQualityLevel);
  static void UpdateSetting();  // when the kind of fight may have changed

  // ---- Requests
  // The callback gets a carrier and starts it, or it goes back to its pool. Beyond the limit it carries nothing.
  static void InstantiateParticle(const std::string& particle_id, OnParticleLoadDoneCallback callback,
                                  float fDelayAwake = 0);
  // What a request is made of, ready to be sent: see ParticleUnitManager_emitters.h.
  struct SpellParticleEmitterBase;
  struct SpellParticleEmitterStyleA;
  struct SpellParticleEmitterStyleB;
  struct SpellParticleEmitterStyleC;
  struct AttackHitParticleUnit;
  struct TracingParticleUnit;
  static void SetupPU_StartRotationY(const Ref<ParticleUnit>& aParticleUnit, float degreeY);

  // ---- Pools
  static void CollectParticle(const Ref<SceneObject>& aParticle);  // back to its pool; what is no carrier goes for good
  static void CollectParticleUnit(const Ref<ParticleUnit>& pu);
  static void CollectParticleUnitRoot(const Ref<ParticleUnitHandler>& pr);
  static Ref<ParticleUnit> InstantiateNewParticleUnit(const Template<SceneObject>& aTemplate);
  static Ref<ParticleUnit> GetParticleUnitFromCache(const std::string& particle_id);
  static Ref<ParticleUnitHandler> GetParticleUnitRoot();
  static Ref<ParticleUnitHandler> GetParticleUnitRootFromCache();
  static void Release();  // destroys all of them

 private:
  static inline std::vector<Ref<ParticleUnit>> m_pu_memory;
  static inline std::vector<Ref<ParticleUnitHandler>> m_pr_memory;
  static inline std::map<std::string, int> m_pu_counter;  // made since the last release, by id
  static inline std::map<std::string, std::deque<Ref<ParticleUnit>>> m_pu_pool;
  static inline std::deque<Ref<ParticleUnitHandler>> m_pr_pool;
};
