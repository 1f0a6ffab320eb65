// What a mission pays, in places with an icon and an amount.
#pragma once

#include "game/game.h"

namespace ForceRewards {

// The first rewards of a package, in percent of what it says; the places behind them are hidden.
void Show(const std::vector<Ref<SceneObject>>& places, int package_id, int percent = 100,
          const std::string& colour = "");

}  // namespace ForceRewards
