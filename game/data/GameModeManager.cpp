/*
 * Looks up the stage and passes the mode on to GameGlobalMode with the element ratio unchanged; a
 * missing row is no error.
 */
#include "game/data/GameModeManager.h"

#include "game/data/GameDataSystem_stages.h"
#include "game/data/records/stages.h"

void GameModeManager::SetupGameMode(int chapter_id, int stage_id, int rank_id, GameMode loacl_mode, int element_ratio) {
  const auto stage = GameDataSystem::GetStageData(chapter_id, stage_id, rank_id);
  GameGlobalMode::SetupGameMode(stage ? static_cast<GameMode>(stage->game_mode) : loacl_mode, element_ratio);
}
