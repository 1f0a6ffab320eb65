// What a hit does to health: damage, healing and all that makes them larger or smaller. Single precision, in a fixed
// order: another order would show other numbers.
#pragma once

#include "game/game.h"

struct CharData;
struct SpellAffectParameter;
struct SpellAttackHitParameterMono;
struct SpellAttackHitParameterObj;

struct AttackResult {
  bool m_bDead = false;
  bool m_bDamage = false;  // it did what it was meant to, be it damage or healing
  bool m_bCritical = false;
  bool m_bHeal = false;
  bool m_bNoHpChange = false;
  int m_iElement = 0;  // 1: of the stronger element, -1: of the weaker
  bool m_bDead_Rebound = false;
  bool m_bDamage_Rebound = false;
  float m_fDamage_Absoption = 0;  // what a shield took
};

namespace FightSystem {

inline bool m_bInvincible = false;     // nobody is hurt any more: the fight is decided
inline int m_iDamageFunctionMode = 2;  // 2: a hit takes at least rank times level, else 1
inline void SetInvincible(bool invincible) { m_bInvincible = invincible; }

// All of a hit: damage, healing or a fixed health.
AttackResult ProcessSpellValueEffect(const Ref<SceneObject>& attacker, const Ref<SceneObject>& target,
                                     const SpellAttackHitParameterObj& hit);

// What auras use, too. The number is shown over the target; negative damage heals. True when his health would have
// fallen below 0.
bool ShowDamageAndModifyTargetHp(bool show, const Row<CharData>& attacker, const Row<CharData>& target, int element,
                                 bool critical, float damage);
bool ShowDamageAndFixTargetHp(bool show, const Row<CharData>& attacker, const Row<CharData>& target, int element,
                              bool critical, float damage, float new_hp);

// ---- The steps, by the fighters' records. What the spell's level adds may be missing.

AttackResult MakeDamageFromSpell(const Row<CharData>& attacker, const Row<CharData>& target,
                                 const SpellAttackHitParameterMono& hit, const Row<SpellAffectParameter>& level);
AttackResult MakeHealFromSpell(const Row<CharData>& attacker, const Row<CharData>& target,
                               const SpellAttackHitParameterMono& hit, const Row<SpellAffectParameter>& level);
AttackResult DefineHpFromSpell(const Row<CharData>& caster, const Row<CharData>& target,
                               const SpellAttackHitParameterMono& hit);

// How much more an attack does because of the elements.
float GetElementPower(const CharData& attacker, const CharData& target, const SpellAttackHitParameterMono& hit);
float GetFinalAtk(const CharData& attacker);
// Which share of an attack the target's defence takes away. Below 0 when his armour is broken.
float GetDefencePower(const CharData& attacker, const CharData& target);

}  // namespace FightSystem
