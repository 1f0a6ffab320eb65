// What makes heroes grow.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(MAGIC_WEAPON_SHOW);
EVENT(MAGIC_WEAPON_SELECT);
EVENT(HIDE_MASTRER_WINDOW);
EVENT(REFRESH_MASTER_VALUE);
EVENT(CHECK_CHAR_TRAINING_FINISH);

}  // namespace GameEventDef
