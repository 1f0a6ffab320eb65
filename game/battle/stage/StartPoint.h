// Where a fighter of the team, or of the other one, begins.
#pragma once

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

class StartPoint : public ParamPoint<SP_params> {
  COMPONENT(StartPoint, ObjectPoint)
  std::string defaultID() const override { return "StartPoint"; }
  std::string defaultInstanceName() const override { return "start"; }
};
