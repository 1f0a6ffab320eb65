// Tells the camera how many enemies the steered hero fights, and how far they spread.
#pragma once

#include "game/game.h"

class PlayerAttackingViewDummy : public Component {
  COMPONENT(PlayerAttackingViewDummy, Component)

 private:
  void LateUpdate() override;
};
