/*
 * Carries the results of stage requests into the player's data: currencies, stage friends, quick
 * plays and confirmed rewards. Handlers whose response is or extends RewardsResponse let
 * Handler::OnSuccess work first and then add their own change.
 */
#include "game/net/operations/stages.h"

#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameEventDef_data.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(92, CheckGameMoneyHandler)
ENTER_HANDLER(95, PlayStageFriendHandler)
ENTER_HANDLER(98, PlayStageQuicklyHandler)
ENTER_HANDLER(100, ConfirmStageFullStarRewardHandler)
ENTER_HANDLER(102, ConfirmChapterRewardHandler)
ENTER_HANDLER(114, UpdateTeamFightPointsHandler)

void CheckGameMoneyHandler::OnSuccess() {
  using GameDataSystem::SetAccountResource;
  // Each result is kept in a variable because || stops at the first true: with the calls inside
  // the condition, a true for money would leave gold and friend points unset.
  const bool money = SetAccountResource("game_money", response().game_money);
  const bool gold = SetAccountResource("game_gold", response().game_gold);
  const bool points = SetAccountResource("friend_points", response().friend_points);
  if (money || gold || points) GameDataSystem::DispatchGameApUpdate();
}

void PlayStageFriendHandler::OnSuccess() { GameDataSystem::own::m_stage_friends = response().m_friends; }

void PlayStageQuicklyHandler::OnSuccess() {
  Handler::OnSuccess();
  // Chapter 3, stage 5, rank 1 give the key 3-5-1.
  const auto stage = Join("-", sent().chapter_id, sent().stage_id, sent().rank_id);
  GameDataSystem::Add_Account_Stage_Log(stage, 0, sent().play_times, 0, 1);
  // Comes after the log entry, so that the new plays are already recorded, and before the event,
  // so that listeners find the statuses refreshed.
  GameDataSystem::RefreshAccountAchievementStatus();
  GameDataSystem::RefreshAccountNewbieMissionStatus();
  dispatchEvent(Event::REFRESH_ACHIEVEMENT);
}

void ConfirmStageFullStarRewardHandler::OnSuccess() {
  Handler::OnSuccess();
  const auto log = GameDataSystem::GetAccountStageLog(sent().chapter_id, sent().stage_id, sent().rank_id);
  // A stage without a log has nothing to mark.
  if (log) log->confirm_fullstar_reward = 1;
}

void ConfirmChapterRewardHandler::OnSuccess() {
  Handler::OnSuccess();
  GameDataSystem::UpdateAccountChapterReward(response().account_chapter_reward_row);
}
