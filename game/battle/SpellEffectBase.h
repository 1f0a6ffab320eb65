// What a hit does to fighters. There is one of each kind, which serves one hit after the other.
#pragma once

#include "game/battle/SpellParametersObj.h"

class SpellEffectBase : public Component {
  COMPONENT(SpellEffectBase, Component)
  virtual void Setup(const Row<SpellAttackHitParameterObj>& hit) { m_paramObj = hit; }
  virtual void Clear() { m_paramObj = nullptr; }
  // At a fighter, else at the hit's target.
  virtual void SpellEffectAt(const Ref<SceneObject>&) {}

  // Lets a particle touch only the side that the spell is meant for.
  static void SetParticleLayer(const SpellParametersObj& spell, const Ref<SceneObject>& particle);
  static void SetParticleMoveType(const Ref<SceneObject>& particle, const Ref<SceneObject>& fighter,
                                  ParticleMoveType move_type, EmitFromType emit_from);
  static void AddSatelliteFollowing(const Ref<SceneObject>& particle, const Ref<SceneObject>& target);

  Row<SpellAttackHitParameterObj> m_paramObj;
};
