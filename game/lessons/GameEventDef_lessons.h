// The tutorial's screens.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(TEACHING_PART_HIDE);
EVENT(TIPS_BAR_SHOW);
EVENT(TIPS_BAR_END);

}  // namespace GameEventDef
