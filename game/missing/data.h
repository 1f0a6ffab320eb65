// What the store needs and other folders do not have yet.
#pragma once

#include "game/game.h"

struct t_account_rich_records;
struct t_account_warehouse_char;
struct t_character_value;
struct t_character_value_float;
enum class GameMode;

// ---- game/battle
class CharDataLink : public Component {
  COMPONENT(CharDataLink, Component)
  FIELD(std::string, m_char_id);
  FIELD(int, m_char_rank);
  FIELD(int, m_char_level);
};
class CharDataLinkExtra : public Component {
  COMPONENT(CharDataLinkExtra, Component)
};
namespace ElementPowerMap {
// [attacker][target]; above 1 the attacker is strong.
inline constexpr std::array<std::array<float, 6>, 6> m_Map{{{1, 1, 1, 1, 1, 1},
                                                            {1, 1, 1.05f, 1, 1, 1},
                                                            {1, 1, 1, 1.05f, 1, 1},
                                                            {1, 1.05f, 1, 1, 1, 1},
                                                            {1, 1, 1, 1, 1, 1.05f},
                                                            {1, 1, 1, 1, 1.05f, 1}}};
}  // namespace ElementPowerMap
struct CharData {
  RECORD(CharData)
  FIELD(std::string, m_id);
  FIELD(std::string, m_name);
  FIELD(std::string, m_char_icon);
  FIELD(int, m_element);
  FIELD(bool, m_EnableComboAttack);
  FIELD(List<std::string>, Attack_Spell_Ids);
  FIELD(List<std::string>, Spell_Spell_Ids);
  FIELD(List<std::string>, Passive_Spell_Ids);
  FIELD(List<int>, Attack_Spell_Ids_Anim_Ids);
  FIELD(List<int>, Spell_Spell_Ids_Anim_Ids);
  FIELD(List<int>, Passive_Spell_Ids_Anim_Ids);
  FIELD(std::string, PowerBurstSpell);
  FIELD(std::string, m_dead_particle);
  FIELD(std::string, m_style_type);
  FIELD(std::string, m_char_sn);
  FIELD(int, m_lv);
  FIELD(int, m_rank);
  FIELD(int, m_star);
  FIELD(int, m_strengthen);
  FIELD(float, m_atk);
  FIELD(float, m_def);
  FIELD(float, m_rev);
  FIELD(float, m_hp_max_init);
  FIELD(float, m_atk_final);
  FIELD(float, m_def_final);
  FIELD(float, m_rev_final);
  FIELD(float, m_hp_max_final);
  FIELD(float, m_hp_max_final_temp);

  float m_hp = 0;
  Ref<SceneObject> m_transform;
  float HP() const { return m_hp; }
  float HpMaxFinal() const { return m_hp_max_final; }
  const Ref<SceneObject>& LinkedTransform() const { return m_transform; }

  Row<CharData> Clone() const { return MakeRow(*this); }
  void SetupSpellLevels(const std::array<int, 5>&) {}
  void SetupElement(int element) { m_element = element; }
  void SetupValues(const std::string& cid, const Row<t_character_value>& now, const Row<t_character_value>& most,
                   const Row<t_character_value_float>& growth, const Row<t_account_warehouse_char>& hero,
                   const Ref<CharDataLink>& link, const Ref<CharDataLinkExtra>& extra, GameMode mode);
};
class FightComponent : public Component {
  COMPONENT(FightComponent, Component)
  bool m_bIsFriend = false;
};
namespace FightComponentCenter {
inline Ref<FightComponent> GetComponent(const Ref<SceneObject>& transform) {
  return transform ? transform->GetComponent<FightComponent>() : nullptr;
}
}  // namespace FightComponentCenter

// ---- game/social, game/events, game/tutorial
namespace MailCacheSystem {
inline void DeleteMail(const std::string&) {}
}  // namespace MailCacheSystem
namespace RevengeMailCacheSystem {
inline void DeleteMail(int, const std::string&) {}
}  // namespace RevengeMailCacheSystem
namespace RichDataSystem {
inline OrderedMap<int, int> m_account_rich_mission_value_dict;
inline List<std::string> m_account_rich_mission_records_list;
inline List<int> m_rich_mission_reward_logs_list;
inline Row<t_account_rich_records> m_account_rich_records;
}  // namespace RichDataSystem
namespace TeachingManager {
inline int m_iNowUnlockId = 0;
inline std::set<int> passed;
inline bool IsTeached(int id) { return passed.contains(id); }
inline void Pass(int id) { passed.insert(id); }
inline void SetTutorialMode(bool) {}
inline void Run(int, int, bool) {}
}  // namespace TeachingManager
