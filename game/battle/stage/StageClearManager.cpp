#include "game/battle/stage/StageClearManager.h"

REGISTER(StageClearManager)
