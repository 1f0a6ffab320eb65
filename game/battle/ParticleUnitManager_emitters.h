// Requests for effects. Set one up, call Generate, and forget it: it places the effect when that is ready.
#pragma once

#include "game/battle/ParticleUnitManager.h"

struct SpellAttackHitParameterObj;
struct SpellEmitterParameterObj;

struct ParticleUnitManager::SpellParticleEmitterBase {
  void SetupParticle(const Row<SpellEmitterParameterObj>& paramObj, const Ref<SceneObject>& caster,
                     const std::string& particle_id, const Ref<SceneObject>& target, float fDelayTime = 0);
  void SetupInitPos(const Vec3& position, const Vec3& direction);
  void SetupLifeTime(float fLifeTime, float fDistanceMax);
  void SetupMoveType(EmitFromType emitfrom, ParticleMoveType movetype);
  void SetupMovingSpeed(float fSpeed) { m_fSpeed = fSpeed; }
  void AddColliderParams_Capsule(float fHeight, float fRadius, bool triggerFlag);
  void AddColliderParams_Box(float fX, float fY, float fZ, float fCenterZ, bool triggerFlag);
  void AddColliderParams_Custom(bool triggerFlag);  // the effect has its own

 protected:
  Row<SpellEmitterParameterObj> m_SpellEmitterParamObj;
  EmitFromType m_emitfrom = EmitFromType::Center;
  ParticleMoveType m_movetype = ParticleMoveType::None;
  Ref<SceneObject> m_target;
  std::string m_particle_id;
  float m_fDelayTime = 0;
  Vec3 m_vecPos{0};
  Vec3 m_vecDir{0};
  float m_fLifeTime = 10;
  float m_fSpeed = 0;
  float m_fDistanceMax = 10;

  enum class ColliderType { None, Capsule, Box, Custom = 9 };
  ColliderType m_collider_type = ColliderType::None;
  bool m_trigger_flag = true;
  std::vector<float> m_collider_params;
};

// At a place, or where the target stands.
struct ParticleUnitManager::SpellParticleEmitterStyleA : SpellParticleEmitterBase {
  void Generate() const;
};

// Flat on the ground below the target.
struct ParticleUnitManager::SpellParticleEmitterStyleB : SpellParticleEmitterBase {
  float m_fFixedY = 0;
  float m_fScale = 0;
  Ref<FightComponent> m_announces;  // whose blow is to come
  void Generate() const;
};

// A bullet.
struct ParticleUnitManager::SpellParticleEmitterStyleC : SpellParticleEmitterBase {
  void Generate() const;

 private:
  void BindCollider(const Ref<ParticleUnitHandler>& particle) const;
};

// On a fighter who is hit.
struct ParticleUnitManager::AttackHitParticleUnit : SpellParticleEmitterBase {
  Row<SpellAttackHitParameterObj> m_SpellAttackHitParamObj;
  void Generate() const;
};

// Flies to a target and tells when it is there.
struct ParticleUnitManager::TracingParticleUnit : SpellParticleEmitterBase {
  ParticleEventCallback m_callback;
  void Generate() const;
};
