// What has been granted.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(DO_CHECK_TEAM_LEVEL_UP);
EVENT(SHOW_REWARD_UI);
EVENT(SHOW_CHAR_ANIM);
EVENT(CHECK_CHAR_PIECE);

}  // namespace GameEventDef
