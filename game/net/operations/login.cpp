#include "game/net/operations/login.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(8, LoginHandler)
ENTER_HANDLER(9, HelloWorldHandler)
ENTER_HANDLER(276, FbLoginCheckHandler)
ENTER_HANDLER(277, FbInviteFriendsHandler)
