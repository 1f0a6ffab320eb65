// Where a friend comes in.
#pragma once

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

// ParamPoint keeps its record and places it. It makes no figure itself: CreateSceneObject stays
// the base's, which returns null.
class FriendPoint : public ParamPoint<FriendPointParams> {
  COMPONENT(FriendPoint, ObjectPoint)
  std::string defaultID() const override { return "FriendPoint"; }
  std::string defaultInstanceName() const override { return "friend"; }
};
