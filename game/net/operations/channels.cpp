#include "game/net/operations/channels.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(2, CheckChannelTokenLumoHandler)
ENTER_HANDLER(3, CheckChannelTokenFennHandler)
ENTER_HANDLER(4, CheckChannelTokenYurnHandler)
ENTER_HANDLER(5, CheckChannelTokenDunmereHandler)
ENTER_HANDLER(6, CheckChannelTokenFacebookHandler)
ENTER_HANDLER(7, CheckChannelTokenBrenloHandler)
