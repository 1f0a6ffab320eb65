// The other player's team, across from the own one.
#pragma once

#include "game/battle/hud/TeamBtn_UI.h"
#include "game/battle/hud/TeamSubUI.h"

class OpponentTeamUI : public Component {
  COMPONENT(OpponentTeamUI, Component)
  FIELD(std::array<Ref<TeamBtn_UI>, 3>, m_MemberBtn);
  FIELD(std::array<Ref<TeamSubUI>, 2>, m_Subs);

 private:
  void Awake() override;
  TeamSubs m_supporters;
};
