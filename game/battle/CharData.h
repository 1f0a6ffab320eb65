// All that is known of one fighter: who he is, how he is doing, and by its parts what he can cast, how strong he is and
// what acts on him. The settings hold a template for each hero; fights and screens work with copies that hold a hero's
// real values.
#pragma once

#include <queue>

#include "game/battle/CharAuras.h"
#include "game/battle/CharSkills.h"
#include "game/battle/CharValues.h"
#include "game/battle/GameTypes.h"

struct CharData : CharSkills, CharValues, CharAuras {
  RECORD(CharData, CharSkills)

  // ---- Who he is

  FIELD(std::string, m_id);
  FIELD(std::string, m_name);
  FIELD(std::string, m_description);
  FIELD(std::string, m_char_icon);
  FIELD(int, m_element);  // an ElementEffect
  FIELD(std::string, m_dead_particle);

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

  Row<CharData> Clone() const;
  void Copy(const CharData& srcObj);  // what belongs to a hero, not what happened to a fighter
  void SetupValues(const std::string& char_id, const Row<t_character_value>& a_charValue,
                   const Row<t_character_value>& a_charValue_max, const Row<t_character_value_float>& init_value,
                   const Row<t_account_warehouse_char>& a_warehouse_char, const Ref<CharDataLink>& data_link,
                   const Ref<CharDataLinkExtra>& data_link_extra, GameMode gameMode);
  void SetupType(int type) { m_game_type = type; }
  void SetupElement(int element) { m_element = element; }
  bool IsPlayer() const { return m_game_type == GameTypes::Player; }
  bool IsEnemy() const { return m_game_type == GameTypes::Enemy; }
  void SetupLinkTransform(const Ref<SceneObject>& trans) { m_linked_transform = trans; }
  void ReleaseLinkTransform() { m_linked_transform = nullptr; }
  const Ref<SceneObject>& LinkedTransform() const { return m_linked_transform; }

  // ---- How he is doing

  float m_hp = 1;
  bool m_dead_flag = false;
  int m_op_flag_normal = 0;  // percent of the general attacks that he dodges
  int m_op_flag_spell = 0;

  float HP() const { return m_hp; }
  float HpMaxFinal() const { return m_hp_max_final * (m_hp_max_plus_p * 0.01f + 1) + m_hp_max_plus; }
  float CurrentHpRatio() const { return m_hp / HpMaxFinal(); }
  // These three tell whether his health would have fallen below 0.
  bool AddHp(float delta);
  bool SetHp(float hp_fixed);
  bool FixHpValue();
  bool SetDead();  // false during his burst: nobody dies then
  float GetFinalRecover() const;

  float m_power = 0;
  float m_power_max = 2000.01f;
  bool m_power_on_flag = false;  // full: his burst is ready
  bool m_power_explosion_processing_flag = false;

  void Reset();
  void ResetPower();
  void SetPowerFlag(bool flag);
  void AddPower(float p);
  void AddPower_WithIncreaseRate(float p);
  void MinusPower(float p);
  int GetPowerValue() const { return static_cast<int>(m_power); }
  float GetPowerMax() const { return m_power_max; }

  // Numbers that wait to be shown; healing is negative.
  std::queue<int> m_damage_value_queue;
  std::queue<int> m_damage_element_queue;
  std::queue<bool> m_damage_critical_queue;
  int m_criticaled_times = 0;
  float m_behit_damage_total = 0;

  void EnqueueDamage(const Row<CharData>& attacker, int iDamage, int iElement, bool bCritical);
  bool DequeueDamage(int& iDamage, int& iElement, bool& bCritical);
};
