/*
 * Turns m_bStoryReview on for a teaching stage and puts the earlier value back when the component
 * is destroyed.
 */
#include "game/lessons/TutorialStageProcess.h"

#include "game/app/GameGlobalVariables.h"
#include "game/battle/stage/StageLoadingSystem.h"

REGISTER(TutorialStageProcess)

using GameGlobalVariables::m_bStoryReview;

void TutorialStageProcess::Awake() {
  m_reviewed_before = m_bStoryReview;
  m_bStoryReview |= StageLoadingSystem::m_is_teaching_stage;
}
void TutorialStageProcess::OnDestroy() { m_bStoryReview = m_reviewed_before; }
