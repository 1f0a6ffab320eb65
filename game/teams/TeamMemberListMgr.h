// The player's heroes, to be picked for a team.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "game/cards/ListUITools.h"
#include "game/data/records/heroes.h"
#include "game/data/records/team.h"
#include "game/teams/TeamMemberInterface.h"
#include "game/ui/CustomGenericGrid.h"

class TeamMemberListMgr : public Component {
  COMPONENT(TeamMemberListMgr, Component)
  enum class ElementDisplayType { All, Power, Skill, Speed };
  FIELD(Ref<CustomGenericGrid>, customGrid);
  Callback<const std::string&> onClickMember;  // gets his serial
  Callback<const std::string&> onHoldMember;   // with none when the finger has left him

  OPERATION(OnClick_Unit, Ref<SceneObject> pressed);

  // `edit_teamID` 2 to 4: the arena of all servers, whose three teams share no hero.
  void Refresh(const Row<t_account_team>& curr_team, ElementDisplayType display_type, SORTING_TYPE sort_type,
               bool resetPosition, int edit_teamID);
  // Who has a bond with somebody in this team is marked from the next Refresh on.
  void CheckRelatedKarma(const Row<t_account_team>& nowTeam);
  std::string GetCharSn(int index) const;                 // in the list's order; none past its end
  bool anybodyIsFree() const { return m_anybodyIsFree; }  // of all elements: no other team of that arena has him

 protected:
  void Awake() override;
  // Pickers of other teams make their own kind of entry. The marks of teams come later.
  virtual Row<UITeamMemberData> SetUITeamMemberData(const Row<t_account_warehouse_char>& now_char,
                                                    const t_character_data& char_data, SORTING_TYPE sort_type);
  bool IsRelated(const t_character_data& char_data) const { return m_karma_char_groupId.contains(char_data.group_id); }

 private:
  void SetValue(Ref<SceneObject> cell, const GridEntry& entry);
  void OnHold_Unit(Ref<SceneObject> held);
  void OnRelease_Unit(Ref<SceneObject>) { onHoldMember(""); }
  std::vector<Row<UITeamMemberData>> m_entries;
  bool m_anybodyIsFree = false;
  std::set<int> m_karma_char_groupId;
};
