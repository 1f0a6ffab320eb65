#include "game/net/operations/diagnostics.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(344, PacketTest)
