#pragma once

#include "game/battle/hud/FlyingNumbers.h"

// Over one of the player's side: up and down again beside the head.
class Player_Demage : public FlyingNumbers {
  COMPONENT(Player_Demage, FlyingNumbers)
  void Start_Initial() override;

 private:
  void Start_Collect() override;
};
