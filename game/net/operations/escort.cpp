/*
 * Stores the teams, shop goods and tips for escorts. Both team handlers go through TakeEscortTeam
 * and differ only in the team type they pass. The shop list has two sources, a refresh and a plain
 * fetch, and both write the same global. Buying goods or points is left to the base class.
 */
#include "game/net/operations/escort.h"

#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(83, EscortShopRefreshItemHandler)
ENTER_HANDLER(84, GetAccountEscortShopDataHandler)
ENTER_HANDLER(85, BuyEscortShopItemHandler)
ENTER_HANDLER(213, MarketBuyEscortGuardPointsHandler)
ENTER_HANDLER(214, MarketBuyEscortRobPointsHandler)
ENTER_HANDLER(215, GetEscortTipsHandler)
ENTER_HANDLER(216, AccountEscortGuardTeamHandler)
ENTER_HANDLER(227, AccountEscortRobTeamHandler)

void GetEscortTipsHandler::OnSuccess() { GameDataSystem::BuildEscortTips(response().escort_tips); }

static void TakeEscortTeam(int type, const Row<t_account_team>& team) {
  // An answer without a team leaves the stored one alone.
  if (!team) return;
  // The row builds its own serial numbers before it is synced, and the list over all teams is
  // rebuilt last, so that it includes this one.
  team->BuildTeamSns();
  GameDataSystem::SyncTeam(type, team);
  GameDataSystem::RebuildAllTeamSns();
}
void AccountEscortGuardTeamHandler::OnSuccess() {
  TakeEscortTeam(TEAM_TYPE::ESCORT_GUARD_TEAM, response().account_new_team);
}
void AccountEscortRobTeamHandler::OnSuccess() {
  TakeEscortTeam(TEAM_TYPE::ESCORT_ROB_TEAM, response().account_new_team);
}

void EscortShopRefreshItemHandler::OnSuccess() {
  Handler::OnSuccess();
  // Without rows in the answer the goods shown so far are kept.
  if (const auto& rows = response().rows) GameDataSystem::own::m_market_escort_shop_data = rows;
}
void GetAccountEscortShopDataHandler::OnSuccess() {
  // Doesn't call the base class, as this answer has no logs to take in.
  if (const auto& rows = response().rows) GameDataSystem::own::m_market_escort_shop_data = rows;
}
