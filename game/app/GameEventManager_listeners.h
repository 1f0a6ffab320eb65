// Whether an event finds anybody.
#pragma once

#include "game/app/GameEventDef.h"

namespace GameEventManager {

bool HasListener(GameEventDef event_name);

}  // namespace GameEventManager
