// The map, and the result of a fight.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(FIGHT_RESULT_INVITE);
EVENT(STAGE_MENU_HIDE);
EVENT(FIGHT_AWARDS_SHOW);
EVENT(FIGHT_AWARDS_HIDE);
EVENT(DUNGEON_WIN);

}  // namespace GameEventDef
