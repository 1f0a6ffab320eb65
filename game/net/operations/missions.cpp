#include "game/net/operations/missions.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(168, GetAchievementData_Handler)
ENTER_HANDLER(169, GetAccountAchievementValues_Handler)
ENTER_HANDLER(170, ConfirmGetRewardFromAchievement_Handler)
ENTER_HANDLER(171, GetDailyMissionDataHandler)
ENTER_HANDLER(172, GetDailyMissionRecordsHandler)
ENTER_HANDLER(173, GetDailyMissionRewardHandler)
ENTER_HANDLER(189, GetNewbieMissionDataHandler)
ENTER_HANDLER(190, ConfirmNewbieMissionRewardHandler)
