// The numbers that spells, auras and effects are written with in the settings.
#pragma once

enum class SpellAttackTargetType { None, Myself, Opponent, MyTeam, OpponentTeam };
enum class SpellAttackType { SpecificTarget, NumerousTarget };
enum class SpellCategory { None, GeneralAttack, NormalSkill, PassiveSkill, SupportSkill, NoAnimationSkill };

// clang-format off
enum class AmimationStateID {
  None, Attack1, Attack2, Attack3, Attack4, Attack5, Attack6, Attack7,
  Starting = 21, Showing, Ending,
};
enum class SpellEmitterDef {
  None, StraightForward_Shooting, StraightForward_Target, Satellite_Around, StaticParallelWall,
  OnPersonEmitter, OnTargetEmitter, FanAttack_Shooting3, FanAttack_Shooting8,
};
enum class SpellPhysicalEffectDef { None, HitOnly_Effect, HitToBack_Effect, HitToFly_Effect };
enum class SpellValueEffectDef { None, FanAttack_Effect, CircleAttack_Effect, AuraOnly_Effect };
enum class SpellRangeAttackCenter { None, Caster, Target };
enum class SpellDamageType {
  Standard, TrueDamage, ValueDamage, PercentDamage,
  Heal, ValueHeal, PercentHeal,
  DefineHp, PercentDefineHp,
};
// clang-format on

// What a row of a spell's growth adds to.
enum class GrowthType {
  None,
  DamageValue,
  DamagePower,
  HealPower,
  HealValue,
  AuraExitTime,
  AuraDotPower,
  DecSpellCD,
};

// How a particle moves once it works.
enum class ParticleMoveType {
  None,
  Following,
  MoveUp,
  Rotate,
  Attach,
  MoveForward,
  MoveToTarget,
  PS_MoveToTarget = 26,
};
// The points of a fighter that effects start from and follow.
enum class EmitFromType { Base, Center, Heart, Head, Bip01 };
