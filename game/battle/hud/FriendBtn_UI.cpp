#include "game/battle/hud/FriendBtn_UI.h"

REGISTER(FriendBtn_UI)
