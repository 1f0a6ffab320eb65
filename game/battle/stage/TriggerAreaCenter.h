// All areas of a stage in which something happens to those who step on them.
#pragma once

#include "game/game.h"

namespace TriggerAreaCenter {
inline void Setup_AllTriggerArea() {}
inline void Active_AllTriggerArea() {}
inline void Clear() {}
}  // namespace TriggerAreaCenter
