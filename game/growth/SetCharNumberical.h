// How a hero is now, and how he would be after a trade: level, star and three skills.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/warehouse.h"

class SetCharNumberical : public Component {
  COMPONENT(SetCharNumberical, Component)
  FIELD(Ref<UILabel>, m_charLevel);
  FIELD(Ref<UILabel>, m_charStarUp);
  FIELD(Ref<UILabel>, m_charSkillValue1);
  FIELD(Ref<UILabel>, m_charSkillValue2);
  FIELD(Ref<UILabel>, m_charSkillValue3);
  FIELD(Ref<UILabel>, m_char2Level);
  FIELD(Ref<UILabel>, m_char2StarUp);
  FIELD(Ref<UILabel>, m_char2SkillValue1);
  FIELD(Ref<UILabel>, m_char2SkillValue2);
  FIELD(Ref<UILabel>, m_char2SkillValue3);
  FIELD(Ref<UILabel>, m_skillTitleName1);
  FIELD(Ref<UILabel>, m_skillTitleName2);
  FIELD(Ref<UILabel>, m_skillTitleName3);
  FIELD(std::vector<Ref<SceneObject>>, m_leftInfoObj);   // the rows of now
  FIELD(std::vector<Ref<SceneObject>>, m_rightInfoObj);  // and those of then

  // Without another hero there is only now.
  void Refresh(const Row<t_account_warehouse_char>& hero, const Row<t_account_warehouse_char>& other);
  void RightObjActiveCancel(bool shown);

 private:
  void ShowSkill(std::size_t skill, const Row<t_account_warehouse_char>& hero,
                 const Row<t_account_warehouse_char>& other);
};
