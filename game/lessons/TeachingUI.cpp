/*
 * Keeps one step at a time on the panel and passes its clicks on. TEACHING_SHOW brings the object
 * made for a step; OnShow clears the old one, attaches the new one and calls its Show, and from
 * then on the hide, part-hide and unlock events go to m_teachingUnit. An accepted click either
 * sends a pass or hands the step to TeachingProcess.
 */
#include "game/lessons/TeachingUI.h"

#include "game/app/GameEventDef_app.h"
#include "game/app/SoundManager.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/lessons/GameEventDef_lessons.h"
#include "game/lessons/TeachingProcess.h"
#include "game/lessons/TeachingUnitUI.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/ui/MenuScenes.h"

REGISTER(TeachingUI)

void TeachingUI::Awake() {
  instance = this;
  TeachingManager::Init();
  Listen(this, Event::TEACHING_SHOW, &TeachingUI::OnShow, true);
  Listen(this, Event::TEACHING_HIDE, &TeachingUI::OnHide, true);
  Listen(this, Event::TEACHING_PART_HIDE, &TeachingUI::OnPartHide, true);
  Listen(this, Event::TEACHING_CLICK_END, &TeachingUI::OnClickEnd, true);
  Listen(this, Event::TEACHING_UNLOCK, &TeachingUI::OnUnlock, true);
  Listen(this, Event::MENU_UI_CREATE_FINISHED, &TeachingUI::OnUnlock, true);
}
// A step may have been shown before Start runs; the overlay must then stay active.
void TeachingUI::Start() {
  if (!m_teachingUnit) object().SetActive(false);
}

void TeachingUI::OnShow(GameEvent& evt) {
  const auto step = evt.gameObj ? evt.gameObj->GetComponent<TeachingUnitUI>() : nullptr;
  if (!step) return;
  OnHide();
  m_teachingUnit = step;
  object().SetActive(true);
  Update();
  // Attached before Show, because Show can click at once for m_bSkipClick, and that click looks
  // for a TeachingUI among the parents.
  step->object().AttachTo(m_Panel);
  const auto& unit = *step->unit();
  const bool waits_for_box = unit.m_bHaveBox && unit.m_BoxType != TeachingBoxType::FlowBox;  // until that closes
  if (!unit.m_ClickSound.empty() && !waits_for_box) SoundManager::PlaySound(unit.m_ClickSound, 7, unit.m_bHaveBox);
  step->Show();
  dispatchEvent(Event::CHAT_ROOM_MAIN_SYSTEM_HIDE);
}

// m_teachingUnit is emptied before Hide, which may dispatch FIGHT_RESUME, so whatever that event
// calls finds no step here.
void TeachingUI::OnHide() {
  if (const auto step = std::exchange(m_teachingUnit, nullptr)) {
    step->Hide();
    step->object().Destroy();
  }
  object().SetActive(false);
}

void TeachingUI::OnPartHide() {
  if (m_teachingUnit) m_teachingUnit->PartHide();
}
void TeachingUI::OnUnlock() {
  if (m_teachingUnit) m_teachingUnit->Unlock();
}
void TeachingUI::OnClickEnd() {
  if (m_teachingUnit) TeachingProcess::SetupNextStep(m_teachingUnit->unit());
}

bool TeachingUI::OnClick(const TeachingUnitUI& step) {
  const auto unit = step.unit();
  if (MenuScenes::IsMenuUIStillLoading()) return false;
  if (unit->m_bPass) {
    TeachingManager::SendPass(unit->m_iId);  // the answer moves it on
  } else {
    TeachingProcess::SetupNextStep(unit);
  }
  return true;
}
