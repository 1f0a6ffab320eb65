/*
 * Turns rows from the server's answers into two lists without duplicates and a dictionary by
 * mission group. Each build replaces what the one before it left, and clearing the account drops
 * these three and the records as well.
 */
#include "game/events/RichDataSystem.h"

#include "game/data/GameDataSystem.h"
#include "game/data/records/journeys.h"

namespace RichDataSystem {

// The next player stands at the beginning of the board.
static const bool forgets = GameDataSystem::AtClearAccount([] {
  m_account_rich_mission_value_dict.clear();
  m_account_rich_mission_records_list = nullptr;
  m_rich_mission_reward_logs_list = nullptr;
  m_account_rich_records = nullptr;
});

// Each item once, in the order of the rows.
template <class T, class Rows> static void Rebuild(List<T>& list, const Rows& rows, auto item_of) {
  if (!rows) return;
  list = std::vector<T>();
  for (const auto& row : rows) {
    // Reward ids 7, 4, 7 become 7, 4.
    const auto item = item_of(*row);
    if (std::ranges::find(list, item) == list.end()) list.push_back(item);
  }
}

void BuildRichMissionRecordList(const List<Row<t_account_rich_mission_records>>& rows) {
  Rebuild(m_account_rich_mission_records_list, rows,
          [](const auto& row) { return Join("-", row.mission_group, row.mission_order); });
}
void BuildRichMissionRewardList(const List<Row<t_account_rich_mission_reward_logs>>& rows) {
  Rebuild(m_rich_mission_reward_logs_list, rows, [](const auto& row) { return row.reward_id; });
}
void BuildRichMissionValueDict(const List<Row<t_account_rich_mission_value>>& rows) {
  if (!rows) return;
  // Groups that the new rows leave out must go too. Of two rows for one group, the later one
  // counts.
  m_account_rich_mission_value_dict.clear();
  for (const auto& row : rows) m_account_rich_mission_value_dict[row->mission_group] = row->_value;
}

}  // namespace RichDataSystem
