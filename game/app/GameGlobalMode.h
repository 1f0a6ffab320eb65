// Which kind of game is running: it decides who fights whom and how many there are.
#pragma once

#include "game/game.h"

enum class GameMode {
  STAGE_MODE,
  PVPB_MODE,
  EXPEDITION_MODE,
  ARTIFACT_MODE,
  CART_MODE,
  DUAL_MODE,
  PVP_F_MODE,
  PVP_G_MODE,
  PVP_H_MODE,
  EVENT_MODE,
  DAILY_BOSS_MODE,
  ADV_MODE,
  UI_MODE,
  LORD_MODE,
  FORCE_WAR,
  FORCE_DUNGEON,
  RICH_GAME,
  CROSS_ARENA,
  SURVIVE_MODE,
  TEAM_STAGE_MODE,
};

namespace GameGlobalMode {

inline GameMode m_gameMode = GameMode::STAGE_MODE;
inline bool m_bRefreshHp = false;
inline bool m_bTurnOffDamageCamera = false;
inline int m_element_ratio = 1;  // multiplies the advantage of one element over another
inline bool m_lock_flag = false;
inline int m_TeamPlayerCountMax = 3;
inline int m_SupporterCountMax = 2;

// Does nothing while the mode is locked: a fight that loads keeps the one that it was started with.
void SetupGameMode(GameMode mode, int element_ratio);
inline void Lock() { m_lock_flag = true; }
inline void UnLock() { m_lock_flag = false; }

inline GameMode GetGameMode() { return m_gameMode; }
inline int GetGameElementRatio() { return m_element_ratio; }
inline void SetupGameElementRatio(int ratio) { m_element_ratio = std::max(ratio, 1); }
inline void SetRefreshBossHp(bool state) { m_bRefreshHp = state; }
inline bool IsRefreshForceBossHp() { return m_bRefreshHp; }

inline bool IsStageMode() { return m_gameMode == GameMode::STAGE_MODE; }
inline bool IsPvpbMode() { return m_gameMode == GameMode::PVPB_MODE; }
inline bool IsExpeditionMode() { return m_gameMode == GameMode::EXPEDITION_MODE; }
inline bool IsArtifactMode() { return m_gameMode == GameMode::ARTIFACT_MODE; }
inline bool IsCartMode() { return m_gameMode == GameMode::CART_MODE; }
inline bool IsDualMode() { return m_gameMode == GameMode::DUAL_MODE; }
inline bool IsEventMode() { return m_gameMode == GameMode::EVENT_MODE; }
inline bool IsDailyBossMode() { return m_gameMode == GameMode::DAILY_BOSS_MODE; }
inline bool IsADVMode() { return m_gameMode == GameMode::ADV_MODE; }
inline bool IsForceWarMode() { return m_gameMode == GameMode::FORCE_WAR; }
inline bool IsForceDungeonMode() { return m_gameMode == GameMode::FORCE_DUNGEON; }
inline bool IsRichGameMode() { return m_gameMode == GameMode::RICH_GAME; }
inline bool IsSurviveMode() { return m_gameMode == GameMode::SURVIVE_MODE; }
inline bool IsTeamStageMode() { return m_gameMode == GameMode::TEAM_STAGE_MODE; }
// Against the game's own fighters, or against another player's heroes. Some modes are neither.
bool IsPveMode();
bool IsPkMode();

}  // namespace GameGlobalMode
