/*
 * Keeps a fighter's auras by name and boils them down to flags, totals, immunities and trigger
 * lists. Adding or removing an aura changes the maps at once but only marks the sums as dirty;
 * what the auras do all together stays as it was until SumUpAuras runs. That pass takes a list of
 * the names first and builds the rest from it. The removals after a hit walk the same list, so
 * they skip an aura that has come since the last sum.
 */
#include "game/battle/CharAuras.h"

#include <cmath>

#include "engine/core/Random.h"
#include "game/battle/AuraComponent.h"
#include "game/battle/AuraDataMono.h"
#include "game/battle/SpellParametersMono.h"

// ---- Coming and going

bool CharAuras::AddAuraCom(const std::string& aura_id, const Row<AuraDataMono>& aura_data,
                           const Ref<AuraComponent>& aura_com) {
  // A name that is already there is refused: the first aura stays, its triggers are not set up
  // again, and the sums don't become dirty.
  return m_aura_components.emplace(aura_id, aura_com).second && AddAuraData(aura_id, aura_data);
}

bool CharAuras::AddAuraData(const std::string& aura_id, const Row<AuraDataMono>& aura_data) {
  if (!m_aura_datas.emplace(aura_id, aura_data).second) return false;
  SetupTriggerOfAura(*aura_data);
  m_aura_dirty = true;
  return true;
}

// The name is taken by value, since a caller may pass the very key that is erased here, and it is
// still needed for RemoveAuraData afterwards.
bool CharAuras::RemoveAuraCom(std::string aura_id) {
  const auto found = m_aura_components.find(aura_id);
  if (found == m_aura_components.end()) return false;
  const auto aura = found->second;
  // The entry goes before DisableAura is called, so a call that came back here with the same name
  // would find nothing and return false.
  m_aura_components.erase(found);
  if (aura) aura->DisableAura();
  return RemoveAuraData(aura_id);
}

bool CharAuras::RemoveAuraData(const std::string& aura_id) {
  const auto found = m_aura_datas.find(aura_id);
  if (found == m_aura_datas.end()) {
    LogWarning("[error] aura data not found ! " + aura_id);
    return false;
  }
  // Copied out first, because the iterator is no longer valid after the erase and the triggers
  // still have to be looked up from the data.
  const auto aura = found->second;
  m_aura_datas.erase(found);
  RemoveTriggerOfAura(*aura);
  m_aura_dirty = true;
  return true;
}

// ---- Auras that bring others. Where two bring the same, the first counts, and both end together.

void CharAuras::SetupTriggerOfAura(const AuraDataMono& aura_data) {
  const auto add = [](auto& triggers, const Link<AuraDataMono>& brings, int probability, int lv_gap, bool on_other) {
    const auto aura = brings.get();
    if (!aura) return;
    // The key is the name of the aura that is brought, not of the one that brings it, and emplace
    // leaves an earlier entry alone.
    triggers.emplace(aura->m_AuraName, MakeRow(Aura_Trigger_Info{brings, probability, lv_gap, on_other}));
  };
  add(m_aura_attack_trigger_infos, aura_data.m_AttackTriggerAuraId, aura_data.m_TriggerProbability_A,
      aura_data.m_Trigger_Lv_Gap_A, aura_data.m_OnTarget);
  add(m_aura_beattacked_trigger_infos, aura_data.m_BeattackedTriggerAuraId, aura_data.m_TriggerProbability_B,
      aura_data.m_Trigger_Lv_Gap_B, aura_data.m_OnAttack);
}

void CharAuras::RemoveTriggerOfAura(const AuraDataMono& aura_data) {
  if (const auto aura = aura_data.m_AttackTriggerAuraId.get()) m_aura_attack_trigger_infos.erase(aura->m_AuraName);
  if (const auto aura = aura_data.m_BeattackedTriggerAuraId.get()) {
    m_aura_beattacked_trigger_infos.erase(aura->m_AuraName);
  }
}

// ---- Summing up

void CharAuras::SumUpAuras(const Row<CharData>& wearer) {
  // The keys must come first, since the flags and totals walk them. The dirty mark is cleared
  // last, and the icons count as changed even if the same ones come out again.
  ReBuildAuraKeys();
  ReBuildAuraFlags();
  ReBuildTotals(wearer);
  ReBuildTriggerKeysOfAura();
  m_aura_dirty = false;
  m_buff_icons_dirty = true;
}

void CharAuras::ReBuildAuraKeys() {
  m_aura_keys.clear();
  for (const auto& [id, aura] : m_aura_components) m_aura_keys.push_back(id);
}

void CharAuras::ReBuildAuraFlags() {
  using Self = CharAuras;
  struct Flag {
    bool Self::*flag;
    bool AuraDataMono::*aura;
  };
  // Pairs each flag of the fighter with the aura field that raises it. A new flag of this kind
  // needs only a line here, as both the clearing and the gathering loop run over this table.
  static constexpr Flag flags[] = {{&Self::m_Ignore_Min_Damage_AuraFlag, &AuraDataMono::m_IgnoreMinimumDamage},
                                   {&Self::m_DisableAfterAttack_AuraFlag, &AuraDataMono::m_DisableAfterAttack},
                                   {&Self::m_DisableAfterBeAttacked_AuraFlag, &AuraDataMono::m_DisableAfterBeAttacked},
                                   {&Self::m_IsNegative_AuraFlag, &AuraDataMono::m_IsNegative},
                                   {&Self::m_CharInvincible_AuraFlag, &AuraDataMono::m_CharInvincible},
                                   {&Self::m_ImmunityCritical_AuraFlag, &AuraDataMono::m_ImmunityCritical},
                                   {&Self::m_MustBeCritical_AuraFlag, &AuraDataMono::m_MustBeCritical},
                                   {&Self::m_Immunity_All_Neagtive_AuraFlag, &AuraDataMono::m_ImmunityNegativeAura}};
  for (const auto& [flag, _] : flags) this->*flag = false;
  m_immunity_spell_hashset.clear();
  m_immunity_spell_effect_hashset.clear();
  m_immunity_aura_hashset.clear();

  for (const auto& id : m_aura_keys) {
    const auto aura = GetAuraData(id);
    if (!aura) continue;
    // One aura with the field set is enough; the others can't take the flag back.
    for (const auto& [flag, of_aura] : flags) this->*flag |= (*aura).*of_aura;
    if (const auto spell = aura->m_ImmunitySpell.get()) m_immunity_spell_hashset.insert(spell->m_SpellName);
    if (!aura->m_ImmunitySpellEffectId.empty()) m_immunity_spell_effect_hashset.insert(aura->m_ImmunitySpellEffectId);
    for (const auto& link : aura->m_ImmunityAuraIds) {
      if (const auto immune_to = link.get()) m_immunity_aura_hashset.insert(immune_to->m_AuraName);
    }
  }
}

void CharAuras::ReBuildTotals(const Row<CharData>& wearer) {
  struct Total {
    float value = 0, percentage = 0;
  };
  // Sums are kept by effect type, and a type that no aura has reads as 0, so the members set from
  // it lose their old values when the last such aura goes.
  std::map<AURA_TYPE, Total> totals;
  bool freeze = false, lock_spell = false, chaos = false;
  float hp_max_plus = 0, hp_max_plus_p = 0, power = 0, shield = 0;
  m_LockHp_AuraFlag = false;
  m_LockHp_Value = m_LockHp_Percent = 0;
  m_dmg_abs_aura = 0;
  m_dmg_abs_id_aura.clear();
  m_dmg_reb_aura.clear();
  m_buff_icons_id.clear();

  for (const auto& key : m_aura_keys) {
    const auto aura = GetAuraCom(key);
    if (!aura || !aura->GetAuraData()) continue;
    const AuraDataMono& data = *aura->GetAuraData();
    freeze |= data.m_LockControll;
    lock_spell |= data.m_LockSpell;
    chaos |= data.m_BeChaos;
    // A lock with neither a value nor a percentage doesn't count. Value and percentage are raised
    // separately: auras with 100 and 0, and with 50 and 20, together give 100 and 20, though no
    // single aura has both.
    if (data.m_bLockHp && (data.m_fLockHpValue > 0 || data.m_fLockHpPercent > 0)) {
      m_LockHp_AuraFlag = true;
      m_LockHp_Value = std::max(m_LockHp_Value, data.m_fLockHpValue);
      m_LockHp_Percent = std::max(m_LockHp_Percent, data.m_fLockHpPercent);
    }
    // Negative amounts count as 0, so an aura can't lower the maximum health this way.
    hp_max_plus += static_cast<float>(std::max(aura->m_hp_max_plus, 0));
    hp_max_plus_p += static_cast<float>(std::max(aura->m_hp_max_plus_p, 0));
    power += static_cast<float>(std::max(data.m_TriggerPower, 0));
    if (!data.m_aura_icon.empty()) m_buff_icons_id.push_back(data.m_aura_icon);

    for (int i = 0; i < static_cast<int>(data.m_AuraEffect.size()); ++i) {
      const Aura_EffectSet& effect = data.m_AuraEffect[i];
      const float value = aura->GetAuraEffectValue(wearer, i), percentage = aura->GetAuraEffectPercentage(wearer, i);
      totals[effect.m_type].value += value;
      totals[effect.m_type].percentage += percentage;
      // Each rebound stays an entry of its own and is not added up for the readers of this list.
      if (effect.m_type == AURA_TYPE::Damage_Rebound) m_dmg_reb_aura.push_back(percentage);
      // Shields are compared by the value in their data, but the amount kept is the one worked out
      // for the wearer, rounded up: 80.2 becomes 81. Of two equal shields the first in the list
      // stays.
      if (effect.m_type == AURA_TYPE::Damage_Absoption && effect.m_value > shield) {  // only the strongest shield
        shield = effect.m_value;
        m_dmg_abs_aura = std::ceil(value);
        m_dmg_abs_id_aura = aura->m_aura_name;
      }
    }
  }

  m_Freeze_AuraFlag = freeze;
  m_ChaosState_AuraFlag = chaos;
  m_LockSpell_AuraFlag = lock_spell;
  m_hp_max_plus = hp_max_plus;
  m_hp_max_plus_p = hp_max_plus_p;
  m_power_increase_rate = power;
  const auto set = [&](AURA_TYPE type, float& value, float& percentage) {
    value = totals[type].value;
    percentage = totals[type].percentage;
  };
  set(AURA_TYPE::ATK, m_atk_f_aura, m_atk_p_aura);
  set(AURA_TYPE::REV, m_rev_f_aura, m_rev_p_aura);
  set(AURA_TYPE::Damage, m_dmg_f_aura, m_dmg_p_aura);
  set(AURA_TYPE::BeDamaged, m_be_dmg_f_aura, m_be_dmg_p_aura);
  set(AURA_TYPE::Heal, m_heal_f_aura, m_heal_p_aura);
  set(AURA_TYPE::BeHealed, m_be_healed_f_aura, m_be_healed_p_aura);
  set(AURA_TYPE::DEX, m_dex_f_aura, m_dex_p_aura);
  set(AURA_TYPE::BREAK_ARMOR, m_break_armor_f_aura, m_break_armor_p_aura);
  // Unlike the other _p members this one is kept as a fraction, so 25 percent becomes 0.25. The
  // same goes for m_cdr_aura, which is taken from the fixed values.
  m_break_armor_p_aura *= 0.01f;
  m_cri_aura = totals[AURA_TYPE::CRI].value;
  m_cdr_aura = totals[AURA_TYPE::CDR].value * 0.01f;
  m_anti_cri_aura = totals[AURA_TYPE::ANTI_CRI].value;
}

// Copies the triggers into plain lists, in the order of the maps. Auras that come or go while a
// caller walks such a list change the maps, but not the list until the next sum.
void CharAuras::ReBuildTriggerKeysOfAura() {
  const auto values = [](const auto& triggers) {
    std::vector<Row<Aura_Trigger_Info>> list;
    for (const auto& [name, trigger] : triggers) list.push_back(trigger);
    return list;
  };
  m_aura_attack_trigger_values = values(m_aura_attack_trigger_infos);
  m_aura_beattacked_trigger_values = values(m_aura_beattacked_trigger_infos);
}

// ---- Auras that end with a hit. The keys stay until the next sum, also while auras go.

namespace {

// The roll is cut to a whole number before it is compared: with a probability of 30, a roll of
// 29.9 counts as 29 and happens, while 30.4 counts as 30 and doesn't.
bool Happens(int probability) { return static_cast<int>(Random::Float(0, 100)) < probability; }

}  // namespace

void CharAuras::RemoveAuraCom_AfterAttack() {
  if (!m_DisableAfterAttack_AuraFlag) return;
  // Walks a copy, so that a sum made while an aura is being disabled could rebuild the keys
  // without breaking the loop. An aura that went earlier in the loop has no data any more and is
  // passed over. Each aura that is left rolls for itself.
  for (const auto& id : std::vector(m_aura_keys)) {
    const auto aura = GetAuraData(id);
    if (aura && aura->m_DisableAfterAttack && Happens(aura->m_AttackDisableProbability)) RemoveAuraCom(id);
  }
}

void CharAuras::RemoveAuraCom_AfterBeAttack() {
  if (!m_DisableAfterBeAttacked_AuraFlag) return;
  for (const auto& id : std::vector(m_aura_keys)) {
    const auto aura = GetAuraData(id);
    if (aura && aura->m_DisableAfterBeAttacked && Happens(aura->m_BeAttackedDisableProbability)) RemoveAuraCom(id);
  }
}

void CharAuras::RemoveAuraCom_NegativeAuras() {
  if (!m_IsNegative_AuraFlag) return;
  for (const auto& id : std::vector(m_aura_keys)) {
    const auto aura = GetAuraData(id);
    // No roll here: each negative aura of the last sum goes.
    if (aura && aura->m_IsNegative) RemoveAuraCom(id);
  }
}
