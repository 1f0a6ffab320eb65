// The card of a hero in a team that somebody shows. Each layout has those of these widgets that it needs.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/battle/hud/UISkills.h"
#include "game/cards/UIBarValue.h"
#include "game/data/records/warehouse.h"

class MemberUnit : public Component {
  COMPONENT(MemberUnit, Component)
  FIELD(Ref<SceneObject>, m_MemberData);  // all of it; none: the card itself
  FIELD(Ref<UILabel>, m_CharName);
  FIELD(Ref<UILabel>, m_CharLV);
  FIELD(Ref<UILabel>, m_CharPlus);
  FIELD(Ref<UIBarValue>, m_CharExpBar);
  FIELD(Ref<UITexture>, m_CharIcon);
  FIELD(Ref<UISprite>, m_AddMember);  // asks for somebody
  FIELD(Ref<UISprite>, m_CharType);
  FIELD(Ref<SceneObject>, m_CharStar);
  FIELD(Ref<UISkills>, m_CharSkill);

  void SetMemberActive(bool active);
  void SetCharName(const std::string& name);
  void SetCharLV(int star, int level, int maxLevel);
  void SetCharExpBar(float exp, bool isLevelMax);
  void SetCharPlus(int plus);
  void SetCharIcon(const std::string& picture);
  void HideAddNewMember(bool shown);
  void SetCharType(int element);
  void SetCharStars(const std::string& sn);
  void SetCharSkillsIcon(const std::vector<std::string>& normal, const std::vector<std::string>& passive);
  void SetCharKarma(const Ref<SceneObject>& marks, const Row<t_account_warehouse_char>& hero);
};
