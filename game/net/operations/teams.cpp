#include "game/net/operations/teams.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(101, PlayTutorialFriendHandler)
ENTER_HANDLER(113, AccountTeamHandler)
ENTER_HANDLER(210, ConfirmTeamLevelRewardHandler)
ENTER_HANDLER(211, BuyTeamLevelPackageHandler)
