// Where the way to the next block opens.
#pragma once

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

class TransportPoint : public ParamPoint<TP_params> {
  COMPONENT(TransportPoint, ObjectPoint)
  std::string defaultID() const override { return "TransportPoint"; }
  std::string defaultInstanceName() const override { return "Portal"; }
  Ref<SceneObject> CreateSceneObject() override;
};
