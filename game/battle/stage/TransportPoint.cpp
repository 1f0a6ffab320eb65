#include "game/battle/stage/TransportPoint.h"

REGISTER(TransportPoint)
