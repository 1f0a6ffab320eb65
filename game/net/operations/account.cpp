#include "game/net/operations/account.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(17, GetGameTipsHandler)
ENTER_HANDLER(22, GetAccountDataHandler)
ENTER_HANDLER(25, GetAccountResourceHandler)
ENTER_HANDLER(26, ChangeUsernameHandler)
ENTER_HANDLER(27, RandomUsernameHandler)
ENTER_HANDLER(28, ApplyUsernameHandler)
ENTER_HANDLER(281, CheckCelebrityTitleHandler)
