#include "game/net/operations/fights.h"

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/net/AppNetworkSystem.h"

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

void PlayStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  GameDataSystem::ResetRewardLogs();
  Handler::OnSuccess();
  GameDataSystem::SetupRewardBox(response().reward_money, response().reward_item_cnt);
}

void PlayStageEndHandler::OnSuccess() {
  GameDataSystem::Add_Account_Stage_Log(response().current_stage, sent().win, 1, response().stage_star, 0);
  for (const auto& opened : Split(response().unlock_stages, ",")) {
    GameDataSystem::Add_Account_Stage_Log(opened, 0, 0, 0, 0);
  }
  Handler::OnSuccess();
}

void PlayEventStageQuicklyHandler::OnSuccess() {
  Handler::OnSuccess();
  GameDataSystem::Add_Account_Stage_Log(Join("-", sent().chapter_id, sent().stage_id, sent().rank_id), 0, 1, 0, 1);
}

void PlayChapterLordStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  GameDataSystem::ResetRewardLogs();
  Handler::OnSuccess();
}

void PlayChapterLordEndHandler::OnSuccess() {
  Handler::OnSuccess();
  GameDataSystem::SetChapterLordScoreData(sent().team_hp, static_cast<float>(sent().game_timer), response().score,
                                          response().score_gap, sent().win, response().rankup_order);
}

void PlayEventStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  GameDataSystem::ResetRewardLogs();
  Handler::OnSuccess();
  // Event stages pay what their table says.
  if (m_stage_data) response().reward_money = m_stage_data->reward_money;
  GameDataSystem::SetupRewardBox(response().reward_money, response().reward_item_cnt);
}

void PlayEventStageEndHandler::OnSuccess() {
  if (sent().win > 0) GameDataSystem::Add_Account_Stage_Log(response().current_stage, sent().win, 1, 0, 0);
  Handler::OnSuccess();
}

void PlayDailyBossStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  GameDataSystem::ResetRewardLogs();
  Handler::OnSuccess();
}

void PlayDailyBossEndHandler::OnSuccess() {
  GameDataSystem::Add_Account_Stage_Log(response().current_stage, 0, 1, 0, 1);
  Handler::OnSuccess();
}

void PlayAdvStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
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
