#include "game/battle/hud/VirtualPadAttackingView.h"

REGISTER(VirtualPadAttackingView)
