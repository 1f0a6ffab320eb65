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

}  // namespace Chapters
