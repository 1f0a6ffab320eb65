/*
 * Enters the magic weapon handlers under their numbers and passes the rows of successful answers
 * to GameDataSystem. The two Get handlers hand their rows to Build functions and stop there.
 * Unlocking, succinct and its cancelling use Update functions and then call Handler::OnSuccess, so
 * the rows are handed over before the base takes its step.
 */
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

void MW_GetAccountUnlockHandler::OnSuccess() {
  GameDataSystem::BuildAccountMagicWeaponData(response().data_rows);
  GameDataSystem::BuildAccountMagicWeaponUnlockData(response().unlock_rows);
}

void MW_UnlockHandler::OnSuccess() {
  GameDataSystem::UpdateAccountMagicWeaponData(response().weapon_data_rows);
  GameDataSystem::UpdateAccountMagicWeaponUnlockData(response().unlock_data_rows);
  GameDataSystem::UpdateAccountMagicWeaponValuesData(response().values_data_rows);
  Handler::OnSuccess();
}

void MW_SuccinctHandler::OnSuccess() {
  // change_rows may be missing, and then the queue is left alone. The values in data_rows are
  // passed on either way.
  if (response().change_rows) GameDataSystem::UpdateQueueMagicWeaponValuesData(response().change_rows);
  GameDataSystem::UpdateAccountMagicWeaponValuesData(response().data_rows);
  Handler::OnSuccess();
}
void MW_SuccinctCancelHandler::OnSuccess() {
  GameDataSystem::UpdateAccountMagicWeaponValuesData(response().data_rows);
  Handler::OnSuccess();
}
