// What the application core needs and other folders do not have yet.
#pragma once

#include "game/game.h"

struct t_stage_data;

namespace GameDataSystem {
Row<t_stage_data> GetStageData(int chapter_id, int stage_id, int rank_id);
}
