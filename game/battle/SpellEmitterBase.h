// Turns one emitter of a cast into bullets, once or several times, and goes. Templates say which kind does what.
#pragma once

#include "game/battle/SpellTypes.h"
#include "game/game.h"

class FightComponent;
class ParticleUnitHandler;
struct SpellEmitterParameterObj;
struct SpellParticleParamSet;

class SpellEmitterBase : public Component {
  COMPONENT(SpellEmitterBase, Component)
  FIELD(SpellEmitterDef, m_emitter_id) = SpellEmitterDef::None;

  // Makes a copy of this template and sets it off.
  void DoEmit(const Row<SpellEmitterParameterObj>& paramObj) const;
  virtual void Setup(const Row<SpellEmitterParameterObj>& paramObj);
  virtual bool SpellEmitting();  // one volley, and the next ones later

  static Vec3 GetEmitFromPosition(const Ref<SceneObject>& fighter, EmitFromType point);

  // ---- What makes a particle a bullet: whom it can touch, where, and what happens then
  static void SetupPrticle_CapsuleCollider(const Ref<ParticleUnitHandler>& particle,
                                           const Row<SpellEmitterParameterObj>& emitter, const Ref<SceneObject>& target,
                                           float height, float radius, bool trigger);
  static void SetupPrticle_BoxCollider(const Ref<ParticleUnitHandler>& particle,
                                       const Row<SpellEmitterParameterObj>& emitter, const Ref<SceneObject>& target,
                                       float x, float y, float z, float centre_z, bool trigger);
  static void SetParticleLayer(const Row<SpellEmitterParameterObj>& emitter, const Ref<SceneObject>& particle);
  static void SetHitCalculator(const Row<SpellEmitterParameterObj>& emitter, const Ref<SceneObject>& particle,
                               const Ref<SceneObject>& target, bool collect_colliders, bool trigger);

 protected:
  // A bullet, or what else the entry makes it. It starts from a point of one fighter and is meant for another.
  void EmitParticle(const SpellParticleParamSet& entry, const Ref<SceneObject>& from, const Ref<SceneObject>& target,
                    const Vec3& direction, ParticleMoveType move_type, float reach) const;
  void CheckRepeat();
  void DestroySelf() { object().Destroy(); }
  void PlaySound() const;

  Row<SpellEmitterParameterObj> m_paramObj;
  int m_repeat_count = 0;
  float m_repeat_interval = 0.1f;
};

// Both are for effects that carry all they need themselves.
class Satellite_Around : public SpellEmitterBase {
  COMPONENT(Satellite_Around, SpellEmitterBase)
  bool SpellEmitting() override;
};
class StaticParallelWall : public SpellEmitterBase {
  COMPONENT(StaticParallelWall, SpellEmitterBase)
  bool SpellEmitting() override;
};
