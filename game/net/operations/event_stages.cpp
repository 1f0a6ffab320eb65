/*
 * Stores the answers about chapter lords, event stages and the daily boss in GameDataSystem; two
 * of the four steps first check that there is something to store.
 */
#include "game/net/operations/event_stages.h"

#include "game/data/GameDataSystem_stages.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(103, GetChapterLordsDataHandler)
ENTER_HANDLER(104, GetChapterLordTexHandler)
ENTER_HANDLER(107, GetEventStageDataHandler)
ENTER_HANDLER(110, GetEventStageDailyBossDataHandler)

void GetChapterLordsDataHandler::OnSuccess() {
  if (response().data) GameDataSystem::BuildChapterLordsData(response().data);
}

void GetChapterLordTexHandler::OnSuccess() { GameDataSystem::SetChapterLordTexAmount(response().amount); }

void GetEventStageDataHandler::OnSuccess() { GameDataSystem::BuildEventStageData(response().event_stage_data); }

void GetEventStageDailyBossDataHandler::OnSuccess() {
  const auto& boss = response().daily_boss_stage_data;
  // Without a row the boss known so far stays as it is.
  if (!boss) return;
  // Set before the rebuild, so the rebuild never runs beside an older stored row.
  GameDataSystem::own::m_daily_boss_data = boss;
  GameDataSystem::RebuildDailyBossEventStageData(boss);
}
