#include "game/battle/stage/CharacterPoint.h"

REGISTER(CharacterPoint)
