// The skills of a hero, each with its picture. Slots can tell more in labels, or show in a fight which ones rest.
#pragma once

#include "engine/assets/Settings.h"
#include "game/battle/SpellParametersMono.h"
#include "game/battle/hud/UISkillMask.h"
#include "game/data/records/items.h"

class UISkills : public Component {
  COMPONENT(UISkills, Component)
  FIELD(std::vector<Ref<SceneObject>>, m_Skills);  // the slots
  FIELD(Ref<SceneObject>, m_SubMember);            // the one skill that a supporter brings

  void EnableSkillIcon(bool shown);

  // Pictures alone, first of the skills that are cast. The books tell how each is framed.
  void SetCharSkillsIcon(const std::vector<std::string>& normal, const std::vector<std::string>& passive,
                         const std::vector<int>& book_ids);
  // All three skills that are cast; or the one that a supporter brings, from 0 on.
  void SetCharNormalSkill(const std::array<Row<t_item_data>, 3>& books, const List<Link<SpellParametersMono>>& spells,
                          const List<int>& levels, int support);
  // What the supporter brings. Without icons there is nobody.
  void SetCharSkillDetail(const std::string& sn, const List<std::string>& icons, const std::string& name, int index);

  // ---- In fights
  void InitMask(int slot, float seconds);
  void ResetMask(int slot, float seconds);
  void SetCDTime(int slot, float seconds_left);
  void StartCountDown(int slot);
  void StopCountDown(int slot);

 private:
  void ShowSkill(const Ref<SceneObject>& slot, const Row<t_item_data>& book, const Row<SpellParametersMono>& spell,
                 int level);
  Ref<UISkillMask> Mask(int slot) const;
};
