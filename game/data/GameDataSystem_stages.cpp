#include "game/data/GameDataSystem_stages.h"

namespace GameDataSystem {

Row<t_stage_data> GetStageData(int chapter_id, int stage_id, int rank_id) {
  return Lookup(m_stage_dict, Join("-", chapter_id, stage_id, rank_id));
}

void RebuildAccountStageLogs() {
  m_account_stage_logs = std::vector<Row<t_account_stage_log>>();
  for (const auto& [key, log] : m_dict_account_stage_logs) m_account_stage_logs.push_back(log);
}

}  // namespace GameDataSystem
