#pragma once

#include "game/battle/hud/FlyingNumbers.h"

// What has just been gathered: "+150" rises over the hero and goes.
class GetMoneyUI : public FlyingNumbers {
  COMPONENT(GetMoneyUI, FlyingNumbers)
  void Start_Initial() override;

 private:
  void Start_Collect() override { object().Destroy(); }
};
