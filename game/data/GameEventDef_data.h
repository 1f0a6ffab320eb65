// What changes in the store.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(REFRESH_ACHIEVEMENT);
EVENT(REFRESH_DAILY_MISSION);
EVENT(FORCE_WAR_BROADCAST_COMMAND);
EVENT(ON_GAME_AP_UPDATE);
EVENT(IN_FIGHT_DATA_UPDATE);
EVENT(VIP_LEVEL_UP);

}  // namespace GameEventDef
