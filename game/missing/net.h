// What the network layer needs and other folders do not have yet.
#pragma once

#include "game/game.h"

namespace FightingStageCenter {
void ClearCharAbLoadingList();
void AddToCharAbLoadingList(const std::string& bundle);
}  // namespace FightingStageCenter
