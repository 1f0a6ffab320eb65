#include "game/missing/app.h"

#include "game/data/records/stages.h"

Row<t_stage_data> GameDataSystem::GetStageData(int, int, int) { return nullptr; }
