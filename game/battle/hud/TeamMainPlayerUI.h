// The steered hero. It warns when he is about to fall.
#pragma once

#include "game/battle/hud/TeamBtn_UI.h"

class TeamMainPlayerUI : public TeamBtn_UI {
  COMPONENT(TeamMainPlayerUI, TeamBtn_UI)
  FIELD(Ref<UILabel>, m_hp_label);

 private:
  void SetUpHp() override;
  bool m_low_hp_alert = false;
};
