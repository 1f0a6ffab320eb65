// Where an enemy, a boss or a bystander is to stand.
#pragma once

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

class CharacterPoint : public ParamPoint<CP_params> {
  COMPONENT(CharacterPoint, ObjectPoint)
  std::string defaultInstanceName() const override { return "enemy"; }
};
