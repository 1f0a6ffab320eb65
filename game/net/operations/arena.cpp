#include "game/net/operations/arena.h"

#include "game/net/AppNetworkSystem.h"
#include "game/net/operations/fights.h"

ENTER_HANDLER(135, PVPConferenceSignUpHandler)
ENTER_HANDLER(139, PVPB_GetMyData_Handler)
ENTER_HANDLER(140, PVPB_GetGroupData_Handler)
ENTER_HANDLER(141, PVPB_GetOpponentTeamData_Handler)
ENTER_HANDLER(142, PVPB_GetMyOpponent_Handler)
ENTER_HANDLER(143, PVPB_SaveMatchResult_Handler)
ENTER_HANDLER(144, PVPB_BuyPoints_Handler)
ENTER_HANDLER(145, PVPB_GetOpponentCharData_Handler)
ENTER_HANDLER(146, PVPB_UpdateMyTeam_Handler)
ENTER_HANDLER(147, PVPB_GetRewardList_Handler)
ENTER_HANDLER(148, PVPB_GetAccountPvpbShopHandler)
ENTER_HANDLER(149, PVPB_RefreshAccountPvpbShopHandler)
ENTER_HANDLER(150, PVPB_BuyPvpbShopItemHandler)

void PVPB_GetOpponentCharData_Handler::OnSuccess() {
  PlayStageStartHandler::m_stage_key = response().stage_key;
  Handler::OnSuccess();
}
