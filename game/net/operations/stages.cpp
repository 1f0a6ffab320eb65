#include "game/net/operations/stages.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(92, CheckGameMoneyHandler)
ENTER_HANDLER(95, PlayStageFriendHandler)
ENTER_HANDLER(98, PlayStageQuicklyHandler)
ENTER_HANDLER(100, ConfirmStageFullStarRewardHandler)
ENTER_HANDLER(102, ConfirmChapterRewardHandler)
ENTER_HANDLER(114, UpdateTeamFightPointsHandler)
