// One effect: flip books, meshes and trails under one top object. It is kept and used again.
#pragma once

#include "engine/world/Animator.h"
#include "engine/world/ParticleSystem.h"
#include "game/game.h"

class ParticleUnit : public Component {
  COMPONENT(ParticleUnit, Component)
  FIELD(std::string, m_Description);
  FIELD(float, m_explosion_time) = 2.5f;                                        // how long it lives
  FIELD(std::vector<Ref<ParticleSystem>>, m_FixStartRotation_ParticleSystems);  // their pictures turn with the carrier
  FIELD(std::vector<Ref<ParticleSystem>>, m_DelayTracing_Particles);            // what flies to a target by itself
  FIELD(bool, m_IgnoreGlobalParticleLimits);

  void SaveRef();  // how it was made, and what it is made of
  void SetupLimits();
  OPERATION(Reset);
  void AttachTo(const Ref<SceneObject>& aRoot) { object().AttachTo(aRoot); }
  void ActiveParticleSystem(bool bFlag);

  const std::string& GetParticleId() const { return m_particle_id; }
  void SetParticleId(const std::string& id) { m_particle_id = id; }
  const std::vector<Ref<ParticleSystem>>& GetPSS() const { return m_pss; }
  const std::vector<Ref<ParticleSystem>>& GetDelayTracingPSS() const { return m_DelayTracing_Particles; }

 private:
  std::string m_particle_id;
  Quat m_orig_rotation{1, 0, 0, 0};
  Vec3 m_orig_scale{1};
  std::vector<Ref<ParticleSystem>> m_pss;
  std::vector<Ref<Animator>> m_anims;
};
