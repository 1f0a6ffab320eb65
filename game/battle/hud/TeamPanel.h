// The team on the fight's screen: who is steered, and the others, who take over at a tap.
#pragma once

#include "game/battle/hud/TeamMainPlayerUI.h"
#include "game/battle/hud/TeamMemberUI.h"
#include "game/battle/hud/TeamSubUI.h"

class TeamPanel : public Component {
  COMPONENT(TeamPanel, Component)
  FIELD(std::array<Ref<TeamBtn_UI>, 3>, m_MemberBtn);  // the steered hero first
  FIELD(std::array<Ref<TeamSubUI>, 2>, m_Subs);
  OPERATION(OnTeamBtn1Clicked);
  OPERATION(OnTeamBtn2Clicked);
  OPERATION(OnTeamBtn3Clicked);

 private:
  void Awake() override;
  void LearnLessons();
  void OnCharIconSet(GameEvent& event);
  void OnCharIconSwap(GameEvent& event);
  void InviteOthers();
  void TeamMemberUIActive(bool shown);
  void ShowMember(int index, bool blocked);

  TeamSubs m_supporters;
  std::array<Ref<SceneObject>, 3> m_NowMemberTransform;
  std::size_t m_counter = 0;  // who came so far
  bool m_leader_is_weak = false;
};
