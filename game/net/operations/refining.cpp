/*
 * Enters the refining handlers under their numbers; two of them store rows before the base's step,
 * the others leave success to the base.
 */
#include "game/net/operations/refining.h"

#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(37, StarUpCharHandler)
ENTER_HANDLER(46, RecastingEquipHandler)
ENTER_HANDLER(47, RecastingCharHandler)
ENTER_HANDLER(55, TrainingRoomInHandler)
ENTER_HANDLER(56, TrainingRoomOutHandler)
ENTER_HANDLER(61, MergeFusionHandler)
ENTER_HANDLER(290, ConfirmAccountMasterLevelUpHandler)
ENTER_HANDLER(314, ExchangeTrainHandler)

void ConfirmAccountMasterLevelUpHandler::OnSuccess() {
  const auto& master = response().account_master_level;
  // Without a row in the answer, the level already held stays.
  if (master) GameDataSystem::own::m_account_master_level = master;
  Handler::OnSuccess();
}

void ExchangeTrainHandler::OnSuccess() {
  GameDataSystem::ReplaceWarehouseChar(response().account_warehouse_char_rows);
  Handler::OnSuccess();
}
