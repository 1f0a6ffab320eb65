#include "game/net/operations/stages.h"

#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(92, CheckGameMoneyHandler)
ENTER_HANDLER(95, PlayStageFriendHandler)
ENTER_HANDLER(98, PlayStageQuicklyHandler)
ENTER_HANDLER(100, ConfirmStageFullStarRewardHandler)
ENTER_HANDLER(102, ConfirmChapterRewardHandler)
ENTER_HANDLER(114, UpdateTeamFightPointsHandler)

void CheckGameMoneyHandler::OnSuccess() {
  using GameDataSystem::SetAccountResource;
  const bool money = SetAccountResource("game_money", response().game_money);
  const bool gold = SetAccountResource("game_gold", response().game_gold);
  const bool points = SetAccountResource("friend_points", response().friend_points);
  if (money || gold || points) GameDataSystem::DispatchGameApUpdate();
}
