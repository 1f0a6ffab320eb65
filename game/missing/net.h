// What the network layer needs and other folders do not have yet.
#pragma once

#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/StringTable.h"
#include "game/data/records/items.h"
#include "game/data/records/social.h"
#include "game/data/records/team.h"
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
