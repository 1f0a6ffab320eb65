// Event stages and the board game.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(RICH_MENU_SHOW);
EVENT(RICH_SELECT_EVENT);
EVENT(RICH_DIRECT_EVENT);
EVENT(RICH_REWARD_EVENT);
EVENT(RICH_EVENT_TIMEUP);
EVENT(CHANCE_UP_CHARS_REFRESH);
EVENT(CHANCE_UP_CHARS_HIDE);

}  // namespace GameEventDef
