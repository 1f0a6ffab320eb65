// Carts to guard and to rob.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(ESCORT_TEAM_SHOW);
EVENT(ESCORT_PATH_SHOW);
EVENT(ESCORT_GUARD_CART_SHOW);
EVENT(ESCORT_ROB_CART_SHOW);
EVENT(ESCORT_AUGUR_SHOW);
EVENT(ESCORT_ROB_TIME_RESET);
EVENT(FAKE_ESCORT_GUARD_START);
EVENT(Augur_Sound);
EVENT(ESCORT_BLACKMAN_SHOW);
EVENT(ESCORT_Bomb_Show);

}  // namespace GameEventDef
