// All that is known of one fighter: who he is, what he can do, how he is doing and what acts on him. The settings hold
// a template for each hero; fights and screens work with copies that hold a hero's real values.
#pragma once

#include <queue>
#include <set>

#include "engine/assets/Settings.h"
#include "game/battle/GameTypes.h"
#include "game/game.h"

class AuraComponent;
class CharDataLink;
class CharDataLinkExtra;
enum class GameMode;
struct AuraDataMono;
struct Aura_Trigger_Info;
struct SpellAffectParameter;
struct SpellParametersMono;
struct t_account_warehouse_char;
struct t_character_value;
struct t_character_value_float;

struct CharData {
  RECORD(CharData)

  // ---- What the template says

  FIELD(std::string, m_id);
  FIELD(std::string, m_name);
  FIELD(std::string, m_description);
  FIELD(std::string, m_char_icon);
  FIELD(int, m_element);             // an ElementEffect
  FIELD(bool, m_EnableComboAttack);  // the general attacks chain
  FIELD(List<Link<SpellParametersMono>>, Attack_Spell_Ids);
  FIELD(List<Link<SpellParametersMono>>, Spell_Spell_Ids);
  FIELD(List<Link<SpellParametersMono>>, Passive_Spell_Ids);
  FIELD(List<int>, Attack_Spell_Ids_Anim_Ids);
  FIELD(List<int>, Spell_Spell_Ids_Anim_Ids);
  FIELD(List<int>, Passive_Spell_Ids_Anim_Ids);
  FIELD(Link<SpellParametersMono>, PowerBurstSpell);
  FIELD(Link<SpellParametersMono>, ShowingSpell);
  FIELD(Link<SpellParametersMono>, StartingSpell);
  FIELD(Link<SpellParametersMono>, EndingSpell);
  FIELD(Link<SpellParametersMono>, m_FightIdleSpell);
  FIELD(Link<SpellParametersMono>, m_RollingSpell);
  FIELD(Link<SpellParametersMono>, m_RunningSpell);
  FIELD(std::string, m_dead_particle);

  // ---- Who he is

  int m_game_type = GameTypes::None;
  std::string m_style_type;
  int m_instance_sn = 0;        // of the fighter in this fight
  std::string m_char_sn = "0";  // of the owned hero
  int m_lv = 0;
  int m_rank = 0;
  int m_star = 0;
  int m_strengthen = 0;
  bool m_boss_flag = false;
  Ref<SceneObject> m_linked_transform;

  // ---- What he can do. _p adds percent, _f a fixed amount.

  float m_hp = 1;
  float m_hp_max_init = 1;
  float m_atk = 0;
  float m_def = 0;
  float m_rev = 0;
  float m_cdr = 0;  // percent of the damage that a critical hit deals
  float m_cdr_init = 0;
  float m_cri_plus = 0;  // percent of the hits that are critical
  float m_cri_init = 0;
  float m_anti_cri = 0;
  float m_break_armor = 0;  // share of a target's defence

  float m_hp_max_p = 0;
  float m_atk_p = 0;
  float m_def_p = 0;
  float m_rev_p = 0;
  float m_dmg_p = 0;
  float m_be_dmg_p = 0;
  float m_heal_p = 0;
  float m_be_heal_p = 0;

  float m_hp_max_f = 0;
  float m_atk_f = 0;
  float m_def_f = 0;
  float m_rev_f = 0;
  float m_cdr_f = 0;
  float m_dmg_f = 0;
  float m_be_dmg_f = 0;
  float m_heal_f = 0;
  float m_be_heal_f = 0;

  float m_hp_max_final = 0;       // without auras
  float m_hp_max_final_temp = 0;  // also without what the arena adds
  float m_atk_final = 0;
  float m_def_final = 0;
  float m_rev_final = 0;
  float m_cdr_final = 0;
  float m_atk_final_plus = 0;  // comes on top of all percentages

  float m_hp_max_ds = 0;  // _ds: by training
  float m_atk_ds = 0;
  float m_def_ds = 0;
  float m_rev_ds = 0;
  float m_cdr_ds = 0;
  float m_cri_ds = 0;
  float m_anti_cri_ds = 0;
  float m_destiny_lv_gap_power = 0.008417496f;

  float m_dmg_float_down = 95;  // each hit deals between so many percent
  float m_dmg_float_up = 105;
  int m_op_flag_normal = 0;  // percent of the general attacks that he dodges
  int m_op_flag_spell = 0;

  // ---- What his auras do, summed up by his fight component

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

  // ---- The auras themselves, by their names

  int m_aura_com_ac = 0;  // how many there ever were
  OrderedMap<std::string, Row<AuraDataMono>> m_aura_datas;
  OrderedMap<std::string, Ref<AuraComponent>> m_aura_components;
  std::vector<std::string> m_aura_keys;
  OrderedMap<std::string, Row<Aura_Trigger_Info>> m_aura_attack_trigger_infos;
  std::vector<Row<Aura_Trigger_Info>> m_aura_attack_trigger_values;
  OrderedMap<std::string, Row<Aura_Trigger_Info>> m_aura_beattacked_trigger_infos;
  std::vector<Row<Aura_Trigger_Info>> m_aura_beattacked_trigger_values;
  std::set<std::string> m_immunity_spell_hashset;
  std::set<std::string> m_immunity_spell_effect_hashset;
  std::set<std::string> m_immunity_aura_hashset;
  bool m_aura_dirty = false;
  int m_iOldAuraCnt = 0;
  int m_iCurrAuraCnt = 0;

  // ---- How he is doing

  bool m_dead_flag = false;
  float m_power = 0;
  float m_power_max = 2000.01f;
  bool m_power_on_flag = false;     // full: his burst is ready
  float m_power_increase_rate = 0;  // percent
  bool m_power_explosion_processing_flag = false;
  std::queue<int> m_damage_value_queue;  // numbers that wait to be shown; healing is negative
  std::queue<int> m_damage_element_queue;
  std::queue<bool> m_damage_critical_queue;
  int m_criticaled_times = 0;
  float m_behit_damage_total = 0;

  // ---- The levels of his spells

  std::array<bool, 2> Passive_Spell_Ids_EnableFlags{true, true};
  std::vector<Row<SpellAffectParameter>> Spell_Normal_AffectParameters;
  std::vector<Row<SpellAffectParameter>> Spell_Passive_AffectParameters;
  Row<SpellAffectParameter> PowerBurst_AffectParameter;

  // ---- Values: CharData.cpp

  Row<CharData> Clone() const;
  void Copy(const CharData& srcObj);  // what belongs to a hero, not what happened to a fighter

  void SetupValues(const std::string& char_id, const Row<t_character_value>& a_charValue,
                   const Row<t_character_value>& a_charValue_max, const Row<t_character_value_float>& init_value,
                   const Row<t_account_warehouse_char>& a_warehouse_char, const Ref<CharDataLink>& data_link,
                   const Ref<CharDataLinkExtra>& data_link_extra, GameMode gameMode);
  // Gives the defence that bonds add.
  int SetUpValuePower(const Row<t_account_warehouse_char>& a_warehouse_char, const std::array<int, 23>& equip_values);
  void SetUpValueFixed(const Row<t_account_warehouse_char>& a_warehouse_char, const t_character_value& a_charValue_max);
  void SetupAccountEvoValues(const std::string& char_sn, const std::string& cid);
  void SetupAccountMasterValues(const std::string& guid, GameMode game_mode);
  void SetupAccountMagicWeaponValues(const std::string& guid, GameMode game_mode);
  void SetDmgFloatToEnemyType();
  void SetupType(int type) { m_game_type = type; }
  void SetupElement(int element) { m_element = element; }

  float HpMaxFinal() const { return m_hp_max_final * (m_hp_max_plus_p * 0.01f + 1) + m_hp_max_plus; }
  float GetFinalRecover() const;

  // ---- In a fight: CharData_fight.cpp

  float HP() const { return m_hp; }
  float CurrentHpRatio() const { return m_hp / HpMaxFinal(); }
  // These three tell whether his health would have fallen below 0.
  bool AddHp(float delta);
  bool SetHp(float hp_fixed);
  bool FixHpValue();
  bool SetDead();  // false during his burst: nobody dies then

  void Reset();
  void ResetPower();
  void SetPowerFlag(bool flag);
  void AddPower(float p);
  void AddPower_WithIncreaseRate(float p);
  void MinusPower(float p);
  int GetPowerValue() const { return static_cast<int>(m_power); }
  float GetPowerMax() const { return m_power_max; }

  bool IsPlayer() const { return m_game_type == GameTypes::Player; }
  bool IsEnemy() const { return m_game_type == GameTypes::Enemy; }
  void SetupLinkTransform(const Ref<SceneObject>& trans) { m_linked_transform = trans; }
  void ReleaseLinkTransform() { m_linked_transform = nullptr; }
  const Ref<SceneObject>& LinkedTransform() const { return m_linked_transform; }

  void EnqueueDamage(const Row<CharData>& attacker, int iDamage, int iElement, bool bCritical);
  bool DequeueDamage(int& iDamage, int& iElement, bool& bCritical);

  // ---- Spells: CharData_spells.cpp. Lookups of what isn't there give no row, no text, -1 or 0, and level 1.

  using Spells = List<Link<SpellParametersMono>>;
  using Levels = std::vector<Row<SpellAffectParameter>>;

  void SetupSpellLevels(const std::array<int, 5>& spell_levels);  // three skills, two passive ones
  static void SetupSpellIdsAffectParams(const Spells& spell_ids, const std::array<int, 5>& spell_levels,
                                        int level_idx_offset, Levels& affect_params);
  static Row<SpellAffectParameter> GenerateAffectParam(const Row<SpellParametersMono>& spellParamMono, int spell_level);

  std::string Get_GeneralAttack_SpellId(int iIndex) const { return Get_SpellId(Attack_Spell_Ids, iIndex); }
  std::string Get_NormalSkill_SpellId(int iIndex) const { return Get_SpellId(Spell_Spell_Ids, iIndex); }
  int Get_GeneralAttack_AnimId(int iIndex) const { return Get_Spell_AnimId(Attack_Spell_Ids_Anim_Ids, iIndex); }
  int Get_NormalSkill_AnimId(int iIndex) const { return Get_Spell_AnimId(Spell_Spell_Ids_Anim_Ids, iIndex); }
  int Get_NormalSkill_SpellIndex(const std::string& strSpellId) const {
    return Get_SpellIndex(Spell_Spell_Ids, strSpellId);
  }
  int GetNormalSkillLevel(int index) const { return Get_Spell_Level(Spell_Normal_AffectParameters, index); }
  int GetPassiveSkillLevel(int index) const { return Get_Spell_Level(Spell_Passive_AffectParameters, index); }
  Row<SpellAffectParameter> GetNormalSkillAffectParameter(int iIndex) const {
    return Get_Spell_AffectParameter(Spell_Normal_AffectParameters, iIndex);
  }
  Row<SpellAffectParameter> GetPowerBurstAffectParameter() const { return PowerBurst_AffectParameter; }
  Row<SpellParametersMono> GetNormalKillSpell(int iIndex) const { return SpellAt(Spell_Spell_Ids, iIndex); }
  Row<SpellParametersMono> GetPassiveSpell(int index) const { return SpellAt(Passive_Spell_Ids, index); }
  int Get_GeneralAttack_SpellCount() const { return Get_SpellCount(Attack_Spell_Ids); }
  std::string Get_NormalSkill_Icon(int iIndex) const { return IconAt(Spell_Spell_Ids, iIndex); }
  std::string Get_PassiveSkill_Icon(int iIndex) const { return IconAt(Passive_Spell_Ids, iIndex); }
  std::vector<std::string> GetNorlamSpellIds_Enabled() const;
  std::vector<int> GetNormalSpellIndexes_Enabled() const;
  std::vector<int> GetPassiveSpellIndexes_Enabled() const;
  bool CheckSpellLockByAura() const { return m_LockSpell_AuraFlag; }

  static std::string Get_SpellId(const Spells& spell_param_arr, int iIndex);
  static int Get_SpellIndex(const Spells& spell_param_arr, const std::string& strSpellId);
  static int Get_SpellCount(const Spells& spell_param_arr);
  static int Get_Spell_AnimId(const List<int>& spell_animid_arr, int iIndex);
  static int Get_Spell_Level(const Levels& affect_params, int iIndex);
  static Row<SpellAffectParameter> Get_Spell_AffectParameter(const Levels& affect_param_list, int iIndex);

  // ---- Auras: CharData_auras.cpp. Sums, keys and triggers are those of the last rebuild.

  bool AddAuraCom(const std::string& aura_id, const Row<AuraDataMono>& aura_data, const Ref<AuraComponent>& aura_com);
  bool AddAuraData(const std::string& aura_id, const Row<AuraDataMono>& aura_data);
  bool RemoveAuraCom(std::string aura_id);
  bool RemoveAuraData(const std::string& aura_id);
  void SetupTriggerOfAura(const AuraDataMono& aura_data);
  void RemoveTriggerOfAura(const AuraDataMono& aura_data);

  Ref<AuraComponent> GetAuraCom(const std::string& aura_id) const { return Lookup(m_aura_components, aura_id); }
  Row<AuraDataMono> GetAuraData(const std::string& key) const { return Lookup(m_aura_datas, key); }
  int GetAuraCnt() const { return static_cast<int>(m_aura_keys.size()); }
  bool IsAuraDirty() const { return m_aura_dirty; }
  void ClearAuraDirty() { m_aura_dirty = false; }
  // What his hits, and hits on him, may bring about.
  const std::vector<Row<Aura_Trigger_Info>>& GetAttackTriggerInfos() const { return m_aura_attack_trigger_values; }
  const std::vector<Row<Aura_Trigger_Info>>& GetBeAttackTriggerInfos() const {
    return m_aura_beattacked_trigger_values;
  }
  bool CheckSpellImmunity(const std::string& a_spell) const { return m_immunity_spell_hashset.contains(a_spell); }
  bool CheckSpellEffectImmunity(const std::string& a_spellEffectID) const {
    return m_immunity_spell_effect_hashset.contains(a_spellEffectID);
  }

  const std::vector<std::string>& ReBuildAuraKeys();
  void ReBuildAuraFlags();
  void ReBuildTriggerKeysOfAura();

  void RemoveAuraCom_AfterAttack();
  void RemoveAuraCom_AfterBeAttack();
  void RemoveAuraCom_NegativeAuras();

 private:
  static Row<SpellParametersMono> SpellAt(const Spells& spells, int index);
  static std::string IconAt(const Spells& spells, int index);
};

namespace CharDataTool {
// The names of all that a fighter can cast, each once, to load what they show and play.
std::vector<std::string> CollectAllSpellIds(const CharData& char_data, bool bIncludePowerAttack);
}  // namespace CharDataTool
