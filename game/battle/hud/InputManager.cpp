#include "game/battle/hud/InputManager.h"

REGISTER(InputManager)
