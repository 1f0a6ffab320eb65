/*
 * Passes the server's stamina check to Recover and announces an update only when that returns
 * true.
 */
#include "game/net/operations/vip.h"

#include "game/data/GameDataSystem.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(58, ChangeApHandler)
ENTER_HANDLER(91, CheckGameApHandler)
ENTER_HANDLER(166, GetAccountVipRankDataHandler)
ENTER_HANDLER(167, BuyVipPackageHandler)
ENTER_HANDLER(193, ConfirmActiveCodeHandler)

void CheckGameApHandler::OnSuccess() {
  if (Recover(response())) GameDataSystem::DispatchGameApUpdate();
}
