#include "game/battle/stage/StageWaveManager.h"

REGISTER(StageWaveManager)
