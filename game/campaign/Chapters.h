// What the map and the list of stages both know of chapters.
#pragma once

#include "game/data/GameDataSystem_stages.h"

namespace Chapters {

// The hardest that the player has reached there.
inline int HighestRank(int chapter) {
  int rank = 1;
  for (const auto& [key, log] : GameDataSystem::m_dict_account_stage_logs) {
    if (log->chapter_id == chapter) rank = std::max(rank, log->rank_id);
  }
  return rank;
}

// The last one of the story that the player has won to its end, or 0.
inline int LastWon() {
  for (int chapter = 1;; ++chapter) {
    const auto data = GameDataSystem::GetChapterData(chapter);
    const auto log = data ? GameDataSystem::GetAccountStageLog(chapter, data->stage_cnt, 1) : nullptr;
    if (!log || log->win_times == 0) return chapter - 1;
  }
}

}  // namespace Chapters
