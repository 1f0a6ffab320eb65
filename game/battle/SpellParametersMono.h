// Spells as people write them in the settings: what a cast plays, what it emits and what its hits do. Fights only read
// them.
#pragma once

#include "engine/assets/Settings.h"
#include "game/battle/SpellTypes.h"
#include "game/game.h"

struct AuraDataMono;

// What the level of a spell adds to it.
struct SpellAffectParameter {
  int level = 0;
  float m_damageValue = 0;
  float m_damagePower = 0;
  float m_healPower = 0;
  float m_healValue = 0;
  float m_auraExitTime = 0;
  float m_auraDotPower = 0;
  float m_decSpellCD = 0;
};

struct SpellGrowthParameterSet {
  RECORD(SpellGrowthParameterSet)
  FIELD(int, level);
  FIELD(GrowthType, type);
  FIELD(float, value);
};
struct SpellGrowthParameterMono {
  RECORD(SpellGrowthParameterMono)
  FIELD(std::string, m_name);
  FIELD(List<SpellGrowthParameterSet>, spellGrothParameterSet);  // by level

  static Row<SpellGrowthParameterMono> Find(const std::string& name);
  // All that the levels up to this one add.
  Row<SpellAffectParameter> GetSpellAffectParameter(int level) const;
  // What this one level adds to first.
  GrowthType GetSpellAffectTypeByLevel(int level) const;
};

// One thing that an emitter throws or shows. It has the first of its colliders that is switched on.
struct SpellParticleParamSet {
  RECORD(SpellParticleParamSet)
  FIELD(std::string, m_Particle_id);
  FIELD(EmitFromType, m_Particle_emitfrom) = EmitFromType::Center;
  FIELD(ParticleMoveType, m_Particle_movetype);
  FIELD(bool, m_Particle_capsule_collider);
  FIELD(float, m_Particle_capsule_height) = 1;
  FIELD(float, m_Particle_capsule_radius) = 0.2f;
  FIELD(bool, m_Particle_box_collider);
  FIELD(float, m_Particle_box_x) = 0.5f;
  FIELD(float, m_Particle_box_y) = 0.8f;
  FIELD(float, m_Particle_box_z) = 0.4f;
  FIELD(float, m_Particle_box_center_z) = 0.2f;
  FIELD(bool, m_Particle_has_collider);  // those of the particle itself
  FIELD(bool, m_Particle_collision_trigger_only) = true;
  FIELD(std::string, m_Particle_datapath);  // for who writes it
};

struct SpellEmitterParameterMono {
  RECORD(SpellEmitterParameterMono)
  FIELD(SpellEmitterDef, m_SpellEmitterDef);
  FIELD(float, m_EmitterSpeed);
  FIELD(float, m_BulletLifeTime) = 1.25f;
  FIELD(float, m_fDelayAwakeTime);  // until it shows
  FIELD(std::string, m_EmitterSoundId);
  FIELD(List<SpellParticleParamSet>, m_particles);
  // For who writes it.
  FIELD(std::string, m_EmitterDescription);
  FIELD(std::string, m_EmitterSoundAssetPath);
};

// What one hit does: how the target reacts, who else is reached, damage or healing, and auras.
struct SpellAttackHitParameterMono {
  RECORD(SpellAttackHitParameterMono)
  FIELD(std::string, m_EffectDescription);  // auras name it that make immune against it
  FIELD(SpellPhysicalEffectDef, m_PhysicalEffect);
  FIELD(float, m_Force);
  FIELD(float, m_HitToFly_Angle) = 45;  // above the ground
  FIELD(SpellValueEffectDef, m_ValueEffect);
  FIELD(float, m_Range);  // 0: one target
  FIELD(float, m_Angle);
  FIELD(int, m_Count);
  FIELD(SpellRangeAttackCenter, m_Center) = SpellRangeAttackCenter::Target;
  FIELD(float, m_CenterOffset);  // in front of the caster
  FIELD(std::string, m_Particle_A);
  FIELD(ParticleMoveType, m_Particle_A_movetype);
  FIELD(std::string, m_Particle_B);
  FIELD(ParticleMoveType, m_Particle_B_movetype);
  FIELD(std::string, m_HitSound);
  FIELD(SpellDamageType, m_DamageType);
  FIELD(int, m_Element);  // 0: the caster's
  FIELD(int, m_DamageValue);
  FIELD(int, m_DamageDispersionValue);
  FIELD(bool, m_IgnoreDex);
  FIELD(bool, m_MustCritical);
  FIELD(bool, m_RemoveAllNegativeAura);
  FIELD(bool, m_TriggerFlag);
  FIELD(int, m_TriggerProbability) = 100;
  FIELD(int, m_TriggerProbability_Lv_Gap);
  FIELD(Link<AuraDataMono>, m_TriggerEffectBuffer1);
  FIELD(bool, m_CasterTrigger1);  // the caster gets it, not the target
  FIELD(Link<AuraDataMono>, m_TriggerEffectBuffer2);
  FIELD(bool, m_CasterTrigger2);
  FIELD(Link<AuraDataMono>, m_TriggerEffectBuffer3);
  FIELD(bool, m_CasterTrigger3);
  FIELD(Link<AuraDataMono>, m_DisableEffectBuffer1);
  FIELD(Link<AuraDataMono>, m_DisableEffectBuffer2);
  // For who writes it.
  FIELD(std::string, m_Particle_A_datapath);
  FIELD(std::string, m_Particle_B_datapath);
  FIELD(std::string, m_HitSoundAssetPath);
  FIELD(float, m_IgnoreEnemyColliderTime);
  FIELD(int, m_ChangePowerValue);
  FIELD(std::string, m_TriggerTargetSpell);
};

// An emitter and a hit that belong to a moment of the caster's animation.
struct SpellBulletEmitterSet {
  RECORD(SpellBulletEmitterSet)
  FIELD(Row<SpellEmitterParameterMono>, m_AnimationEmitter);
  FIELD(Row<SpellAttackHitParameterMono>, m_HitedEffect);
  FIELD(bool, m_LongTermSkill);     // the bullets carry the hit
  FIELD(bool, m_CustomAttackType);  // the next two take the place of the spell's own
  FIELD(SpellAttackTargetType, m_SpellAttackTargetType) = SpellAttackTargetType::Opponent;
  FIELD(SpellAttackType, m_SpellAttackType);
  FIELD(int, m_HitShakeType);
  FIELD(int, m_HitShakeValue);
  FIELD(int, m_RepeatEmit);
  FIELD(float, m_RepeatEmitInterval) = 0.1f;
  FIELD(int, m_RepeatHit);
  FIELD(float, m_RepeatHitInterval) = 0.1f;
};

struct SpellParametersMono {
  RECORD(SpellParametersMono)
  FIELD(std::string, m_SpellName);
  FIELD(float, m_SpellCdTime);
  FIELD(float, m_CastingDistance) = 1;
  FIELD(float, m_AttackDistanceDelta);
  FIELD(SpellAttackTargetType, m_SpellAttackTargetType) = SpellAttackTargetType::Opponent;
  FIELD(SpellAttackType, m_SpellAttackType);
  FIELD(AmimationStateID, m_AnimationStateId) = AmimationStateID::Attack1;
  FIELD(bool, m_BakeAnimShadow);
  // When the animation begins.
  FIELD(Row<SpellEmitterParameterMono>, m_SpellEmitter);
  FIELD(Row<SpellAttackHitParameterMono>, m_SpellEffect);
  // At each of its hit frames: both sets, or the set with the frame's number.
  FIELD(SpellBulletEmitterSet, m_OnAttackHit_EmitterSetA);
  FIELD(SpellBulletEmitterSet, m_OnAttackHit_EmitterSetB);
  FIELD(bool, m_EmitByTimes);
  FIELD(List<SpellBulletEmitterSet>, m_BulletEmitters);
  FIELD(int, m_AttackCount) = 1;
  FIELD(Link<SpellGrowthParameterMono>, m_SpellGrowthParam);
  FIELD(std::string, m_SpellIcon);
  FIELD(List<std::string>, m_SpellSoundEventIds);
  // For who writes it.
  FIELD(std::string, m_SpellDescription);
  FIELD(std::string, m_SpellHint);
  FIELD(std::string, m_SpellBookId);
  FIELD(int, m_SpellLevel);
  FIELD(int, m_animatorStateHash);
  FIELD(std::string, m_SpellIconDataPath);
  FIELD(List<std::string>, m_SpellSoundEventPaths);
  FIELD(bool, m_EditorSaveFlag);
  FIELD(std::string, m_LastSaveTime);

  static Row<SpellParametersMono> Find(const std::string& name);
};

struct SpellSettings {
  RECORD(SpellSettings)
  FIELD(std::string, m_name);
  FIELD(List<Row<SpellParametersMono>>, m_Spell_List);
  FIELD(List<Row<SpellGrowthParameterMono>>, m_Growth_List);
};
