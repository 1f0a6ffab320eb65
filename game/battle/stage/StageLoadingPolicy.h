// What each mode of the game brings into its fights.
#pragma once

#include <set>

#include "game/game.h"

namespace StageLoadingPolicy {

// The scene with the fight's machinery and its screen. Empty for a mode that doesn't fight.
std::string GetStageStuffName();
// The figures of both teams, and the cart of an escort.
std::set<std::string> Prepare_Character_Loading_List();

}  // namespace StageLoadingPolicy
