// On an enemy whose fall brings the next step of a lesson.
#pragma once

#include "game/game.h"

class TeachingAfterKill : public Component {
  COMPONENT(TeachingAfterKill, Component)

 private:
  void Awake() override;
};
