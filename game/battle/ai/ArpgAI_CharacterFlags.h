// What a fighter's mind remembers: his enemy, what he was told to do, and who hit him.
#pragma once

#include <optional>

#include "game/battle/GameTypes.h"
#include "game/game.h"

class FightComponent;
struct ArpgAI_RoadMap_Action_Element;
struct CharData;

// What a command to attack or to cast says.
struct AI_MoveToSpell_Param {
  int index;  // of the spell
  Ref<SceneObject> targetTransform;
};

// Hears on the fighter's bus what the player wants, how ways and attacks end, and who hits him. Times are game time.
class ArpgAI_CharacterFlags : public Component {
  COMPONENT(ArpgAI_CharacterFlags, Component)

  // ---- Who he is
  Ref<SceneObject> m_char_transform;
  Ref<FightComponent> m_fcom;
  Row<CharData> m_char_data;
  int m_char_type = GameTypes::None;
  Vec3 m_init_pos{0};  // what he guards
  int m_iGroupId = 0;  // from 1 on its members help each other
  float m_fSpellProbability = 0;
  float m_fIdleProcessIntervalTime = 5;
  float m_fLastAttackIntervalTime = 0.5f;
  float m_char_vision_sqr = 2.5f * 2.5f;
  float m_fPointGuardDistanceSqr = 4 * 4;

  void Initial();

  // ---- What he is about
  ArpgAI_RoadMap_Action_Element* m_currnt_action_element = nullptr;
  float m_state_timer = 0;
  bool m_freeze_flag = false;
  Ref<SceneObject> m_current_enemy;
  int m_attack_index = 0;  // the next blow of his combo
  bool m_attack_combo_clicked = false;
  int m_skill_index = 0;
  bool skill_attack = false;  // the next attack is that skill
  Ref<SceneObject> m_follow_transform;
  float m_follow_dist = 1;
  float m_follow_dist_sqr = 1;

  // ---- What he has done
  float m_last_attack_time = 0;
  float m_last_spell_attack_time = 0;
  int m_last_attack = 0;  // how often, since somebody asked
  int m_last_spell_attack = 0;
  int m_spell_attack_times = 0;  // the same when somebody asked last
  float m_last_bubble_msg_time = 0;
  int m_criticaled = 0;

  // ---- What else happened. Of what is gone he knows nothing.
  void UpdateFlag(ArpgAI_Enum flag, bool value) { m_flags_dict[flag] = value; }
  bool CheckFlag(ArpgAI_Enum flag) const { return Lookup(m_flags_dict, flag); }
  void UpdateInteger(ArpgAI_Enum flag, int value) { m_integer_dict[flag] = value; }
  std::optional<int> GetInteger(ArpgAI_Enum flag) const;
  void UpdateVector3(ArpgAI_Enum flag, const Vec3& value) { m_vector_dict[flag] = value; }
  std::optional<Vec3> GetVector3(ArpgAI_Enum flag) const;
  void ClearVector3(ArpgAI_Enum flag) { m_vector_dict.erase(flag); }
  void UpdateTransform(ArpgAI_Enum flag, const Ref<SceneObject>& value) { m_transform_dict[flag] = value; }
  Ref<SceneObject> GetTransform(ArpgAI_Enum flag) const { return Lookup(m_transform_dict, flag); }
  void ClearTransform(ArpgAI_Enum flag) { m_transform_dict.erase(flag); }
  void ClearTargets();
  void ForgetClickedGround();
  void ForgetClicks();  // all that the player wanted

 private:
  void Awake() override;
  void Attack(const Ref<SceneObject>& target);
  void AI_MoveToSpell(const Argument& argument);
  void AI_Roll(const Argument& argument);
  void AI_MoveToPoint(const Argument& argument);
  void AI_BeHit(const Argument& argument);

  std::map<ArpgAI_Enum, bool> m_flags_dict;
  std::map<ArpgAI_Enum, int> m_integer_dict;
  std::map<ArpgAI_Enum, Vec3> m_vector_dict;
  std::map<ArpgAI_Enum, Ref<SceneObject>> m_transform_dict;
};
