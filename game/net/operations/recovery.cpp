#include "game/net/operations/recovery.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(93, CheckSpellPointsHandler)
ENTER_HANDLER(202, CheckBlockFightTimeHandler)
