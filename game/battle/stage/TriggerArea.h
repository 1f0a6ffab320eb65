// Ground on which something happens to the steered hero.
#pragma once

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

class TriggerArea : public ParamPoint<TA_params> {
  COMPONENT(TriggerArea, ObjectPoint)
  std::string defaultID() const override { return "TriggerArea"; }
  std::string defaultInstanceName() const override { return "area"; }
  void BuildParams_ToInst() override;
};
