#include "game/battle/stage/StartPoint.h"

REGISTER(StartPoint)
