/*
 * Loads the named scene once after the delay; a negative delay or an empty name leaves the current
 * scene running.
 */
#include "game/login/AutoLoadNextStage.h"

#include "game/app/GameGlobalFunctions.h"

REGISTER(AutoLoadNextStage)

void AutoLoadNextStage::Start() {
  if (m_DelaySeconds >= 0) CallLater(m_DelaySeconds, &AutoLoadNextStage::LoadNext);
}
void AutoLoadNextStage::LoadNext() {
  if (!m_NextStage.empty()) GameGlobalFunctions::ApplicationLoadLevel(m_NextStage);
}
