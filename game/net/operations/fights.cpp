#include "game/net/operations/fights.h"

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
  Handler::OnSuccess();
}

void PlayChapterLordStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  Handler::OnSuccess();
}

void PlayEventStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  Handler::OnSuccess();
}

void PlayDailyBossStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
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

void PlayTeamStageStartHandler::OnSuccess() {
  m_stage_key = response().stage_key;
  Handler::OnSuccess();
}
