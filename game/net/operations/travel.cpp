/*
 * Hands the travel missions that the server sends to GameDataSystem. Lists are taken only when
 * present, so an answer without one leaves the stored missions alone. The player's own missions
 * come with three answers, to the fetch, the start and the change, and all three go through
 * SetupAccountXiaTravelMission.
 */
#include "game/net/operations/travel.h"

#include "game/data/GameDataSystem_journeys.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(282, GetXiaTravelMissionDataHandler)
ENTER_HANDLER(283, XiaTravelStartMissionHandler)
ENTER_HANDLER(284, XiaTravelChangeMissionHandler)
ENTER_HANDLER(285, GetAccountXiaTravelMissionHandler)
ENTER_HANDLER(286, ConfirmXiaTravelMissionRewardHandler)

using namespace GameDataSystem;

void GetXiaTravelMissionDataHandler::OnSuccess() {
  if (const auto& rows = response().xiatravel_mission_data) SetXiatravelMissionData(rows);
}
void GetAccountXiaTravelMissionHandler::OnSuccess() {
  if (const auto& rows = response().account_xiatravel_mission) SetupAccountXiaTravelMission(rows);
}
void XiaTravelStartMissionHandler::OnSuccess() {
  if (const auto& rows = response().account_xiatravel_mission) SetupAccountXiaTravelMission(rows);
}
void XiaTravelChangeMissionHandler::OnSuccess() {
  // Without missions the base step is left out as well; with them it runs last.
  if (!response().account_xiatravel_mission) return;
  SetupAccountXiaTravelMission(response().account_xiatravel_mission);
  Handler::OnSuccess();
}
