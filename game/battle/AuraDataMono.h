// What an aura is: a state of a fighter that lasts or comes again and again. The settings name them all.
#pragma once

#include "engine/assets/Settings.h"
#include "game/battle/GameTypes.h"
#include "game/battle/SpellTypes.h"
#include "game/game.h"

struct AuraDataMono;
struct CharData;
struct SpellParametersMono;

// When an aura's values count.
enum class AURA_TRIGGER { None, MaxHp };

struct Aura_EffectSet {
  RECORD(Aura_EffectSet)
  FIELD(AURA_TYPE, m_type);
  FIELD(float, m_value);
  FIELD(float, m_percentage);
  FIELD(float, m_value_lv_gap);
  FIELD(float, m_percentage_lv_gap);
};

// An aura that a hit may bring, on the side of who hits or of who is hit.
struct Aura_Trigger_Info {
  Link<AuraDataMono> m_AuraId;
  int m_Probability = 100;
  int m_Probability_Lv_Gap = 0;
  bool m_OnOther = false;  // goes to the other party of the hit
};

struct AuraDataMono {
  RECORD(AuraDataMono)
  FIELD(std::string, m_AuraName);
  FIELD(std::string, m_AuraDescription);
  FIELD(std::string, m_aura_icon);
  FIELD(std::string, m_aura_icon_path);
  FIELD(int, m_AuraLevel);
  FIELD(bool, m_IsNegative);
  FIELD(bool, m_IsTeamEffect);

  FIELD(AURA_TRIGGER, m_AuraTriggerType);
  FIELD(int, m_AuraTriggerValue);  // of health: points, and percent of the most
  FIELD(int, m_AuraTriggerPercentage);
  FIELD(bool, m_TriggerLess) = true;
  FIELD(std::vector<Aura_EffectSet>, m_AuraEffect);

  FIELD(Link<AuraDataMono>, m_AttackTriggerAuraId);
  FIELD(int, m_TriggerProbability_A) = 100;
  FIELD(int, m_Trigger_Lv_Gap_A);
  FIELD(bool, m_OnTarget);
  FIELD(Link<AuraDataMono>, m_BeattackedTriggerAuraId);
  FIELD(int, m_TriggerProbability_B) = 100;
  FIELD(int, m_Trigger_Lv_Gap_B);
  FIELD(bool, m_OnAttack);

  // What it does each time: heals when none is below 0, hurts when none is above.
  FIELD(Link<AuraDataMono>, m_AutoTriggerAuraId);
  FIELD(int, m_TriggerHpByAtk_P);
  FIELD(int, m_TriggerHpValue);
  FIELD(int, m_HpValueLvGap);
  FIELD(int, m_TriggerHpPercentage);
  FIELD(int, m_HpPercentageLvGap);
  FIELD(float, m_TriggerHpByRev);
  FIELD(float, m_HpByRevLvGap);

  FIELD(int, m_TriggerPower);
  FIELD(int, m_PowerLvGap);
  FIELD(int, m_DefineHp);
  FIELD(int, m_DefineHpPercentage);
  FIELD(bool, m_DisableHpUI);

  FIELD(Link<SpellParametersMono>, m_ImmunitySpell);
  FIELD(std::string, m_ImmunitySpellEffectId);
  FIELD(Link<AuraDataMono>, m_ImmunityAuraId);
  FIELD(std::vector<Link<AuraDataMono>>, m_ImmunityAuraIds);
  FIELD(bool, m_ImmunityNegativeAura);
  FIELD(bool, m_RemoveNegativeAura);

  FIELD(SpellPhysicalEffectDef, m_PhysicalEffect);
  FIELD(float, m_Force);
  FIELD(float, m_HitToFly_Angle) = 45;
  FIELD(float, m_IgnoreEnemyColliderTime);

  FIELD(bool, m_LockControll);
  FIELD(bool, m_LockSpell);
  FIELD(bool, m_BeChaos);
  FIELD(bool, m_bLockHp);
  FIELD(float, m_fLockHpValue);
  FIELD(float, m_fLockHpPercent);
  FIELD(bool, m_IgnoreMinimumDamage);

  FIELD(bool, m_CanRefresh);
  FIELD(int, m_CanStackCount);
  FIELD(bool, m_DisableAfterAttack);
  FIELD(int, m_AttackDisableProbability) = 100;
  FIELD(bool, m_DisableAfterBeAttacked);
  FIELD(int, m_BeAttackedDisableProbability) = 100;
  FIELD(bool, m_MustBeCritical);
  FIELD(bool, m_ImmunityCritical);
  FIELD(bool, m_CharInvincible);

  FIELD(bool, m_interval_effect);
  FIELD(float, m_exit_time) = 5;  // in seconds; 0 never ends
  FIELD(int, m_effect_times) = 1;
  FIELD(float, m_effect_gap) = 1;

  FIELD(int, m_camera_shock_type);
  FIELD(int, m_camera_shock_value);
  FIELD(bool, m_bSoundRepeat);
  FIELD(std::string, m_StartSound);
  FIELD(std::string, m_StartSoundAssetPath);
  FIELD(std::string, m_TriggerSound);
  FIELD(std::string, m_TriggerSoundAssetPath);
  FIELD(std::string, m_ParticleID);
  FIELD(std::string, m_particle_datapath);
  FIELD(bool, m_ParticleFollow) = true;
  FIELD(EmitFromType, m_ParticleEffectPointer) = EmitFromType::Center;

  static Row<AuraDataMono> Find(const std::string& id);

  // The values below are 0 while the condition fails for that fighter.
  bool CheckTriggerType(const CharData& record) const;
  float GetTriggerHpValue(const CharData& record, int level) const;
  float GetTriggerHpPercentage(const CharData& record, int level) const;
  float GetTriggerHpByRev(const CharData& record, int level) const;
  int GetTriggerHpByAtk(const CharData& record) const;
  float GetAuraEffectValue(const CharData& record, int index, int level) const;
  float GetAuraEffectPercentage(const CharData& record, int index, int level) const;
};

struct AuraSettings {
  RECORD(AuraSettings)
  FIELD(std::string, m_name);
  FIELD(std::vector<Row<AuraDataMono>>, m_AuraDataList);
};
