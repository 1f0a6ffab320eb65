// What the next levels of the team unlock.
#pragma once

#include "game/game.h"

class TeamLevelUnLockHintUI : public Component {
  COMPONENT(TeamLevelUnLockHintUI, Component)
  void Refresh() {}
};
