// Knows the layouts of all stages. A stage is a chain of blocks, from 1 on; each has a layout of its own, named
// by StageConfig::GetStageNameWithRank.
#pragma once

#include "game/battle/stage/StageJsonData.h"
#include "game/battle/stage/StageWaveContentSet.h"

// Who is to be loaded and counted.
struct WaveInfo {
  std::set<std::string> bundle_hash;  // their models
  int enemy_cnt = 0;
  int key_enemy_cnt = 0;

  void Add(const StageJsonData& stage);  // with the waves that its areas start
  void Add(const StageWaveContentSet& waves);
};

// All blocks of a stage together.
struct stage_blocks_info {
  int m_total_enemies_cnt = 0;
  int m_total_key_man_cnt = 0;
  int m_total_block_cnt = 0;
  int m_total_trigger_area_cnt = 0;
  std::vector<std::string> m_bundle_list;
};

namespace StageJsonManager {

// The block that is played, or loads.
inline Row<StageJsonData> m_CurrentStage;
inline std::string m_CurrentStageName;
inline std::set<std::string> m_CurrentBundleList;

Row<StageJsonData> ReadStageJson(const std::string& name);  // none where the stage has no such block
Row<StageWaveContentSet> GetStageWaveSet(const std::string& id);
bool UseStage(const std::string& name);  // makes it the current one; false when it is missing
// Makes all points of the current one.
void BuildStageDataToObjectPoints();

// None for a stage without a first block.
Row<stage_blocks_info> GetStageBlocksInfo(int chapter_id, int stage_id, int rank_id);
// Before a fight: answers at once whether there is such a stage, and keeps what it holds.
void PreLoadStageBlocksJson(int chapter_id, int stage_id, int rank_id, const Callback<bool>& done);
Row<stage_blocks_info> GetStageBlocksInfo();

}  // namespace StageJsonManager
