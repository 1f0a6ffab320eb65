#include "game/net/operations/adventures.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(178, GetAccountAdventureDataHandler)
ENTER_HANDLER(179, ConfirmAdventureRecordHandler)
