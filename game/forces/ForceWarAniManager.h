// An effect that is gone once its clip has run.
#pragma once

#include "game/game.h"

class ForceWarAniManager : public Component {
  COMPONENT(ForceWarAniManager, Component)
  OPERATION(SetActiveHide) { object().SetActive(false); }
};
