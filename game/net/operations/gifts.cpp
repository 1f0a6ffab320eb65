#include "game/net/operations/gifts.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(174, GetAccountDailyGiftHandler)
ENTER_HANDLER(175, ConfirmAccountDailyGiftHandler)
ENTER_HANDLER(176, GetCumulativeLoginDataHandler)
ENTER_HANDLER(177, ConfirmCumulativeLoginRewardHandler)
ENTER_HANDLER(191, GetOnlineRewardDataHandler)
ENTER_HANDLER(192, ConfirmOnlineRewardHandler)
ENTER_HANDLER(278, CheckUpdateRewardHandler)
ENTER_HANDLER(279, UpdateRewardPreorderHandler)
ENTER_HANDLER(280, UpdateRewardReceiveHandler)
