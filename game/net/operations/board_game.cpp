/*
 * Feeds the answers of the dice game into RichDataSystem. GetRichDataHandler loads the events,
 * grid, missions and rewards, and GetRichRecordsHandler loads the player's records with both maps.
 * The moves that follow run the base handling for their rewards first and then take over the new
 * records. A null record never replaces the one already held.
 */
#include "game/net/operations/board_game.h"

#include "game/data/RichDataSystem.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(306, GetRichDataHandler)
ENTER_HANDLER(307, GetRichRecordsHandler)
ENTER_HANDLER(308, RichRollDiceHandler)
ENTER_HANDLER(309, RichLuckyDiceHandler)
ENTER_HANDLER(310, RichSelectRoadHandler)
ENTER_HANDLER(311, ConfirmRichMissionRewardHandler)
ENTER_HANDLER(312, RichEnterTransportHandler)
ENTER_HANDLER(313, RichFinishLapHandler)

using namespace RichDataSystem;

static void KeepRecords(const Row<t_account_rich_records>& records) {
  // A move may be answered without records, and the last known ones then stay in use.
  if (records) m_account_rich_records = records;
}

void GetRichDataHandler::OnSuccess() {
  SetupRichEventDict(response().m_rich_event_data);
  SetupRichGridData(response().m_rich_grid_data);
  BuildRichMissionDataDict(response().m_rich_mission_data);
  // The bare m_ names belong to RichDataSystem, through the using above. They are not members of
  // the handler.
  m_rich_mission_data = response().m_rich_mission_data;
  m_rich_mission_reward = response().m_rich_mission_reward;
}

void GetRichRecordsHandler::OnSuccess() {
  KeepRecords(response().account_rich_records);
  // The second argument tells the maps apart: 1 for the main map and 2 for the sub map.
  SetupRichMapData(response().rich_main_map, 1);
  SetupRichMapData(response().rich_sub_map, 2);
  m_RichSubMapType = response().sub_map_type;
}

void RichRollDiceHandler::OnSuccess() {
  Handler::OnSuccess();
  // The roll is made by the server and only passed on here.
  m_QueueDiceIndex = response().dice_point;
  KeepRecords(response().m_account_rich_records);
}
void RichLuckyDiceHandler::OnSuccess() {
  Handler::OnSuccess();
  KeepRecords(response().m_account_rich_records);
}
void RichSelectRoadHandler::OnSuccess() {
  Handler::OnSuccess();
  KeepRecords(response().m_account_rich_records);
}
void RichEnterTransportHandler::OnSuccess() {
  Handler::OnSuccess();
  KeepRecords(response().m_account_rich_records);
}
void RichFinishLapHandler::OnSuccess() {
  Handler::OnSuccess();
  KeepRecords(response().m_account_rich_records);
}
