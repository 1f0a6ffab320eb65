/*
 * Connects thirteen calls about forces with their numbers, 236 to 242 and 246 to 251, and stores
 * what eight of them bring. Some rows are put straight into GameDataSystem::own, others go through
 * a build or update call first. The remaining five, such as worship or the release of a mission,
 * have no step here and are left to the Handler base.
 */
#include "game/net/operations/force_offices.h"

#include "game/data/GameDataSystem_forces.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(236, GetForceBattleRankingHandler)
ENTER_HANDLER(237, GetForceTopRankingHandler)
ENTER_HANDLER(238, GetForceRankingHandler)
ENTER_HANDLER(239, ForceWorshipHandler)
ENTER_HANDLER(240, GetForceWorshipRecordHandler)
ENTER_HANDLER(241, ForceGreetingsHandler)
ENTER_HANDLER(242, GetForceGreetingsRecordHandler)
ENTER_HANDLER(246, GetCustomForceMissionListHandler)
ENTER_HANDLER(247, ReleaseCustomForceMissionHandler)
ENTER_HANDLER(248, CheckForceMissionHandler)
ENTER_HANDLER(249, GetForceMissionRecordsHandler)
ENTER_HANDLER(250, GetAccountForceMissionRecordsHandler)
ENTER_HANDLER(251, GetAccountForceMissionRewardHandler)

void GetForceBattleRankingHandler::OnSuccess() { GameDataSystem::BuildForceBattleRanking(response().data_rows); }
// Ranking rows are kept just as they came, each answer taking the place of the last one.
void GetForceTopRankingHandler::OnSuccess() { GameDataSystem::own::m_force_top_ranking = response().data_rows; }
void GetForceRankingHandler::OnSuccess() { GameDataSystem::own::m_force_ranking = response().data_rows; }
void GetForceWorshipRecordHandler::OnSuccess() { GameDataSystem::BuildAccountForceWorshipRecord(response().data_rows); }
void GetForceGreetingsRecordHandler::OnSuccess() {
  GameDataSystem::BuildAccountForceGreetingsRecord(response().data_rows);
}
void GetForceMissionRecordsHandler::OnSuccess() { GameDataSystem::own::m_mission_records = response().data_rows; }
void GetAccountForceMissionRecordsHandler::OnSuccess() {
  GameDataSystem::Update_AccountForceMissionRecords(response().data_rows);
}

void GetCustomForceMissionListHandler::OnSuccess() {
  // Starts from a new vector, so ids of an earlier answer don't pile up. Rows with the ids 4 and 9
  // leave 4, 9 in the answer's order.
  GameDataSystem::own::m_force_Mission = std::vector<int>();
  for (const auto& mission : response().mission_ids) GameDataSystem::own::m_force_Mission.push_back(mission->id);
}
