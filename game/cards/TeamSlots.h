// The five places of a team, each with the card of its hero. Those at the back have a skill that they are called for.
#pragma once

#include <optional>

#include "engine/ui/UILayout.h"
#include "game/data/records/team.h"

class TeamSlots : public Component {
  COMPONENT(TeamSlots, Component)
  static constexpr int kFirstSupporter = 3;
  FIELD(std::array<Ref<SceneObject>, 5>, m_NowTeamMember);
  FIELD(std::array<Ref<UIGrid>, 5>, m_Grids);  // hold the cards
  FIELD(Template<SceneObject>, m_CharDataTemplates);
  Callback<int> onRemove;  // the card in this place was tapped
  Callback<> onReorder;    // a card was carried to another place
  int m_iNowTeamId = 1;    // whose skill choices these are

  OPERATION(OnClick_CharLeaveTeam, Ref<SceneObject> card);
  OPERATION(OnClick_SelectSkill, Ref<SceneObject> button);
  OPERATION(UpdateNowTeam) { onReorder(); }

  void Show(const t_account_team& team);
  void Select(int place);  // marks it, or none with -1
  int selected() const { return m_selected; }
  void SelectSkill(int place, const std::string& skill);  // "Skill1" to "Skill3"
  t_account_team::Slots shown() const;                    // "0" where no card is
  // Who was tapped in the list joins the team, or leaves it: his place, -1 when he has left, none when it's full.
  static std::optional<int> Toggle(t_account_team& team, const std::string& sn);
  int PlaceOf(Ref<SceneObject> object) const;  // the place that it stands in, or -1
  // Pictures, names and the mark on "Skill1" to "Skill3" below the panel.
  static void ShowSkills(const Ref<SceneObject>& panel, const std::string& sn, int marked);
  static int SkillIndex(const std::string& button);           // 0 for "Skill1"
  static int& SupportSkill(t_account_team& team, int place);  // for teams that keep it themselves

 private:
  void ShowCard(int place, const std::string& sn);
  void ShowSupport(int place, const std::string& sn);

  int m_selected = -1;
};
