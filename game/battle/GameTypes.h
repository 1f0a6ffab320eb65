// The numbers that all of the fight shares: who fights for whom, elements, auras, and the flags of the fighters' minds.
#pragma once

#include <array>

// What a fighter is, and whom an attack may hit.
namespace GameTypes {
enum {
  None,
  Player,
  Enemy,
  Player_Team,
  Enemy_Team,
  Player_Friend,
  Player_Supporter,
  Enemy_Friend,
  Enemy_Supporter,
  NPC
};
enum { AttackToNone, AttackToMyself, AttackToOpponent, AttackToMyTeam, AttackToOpponentTeam };
enum { AttackRange_SpecificTarget, AttackRange_NumerousTarget };

inline constexpr std::array m_Map_AttackerCamp{0, 1, 2, 1, 2, 1, 1, 2, 2, 9};
inline constexpr std::array m_Map_AttackToOpponent{0, 2, 1, 2, 1, 2, 2, 1, 1, 9};

inline int ConvertToCamp(int type) { return m_Map_AttackerCamp.at(type); }
inline int GetOppositeType(int type) { return m_Map_AttackToOpponent.at(type); }
// The camp that is hit. None for an attack on nobody.
inline int CalcAttackFilterType(int attacker_type, int attack_logic) {
  switch (attack_logic) {
    case AttackToMyself:
    case AttackToMyTeam:
      return ConvertToCamp(attacker_type);
    case AttackToOpponent:
    case AttackToOpponentTeam:
      return GetOppositeType(attacker_type);
    default:
      return None;
  }
}
}  // namespace GameTypes

namespace TargetType = GameTypes;

// Each of the three is strong against the next.
namespace ElementEffect {
enum { None, Power, Skill, Speed };
}  // namespace ElementEffect

// What an aura changes.
enum class AURA_TYPE {
  None,
  MaxHp,
  ATK,
  REV,
  SPD,
  CRI,
  CDR,
  Damage,
  BeDamaged,
  Heal,
  BeHealed,
  Damage_Absoption,
  Damage_Rebound,
  DEX,
  ANTI_CRI,
  EXP_BONUS,
  MONEY_BONUS,
  BREAK_ARMOR,
  ATK_SPD,
  END
};

// What a fighter's mind remembers. Road maps name these by number.
enum class ArpgAI_Enum {
  UNDEFINED,
  FOUND_TARGET,
  ATTACKED_BY_TARGET,
  GROUP_ATTACKED_BY_TARGET,
  ACTIVE_ATTACK_VISION = 11,
  AUTO_RUSH,
  POINT_GUARD_MODE,
  CHASE_MODE,
  RANDOM_WALK,
  ATTACK_ANIMATION_END = 21,
  ATTACK_READY_TO_COMBO,
  SPELL_ATTACK_INDEX = 31,
  USER_SPELL_ATTACK_INDEX,
  USER_SPELL_ATTACK_TARGET,
  FOUND_POSITION = 41,
  MOVING_REACH_GOAL,
  ROLL_DIRECTION,
  FREEZE_STATE,
  SHOWING_FLAG = 51,
  HIDING_FLAG,
  STARTING_FLAG,
  ENDING_FLAG,
  BOSS_SHOWING = 61,
  USER_CLICKED_TARGET = 101,
  USER_SINGLE_CLICKED_GROUIND,
  USER_DOUBLE_CLICKED_GROUIND,
  USER_CLICKED_SPELL_BUTTON,
  RTM_STARTING = 201,
  RTM_RUNNING,
  RTM_ENDING
};
