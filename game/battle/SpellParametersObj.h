// A spell that somebody casts: who, at whom, how strong. Its emitters and hits are made when their moment comes.
#pragma once

#include "game/battle/SpellParametersMono.h"

struct SpellAttackHitParameterObj;
struct SpellEmitterParameterObj;

struct SpellCastingParameters {
  Ref<SceneObject> m_caster;
  int m_casterType = 0;
  Ref<SceneObject> m_target;
  int m_targetType = 0;
  std::string m_spellId;
  int m_attackAnimId = 0;  // an AmimationStateID; 0: the spell's own, below 0: none is played
  int m_spellLevel = 1;
  SpellCategory m_spellCategory = SpellCategory::None;
  Row<SpellAffectParameter> m_affectParam;
};

struct SpellParametersObj : std::enable_shared_from_this<SpellParametersObj> {
  explicit SpellParametersObj(Row<SpellParametersMono> src);
  void Setup(const SpellCastingParameters& cast);
  Row<SpellParametersObj> Clone() const;  // serves no hit frame yet

  // How far it reaches: a giant's blows reach farther.
  float GetAttackDistanceFixed() const;
  // The set of a hit frame, counted from 1, or none.
  const SpellBulletEmitterSet* GetBulletEmitterSet(int hit_number) const;

  // None without a definition. What comes from a set knows how often, and a set's emitter which hit its bullets carry.
  Row<SpellEmitterParameterObj> MakeEmitter(const Row<SpellEmitterParameterMono>& src);
  Row<SpellEmitterParameterObj> MakeEmitter(const SpellBulletEmitterSet& set,
                                            const Row<SpellAttackHitParameterObj>& hit);
  Row<SpellAttackHitParameterObj> MakeHit(const Row<SpellAttackHitParameterMono>& src);
  Row<SpellAttackHitParameterObj> MakeHit(const SpellBulletEmitterSet& set);

  Row<SpellParametersMono> m_src;
  SpellAttackTargetType m_SpellAttackTargetType;
  SpellAttackType m_SpellAttackType;
  Ref<SceneObject> m_caster;
  Ref<SceneObject> m_target;
  int m_caster_type = 0;
  int m_target_type = 0;
  int m_Animid = 0;
  int m_animatorStateHash = 0;
  int m_Level = 1;
  SpellCategory m_SpellCategory = SpellCategory::None;
  Row<SpellAffectParameter> m_SpellAffectParam;
  int m_attack_hit_counter = 0;  // which hit frame of the animation this copy serves, from 1
};

struct SpellEmitterParameterObj {
  Row<SpellParametersObj> m_parent;
  Row<SpellEmitterParameterMono> m_src;
  Ref<SceneObject> m_caster;
  Ref<SceneObject> m_target;
  Row<SpellAttackHitParameterObj> m_hitEffectObj;  // what its bullets carry
  int m_iRepeatEmit = 0;
  float m_fRepeatEmit_Interval = 0.1f;
};

struct SpellAttackHitParameterObj {
  Row<SpellAttackHitParameterObj> Clone() const;
  bool CheckTargetInAttackDistance() const;

  Row<SpellParametersObj> m_parent;
  Row<SpellAttackHitParameterMono> m_src;
  std::string m_ParentSpellId;
  bool m_is_normal_skill = false;  // only copies know
  Ref<SceneObject> m_caster;
  Ref<SceneObject> m_target;
  Ref<SceneObject> m_bullet_hit_target;
  int m_HitShakeType = 0;
  int m_HitShakeValue = 0;
  int m_repeat_count = 0;
  float m_repeat_interval = 0.1f;
  // The spell's, or those of the set that it comes from.
  SpellAttackTargetType m_SpellAttackTargetType = SpellAttackTargetType::Opponent;
  SpellAttackType m_SpellAttackType = SpellAttackType::SpecificTarget;
};
