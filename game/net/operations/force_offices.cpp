#include "game/net/operations/force_offices.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(236, GetForceBattleRankingHandler)
ENTER_HANDLER(237, GetForceTopRankingHandler)
ENTER_HANDLER(238, GetForceRankingHandler)
ENTER_HANDLER(239, ForceWorshipHandler)
ENTER_HANDLER(240, GetForceWorshipRecordHandler)
ENTER_HANDLER(241, ForceGreetingsHandler)
ENTER_HANDLER(242, GetForceGreetingsRecordHandler)
ENTER_HANDLER(246, GetCustomForceMissionListHandler)
ENTER_HANDLER(247, ReleaseCustomForceMissionHandler)
ENTER_HANDLER(248, CheckForceMissionHandler)
ENTER_HANDLER(249, GetForceMissionRecordsHandler)
ENTER_HANDLER(250, GetAccountForceMissionRecordsHandler)
ENTER_HANDLER(251, GetAccountForceMissionRewardHandler)
