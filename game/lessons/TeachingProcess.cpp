/*
 * Turns a clicked step into its consequences. SetupNextStep parks the step in m_next_unit, Update
 * moves it to m_curr_unit and starts Process, which runs the action, waits for loading screens and
 * then starts the following step. A step that waits for a fighter stops short of that: its trigger
 * calls EndWait, which starts RunAfterWait as a routine of its own. After a delay both routines
 * check that the same lesson is still running.
 */
#include "game/lessons/TeachingProcess.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/battle/FightComponentCenter.h"
#include "game/lessons/GameEventDef_lessons.h"
#include "game/lessons/TeachingUI.h"
#include "game/lessons/TeachingUnitUI.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuScenes.h"

REGISTER(TeachingProcess)

void TeachingProcess::SetupNextStep(const Row<TeachingUnit>& step) {
  if (instance) instance->m_next_unit = step;
}

// m_curr_unit works as a lock: while Process runs, a new step waits in m_next_unit, and the last
// line of Process opens the lock again.
void TeachingProcess::Update() {
  if (m_curr_unit || !m_next_unit) return;
  m_curr_unit = std::exchange(m_next_unit, nullptr);
  StartRoutine(Process(m_curr_unit));
}

static void ResumeFight() {
  const auto overlay = TeachingUI::instance;
  if (overlay && overlay->shown()) overlay->shown()->ResumeFight();
}

// The mask stays while the player waits for what comes.
static void HideWords() {
  ResumeFight();
  dispatchEvent(Event::TEACHING_PART_HIDE);
}

Routine TeachingProcess::Process(Row<TeachingUnit> step) {
  const bool stays = step->m_fDelayNextTime > 0 || step->WaitsForSomebody();
  if (!step->m_EndSound.empty()) SoundManager::PlayVoice(step->m_EndSound, 7);
  if (step->m_bEnd && !step->m_bEndNext) TeachingManager::ForceEnd();
  // Screens register late: what counts is who answers now.
  const auto action = TeachingManager::GetTeachingFuncByID(static_cast<int>(step->m_TeachingFuncID));
  // With no delay and nobody to wait for, the step closes before its action; otherwise it stays up
  // and HideWords takes away its words further down.
  if (!stays) {
    TeachingManager::Close();
  } else if (step->m_TeachingFuncID == TeachingFuncID::CLICK_SPELL) {
    ResumeFight();
  }
  Guard(*this, "a lesson's action", [&] { action(); });
  while (MenuScenes::IsMenuUIStillLoading()) co_await Seconds(0.1f);

  const int next = ChooseNext(*step);
  if (stays) HideWords();
  if (next < 1) {
    if (step->m_bEnd && step->m_bEndNext) TeachingManager::ForceEnd();
    if (GameGlobalVariables::s_bInTheLobby) dispatchEvent(Event::CHAT_ROOM_MAIN_BTN_SHOW);
  } else if (!step->WaitsForSomebody()) {  // else he brings the next one
    if (stays) co_await Seconds(step->m_fDelayNextTime);
    while (FightComponentCenter::m_bPowerSpellWorking) co_await Seconds(0.3f);  // a burst hides all buttons
    // The lesson may have ended meanwhile, and another scene may be open.
    const bool goes_on = TeachingManager::IsTutorialRunning() && TeachingManager::GetCurTeachingId() == step->m_iId;
    if (!stays || goes_on) TeachingManager::Run(step->m_iId, stays ? step->m_iNextSubId : next, false);
  }
  m_curr_unit = nullptr;
}

// If the queue gives nothing or there is no process, the trigger stays on its object, so a later
// event can call this again.
void TeachingProcess::EndWait(Component& trigger) {
  const auto next = TeachingManager::GetAfterParamByQueue();
  if (!next || !instance) return;
  trigger.Remove();
  instance->StartRoutine(instance->RunAfterWait(next->m_iNextSubId, next->m_iNextDelayTime));
}

// The lesson's id is taken before the delay and compared after it, so a lesson that ended or
// changed meanwhile is left alone. A sub_id of 0 closes the step and starts nothing.
Routine TeachingProcess::RunAfterWait(int sub_id, float delay) {
  const int lesson = TeachingManager::GetCurTeachingId();
  if (delay > 0) co_await Seconds(delay);
  if (!TeachingManager::IsTutorialRunning() || TeachingManager::GetCurTeachingId() != lesson) co_return;
  TeachingManager::Close();
  if (sub_id > 0) TeachingManager::Run(lesson, sub_id, false);
}

// With m_iNextSubId 0 and m_iEndNextSubId 5, a step that has both end flags gives 5, but 0 if
// CheckNowShouldBeTeaching says -1; Process then starts no further step.
int TeachingProcess::ChooseNext(const TeachingUnit& step) {
  if (!step.m_bEnd || !step.m_bEndNext || step.m_iEndNextSubId <= 0) return step.m_iNextSubId;
  if (TeachingManager::CheckNowShouldBeTeaching() == -1) return step.m_iNextSubId;
  if (step.m_bEndNextByStage) TeachingManager::m_iNowUnlockId = 0;
  return step.m_iEndNextSubId;
}
