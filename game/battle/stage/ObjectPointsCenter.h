// The points of a stage's layout: where fighters, portals and areas are to be.
#pragma once

#include "game/game.h"

namespace ObjectPointsCenter {
inline void Clear() {}
}  // namespace ObjectPointsCenter
