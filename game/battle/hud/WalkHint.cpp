/*
 * Stays hidden until a PvE fight starts for a team below level 4, then goes once the hero has
 * moved more than one unit or a tutorial runs.
 */
#include "game/battle/hud/WalkHint.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(WalkHint)

void WalkHint::Awake() {
  object().SetActive(false);
  Listen(this, Event::GAME_START, &WalkHint::Show);
}

void WalkHint::Show() {
  constexpr int kKnowsIt = 4;  // at this team level
  if (!GameGlobalMode::IsPveMode() || GameDataSystem::team_level() >= kKnowsIt) return;
  // Update measures from here, so this is set before the object becomes active.
  m_start = StageCharSystem::instance->GetCurrentPlayerDummy()->position();
  object().SetActive(true);
}

void WalkHint::Update() {
  if (!StageCharSystem::instance) return;  // the fight is being left
  const Vec3 way = StageCharSystem::instance->GetCurrentPlayerDummy()->position() - m_start;
  if (glm::length(way) > 1 || TeachingManager::IsTutorialRunning()) object().SetActive(false);
}
