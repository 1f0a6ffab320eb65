/*
 * Gives the params their default id before the base builds from them.
 */
#include "game/battle/stage/SpawnPoint.h"

REGISTER(SpawnPoint)

void SpawnPoint::BuildParams_ToInst() {
  m_params->id = defaultID();
  ParamPoint::BuildParams_ToInst();
}
