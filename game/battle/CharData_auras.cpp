// The auras that act on a fighter.
#include "engine/core/Random.h"
#include "game/battle/AuraComponent.h"
#include "game/battle/AuraDataMono.h"
#include "game/battle/CharData.h"
#include "game/battle/SpellParametersMono.h"

// ---- Coming and going

bool CharData::AddAuraCom(const std::string& aura_id, const Row<AuraDataMono>& aura_data,
                          const Ref<AuraComponent>& aura_com) {
  // The insertion is refused when the id is already there, and then neither the counter nor the
  // data is touched.
  if (!m_aura_components.emplace(aura_id, aura_com).second) return false;
  ++m_aura_com_ac;
  return AddAuraData(aura_id, aura_data);
}

bool CharData::AddAuraData(const std::string& aura_id, const Row<AuraDataMono>& aura_data) {
  if (!m_aura_datas.emplace(aura_id, aura_data).second) return false;
  SetupTriggerOfAura(*aura_data);
  // Nothing is summed here; the flag only records that the set of auras has changed.
  m_aura_dirty = true;
  return true;
}

// The id is taken by value, since a caller may pass the very key stored in the map. A reference to
// it would dangle after the erase, while RemoveAuraData still needs it.
bool CharData::RemoveAuraCom(std::string aura_id) {
  const auto found = m_aura_components.find(aura_id);
  if (found == m_aura_components.end()) return false;
  // The aura is held here and its entry erased before DisableAura runs. Should that call come back
  // with the same id, it finds nothing and returns false instead of going round again.
  const auto aura = found->second;
  m_aura_components.erase(found);
  if (aura) aura->DisableAura();
  return RemoveAuraData(aura_id);
}

bool CharData::RemoveAuraData(const std::string& aura_id) {
  const auto found = m_aura_datas.find(aura_id);
  if (found == m_aura_datas.end()) {
    LogWarning("[error] aura data not found ! " + aura_id);
    return false;
  }
  // Copied out before the erase, because RemoveTriggerOfAura still reads the row afterwards.
  const auto aura = found->second;
  m_aura_datas.erase(found);
  RemoveTriggerOfAura(*aura);
  m_aura_dirty = true;
  return true;
}

// ---- Auras that bring others. Where two bring the same, the first counts, and both end together.

void CharData::SetupTriggerOfAura(const AuraDataMono& aura_data) {
  // The key is the name of the aura that is brought, not of the one that brings it.
  // RemoveTriggerOfAura follows the same link to the same name, so the two must stay alike. A link
  // that leads nowhere adds no trigger.
  const auto add = [](auto& triggers, const Link<AuraDataMono>& brings, int probability, int lv_gap, bool on_other) {
    const auto aura = brings.get();
    if (!aura) return;
    triggers.emplace(aura->m_AuraName, MakeRow(Aura_Trigger_Info{brings, probability, lv_gap, on_other}));
  };
  add(m_aura_attack_trigger_infos, aura_data.m_AttackTriggerAuraId, aura_data.m_TriggerProbability_A,
      aura_data.m_Trigger_Lv_Gap_A, aura_data.m_OnTarget);
  add(m_aura_beattacked_trigger_infos, aura_data.m_BeattackedTriggerAuraId, aura_data.m_TriggerProbability_B,
      aura_data.m_Trigger_Lv_Gap_B, aura_data.m_OnAttack);
}

void CharData::RemoveTriggerOfAura(const AuraDataMono& aura_data) {
  if (const auto aura = aura_data.m_AttackTriggerAuraId.get()) m_aura_attack_trigger_infos.erase(aura->m_AuraName);
  if (const auto aura = aura_data.m_BeattackedTriggerAuraId.get()) {
    m_aura_beattacked_trigger_infos.erase(aura->m_AuraName);
  }
}

// ---- Summing up

const std::vector<std::string>& CharData::ReBuildAuraKeys() {
  // Lists the ids of the aura components. ReBuildAuraFlags and the removals further down walk this
  // list and not the map, so it has to be rebuilt before the flags are.
  m_iOldAuraCnt = GetAuraCnt();
  m_aura_keys.clear();
  for (const auto& [id, aura] : m_aura_components) m_aura_keys.push_back(id);
  m_iCurrAuraCnt = GetAuraCnt();
  return m_aura_keys;
}

// Each flag is true when at least one listed aura sets it: of two auras, one negative and one not,
// m_IsNegative_AuraFlag becomes true.
void CharData::ReBuildAuraFlags() {
  struct Flag {
    bool CharData::*flag;
    bool AuraDataMono::*aura;
  };
  // Clearing and summing both go through this table, so a new flag needs just one more pair.
  static constexpr Flag flags[] = {{&Self::m_Ignore_Min_Damage_AuraFlag, &AuraDataMono::m_IgnoreMinimumDamage},
                                   {&Self::m_DisableAfterAttack_AuraFlag, &AuraDataMono::m_DisableAfterAttack},
                                   {&Self::m_DisableAfterBeAttacked_AuraFlag, &AuraDataMono::m_DisableAfterBeAttacked},
                                   {&Self::m_IsNegative_AuraFlag, &AuraDataMono::m_IsNegative},
                                   {&Self::m_CharInvincible_AuraFlag, &AuraDataMono::m_CharInvincible},
                                   {&Self::m_ImmunityCritical_AuraFlag, &AuraDataMono::m_ImmunityCritical},
                                   {&Self::m_MustBeCritical_AuraFlag, &AuraDataMono::m_MustBeCritical},
                                   {&Self::m_Immunity_All_Neagtive_AuraFlag, &AuraDataMono::m_ImmunityNegativeAura}};
  // The loop below can only switch flags on and add to the sets. Without this clearing, the effect
  // of an aura that has ended would stay.
  for (const auto& [flag, _] : flags) this->*flag = false;
  m_immunity_spell_hashset.clear();
  m_immunity_spell_effect_hashset.clear();
  m_immunity_aura_hashset.clear();

  for (const auto& id : m_aura_keys) {
    const auto aura = GetAuraData(id);
    // An id can still be listed after its aura data has gone; it then adds nothing.
    if (!aura) continue;
    for (const auto& [flag, of_aura] : flags) this->*flag |= (*aura).*of_aura;
    if (const auto spell = aura->m_ImmunitySpell.get()) m_immunity_spell_hashset.insert(spell->m_SpellName);
    if (!aura->m_ImmunitySpellEffectId.empty()) m_immunity_spell_effect_hashset.insert(aura->m_ImmunitySpellEffectId);
    for (const auto& link : aura->m_ImmunityAuraIds) {
      if (const auto immune_to = link.get()) m_immunity_aura_hashset.insert(immune_to->m_AuraName);
    }
  }
}

// The lists are snapshots of the two maps. A trigger added or removed later shows in them only
// after the next call.
void CharData::ReBuildTriggerKeysOfAura() {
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

// The draw is cut to a whole number before it is compared: a probability of 30 holds for 0 to 29,
// and one of 0 never does.
bool Happens(int probability) { return static_cast<int>(Random::Float(0, 100)) < probability; }

}  // namespace

void CharData::RemoveAuraCom_AfterAttack() {
  // Spares the walk when no aura asked for it at the last sum. An aura added since then is not
  // noticed until ReBuildAuraFlags has run.
  if (!m_DisableAfterAttack_AuraFlag) return;
  // A copy is walked, so the loop stays valid even if something reached through RemoveAuraCom
  // rebuilds m_aura_keys.
  for (const auto& id : std::vector(m_aura_keys)) {
    const auto aura = GetAuraData(id);
    if (aura && aura->m_DisableAfterAttack && Happens(aura->m_AttackDisableProbability)) RemoveAuraCom(id);
  }
}

void CharData::RemoveAuraCom_AfterBeAttack() {
  if (!m_DisableAfterBeAttacked_AuraFlag) return;
  for (const auto& id : std::vector(m_aura_keys)) {
    // Looked up anew for each id, because an earlier removal in this loop may have taken the data
    // away.
    const auto aura = GetAuraData(id);
    if (aura && aura->m_DisableAfterBeAttacked && Happens(aura->m_BeAttackedDisableProbability)) RemoveAuraCom(id);
  }
}

void CharData::RemoveAuraCom_NegativeAuras() {
  if (!m_IsNegative_AuraFlag) return;
  for (const auto& id : std::vector(m_aura_keys)) {
    const auto aura = GetAuraData(id);
    // No chance is drawn here, unlike after a hit: each listed aura marked negative goes.
    if (aura && aura->m_IsNegative) RemoveAuraCom(id);
  }
}
