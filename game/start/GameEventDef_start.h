// The start.
#pragma once

#include "game/app/GameEventManager.h"

namespace GameEventDef {

EVENT(CUMULATED_LOGIN_ESC);

}  // namespace GameEventDef
