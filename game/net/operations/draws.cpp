/*
 * Handles chests and draws. A draw first lets the base class deal with the rewards, then sets the
 * timer from the answer, and last marks a lesson as passed if the draw was part of one. The two
 * free money draw handlers do nothing but set the timer.
 */
#include "game/net/operations/draws.h"

#include "game/data/TeachingManager_learnt.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(57, OpenChestHandler)
ENTER_HANDLER(86, MarketDrawCardHandler)
ENTER_HANDLER(87, MarketDrawItemHandler)
ENTER_HANDLER(88, CheckFreeGoldDrawApHandler)
ENTER_HANDLER(89, CheckFreeMoneyDrawApHandler)
ENTER_HANDLER(90, RefreshFreeMoneyDrawTimerHandler)

void CheckFreeMoneyDrawApHandler::OnSuccess() { AppNetworkSystem::SetupTimer(response().timer_data); }
void RefreshFreeMoneyDrawTimerHandler::OnSuccess() { AppNetworkSystem::SetupTimer(response().timer_data); }

void MarketDrawCardHandler::OnSuccess() {
  Handler::OnSuccess();
  AppNetworkSystem::SetupTimer(response().timer_data);
  // Read from the request that was sent, as the answer doesn't carry the mode. Zero means the draw
  // belonged to no lesson.
  if (sent().tutorial_mode != 0) TeachingManager::Pass(sent().tutorial_mode);
}
void MarketDrawItemHandler::OnSuccess() {
  Handler::OnSuccess();
  AppNetworkSystem::SetupTimer(response().timer_data);
  if (sent().tutorial_mode != 0) TeachingManager::Pass(sent().tutorial_mode);
}
