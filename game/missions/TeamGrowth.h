#pragma once

#include "game/game.h"

// A reward may have raised the team's level: once it has been seen, the player is told of that, too.
void ShowTeamGrowth(Component& owner, int level_before);
