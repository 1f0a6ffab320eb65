#include "game/net/operations/team_stages.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(328, TS_CreateRoomHandler)
ENTER_HANDLER(329, TS_JoinRoomHandler)
ENTER_HANDLER(330, TS_ExitRoomHandler)
ENTER_HANDLER(331, TS_CloseRoomHandler)
ENTER_HANDLER(332, TS_KickRoomMemberHandler)
ENTER_HANDLER(335, TS_GetRoomListHandler)
ENTER_HANDLER(336, TS_GetNowJionRoomHandler)
ENTER_HANDLER(337, TS_GetRoomDataHandler)
ENTER_HANDLER(338, TS_GetRoomMemberDataHandler)
ENTER_HANDLER(339, TS_GetMoreRewardHandler)
ENTER_HANDLER(340, TS_GetExRewardHandler)
ENTER_HANDLER(341, TS_GetMoreExRewardHandler)
ENTER_HANDLER(342, TS_CheckExRewardRecordHandler)
