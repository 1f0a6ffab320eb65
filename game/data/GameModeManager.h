#pragma once

#include "game/app/GameGlobalMode.h"

namespace GameModeManager {
// The mode that the stage's row tells, else the given one.
void SetupGameMode(int chapter_id, int stage_id, int rank_id, GameMode loacl_mode, int element_ratio);
}  // namespace GameModeManager
