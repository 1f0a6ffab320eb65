/*
 * Sets the mode of a fight together with what follows from it: the element ratio, which fighters
 * collide and the team sizes. The mode must be stored first, since the questions asked afterwards
 * read it.
 */
#include "game/app/GameGlobalMode.h"

#include "engine/world/Physics.h"

void GameGlobalMode::SetupGameMode(GameMode mode, int element_ratio) {
  if (m_lock_flag) return;
  m_gameMode = mode;
  SetupGameElementRatio(element_ratio);
  // Only players' teams push each other about.
  const bool touch = !IsPveMode() && !IsCartMode();
  // Each layer is paired with itself, so this rules pushing within a side, not between the two.
  for (const auto* name : {"Player", "Enemy"}) Physics::SetLayersTouch(Layer(name), Layer(name), touch);
  const bool duel = IsDualMode() || IsForceWarMode();
  m_TeamPlayerCountMax = duel ? 5 : 3;
  m_SupporterCountMax = duel ? 0 : 2;
}

bool GameGlobalMode::IsPveMode() {
  switch (m_gameMode) {
    case GameMode::STAGE_MODE:
    case GameMode::EVENT_MODE:
    case GameMode::DAILY_BOSS_MODE:
    case GameMode::ADV_MODE:
    case GameMode::LORD_MODE:
    case GameMode::FORCE_DUNGEON:
    case GameMode::SURVIVE_MODE:
    case GameMode::TEAM_STAGE_MODE:
      return true;
    // A mode that isn't listed counts as not PvE, and its teams push each other unless it is
    // CART_MODE.
    default:
      return false;
  }
}

bool GameGlobalMode::IsPkMode() {
  return IsPvpbMode() || IsExpeditionMode() || IsArtifactMode() || IsDualMode() || IsForceWarMode();
}
