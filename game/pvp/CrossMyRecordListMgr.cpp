/*
 * Passes the stored fights to the list in reverse order, or shows a notice when there are none.
 */
#include "game/pvp/CrossMyRecordListMgr.h"

#include "game/data/GameDataSystem_arenas.h"
#include "game/pvp/CrossMyRecordListInterface.h"

REGISTER(CrossMyRecordListMgr)

void CrossMyRecordListMgr::Refresh_List_All() {
  const auto& stored = GameDataSystem::m_cross_arena_records_all_match;
  // Turned round in a copy, so that the stored order stays as it is.
  std::vector rows(stored.begin(), stored.end());
  std::ranges::reverse(rows);
  m_noRecard->SetActive(rows.empty());
  Refresh_List<CrossMyRecordListInterface>(List<Row<t_cross_arena_records_all_match>>(rows));
}
