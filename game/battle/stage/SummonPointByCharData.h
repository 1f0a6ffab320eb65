// Calls others when somebody is hurt.
#pragma once

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

class SummonPointByCharData : public ParamPoint<SummonPointParam> {
  COMPONENT(SummonPointByCharData, ObjectPoint)
  std::string defaultID() const override { return "SummonPointByCharData"; }
  std::string defaultInstanceName() const override { return "Summon"; }
};
