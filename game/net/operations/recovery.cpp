/*
 * Applies a refill answer to the stored amount and to its timer.
 */
#include "game/net/operations/recovery.h"

#include "game/data/GameDataSystem_account.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(93, CheckSpellPointsHandler)
ENTER_HANDLER(202, CheckBlockFightTimeHandler)

bool Recover(const RecoveryResponse& response) {
  // Both results are taken before they are joined. With the calls inside `||`, a new amount would
  // skip the timer.
  const bool amount = GameDataSystem::SetAccountResource(response.ap_data);
  const bool timer = AppNetworkSystem::SetupTimer(response.timer_data);
  return amount || timer;
}
