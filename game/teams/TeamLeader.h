// A team that nobody leads does not fight. Whoever leads into a fight asks here before it is paid.
#pragma once

#include "game/data/records/team.h"

bool HasLeader(int team_type = TEAM_TYPE::STAGE_TEAM);  // if not, the player is told
