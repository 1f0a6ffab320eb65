#include <cmath>

#include "game/battle/AuraComponent.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/FightComponent.h"

// Sums up what all his auras do, whenever one has come or gone.
void FightComponent::UpdateAuraFlags() {
  if (!m_char_data || !m_char_data->IsAuraDirty()) return;
  const Row<CharData> record = m_char_data;
  const std::vector<std::string> keys = record->ReBuildAuraKeys();
  record->ReBuildAuraFlags();

  struct Total {
    float value = 0, percentage = 0;
  };
  std::map<AURA_TYPE, Total> totals;
  bool freeze = false, lock_spell = false, chaos = false;
  float hp_max_plus = 0, hp_max_plus_p = 0, power = 0, shield = 0;
  record->m_LockHp_AuraFlag = false;
  record->m_LockHp_Value = record->m_LockHp_Percent = 0;
  record->m_dmg_abs_aura = 0;
  record->m_dmg_abs_id_aura.clear();
  record->m_dmg_reb_aura.clear();
  m_buff_icons_id.clear();

  for (const auto& key : keys) {
    const auto aura = record->GetAuraCom(key);
    if (!aura || !aura->GetAuraData()) continue;
    const AuraDataMono& data = *aura->GetAuraData();
    freeze |= data.m_LockControll;
    lock_spell |= data.m_LockSpell;
    chaos |= data.m_BeChaos;
    if (data.m_bLockHp && (data.m_fLockHpValue > 0 || data.m_fLockHpPercent > 0)) {
      record->m_LockHp_AuraFlag = true;
      record->m_LockHp_Value = std::max(record->m_LockHp_Value, data.m_fLockHpValue);
      record->m_LockHp_Percent = std::max(record->m_LockHp_Percent, data.m_fLockHpPercent);
    }
    hp_max_plus += static_cast<float>(std::max(aura->m_hp_max_plus, 0));
    hp_max_plus_p += static_cast<float>(std::max(aura->m_hp_max_plus_p, 0));
    power += static_cast<float>(std::max(data.m_TriggerPower, 0));
    if (!data.m_aura_icon.empty()) m_buff_icons_id.push_back(data.m_aura_icon);

    for (int i = 0; i < static_cast<int>(data.m_AuraEffect.size()); ++i) {
      const Aura_EffectSet& effect = data.m_AuraEffect[i];
      const float value = aura->GetAuraEffectValue(record, i), percentage = aura->GetAuraEffectPercentage(record, i);
      totals[effect.m_type].value += value;
      totals[effect.m_type].percentage += percentage;
      if (effect.m_type == AURA_TYPE::Damage_Rebound) record->m_dmg_reb_aura.push_back(percentage);
      if (effect.m_type == AURA_TYPE::Damage_Absoption && effect.m_value > shield) {  // only the strongest shield
        shield = effect.m_value;
        record->m_dmg_abs_aura = std::ceil(value);
        record->m_dmg_abs_id_aura = aura->m_aura_name;
      }
    }
  }

  // His health goes up and down with its maximum, but nobody dies of an aura's end.
  const float old_max = record->HpMaxFinal();
  record->m_hp_max_plus = hp_max_plus;
  record->m_hp_max_plus_p = hp_max_plus_p;
  const float change = record->HpMaxFinal() - old_max;
  if (change != 0 && !record->m_dead_flag) record->AddHp(std::max(change, std::min(1 - record->HP(), 0.0f)));

  const auto set = [&](AURA_TYPE type, float& value, float& percentage) {
    value = totals[type].value;
    percentage = totals[type].percentage;
  };
  set(AURA_TYPE::ATK, record->m_atk_f_aura, record->m_atk_p_aura);
  set(AURA_TYPE::REV, record->m_rev_f_aura, record->m_rev_p_aura);
  set(AURA_TYPE::Damage, record->m_dmg_f_aura, record->m_dmg_p_aura);
  set(AURA_TYPE::BeDamaged, record->m_be_dmg_f_aura, record->m_be_dmg_p_aura);
  set(AURA_TYPE::Heal, record->m_heal_f_aura, record->m_heal_p_aura);
  set(AURA_TYPE::BeHealed, record->m_be_healed_f_aura, record->m_be_healed_p_aura);
  set(AURA_TYPE::DEX, record->m_dex_f_aura, record->m_dex_p_aura);
  set(AURA_TYPE::BREAK_ARMOR, record->m_break_armor_f_aura, record->m_break_armor_p_aura);
  record->m_break_armor_p_aura *= 0.01f;
  record->m_cri_aura = totals[AURA_TYPE::CRI].value;
  record->m_cdr_aura = totals[AURA_TYPE::CDR].value * 0.01f;
  record->m_anti_cri_aura = totals[AURA_TYPE::ANTI_CRI].value;
  record->m_power_increase_rate = power;
  record->ReBuildTriggerKeysOfAura();
  record->ClearAuraDirty();
  m_buff_icons_dirty = true;

  const auto tell = [&](bool& flag, bool now, const char* begins, const char* ends) {
    if (std::exchange(flag, now) == now) return;
    if (const char* message = now ? begins : ends) GlobalCharGameEventMgr::DispatchMessage(&object(), message);
  };
  tell(record->m_Freeze_AuraFlag, freeze, "FreezeState", "RecoverFreezeState");
  tell(record->m_ChaosState_AuraFlag, chaos, "ChaosState", "RecoverChaosState");
  tell(record->m_LockSpell_AuraFlag, lock_spell, "A_to_LockSpell", nullptr);
}
