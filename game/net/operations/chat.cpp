#include "game/net/operations/chat.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(18, GetAnnounceListHandler)
ENTER_HANDLER(115, GetLeaderInfoHandler)
ENTER_HANDLER(186, RefreshMarqueeHandler)
ENTER_HANDLER(187, GetSystemMarqueeListHandler)
ENTER_HANDLER(212, GetRankingDataHandler)
ENTER_HANDLER(274, ChatroomGetMessageHandler)
ENTER_HANDLER(275, ChatroomAddMessageHandler)
