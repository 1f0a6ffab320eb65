/*
 * Feeds achievements, daily missions and newbie missions into GameDataSystem and has their status
 * worked out again. Definitions and the player's own progress arrive in separate answers for
 * achievements and daily missions. Claiming a reward runs the base's step first and then refreshes
 * the status affected. For achievements and daily records an event follows, so that listeners can
 * read the new state.
 */
#include "game/net/operations/missions.h"

#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameEventDef_data.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_login.h"

ENTER_HANDLER(168, GetAchievementData_Handler)
ENTER_HANDLER(169, GetAccountAchievementValues_Handler)
ENTER_HANDLER(170, ConfirmGetRewardFromAchievement_Handler)
ENTER_HANDLER(171, GetDailyMissionDataHandler)
ENTER_HANDLER(172, GetDailyMissionRecordsHandler)
ENTER_HANDLER(173, GetDailyMissionRewardHandler)
ENTER_HANDLER(189, GetNewbieMissionDataHandler)
ENTER_HANDLER(190, ConfirmNewbieMissionRewardHandler)

// ---- Achievements

void GetAchievementData_Handler::OnSuccess() {
  GameDataSystem::BuildAchievementValueType(response().achievement_value_type);
  GameDataSystem::BuildAchievementData(response().achievement_list, response().achievement_rewards);
}

void GetAccountAchievementValues_Handler::OnSuccess() {
  GameDataSystem::BuildAccountAchievementValues(response().achievement_values);
  GameDataSystem::BuildAccountAchievementRecords(response().achievement_records);
  // Needs the values and the records from this answer, so it comes after both. The event goes
  // last, when the status is ready to be read.
  GameDataSystem::RefreshAccountAchievementStatus();
  dispatchEvent(GameEventDef::REFRESH_ACHIEVEMENT);
}

void ConfirmGetRewardFromAchievement_Handler::OnSuccess() {
  Handler::OnSuccess();
  const auto& goal = sent();
  // The step is looked up by all four numbers of the request. If it isn't found nothing is marked,
  // but the refresh and the event still follow.
  if (const auto step = GameDataSystem::GetAchievementData(goal.achieve_group, goal.achieve_order,
                                                           goal.achieve_condition, goal.achieve_value)) {
    // Marked before the group is refreshed, so that the refresh already finds the reward taken.
    step->m_already_got_rewards = true;
  }
  GameDataSystem::RefreshAccountAchievementStatus_ByGroup(goal.achieve_group, 0);
  dispatchEvent(GameEventDef::REFRESH_ACHIEVEMENT);
}

// ---- Daily missions

void GetDailyMissionDataHandler::OnSuccess() {
  // An answer without the list keeps the missions built earlier.
  if (response().daily_mission_data) GameDataSystem::BuildDailyMissionData(response().daily_mission_data);
}

void GetDailyMissionRecordsHandler::OnSuccess() {
  GameDataSystem::BuildDailyMissionRecord(response().daily_mission_records);
  dispatchEvent(GameEventDef::REFRESH_DAILY_MISSION);
}

void GetDailyMissionRewardHandler::OnSuccess() {
  Handler::OnSuccess();
  // A daily reward also has the achievements' status worked out again, after the base's step.
  GameDataSystem::RefreshAccountAchievementStatus();
}

// ---- Newbie missions

void GetNewbieMissionDataHandler::OnSuccess() {
  GameDataSystem::BuildNewbieMissionData(response().newbie_mission_list);
  GameDataSystem::BuildNewbieMissionGroupDef(response().newbie_mission_group_def);
  // Waits until both the missions and their groups have been built from the same answer.
  GameDataSystem::RefreshAccountNewbieMissionStatus();
}

void ConfirmNewbieMissionRewardHandler::OnSuccess() {
  Handler::OnSuccess();
  AppNetworkSystem::GetAccountResource();
  // First the claimed mission, found through the request, then the status as a whole.
  GameDataSystem::RefreshNewbieMissionState(sent().mission_group, sent().mission_order, sent().mission_condition);
  GameDataSystem::RefreshAccountNewbieMissionStatus();
}
