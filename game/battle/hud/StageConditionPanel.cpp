/*
 * Lists up to three star conditions and slides the list in and out with one clip, played forwards
 * or backwards. Awake fills the lines once; a stage without conditions hides the panel and listens
 * to nothing. Events such as a death check the lines at once, and Update does so each second while
 * the list is open and the fight runs.
 */
#include "game/battle/hud/StageConditionPanel.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/data/records/settings.h"
#include "game/data/records/stages.h"
#include "game/net/operations/fights.h"
#include "game/tutorial/GameEventDef_tutorial.h"

REGISTER(StageConditionPanel)

void StageConditionPanel::Awake() {
  const bool shown = Init();
  rootCondition->SetActive(shown);
  btnSwitchOn->SetActive(shown);
  btnSwitchOff->SetActive(false);
  if (!shown) return;

  const auto run = [this](EventName event, bool runs) {
    Listen(this, event, [=, this](GameEvent&) { m_bUpdate = runs; });
  };
  run(Event::GAME_START, true);
  run(Event::FIGHT_PAUSE, false);
  run(Event::FIGHT_RESUME, true);
  run(Event::GAME_WIN, false);
  run(Event::GAME_OVER, false);
  for (const auto event :
       {Event::GAME_START, Event::ENEMY_DEAD, Event::PLAYER_DEAD, Event::GAME_WIN, Event::GAME_OVER}) {
    Listen(this, event, &StageConditionPanel::CheckConditions);
  }
}

// A story hides it, perhaps while its list is on the way.
void StageConditionPanel::OnEnable() {
  if (!rootCondition->activeSelf()) return;
  // A slide may have been cut short, so the clip is set to the end that m_bActiveCondition asks
  // for: its full length when open, 0 when closed. The button is set as well, since
  // StageConditionSwitchOff may not have been reached.
  switchAnimation->Sample("StageCondition",
                          m_bActiveCondition ? switchAnimation->state("StageCondition").clip.length : 0);
  btnSwitchOn->SetActive(!m_bActiveCondition);
}

// False when this stage has no conditions.
bool StageConditionPanel::Init() {
  const auto& stage = PlayStageStartHandler::m_stage_data;
  List<Row<StageConditionElement>> conditions;
  if (GameGlobalMode::IsStageMode() && stage) {
    for (const auto& condition : stage->condition_data) {
      if (condition && condition->type != StageConditionEnum::未定義) conditions.push_back(condition);
    }
  }
  for (std::size_t i = 0; i < uiConditionUnit.size(); ++i) {
    // Lines without a condition get null: with two conditions the third line is emptied. A fourth
    // condition would not be shown.
    uiConditionUnit[i].SetConditionData(i < conditions.size() ? conditions[i] : nullptr);
  }
  return !conditions.empty();
}

// Time and health change all the while: once a second is enough.
void StageConditionPanel::Update() {
  if (!m_bActiveCondition || !m_bUpdate) return;
  m_fUpdateTime += Time::delta;
  if (m_fUpdateTime < 1) return;
  m_fUpdateTime = 0;
  CheckConditions();
}

void StageConditionPanel::CheckConditions() {
  for (auto& line : uiConditionUnit) line.CheckCondition();
}

void StageConditionPanel::OnClick_SwtichCondition() {
  m_bActiveCondition = !m_bActiveCondition;
  auto& clip = switchAnimation->state("StageCondition");
  // Opening starts at 0 with speed 1, closing at 1 with speed -1, so a click during a slide jumps
  // to the end where the new one begins.
  clip.SetPart(m_bActiveCondition ? 0 : 1);
  clip.speed = m_bActiveCondition ? 1 : -1;
  switchAnimation->Play("StageCondition");
  if (m_bActiveCondition) {
    CheckConditions();
    btnSwitchOn->SetActive(false);
  }
  btnSwitchOff->SetActive(m_bActiveCondition);
}

void StageConditionPanel::StageConditionSwitchOff() {
  // The clip is at its beginning when it opens as well as when it has closed; the flag lets only
  // the closed case show the button.
  if (!m_bActiveCondition) btnSwitchOn->SetActive(true);
}
