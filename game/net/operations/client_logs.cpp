/*
 * Enters four reporting handlers, none of which does anything of its own with the answer.
 */
#include "game/net/operations/client_logs.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(20, AddAccountInputLog)
ENTER_HANDLER(21, SendClientLogHandler)
ENTER_HANDLER(185, SendQAHandler)
ENTER_HANDLER(343, AddDlLogHandler)
