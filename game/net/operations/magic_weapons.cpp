#include "game/net/operations/magic_weapons.h"

#include "game/data/GameDataSystem_items.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(315, MW_CheckUnlockHandler)
ENTER_HANDLER(316, MW_GetAccountUnlockHandler)
ENTER_HANDLER(317, MW_GetAccountValuesHandler)
ENTER_HANDLER(318, MW_UnlockHandler)
ENTER_HANDLER(319, MW_SuccinctHandler)
ENTER_HANDLER(320, MW_SuccinctCancelHandler)

void MW_GetAccountValuesHandler::OnSuccess() {
  GameDataSystem::BuildAccountMagicWeaponValuesData(response().data_rows);
}
