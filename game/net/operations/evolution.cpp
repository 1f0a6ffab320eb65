/*
 * Keeps the evolution data in GameDataSystem in step with the server: one call loads evolution
 * rows and slot rows, and the four upgrade calls then pass on the rows they answer. Each upgrade
 * stores its rows first and runs Handler::OnSuccess after that, so anything the base step sets off
 * already finds the new state.
 */
#include "game/net/operations/evolution.h"

#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(321, EVO_GetAccountEvoDataHandler)
ENTER_HANDLER(322, EVO_SlotUpHandler)
ENTER_HANDLER(323, EVO_SlotAllUpHandler)
ENTER_HANDLER(324, EVO_LevelUpHandler)
ENTER_HANDLER(325, EVO_EvolutionHandler)

void EVO_GetAccountEvoDataHandler::OnSuccess() {
  GameDataSystem::SetupAccountCharEvoData(response().evo_rows);
  GameDataSystem::SetupAccountCharEvoSlotData(response().slot_rows);
}

void EVO_SlotUpHandler::OnSuccess() {
  GameDataSystem::UpdateAccountCharEvoSlotData(response().data_rows);
  Handler::OnSuccess();
}
void EVO_SlotAllUpHandler::OnSuccess() {
  GameDataSystem::UpdateAccountCharEvoSlotData(response().data_rows);
  Handler::OnSuccess();
}
void EVO_LevelUpHandler::OnSuccess() {
  GameDataSystem::UpdateAccountCharEvoData(response().data_rows);
  Handler::OnSuccess();
}
void EVO_EvolutionHandler::OnSuccess() {
  // Evolving answers warehouse rows, not evolution rows, so it is the warehouse that gets renewed.
  GameDataSystem::RenewWarehouseChar(response().data_rows);
  Handler::OnSuccess();
}
