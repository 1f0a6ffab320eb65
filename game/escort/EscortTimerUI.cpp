/*
 * Keeps a label at the whole seconds left of a duel, recomputed from the duel timer on each update
 * instead of counted down here. Updates change nothing before GAME_START or after PVPB_RESULT, but
 * a time reset writes the full time even then.
 */
#include "game/escort/EscortTimerUI.h"

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/escort/GameEventDef_escort.h"

REGISTER(EscortTimerUI)

static int Most() { return static_cast<int>(StageCharSystem::instance->m_duels.GetEscortRobTimeMax()); }

void EscortTimerUI::Awake() {
  Listen(this, Event::GAME_START, [this](GameEvent&) { m_bFinish = false; });
  Listen(this, Event::PVPB_RESULT, [this](GameEvent&) { m_bFinish = true; });
  Listen(this, Event::ESCORT_ROB_TIME_RESET, [this](GameEvent&) { Show(Most()); });
}

void EscortTimerUI::Start() {
  if (StageCharSystem::instance) Show(Most());
}

void EscortTimerUI::Update() {
  if (m_bFinish || !StageCharSystem::instance) return;
  // The elapsed time loses its fraction before the subtraction: with 60 at most and 12.7 gone, 48
  // is shown.
  Show(Most() - static_cast<int>(StageCharSystem::instance->m_duels.GetEscortRobTimer()));
}
void EscortTimerUI::Show(int seconds) {
  object().GetComponent<UILabel>()->SetText(std::to_string(std::max(seconds, 0)));
}
