#include "game/net/operations/force_war.h"

#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(252, GVG_GetWarehouseCharData_Handler)
ENTER_HANDLER(253, GVG_FightStandbyHandler)
ENTER_HANDLER(254, GVG_FightStartHandler)
ENTER_HANDLER(255, GVG_FightMatchHandler)
ENTER_HANDLER(256, GVG_FightResultHandler)
ENTER_HANDLER(257, GVG_RankCommandHandler)
ENTER_HANDLER(258, GVG_InspireHandler)
ENTER_HANDLER(259, GVG_GetRankingRewardHandler)
ENTER_HANDLER(260, GVG_CheckFightTimesRewardHandler)
ENTER_HANDLER(261, GVG_UseGoldPelletHandler)
ENTER_HANDLER(262, GVG_GetRankCommandRecordsHandler)
ENTER_HANDLER(263, GVG_GetRankCommandReleaseRecordsHandler)
ENTER_HANDLER(264, GVG_GetInspireRecordsHandler)
ENTER_HANDLER(265, GVG_GetBroadcastRecordsHandler)
ENTER_HANDLER(266, GVG_GetOpponentTeamData_Handler)

void GVG_FightStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  Handler::OnSuccess();
}
