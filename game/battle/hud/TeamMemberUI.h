// A hero who waits for his turn. A tap lets him take over, once he has rested.
#pragma once

#include "game/battle/hud/TeamBtn_UI.h"

class TeamMemberUI : public TeamBtn_UI {
  COMPONENT(TeamMemberUI, TeamBtn_UI)
  FIELD(Ref<UILabel>, m_cd_time_label);

 private:
  void Update() override;
  void SetCounting(bool counting);
  bool m_start_cd_counting = false;
};
