// On an enemy whose next spell brings the next step of a lesson.
#pragma once

#include "game/game.h"

class TeachingWhenSpellStart : public Component {
  COMPONENT(TeachingWhenSpellStart, Component)

 private:
  void Awake() override;
};
