/*
 * Keeps the island's tables and the player's progress in shared lists and maps, and answers
 * questions about them. The Build and Setup functions fill them from rows; pairs of numbers become
 * keys such as "3-2", and the getters join the same numbers in the same order to find them again.
 * Event and mission texts are translated on the way in, so the language dictionary has to be ready
 * before those tables.
 */
#include "game/data/RichDataSystem.h"

#include "game/data/GameDataSystem.h"
#include "game/data/MultilanguageManager.h"

namespace RichDataSystem {

void ClearAll() {
  m_account_rich_records = nullptr;
  m_account_rich_mission_records_list = nullptr;
  m_account_rich_mission_value_dict.clear();
  m_rich_mission_reward_logs_list = nullptr;
  m_rich_main_map.clear();
  m_rich_sub_map.clear();
  m_rich_event_dict.clear();
  m_rich_grid_dict.clear();
  m_rich_mission_data_dict.clear();
  m_rich_mission_reward = nullptr;
  m_rich_mission_data = nullptr;
}

// The next player, or another server, has an island of its own.
static const bool forgets = GameDataSystem::AtClearAccount(ClearAll);

void Initial() {
  // A static is initialised a single time, so later calls don't wipe what has been loaded since.
  static const bool done = (ClearAll(), true);
  (void)done;
}

// Each item once, in the order of the rows.
template <class T, class Rows> static void Rebuild(List<T>& list, const Rows& rows, auto item_of) {
  if (!rows) return;
  list = std::vector<T>();
  for (const auto& row : rows) {
    const auto item = item_of(*row);
    // Rows with the items 5, 3, 5 leave 5, 3: a repeated item keeps its first place.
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
  m_account_rich_mission_value_dict.clear();
  // When a group occurs twice, the later row's value counts.
  for (const auto& row : rows) m_account_rich_mission_value_dict[row->mission_group] = row->_value;
}

template <class Map, class Rows> static void Index(Map& map, const Rows& rows, auto key_of) {
  if (!rows) return;
  map.clear();
  // Of rows with the same key the last one stays, the opposite of SetupRichMapData.
  for (const auto& row : rows) map[key_of(*row)] = row;
}

void SetupRichEventDict(const List<Row<t_rich_event_data>>& rows) {
  // The text is changed in the row itself, which the map then refers to. Translating before or
  // after Index would reach the same rows, but anyone else who holds them sees the new text too.
  for (const auto& row : rows) {
    row->event_title = MultilanguageManager::GetStringValue(row->event_title);
    row->description = MultilanguageManager::GetStringValue(row->description);
  }
  Index(m_rich_event_dict, rows, [](const auto& row) { return row.event_order; });
}
void SetupRichGridData(const List<Row<t_rich_grid_data>>& rows) {
  Index(m_rich_grid_dict, rows, [](const auto& row) { return row.grid_type; });
}
void BuildRichMissionDataDict(const List<Row<t_rich_mission_data>>& rows) {
  for (const auto& row : rows) row->description = MultilanguageManager::GetStringValue(row->description);
  Index(m_rich_mission_data_dict, rows,
        [](const auto& row) { return Join("-", row.mission_group, row.mission_order); });
}

void SetupRichMapData(const List<Row<t_rich_map_data>>& rows, int kind) {
  if (kind != 1 && kind != 2) return;
  auto& map = kind == 1 ? m_rich_main_map : m_rich_sub_map;
  // Nothing is cleared here, so several calls add up to one map; within these functions only
  // ClearAll empties it.
  for (const auto& row : rows) map.emplace(Join("-", row->map_sn, row->grid_order), row);
}

Row<t_rich_grid_data> GetRichGridDataByMap(int map_sn, int grid_order) {
  const auto key = Join("-", map_sn, grid_order);
  // The main map is asked first, so a key that is in both maps gets its point from there. The
  // point only names a type, and a second lookup finds the row for it; the result is null if
  // either step fails.
  const auto main = Lookup(m_rich_main_map, key);
  const auto point = main ? main : Lookup(m_rich_sub_map, key);
  return point ? GetRichGridDataByType(point->grid_type) : nullptr;
}

int GetRichMissionCondition(int group, int order) {
  const auto mission = Lookup(m_rich_mission_data_dict, Join("-", group, order));
  return mission ? mission->_condition : 0;
}

bool CheckRichMissionAchieve(int group, int order) {
  const int condition = GetRichMissionCondition(group, order);
  const auto value = m_account_rich_mission_value_dict.find(group);
  // GetRichMissionCondition gives 0 for an unknown mission, which any value of 0 or more would
  // reach, so 0 is ruled out first. The value belongs to the whole group: with 10 reached, orders
  // that ask for 5 and 10 are achieved and one that asks for 20 is not.
  return condition != 0 && value != m_account_rich_mission_value_dict.end() && value->second >= condition;
}

int GetRichRewardForPackageID(int chest) {
  // Chests count from 1 and the list from 0: of three chests, number 3 is at index 2, while 0 and
  // 4 give no package.
  const bool there = chest >= 1 && chest <= static_cast<int>(m_rich_mission_reward.size());
  return there ? m_rich_mission_reward[chest - 1]->package_id : 0;
}

bool CheckRichMissionRewardById(int chest) {
  // The list holds the reward_id of each log row, so a chest's number has to be its reward_id.
  return std::ranges::find(m_rich_mission_reward_logs_list, chest) != m_rich_mission_reward_logs_list.end();
}

}  // namespace RichDataSystem
