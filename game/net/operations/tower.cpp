#include "game/net/operations/tower.h"

#include "game/data/GameDataSystem_arenas.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/operations/fights.h"

ENTER_HANDLER(151, PVPC_GetStageDef_Handler)
ENTER_HANDLER(152, PVPC_GetData_Handler)
ENTER_HANDLER(153, PVPC_ResetData_Handler)
ENTER_HANDLER(154, PVPC_GetOpponentCharData_Handler)
ENTER_HANDLER(155, PVPC_GetKeeperData_Handler)
ENTER_HANDLER(156, PVPC_UpdateMyTeam_Handler)
ENTER_HANDLER(157, PVPC_GetMyWarehouseCharData_Handler)
ENTER_HANDLER(158, PVPC_SaveFightResult_Handler)
ENTER_HANDLER(159, PVPC_StartMatch_Handler)
ENTER_HANDLER(160, PVPC_ReviveChar_Handler)
ENTER_HANDLER(161, PVPC_GetReward_Handler)
ENTER_HANDLER(162, PVPC_GetAccountPvpcShopHandler)
ENTER_HANDLER(163, PVPC_RefreshAccountPvpcShopHandler)
ENTER_HANDLER(164, PVPC_BuyPvpcShopItemHandler)
ENTER_HANDLER(165, PVPC_QuickPlay_Handler)

void PVPC_StartMatch_Handler::OnSuccess() {
  PlayStageStartHandler::m_stage_key = response().stage_key;
  Handler::OnSuccess();
}

void PVPC_GetStageDef_Handler::OnSuccess() { GameDataSystem::BuildPVPC_StageData(response().stage_data); }
