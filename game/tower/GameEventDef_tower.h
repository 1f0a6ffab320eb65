// The tower.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(TREASURE_FIGHT_PREPARE_SHOW);
EVENT(TOWER_OPPONENT_DATA_SHOW);
EVENT(TOWER_KEEPER_DATA_SHOW);

}  // namespace GameEventDef
