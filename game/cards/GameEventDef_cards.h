// Cards of heroes and things.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(SHOW_HINT_WINDOW);
EVENT(HIDE_HINT_WINDOW);
EVENT(CHAR_INFO_GREEN_POINT_SHOW);
EVENT(SET_REDBALL_COUNT_BY_EVENT);

}  // namespace GameEventDef
