#include "game/teams/TeamLevelUnLockHintUI.h"

REGISTER(TeamLevelUnLockHintUI)
