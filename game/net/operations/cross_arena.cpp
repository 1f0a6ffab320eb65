#include "game/net/operations/cross_arena.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(291, CA_SignUpHandler)
ENTER_HANDLER(292, CA_CheckSignUpHandler)
ENTER_HANDLER(293, CA_UpdatTeamHandler)
ENTER_HANDLER(294, CA_GetTeamDataHandler)
ENTER_HANDLER(295, CA_GetAllMatchRecordsHandler)
ENTER_HANDLER(296, CA_GetPreMatchRecordsHandler)
ENTER_HANDLER(297, CA_GetSemiFinalMatchRecordsHandler)
ENTER_HANDLER(298, CA_GetFinalMatchRecordsHandler)
ENTER_HANDLER(299, CA_GetChampionHandler)
ENTER_HANDLER(300, CA_BetHandler)
ENTER_HANDLER(301, CA_CheckBetBonusHandler)
ENTER_HANDLER(302, CA_GetBetRecordsHandler)
ENTER_HANDLER(303, CA_CheckMatchRewardHandler)
ENTER_HANDLER(304, CA_GetMatchRewardHandler)
ENTER_HANDLER(305, CA_GetOthersTeamDataHandler)
