// The ground before the steered hero: who stands there is his target while he is steered by the pad.
#pragma once

#include "game/game.h"

class VirtualPadAttackingView : public Component {
  COMPONENT(VirtualPadAttackingView, Component)
  Ref<SceneObject> PickupNearestEnemy() const;
};
