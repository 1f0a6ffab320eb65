#include "game/net/operations/travel.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(282, GetXiaTravelMissionDataHandler)
ENTER_HANDLER(283, XiaTravelStartMissionHandler)
ENTER_HANDLER(284, XiaTravelChangeMissionHandler)
ENTER_HANDLER(285, GetAccountXiaTravelMissionHandler)
ENTER_HANDLER(286, ConfirmXiaTravelMissionRewardHandler)
