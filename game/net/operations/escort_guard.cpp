/*
 * Follows a guarded cart from the choice of a path to its end. Refresh counts arrive by two ways,
 * with a cart refresh or on their own, and both end in the same build function. Robber teams also
 * come twice, for events and for fights, but each goes to a builder of its own. Choosing,
 * starting, reporting an event and ending rely on the base class.
 */
#include "game/net/operations/escort_guard.h"

#include "game/data/GameDataSystem_escort.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(217, SelectEscortGuardPathHandler)
ENTER_HANDLER(218, RefreshEscortGuardCartHandler)
ENTER_HANDLER(219, StartEscortGuardHandler)
ENTER_HANDLER(221, GetEscortGuardEventHandler)
ENTER_HANDLER(222, EscortGuardEventHandler)
ENTER_HANDLER(223, GetEscortGuardFightHandler)
ENTER_HANDLER(224, EndEscortGuardHandler)
ENTER_HANDLER(225, GetEscortGuardRefreshCountsHandler)
ENTER_HANDLER(226, GetEscortGuardRefreshDataHandler)

void RefreshEscortGuardCartHandler::OnSuccess() {
  // Built before the base class runs, so the counts are already new when it deals with the logs.
  GameDataSystem::BuildEscortCartRefreshCounts(response().refresh_counts);
  Handler::OnSuccess();
}
void GetEscortGuardRefreshCountsHandler::OnSuccess() {
  GameDataSystem::BuildEscortCartRefreshCounts(response().refresh_counts);
}
void GetEscortGuardRefreshDataHandler::OnSuccess() {
  GameDataSystem::BuildEscortCartRefreshData(response().refresh_data);
}

void GetEscortGuardEventHandler::OnSuccess() {
  GameDataSystem::BuildEscortGuardFightTeamData_NPC(response().escort_rob_team_datas);
  GameDataSystem::BuildEscortGuardEventLogsData(response().data_rows);
}

void GetEscortGuardFightHandler::OnSuccess() {
  const auto& robbers = response().escort_rob_team_datas;
  GameDataSystem::own::m_escort_robed_succeed_count = response().robed_count;
  GameDataSystem::BuildEscortGuardFightTeamData(robbers);
  // Needs a list to count. Three robber teams and a robed_count of 1 give
  // UpdateTriggerAreaTypes(3, 1). Without a list the count and the teams above are still renewed,
  // but the areas stay.
  if (robbers) GameDataSystem::UpdateTriggerAreaTypes(static_cast<int>(robbers.size()), response().robed_count);
}
