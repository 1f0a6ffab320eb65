// The auras that act on a fighter, and what they do to him all together.
#pragma once

#include <set>

#include "game/game.h"

class AuraComponent;
struct Aura_Trigger_Info;
struct AuraDataMono;
struct CharData;

struct CharAuras {
  // ---- What they do all together, as of the last sum. _f adds a fixed amount, _p percent.

  bool m_MustBeCritical_AuraFlag = false;
  bool m_DisableAfterAttack_AuraFlag = false;
  bool m_DisableAfterBeAttacked_AuraFlag = false;
  bool m_IsNegative_AuraFlag = false;
  bool m_CharInvincible_AuraFlag = false;
  bool m_ImmunityCritical_AuraFlag = false;
  bool m_LockSpell_AuraFlag = false;
  bool m_Immunity_All_Neagtive_AuraFlag = false;
  bool m_Ignore_Min_Damage_AuraFlag = false;
  bool m_Freeze_AuraFlag = false;
  bool m_ChaosState_AuraFlag = false;
  bool m_LockHp_AuraFlag = false;
  float m_LockHp_Value = 0;  // his health doesn't fall below this
  float m_LockHp_Percent = 0;

  float m_hp_max_plus = 0;
  float m_hp_max_plus_p = 0;
  float m_cri_aura = 0;
  float m_cdr_aura = 0;
  float m_anti_cri_aura = 0;
  float m_dmg_abs_aura = 0;
  std::string m_dmg_abs_id_aura;  // the aura that takes damage for him
  std::vector<float> m_dmg_reb_aura;
  float m_atk_f_aura = 0;
  float m_be_dmg_f_aura = 0;
  float m_rev_f_aura = 0;
  float m_dmg_f_aura = 0;
  float m_dex_f_aura = 0;
  float m_heal_f_aura = 0;
  float m_be_healed_f_aura = 0;
  float m_atk_p_aura = 0;
  float m_be_dmg_p_aura = 0;
  float m_rev_p_aura = 0;
  float m_dmg_p_aura = 0;
  float m_dex_p_aura = 0;
  float m_heal_p_aura = 0;
  float m_be_healed_p_aura = 0;
  float m_break_armor_f_aura = 0;
  float m_break_armor_p_aura = 0;
  float m_power_increase_rate = 0;  // percent

  bool CheckSpellLockByAura() const { return m_LockSpell_AuraFlag; }
  bool CheckSpellImmunity(const std::string& a_spell) const { return m_immunity_spell_hashset.contains(a_spell); }
  bool CheckSpellEffectImmunity(const std::string& a_spellEffectID) const {
    return m_immunity_spell_effect_hashset.contains(a_spellEffectID);
  }
  bool CheckAuraImmunity(const std::string& aura_id) const { return m_immunity_aura_hashset.contains(aura_id); }

  // The icons under his health, and whether they have changed since they were drawn.
  const std::vector<std::string>& GetBuffIconsId() const { return m_buff_icons_id; }
  bool CheckBuffDirty() const { return m_buff_icons_dirty; }
  void ResetBuffDirty() { m_buff_icons_dirty = false; }

  // Whenever one has come or gone.
  bool IsAuraDirty() const { return m_aura_dirty; }
  void SumUpAuras(const Row<CharData>& wearer);

  // ---- The auras themselves, by their names

  OrderedMap<std::string, Ref<AuraComponent>> m_aura_components;

  bool AddAuraCom(const std::string& aura_id, const Row<AuraDataMono>& aura_data, const Ref<AuraComponent>& aura_com);
  bool RemoveAuraCom(std::string aura_id);
  void RemoveAuraCom_AfterAttack();
  void RemoveAuraCom_AfterBeAttack();
  void RemoveAuraCom_NegativeAuras();
  Ref<AuraComponent> GetAuraCom(const std::string& aura_id) const { return Lookup(m_aura_components, aura_id); }
  Row<AuraDataMono> GetAuraData(const std::string& key) const { return Lookup(m_aura_datas, key); }

  // What his hits, and hits on him, may bring about.
  const std::vector<Row<Aura_Trigger_Info>>& GetAttackTriggerInfos() const { return m_aura_attack_trigger_values; }
  const std::vector<Row<Aura_Trigger_Info>>& GetBeAttackTriggerInfos() const {
    return m_aura_beattacked_trigger_values;
  }

 private:
  bool AddAuraData(const std::string& aura_id, const Row<AuraDataMono>& aura_data);
  bool RemoveAuraData(const std::string& aura_id);
  void SetupTriggerOfAura(const AuraDataMono& aura_data);
  void RemoveTriggerOfAura(const AuraDataMono& aura_data);
  void ReBuildAuraKeys();
  void ReBuildAuraFlags();
  void ReBuildTotals(const Row<CharData>& wearer);
  void ReBuildTriggerKeysOfAura();

  OrderedMap<std::string, Row<AuraDataMono>> m_aura_datas;
  bool m_aura_dirty = false;
  std::vector<std::string> m_aura_keys;  // as of the last sum, like what follows
  OrderedMap<std::string, Row<Aura_Trigger_Info>> m_aura_attack_trigger_infos;
  std::vector<Row<Aura_Trigger_Info>> m_aura_attack_trigger_values;
  OrderedMap<std::string, Row<Aura_Trigger_Info>> m_aura_beattacked_trigger_infos;
  std::vector<Row<Aura_Trigger_Info>> m_aura_beattacked_trigger_values;
  std::set<std::string> m_immunity_spell_hashset;
  std::set<std::string> m_immunity_spell_effect_hashset;
  std::set<std::string> m_immunity_aura_hashset;
  std::vector<std::string> m_buff_icons_id;
  bool m_buff_icons_dirty = true;
};
