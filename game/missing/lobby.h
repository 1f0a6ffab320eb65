// Until nobody asks here any more.
#pragma once

#include "game/teams/MainMemberNameUnit.h"
#include "game/teams/TeamLevelUnLockHintUI.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/tutorial/TeachingManager.h"
#include "game/battle/hud/TouchDetector.h"
#include "game/lobby/MyCharacterStage.h"
#include "game/missing/ui.h"
