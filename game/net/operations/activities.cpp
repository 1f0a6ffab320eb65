#include "game/net/operations/activities.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(203, GetActivityScheduleTableHandler)
ENTER_HANDLER(204, CheckAccountActivityScheduleHandler)
ENTER_HANDLER(205, CheckAccountActivityRecordsHandler)
ENTER_HANDLER(206, ConfirmActivityRewardHandler)
ENTER_HANDLER(287, GetTreasureBowlDataHandler)
ENTER_HANDLER(288, GetAccountTreasureBowlRecordsHandler)
ENTER_HANDLER(289, DrawTreasureBowlHandler)
ENTER_HANDLER(326, GetActivityPiecesFusionDataHandler)
ENTER_HANDLER(327, ActivityPiecesFusionHandler)
