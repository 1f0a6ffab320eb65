// Where enemies of waves appear.
#pragma once

#include "game/battle/stage/ObjectPoint.h"
#include "game/battle/stage/StageJsonData.h"

// GetIndex returns m_iCharIndex, so ObjectPointsCenter::FindObject finds a spawn point by that
// number, and the first one if several share it.
class SpawnPoint : public ParamPoint<Spawn_params> {
  COMPONENT(SpawnPoint, ObjectPoint)
  std::string defaultID() const override { return "SpawnPoint"; }
  std::string defaultInstanceName() const override { return "spawn"; }
  int GetIndex() const override { return m_params->m_iCharIndex; }
  void BuildParams_ToInst() override;
};
