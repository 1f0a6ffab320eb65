/*
 * Stores what the server says about timed activities: their tables, the account's records, the
 * treasure bowl and the fusion of pieces. Each OnSuccess here copies its response into
 * GameDataSystem, partly through build functions and partly straight into the fields of `own`.
 * Handlers that only bring rewards have no code here.
 */
#include "game/net/operations/activities.h"

#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_items.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(203, GetActivityScheduleTableHandler)
ENTER_HANDLER(204, CheckAccountActivityScheduleHandler)
ENTER_HANDLER(205, CheckAccountActivityRecordsHandler)
ENTER_HANDLER(206, ConfirmActivityRewardHandler)
ENTER_HANDLER(287, GetTreasureBowlDataHandler)
ENTER_HANDLER(288, GetAccountTreasureBowlRecordsHandler)
ENTER_HANDLER(289, DrawTreasureBowlHandler)
ENTER_HANDLER(326, GetActivityPiecesFusionDataHandler)
ENTER_HANDLER(327, ActivityPiecesFusionHandler)

using namespace GameDataSystem;

void GetActivityScheduleTableHandler::OnSuccess() {
  // Files the descriptions under the language that is current when the answer is handled, which
  // need not be the one at the time of asking.
  BuildActivityDescription(GameGlobalVariables::m_currentLanguageId, response().activity_description);
  BuildActivityType(response().activity_type_rows);
  BuildActivitySchedule(response().activity_schedule_rows);
  BuildActivityCondition(response().activity_condition_rows);
  BuildActivityRewardData(response().activity_reward_data_rows);
}

// An empty schedule or record time means no news, and the stored one stays. The create time is
// taken over as it comes, even when empty.
void CheckAccountActivityScheduleHandler::OnSuccess() {
  const auto& checked = response();
  if (!checked.schedule_check_time.empty()) own::m_activity_schedule_check_time = checked.schedule_check_time;
  if (!checked.record_check_time.empty()) own::m_activity_record_check_time = checked.record_check_time;
  own::m_activity_create_check_time = checked.create_check_time;
  AddAccountActivityRecords(checked.account_activity_records_rows);
}

// Unlike the schedule check, this takes both times without a test, so an empty one would overwrite
// what was stored.
void CheckAccountActivityRecordsHandler::OnSuccess() {
  own::m_activity_schedule_check_time = response().schedule_check_time;
  own::m_activity_record_check_time = response().record_check_time;
  AddAccountActivityRecords(response().account_activity_records_rows);
}

void GetTreasureBowlDataHandler::OnSuccess() { BuildTreasureBowlData(response().data_rows); }

void GetAccountTreasureBowlRecordsHandler::OnSuccess() {
  own::m_treasure_bowl_draw_times = response().draw_times;
  // Zero leaves the former maximum: with 10 stored and 0 in the answer, it remains 10. The other
  // two numbers are taken even when they are 0.
  if (response().max_draw_times != 0) own::m_treasure_bowl_max_draw_times = response().max_draw_times;
  own::m_treasure_bowl_add_gold = response().add_gold;
}

void GetActivityPiecesFusionDataHandler::OnSuccess() {
  BuildActivityPiecesFusionSchedule(response().fusion_schedule_rows);
  BuildActivityPiecesFusionData(response().fusion_data_rows);
}
