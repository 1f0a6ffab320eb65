/*
 * Works out what one hit does to health and applies it. ProcessSpellValueEffect finds both
 * fighters' records, sorts out hits without effect and picks damage, healing or a fixed health by
 * the damage type. Damage is computed raw, then adjusted by both sides' bonuses and the element,
 * and MakeDamage takes it through critical, shield, minimum, rebound and health floor in that
 * order. Health is changed through ShowDamageAndModifyTargetHp and ShowDamageAndFixTargetHp, which
 * also queue the number to show.
 */
#include "game/battle/FightSystem.h"

#include <cmath>

#include "engine/core/Random.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/AuraComponent.h"
#include "game/battle/CharData.h"
#include "game/battle/PowerManager.h"
#include "game/battle/SpellParametersObj.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/ElementPowerMap.h"
#include "game/data/GameDataSystem_fights.h"

namespace FightSystem {

namespace {

// Not reduced by defence, nor by what else changes damage.
bool IsTrueDamage(const SpellAttackHitParameterMono& hit) {
  // The element, a critical hit and the dispersion still act on these types; what they skip is
  // defence and the bonuses in GetFinalDamage.
  return hit.m_DamageType == SpellDamageType::TrueDamage || hit.m_DamageType == SpellDamageType::ValueDamage ||
         hit.m_DamageType == SpellDamageType::PercentDamage;
}

// No two hits are quite alike.
float GetSpread(const CharData& attacker, const SpellAttackHitParameterMono& hit) {
  if (hit.m_IgnoreDex) return 1;
  // The bounds are percentages. A lower value of 90 with 5 from an aura gives 95, and with an
  // upper value of 110 the factor lies between 0.95 and 1.10. An unset bound counts as 100, so
  // with neither set the hit is not spread.
  float low = std::ceil(attacker.m_dex_f_aura + (attacker.m_dex_p_aura * 0.01f + 1) * attacker.m_dmg_float_down);
  if (low < 1) low = 100;
  const float high = attacker.m_dmg_float_up > 0 ? attacker.m_dmg_float_up : 100;
  return Random::Float(low, high) * 0.01f;
}

float GetDamage(const CharData& attacker, const CharData& target, const SpellAttackHitParameterMono& hit,
                float damage_power) {
  if (hit.m_DamageType == SpellDamageType::PercentDamage) {
    // A share of the target's full health, whatever he has left: 15 with a maximum of 2000 is 300.
    // Neither the attacker's strength nor the spread counts.
    return target.m_hp_max_final_temp * hit.m_DamageValue * 0.01f;
  }
  if (hit.m_DamageType == SpellDamageType::ValueDamage) return hit.m_DamageValue;
  // The hit's value is a percentage of attack, the level's power hundredths of a percent: 2500
  // gives 25, with a value of 150 that makes 175, and an attack of 400 does 700 before the spread.
  // Defence then takes its share, so 0.2 leaves 560.
  const float damage =
      GetSpread(attacker, hit) * ((damage_power * 0.01f + hit.m_DamageValue) * GetFinalAtk(attacker) * 0.01f);
  return hit.m_DamageType == SpellDamageType::TrueDamage ? damage : (1 - GetDefencePower(attacker, target)) * damage;
}

float GetFinalDamage(const CharData& attacker, const CharData& target, float damage, bool true_damage, float element) {
  if (true_damage) return damage * element;
  // Percentages first, fixed amounts next, the element over all of it. 560 with 20 percent more
  // and 10 percent less is 604.8; 15 fixed make 619.8, and an element of 1.5 gives 929.7.
  const float more = 1 + (attacker.m_dmg_p + attacker.m_dmg_p_aura) * 0.01f;
  // The target's aura value is subtracted from his own: a positive m_be_dmg_p protects him, a
  // positive m_be_dmg_p_aura makes him take more. The fixed amounts below follow the same signs.
  const float less = 1 - (target.m_be_dmg_p - target.m_be_dmg_p_aura) * 0.01f;
  const float fixed = (attacker.m_dmg_f + attacker.m_dmg_f_aura) - (target.m_be_dmg_f - target.m_be_dmg_f_aura);
  return (more * damage * less + fixed) * element;
}

bool IsCritical(const CharData& attacker, const CharData& target, bool must_be) {
  const float chance =
      attacker.m_cri_plus + attacker.m_cri_init + attacker.m_cri_aura - (target.m_anti_cri + target.m_anti_cri_aura);
  // The random number is drawn first, even if a flag already forces the critical. Testing the
  // flags first would change the sequence of draws for the hits that follow.
  return Random::Int(0, 100) <= chance || attacker.m_MustBeCritical_AuraFlag || must_be;
}

float GetCriticalFactor(const CharData& attacker) {
  // m_cdr_final is a percentage and m_cdr_aura a plain factor: 150 and 0.2 multiply the damage by
  // 1.7. An unset m_cdr_final counts as 1.
  return (attacker.m_cdr_final == 0 ? 1 : attacker.m_cdr_final * 0.01f) + attacker.m_cdr_aura;
}

// What a hit takes at least.
float GetLowestDamage(const CharData& attacker) {
  return m_iDamageFunctionMode == 2 ? static_cast<float>(attacker.m_rank * attacker.m_lv) : 1;
}

// An aura may hold his health at a floor: so much can be taken. Below 0 when he is under it: then he rises to it.
float LimitDamage(const CharData& target, float hp, float damage) {
  if (!target.m_LockHp_AuraFlag) return damage;
  // A percentage goes before a fixed value. With 20 percent of 1000 the floor is 200: at 250
  // health a hit of 100 takes only 50, and at 150 health the result is -50, which lifts him to
  // 200.
  const float floor = target.m_LockHp_Percent > 0 ? target.m_hp_max_final * target.m_LockHp_Percent * 0.01f
                                                  : std::max(target.m_LockHp_Value, 0.0f);
  return hp - damage < floor ? hp - floor : damage;
}

void CheckDamageAbsoption(const CharData& target, float& damage, AttackResult& result) {
  const auto shield = target.m_dmg_abs_aura > 0 ? target.GetAuraCom(target.m_dmg_abs_id_aura) : nullptr;
  if (!shield) return;
  // The shield's aura answers with the damage it lets through, not with what it took: if 30 of 100
  // are left, 70 are noted as absorbed.
  const float left = shield->CheckAbsoptionValue(damage);
  result.m_fDamage_Absoption = damage - left;
  damage = left;
}

void CheckLowestDamage(const CharData& attacker, const CharData& target, int damage_value, float& damage,
                       AttackResult& result) {
  if (damage > 0) return;
  // The hit's own value tells a weak hit from one that was not meant to hurt. With a positive
  // value at least the minimum goes through, even if a shield has just brought the damage to 0;
  // otherwise health stays as it is.
  if (damage_value > 0) {
    damage = target.m_Ignore_Min_Damage_AuraFlag ? 1 : GetLowestDamage(attacker);
  } else {
    damage = 0;
    result.m_bNoHpChange = true;
  }
}

// Part of what the hit would have done comes back to the attacker.
void CheckDamageRebound(const Row<CharData>& attacker, const CharData& target, float damage, AttackResult& result) {
  const float hp = attacker->HP();
  if (hp <= 0 || attacker->m_CharInvincible_AuraFlag) return;
  for (const float percent : target.m_dmg_reb_aura) {
    if (percent <= 0) continue;
    // Each positive entry strikes back by itself: 25 percent of a raw 400 returns 100. The
    // attacker stands on both sides of the call below because he is hurt by his own hit, and his
    // health floor is respected.
    float back = percent * damage * 0.01f;
    if (back <= 0) back = GetLowestDamage(*attacker);
    back = LimitDamage(*attacker, hp, back);
    ShowDamageAndModifyTargetHp(true, attacker, attacker, result.m_iElement, result.m_bCritical, back);
    result.m_bDead_Rebound = attacker->HP() <= 0;
    result.m_bDamage_Rebound = true;
  }
}

void CountDamage(const CharData& target, float damage) {
  using namespace GameDataSystem;
  // Keeps the largest single hit on either side, after shield and floor. A target that is neither
  // enemy nor player is not counted.
  if (target.IsEnemy()) {
    own::m_fight_stage_player_attack_damage_max = std::max(m_fight_stage_player_attack_damage_max, damage);
  } else if (target.IsPlayer()) {
    own::m_fight_stage_player_beattack_damage_max = std::max(m_fight_stage_player_beattack_damage_max, damage);
    ++own::m_fight_stage_player_beattack_hit_cnt;
  }
}

void AddPower(CharData& attacker, CharData& target) {
  // Outside PvE both gain, and the one who is hit gains more. In PvE only a player who is hit gets
  // anything from here.
  if (!GameGlobalMode::IsPveMode()) {
    PowerManager::AddPower(attacker, 30);
    PowerManager::AddPower(target, 50);
  } else if (target.IsPlayer()) {
    PowerManager::AddPower(target, 10);
  }
}

// From the damage as it was worked out to what the target feels.
AttackResult MakeDamage(const Row<CharData>& attacker, const Row<CharData>& target,
                        const SpellAttackHitParameterMono& hit, float raw_damage, float final_damage, float element) {
  AttackResult result;
  float damage = final_damage;
  // With immunity the critical check is not made at all, so no random number is drawn. The raw
  // damage is scaled too, as the rebound is measured by it.
  if (!target->m_ImmunityCritical_AuraFlag && IsCritical(*attacker, *target, hit.m_MustCritical)) {
    damage = GetCriticalFactor(*attacker) * final_damage;
    raw_damage = GetCriticalFactor(*attacker) * raw_damage;
  }
  // Marked only if the factor really raised the damage: a critical with a factor of 1 looks like a
  // normal hit.
  result.m_bCritical = damage > final_damage;
  const float hp = target->HP();

  CheckDamageAbsoption(*target, damage, result);
  CheckLowestDamage(*attacker, *target, hit.m_DamageValue, damage, result);
  // The rebound works from the raw damage, so the target's shield and bonuses do not lessen it.
  // Standing before the invincibility test, it also strikes back for a target who cannot be hurt.
  CheckDamageRebound(attacker, *target, raw_damage, result);
  if (target->m_CharInvincible_AuraFlag) {
    // The hit counts as landed, but health, statistics and power stay untouched.
    result.m_bDamage = true;
    return result;
  }

  if (hp > 0) {
    damage = LimitDamage(*target, hp, damage);
    // Only the direction is kept for the display: 1.5 gives 1, 0.75 gives -1 and exactly 1 gives
    // 0.
    result.m_iElement = element > 1 ? 1 : element < 1 ? -1 : 0;
    ShowDamageAndModifyTargetHp(true, attacker, target, result.m_iElement, result.m_bCritical, damage);
    result.m_bDamage = true;
    CountDamage(*target, damage);
    AddPower(*attacker, *target);
  } else {
    // He was already down before this hit: no number is shown, and nobody gains power.
    result.m_bCritical = false;
  }
  result.m_bDead = target->HP() <= 0;
  return result;
}

}  // namespace

AttackResult ProcessSpellValueEffect(const Ref<SceneObject>& attacker, const Ref<SceneObject>& target,
                                     const SpellAttackHitParameterObj& hit) {
  AttackResult result;
  if (m_bInvincible) return result;
  const auto from = StageCharSystem::instance->m_roster.GetCharDataByTransform(attacker);
  const auto to = StageCharSystem::instance->m_roster.GetCharDataByTransform(target);
  if (!from || !to) return result;
  // Filled in before the tests below, so that their early returns still tell whether the target is
  // dead.
  result.m_bDead = to->HP() <= 0;
  const auto& effect = *hit.m_src;
  if (from->CheckSpellImmunity(hit.m_ParentSpellId) || from->CheckSpellEffectImmunity(effect.m_EffectDescription)) {
    return result;
  }
  if (effect.m_ValueEffect == SpellValueEffectDef::AuraOnly_Effect) {
    // Reported as done although health does not change, because the aura is all this hit brings.
    result.m_bDamage = true;
    return result;
  }

  const auto& level = hit.m_parent->m_SpellAffectParam;
  switch (effect.m_DamageType) {
    case SpellDamageType::DefineHp:
    case SpellDamageType::PercentDefineHp:
      return to->m_CharInvincible_AuraFlag ? result : DefineHpFromSpell(from, to, effect);
    case SpellDamageType::Heal:
    case SpellDamageType::ValueHeal:
    case SpellDamageType::PercentHeal:
      return MakeHealFromSpell(from, to, effect, level);
    default:
      return MakeDamageFromSpell(from, to, effect, level);
  }
}

bool ShowDamageAndModifyTargetHp(bool show, const Row<CharData>& attacker, const Row<CharData>& target, int element,
                                 bool critical, float damage) {
  // The number shown loses its fraction, 99.7 appears as 99, while the health change is passed on
  // uncut.
  if (show) target->EnqueueDamage(attacker, static_cast<int>(damage), element, critical);
  return target->AddHp(-damage);
}

bool ShowDamageAndFixTargetHp(bool show, const Row<CharData>& attacker, const Row<CharData>& target, int element,
                              bool critical, float damage, float new_hp) {
  // Here the damage serves the display alone. The caller must see to it that it matches the step
  // to new_hp.
  if (show) target->EnqueueDamage(attacker, static_cast<int>(damage), element, critical);
  return target->SetHp(new_hp);
}

// ---- Damage

float GetElementPower(const CharData& attacker, const CharData& target, const SpellAttackHitParameterMono& hit) {
  const int element = hit.m_Element != ElementEffect::None ? hit.m_Element : attacker.m_element;
  // The ratio of the game mode scales how far the table's value is from 1: 1.5 with a ratio of 0.5
  // becomes 1.25, and a ratio of 0 switches elements off.
  return GameGlobalMode::GetGameElementRatio() * (ElementPowerMap::Get(element, target.m_element) - 1) + 1;
}

float GetFinalAtk(const CharData& attacker) {
  // The percentages raise all fixed parts but the last: 300 + 50 + 50 with 25 percent is 500, and
  // an m_atk_final_plus of 20 makes 520.
  return (attacker.m_atk_f_aura + (attacker.m_atk + attacker.m_atk_f)) *
             ((attacker.m_atk_p_aura + attacker.m_atk_p) * 0.01f + 1) +
         attacker.m_atk_final_plus;
}

float GetDefencePower(const CharData& attacker, const CharData& target) {
  // The lower bound keeps the divisor below at 1 or more; at -10000 it would be 0.
  const float defence = std::max(target.m_def_final - attacker.m_break_armor_f_aura, -9999.0f);
  // 5000 defence stops 5000 / 15000, about 0.33, and an m_break_armor of 0.1 lowers that to 0.23.
  // The cap of 0.8 lets at least a fifth of the attack through.
  return std::min(defence / (defence + 10000) - (attacker.m_break_armor + attacker.m_break_armor_p_aura), 0.8f);
}

AttackResult MakeDamageFromSpell(const Row<CharData>& attacker, const Row<CharData>& target,
                                 const SpellAttackHitParameterMono& hit, const Row<SpellAffectParameter>& level) {
  const float element = GetElementPower(*attacker, *target, hit);
  const float raw_damage = GetDamage(*attacker, *target, hit, level ? level->m_damagePower : 0);
  float damage = GetFinalDamage(*attacker, *target, raw_damage, IsTrueDamage(hit), element);
  const int dispersion = hit.m_DamageDispersionValue;
  // A value from 1 to 99 is the percentage that remains, so 60 leaves 60 percent; other values
  // leave the damage whole.
  if (dispersion > 0 && dispersion < 100) damage = damage * dispersion * 0.01f;
  // Added after defence, element and dispersion, so none of them changes it; a critical hit still
  // multiplies it.
  if (level) damage += level->m_damageValue;
  return MakeDamage(attacker, target, hit, raw_damage, damage, element);
}

// ---- Healing

AttackResult MakeHealFromSpell(const Row<CharData>& attacker, const Row<CharData>& target,
                               const SpellAttackHitParameterMono& hit, const Row<SpellAffectParameter>& level) {
  const auto& a = *attacker;
  const auto& t = *target;
  const float level_heal = level ? level->m_healValue : 0;
  const float level_percent = level ? level->m_healPower * 0.01f : 0;
  // ValueHeal keeps this plain value; the level's additions go to the two other types only.
  float heal = hit.m_DamageValue;
  if (hit.m_DamageType == SpellDamageType::PercentHeal) {
    // A percentage of the target's full health that grows with attack: an attack of 500 gives 10,
    // a level power of 300 gives 3, and with a value of 12 that is 25 percent, 500 of 2000.
    heal = level_heal + t.m_hp_max_final_temp * (GetFinalAtk(a) * 0.02f + level_percent + hit.m_DamageValue) * 0.01f;
  } else if (hit.m_DamageType == SpellDamageType::Heal) {
    // Here the value is a percentage of the healer's attack: 150 with an attack of 400 heals 600
    // before his bonuses.
    heal = level_heal + (a.m_heal_f + a.m_heal_f_aura) +
           (1 + (a.m_heal_p + a.m_heal_p_aura) * 0.01f) * (hit.m_DamageValue * 0.01f * GetFinalAtk(a));
  }
  // What the target adds to healing comes last, on top of the healer's own bonuses.
  heal = (1 + (t.m_be_heal_p + t.m_be_healed_p_aura) * 0.01f) * heal + (t.m_be_heal_f + t.m_be_healed_f_aura);

  AttackResult result;
  const float chance = a.m_cri_plus + a.m_cri_init + a.m_cri_aura;
  if (!t.m_ImmunityCritical_AuraFlag && Random::Float(0, 100) <= chance) {
    const float critical = (a.m_cdr_final * 0.01f + a.m_cdr_aura) * heal;
    result.m_bCritical = critical > heal;
    heal = critical;
  }
  // Healing does not bring back the dead.
  if (t.HP() <= 0) return result;

  // Rounded up, 12.1 heals 13. A heal reduced to nothing still gives 1 point, unless the hit's
  // value is 0.
  int points = static_cast<int>(std::ceil(heal));
  if (points <= 0 && hit.m_DamageValue != 0) points = 1;
  ShowDamageAndModifyTargetHp(true, attacker, target, 0, false, static_cast<float>(-points));
  result.m_bDamage = result.m_bHeal = true;
  return result;
}

AttackResult DefineHpFromSpell(const Row<CharData>& caster, const Row<CharData>& target,
                               const SpellAttackHitParameterMono& hit) {
  AttackResult result;
  const float hp = target->HP();
  if (hp > 0) {
    const float new_hp = hit.m_DamageType == SpellDamageType::PercentDefineHp
                             ? target->HpMaxFinal() * hit.m_DamageValue * 0.01f
                             : hit.m_DamageValue;
    // The difference is what gets shown: from 900 to 600 it is 300 damage, from 400 to 600 it is
    // -200, a gain. The health floor of LimitDamage is not applied on this way.
    ShowDamageAndFixTargetHp(true, caster, target, 0, false, hp - new_hp, new_hp);
    result.m_bDamage = true;
  }
  result.m_bDead = target->HP() <= 0;
  return result;
}

}  // namespace FightSystem
