// What the network layer needs and other folders do not have yet.
#pragma once

#include "game/game.h"

struct stage_blocks_info {
  int m_total_enemies_cnt = 0;
  int m_total_key_man_cnt = 0;
  int m_total_block_cnt = 0;
  std::vector<std::string> m_bundle_list;
};
namespace StageJsonManager {
void PreLoadStageBlocksJson(int chapter_id, int stage_id, int rank_id, Callback<bool> done);
Row<stage_blocks_info> GetStageBlocksInfo();
}  // namespace StageJsonManager

namespace FightingStageCenter {
void ClearCharAbLoadingList();
void AddToCharAbLoadingList(const std::string& bundle);
}  // namespace FightingStageCenter
