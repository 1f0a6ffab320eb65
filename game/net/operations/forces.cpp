/*
 * Takes the answers about forces, their stages and their shop into GameDataSystem, where the rest
 * of the game reads them. Handlers whose answer extends LogsResponse or RewardsResponse also run
 * the inherited OnSuccess; those with a plain WWWResponse only store their rows. The shop has two
 * sources, fetching and refreshing, and both replace the same list, so the later answer wins.
 */
#include "game/net/operations/forces.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/TeachingManager_learnt.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/ShopRows.h"

ENTER_HANDLER(233, ForceJoinHandler)
ENTER_HANDLER(234, ForceDefectionHandler)
ENTER_HANDLER(235, GetAccountForceDataHandler)
ENTER_HANDLER(243, GetAccountForceResourceUseTimesHandler)
ENTER_HANDLER(244, ForceBuyDefectionPointHandler)
ENTER_HANDLER(245, CheckForceBalanceHandler)
ENTER_HANDLER(269, GetForceStageTreasureHandler)
ENTER_HANDLER(270, GetForceStageProgressHandler)
ENTER_HANDLER(271, ForceShopRefreshItemHandler)
ENTER_HANDLER(272, GetAccountForceShopDataHandler)
ENTER_HANDLER(273, BuyForceShopItemHandler)

void GetAccountForceDataHandler::OnSuccess() {
  // Zero still arrives in OnSuccess, so it has to be told apart before force_data is read. A fresh
  // row with only the guid filled in stands for an account without a force, and readers find a row
  // instead of null.
  if (response().err_code == 0) {  // the account is in none
    GameDataSystem::own::m_account_force = MakeRow<t_account_force>();
    GameDataSystem::m_account_force->guid = GameGlobalVariables::account_guid;
    return;
  }
  GameDataSystem::own::m_force_battle_win_times_reward_record = response().win_times_reward_record;
  GameDataSystem::own::m_force_battle_ranking_reward_record = response().ranking_reward_record;
  GameDataSystem::own::m_account_force = response().force_data;
}

void GetForceStageTreasureHandler::OnSuccess() {
  Handler::OnSuccess();
  GameDataSystem::SetupMyTreasureRecord(response().treasure_record);
}

void GetForceStageProgressHandler::OnSuccess() {
  GameDataSystem::SetupMyTreasureRecord(response().treasure_record);
  GameDataSystem::SetupStageProgressData(response().stage_progress);
  // Comes last so that the log is refreshed with both the treasures and the progress of this
  // answer in place.
  GameDataSystem::RefreshForceStageLog();
}

void ForceJoinHandler::OnSuccess() {
  Handler::OnSuccess();
  TeachingManager::Pass(static_cast<int>(TeachingDef::FORCE_JOIN));
}

void CheckForceBalanceHandler::OnSuccess() {
  // Emptied before the inherited step, so ids from an earlier check are gone when that step runs
  // and nothing it does is wiped afterwards.
  GameDataSystem::own::m_BlockForceIds = std::vector<int>();
  Handler::OnSuccess();
}

void GetAccountForceResourceUseTimesHandler::OnSuccess() {
  GameDataSystem::BuildAccountForceResourceUseTimes(response().data_rows);
}

void ForceShopRefreshItemHandler::OnSuccess() {
  Handler::OnSuccess();
  // Without rows in the answer the shop already held stays as it is.
  if (const auto& rows = response().rows) GameDataSystem::own::m_market_force_shop_data = ShopRows(rows);
}
void GetAccountForceShopDataHandler::OnSuccess() {
  if (const auto& rows = response().rows) GameDataSystem::own::m_market_force_shop_data = ShopRows(rows);
}
