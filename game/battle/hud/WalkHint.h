// Tells newcomers that a touch on the ground leads the hero there, until they have found it out. A lesson says it
// better.
#pragma once

#include "game/game.h"

class WalkHint : public Component {
  COMPONENT(WalkHint, Component)

 private:
  void Awake() override;
  void Update() override;
  void Show();
  Vec3 m_start{0};
};
