// Robbers that a cart has met, in the list of them.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/teams/TeamMemberInterface.h"

struct EscortRobTeamData;

class EscortGuardFightTeam : public Component {
  COMPONENT(EscortGuardFightTeam, Component)
  FIELD(Ref<UILabel>, m_labelTeamName);
  FIELD(Ref<UILabel>, m_labelTeamFightPoints);
  FIELD(Ref<SceneObject>, m_objFightWin);  // for the guards
  FIELD(Ref<SceneObject>, m_objFightLose);
  FIELD(std::array<Ref<TeamMemberInterface>, 5>, m_Members);

  void SetRobTeam(const EscortRobTeamData& team);
};
