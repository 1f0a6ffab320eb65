/*
 * Writes the seconds left of a duel on its own label at every update, until PVPB_RESULT freezes
 * the number and GAME_START lets it run again.
 */
#include "game/forces/ForceWarTimer.h"

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"

REGISTER(ForceWarTimer)

void ForceWarTimer::Awake() {
  Listen(this, Event::GAME_START, [this](GameEvent&) { m_bFinish = false; });
  Listen(this, Event::PVPB_RESULT, [this](GameEvent&) { m_bFinish = true; });
}

void ForceWarTimer::Update() {
  if (m_bFinish || !StageCharSystem::instance) return;
  const auto& fight = *StageCharSystem::instance;
  // Both times lose their fractions before the subtraction: 90 minus 12.7 shows 78.
  const int left =
      static_cast<int>(fight.m_duels.GetForceWarTimeMax()) - static_cast<int>(fight.m_duels.GetForceWarTimer());
  object().GetComponent<UILabel>()->SetText(std::to_string(std::max(left, 0)));
}
