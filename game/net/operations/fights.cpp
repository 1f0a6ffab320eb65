/*
 * Sees fights through from the server's go-ahead to its verdict. A start keeps the answered
 * stage_key in a member that outlives the call and, where that kind of fight has them, readies the
 * reward logs and the supporter's heroes. An end records the outcome, such as a stage log, a score
 * or a list of rewards. Most steps also call Handler::OnSuccess, and what stands before that call
 * is already in place when the base runs. Going back to login drops StartedStage::m_stage_data.
 */
#include "game/net/operations/fights.h"

#include "engine/formats/Text.h"
#include "game/app/AppManager.h"
#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/TeachingManager_learnt.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/net/Opponents.h"
#include "game/net/operations/team_stages.h"

ENTER_HANDLER(96, PlayStageStartHandler)
ENTER_HANDLER(97, PlayStageEndHandler)
ENTER_HANDLER(99, PlayEventStageQuicklyHandler)
ENTER_HANDLER(105, PlayChapterLordStartHandler)
ENTER_HANDLER(106, PlayChapterLordEndHandler)
ENTER_HANDLER(108, PlayEventStageStartHandler)
ENTER_HANDLER(109, PlayEventStageEndHandler)
ENTER_HANDLER(111, PlayDailyBossStartHandler)
ENTER_HANDLER(112, PlayDailyBossEndHandler)
ENTER_HANDLER(180, PlayAdvStageStartHandler)
ENTER_HANDLER(181, PlayAdvStageEndHandler)
ENTER_HANDLER(267, PlayForceStageStartHandler)
ENTER_HANDLER(268, PlayForceStageEndHandler)
ENTER_HANDLER(333, PlayTeamStageStartHandler)
ENTER_HANDLER(334, PlayTeamStageEndHandler)
static const bool ends = AppManager::AtBackToLogin({[] { StartedStage::m_stage_data = nullptr; }});

// Whoever supports the player comes with all that he wears and knows.
static void TakeSupporter(const HeroesResponse& r) {
  // A start that calls this needs a Response derived from HeroesResponse, and must have reset the
  // reward logs before, since they are built here.
  GameDataSystem::BuildRewardLogs();
  GameDataSystem::own::m_stage_friends = nullptr;
  TakeHeroes(r);
}

// Works out both statuses first and sends the event last, so listeners read the new ones.
static void RefreshProgress() {
  GameDataSystem::RefreshAccountAchievementStatus();
  GameDataSystem::RefreshAccountNewbieMissionStatus();
  dispatchEvent(Event::REFRESH_ACHIEVEMENT);
}

void PlayStageStartHandler::HandleResponse() {
  // A failed start forgets the chosen friend before the base handles the answer; after a success
  // the choice stays.
  if (!Succeeded()) GameDataSystem::own::m_last_selected_friend = nullptr;
  Handler::HandleResponse();
}
void PlayStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  // The order matters: old logs go before the base step runs, the box is set up after it, and
  // TakeSupporter builds the logs last.
  GameDataSystem::ResetRewardLogs();
  Handler::OnSuccess();
  GameDataSystem::SetupRewardBox(response().reward_money, response().reward_item_cnt);
  TakeSupporter(response());
}

void PlayStageEndHandler::OnSuccess() {
  // The win is what this client sent, while the stars and the stage's name are what the server
  // answered.
  GameDataSystem::Add_Account_Stage_Log(response().current_stage, sent().win, 1, response().stage_star, 0);
  // Stages that have just opened are entered with zeros, so "3-6-1,4-1-1" gives two such entries.
  for (const auto& opened : Split(response().unlock_stages, ",")) {
    GameDataSystem::Add_Account_Stage_Log(opened, 0, 0, 0, 0);
  }
  PlayStageStartHandler::m_stage_key.clear();
  Handler::OnSuccess();
  RefreshProgress();
  // Ids from 1 up count as a lesson; 0 passes none.
  if (sent().tutorial_id > 0) TeachingManager::Pass(sent().tutorial_id);
}

void PlayEventStageQuicklyHandler::OnSuccess() {
  Handler::OnSuccess();
  // The answer has no field for the stage, so its key is put together from what was sent: chapter
  // 3, stage 5 and rank 1 give 3-5-1.
  GameDataSystem::Add_Account_Stage_Log(Join("-", sent().chapter_id, sent().stage_id, sent().rank_id), 0, 1, 0, 1);
  RefreshProgress();
}

void PlayChapterLordStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  GameDataSystem::ResetRewardLogs();
  Handler::OnSuccess();
  TakeSupporter(response());
}

void PlayChapterLordEndHandler::OnSuccess() {
  Handler::OnSuccess();
  GameDataSystem::SetChapterLordScoreData(sent().team_hp, static_cast<float>(sent().game_timer), response().score,
                                          response().score_gap, sent().win, response().rankup_order);
}

void PlayEventStageStartHandler::HandleResponse() {
  constexpr int kEventsHaveChanged = -4000;
  // On -4000 both event lists are asked for again, as those on hand are out of date. The base
  // still handles the error afterwards.
  if (m_current->err_code == kEventsHaveChanged) {
    AppNetworkSystem::GetEventSatgeData();
    AppNetworkSystem::GetDailyBossData();
  }
  Handler::HandleResponse();
}
void PlayEventStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  GameDataSystem::ResetRewardLogs();
  Handler::OnSuccess();
  // Event stages pay what their table says.
  if (m_stage_data) response().reward_money = m_stage_data->reward_money;
  // Must follow the line above: if the table pays 500 and the answer says 300, the box gets 500.
  // Without stage data the 300 stays.
  GameDataSystem::SetupRewardBox(response().reward_money, response().reward_item_cnt);
  TakeSupporter(response());
}

void PlayEventStageEndHandler::OnSuccess() {
  // A lost event stage isn't logged, but still goes on to the base step and the timer.
  if (sent().win > 0) GameDataSystem::Add_Account_Stage_Log(response().current_stage, sent().win, 1, 0, 0);
  Handler::OnSuccess();
  AppNetworkSystem::SetupTimer(response().timer_data);
}

void PlayDailyBossStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  // Logged already at the start; PlayDailyBossEndHandler has no OnSuccess of its own to do it.
  GameDataSystem::Add_Account_Stage_Log(Join("-", sent().chapter_id, sent().stage_id, sent().rank_id), 0, 1, 0, 1);
  GameDataSystem::ResetRewardLogs();
  Handler::OnSuccess();
  TakeSupporter(response());
}

void PlayAdvStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  Handler::OnSuccess();
}

void PlayAdvStageEndHandler::OnSuccess() {
  // The key is static, so it would live on past the fight if it weren't cleared here.
  PlayAdvStageStartHandler::m_stage_key.clear();
  Handler::OnSuccess();
}

void PlayForceStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  Handler::OnSuccess();
}

void PlayForceStageEndHandler::OnSuccess() {
  GameDataSystem::Add_Account_Stage_Log(response().current_stage, sent().win, 1, 0, 0);
  Handler::OnSuccess();
}

void PlayTeamStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  Handler::OnSuccess();
}

void PlayTeamStageEndHandler::OnSuccess() {
  Handler::OnSuccess();
  GameDataSystem::own::m_team_stage_now_fight_reward_data_list = TakeTeamStageRewards(response().reward_datas);
}
