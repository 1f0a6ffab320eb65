/*
 * Stores the progress of the force's dungeon and carries it over into the account's stage log, so
 * that the stage map shows what the force has won. Progress has to be set up before
 * RefreshForceStageLog or IsForceDungeonDone can use it.
 */
#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_stages.h"

namespace GameDataSystem {

void SetupMyTreasureRecord(const List<Row<t_force_treasure_record>>& rows) { own::m_my_treasure_record = rows; }

void SetupStageProgressData(const List<Row<t_force_stage_progress>>& rows) {
  own::m_force_stage_progress = rows;
  own::m_force_stage_progress_dict.clear();
  for (const auto& row : rows) {
    // If two rows name the same stage, emplace keeps the first, though the list still holds both.
    own::m_force_stage_progress_dict.emplace(Join("-", row->chapter_id, row->stage_id, row->rank_id), row);
  }
}

bool IsForceDungeonDone() {
  // The last boss is fixed by this key, which must match the form built in SetupStageProgressData.
  const auto last = Lookup(m_force_stage_progress_dict, "700-7-1");
  return last && last->win == 1 && m_my_treasure_record.size() >= m_force_treasure_data.size();
}

// First what won stages open, so that stages with progress of their own keep it.
void RefreshForceStageLog() {
  for (const auto& row : m_force_stage_progress) {
    if (row->win == 1) Unlock_Account_Stage_Log_ByForce(row->chapter_id, row->stage_id, row->rank_id);
  }
  // If a won 700-1-1 opens 700-2-1, the first pass sets the latter to 0 wins and this one restores
  // its 1 if it was won too.
  for (const auto& row : m_force_stage_progress) {
    Refresh_Account_Stage_Log_ByForce(Join("-", row->chapter_id, row->stage_id, row->rank_id), row->win);
  }
}

void Refresh_Account_Stage_Log_ByForce(const std::string& str_stage, int win) {
  if (!m_account_stage_logs) return;
  // The comparison stores 1 or 0, not a number of wins.
  if (const auto log = BeginAccountStageLog(str_stage)) log->win_times = win == 1;
}

// Only the first of the stages that a win opens.
void Unlock_Account_Stage_Log_ByForce(int chapter_id, int stage_id, int rank_id) {
  const auto stage = GetStageData(chapter_id, stage_id, rank_id);
  if (stage && !stage->unlock_stages.empty()) {
    Refresh_Account_Stage_Log_ByForce(Split(stage->unlock_stages, ",")[0], 0);
  }
}

}  // namespace GameDataSystem
