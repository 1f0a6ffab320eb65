// The arrow on the ground that points from the steered hero to the next target.
#pragma once

#include "game/game.h"

class PlayerAttackingDirectionDummy : public Component {
  COMPONENT(PlayerAttackingDirectionDummy, Component)
  void SetDirection(const Vec3& direction) { object().SetForward(direction); }
  void Show() { object().SetActive(true); }
  void Hide() { object().SetActive(false); }
};
