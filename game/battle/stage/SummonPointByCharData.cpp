#include "game/battle/stage/SummonPointByCharData.h"

REGISTER(SummonPointByCharData)
