#pragma once

#include "game/battle/hud/FlyingNumbers.h"

// Over an enemy: straight up.
class Enemy_Demage : public FlyingNumbers {
  COMPONENT(Enemy_Demage, FlyingNumbers)
  void Start_Initial() override;

 private:
  void Start_Collect() override;
};
