#include "game/net/operations/tutorial.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(182, AccountTutorialStartHandler)
ENTER_HANDLER(183, AccountTutorialPartHandler)
ENTER_HANDLER(184, UpdateAccountTutorialHandler)
