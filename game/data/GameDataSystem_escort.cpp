/*
 * Keeps the tables, teams and counters of escorting a cart, and plans what happens on its way.
 * BeginEscortGuard resets the counters and deals events and bandits out to the areas of the path;
 * it needs the event logs, the bandit table, the path id and the computer's teams to be set
 * before. While the cart is moving, UpdateTriggerAreaTypes puts robbers into areas that are still
 * ahead. CalGuardGoodsFinalPercent then works out how much of the goods is left.
 */
#include "game/data/GameDataSystem_escort.h"

#include <numeric>

#include "engine/core/Random.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"
#include "game/data/records/escort.h"

namespace GameDataSystem {

using MultilanguageManager::GetStringValue;

namespace {

// Their heroes join those of other players, so that the fight finds them.
void SetTeams(OrderedMap<std::string, Row<EscortRobTeamData>>& teams, List<std::string>& guids,
              const List<Row<EscortRobTeamData>>& rows) {
  // Without rows the former teams and their guids stay.
  if (!rows) return;
  Replace(teams, rows, &EscortRobTeamData::guid);
  // Rebuilt from the dictionary, so the list has each guid once and in the same order.
  guids = std::vector<std::string>();
  for (const auto& [guid, team] : teams) guids.push_back(guid);
  for (const auto& team : rows) SetupOtherPlayerWarehouse(team->m_chars, {}, {}, {}, {}, {}, {});
}

}  // namespace

void BuildEscortCartData(const List<Row<t_escort_cart_data>>& rows) {
  if (!rows) return;
  own::m_escort_cart_data_dict.clear();
  // One row for each level of a cart: id 2 at level 3 is found under "2-3".
  for (const auto& row : rows) own::m_escort_cart_data_dict[Join("-", row->id, row->lv)] = row;
}

void BuildEscortAugurData(const List<Row<t_escort_augur_data>>& rows) {
  for (const auto& row : rows) {
    row->augur_text = GetStringValue(row->augur_text);
    row->augur_description = GetStringValue(row->augur_description);
  }
  Replace(own::m_escort_augur_data_dict, rows, &t_escort_augur_data::augur_id);
}

void BuildEscortGuardEventData(const List<Row<t_escort_guard_event_data>>& rows) {
  for (const auto& row : rows) {
    row->title = GetStringValue(row->title);
    row->description = GetStringValue(row->description);
    row->button_text = GetStringValue(row->button_text);
  }
  Replace(own::m_escort_guard_event_data_dict, rows, &t_escort_guard_event_data::event_id);
}

void BuildEscortGuardResultData(const List<Row<t_escort_guard_result_data>>& rows) {
  for (const auto& row : rows) row->description = GetStringValue(row->description);
  Replace(own::m_escort_guard_result_data_dict, rows, &t_escort_guard_result_data::result_id);
}

void BuildEscortPathNpcRobData(const List<Row<t_escort_path_npc_rob_data>>& rows) {
  if (!rows) return;
  // The lists below are appended to, so without clearing, a second load would double the rows of a
  // path.
  own::m_escort_path_npc_rob_data_dict.clear();
  for (const auto& row : rows) own::m_escort_path_npc_rob_data_dict[row->path_id].push_back(row);
}

void BuildEscortCartRefreshData(const List<Row<t_escort_cart_refresh_data>>& rows) {
  if (!rows) return;
  own::m_escort_cart_refresh_data_dict.clear();
  for (const auto& row : rows) own::m_escort_cart_refresh_data_dict[row->refresh_order].push_back(row);
}

void BuildEscortTips(const List<Row<t_escort_tips>>& rows) {
  for (const auto& row : rows) row->tip_content = GetStringValue(row->tip_content);
  own::m_escort_tips = rows;
}

void BuildEscortCartRefreshCounts(const List<Row<t_account_escort_guard_cart_refresh_records>>& rows) {
  Replace(own::m_escort_guard_refresh_counts, rows, &t_account_escort_guard_cart_refresh_records::path_id);
}

void BuildEscortGuardEventLogsData(const List<Row<t_account_escort_guard_event_logs>>& rows) {
  Replace(own::m_escort_guard_event_logs_dict, rows, &t_account_escort_guard_event_logs::event_sn);
}

void BuildEscortGuardFightTeamData(const List<Row<EscortRobTeamData>>& rows) {
  SetTeams(own::m_escort_guard_fight_team_data_dict, own::m_escort_guard_fight_team_list, rows);
}

void BuildEscortGuardFightTeamData_NPC(const List<Row<EscortRobTeamData>>& rows) {
  // All teams of the computer get the same translated name, before they are stored.
  for (const auto& team : rows) team->name = LanguageStringTable::GetText("ESCORT_NPC_ROB_NAME");
  SetTeams(own::m_escort_guard_npc_fight_team_data_dict, own::m_escort_guard_npc_fight_team_list, rows);
}

int GetNpcRobCount(int path_id) {
  // The upper bound isn't included, so the roll goes from 1 to 10000.
  const int roll = Random::Int(1, 10001);
  for (const auto& row : Lookup(m_escort_path_npc_rob_data_dict, path_id)) {
    // Both ends belong to the range. If 6001 to 9000 stands for one bandit, a roll of 7500 gives
    // 1; a roll that no row covers gives 0.
    if (row->weight_down <= roll && roll <= row->weight_up) return row->npc_count;
  }
  return 0;
}

static std::vector<int> Shuffled(std::vector<int> all) {
  const int count = static_cast<int>(all.size());
  // Only swaps places, so each value is still there exactly once.
  for (int i = 0; i < count; ++i) std::swap(all[i], all[Random::Int(0, count)]);
  return all;
}
static std::vector<int> Shuffled(int count) {
  // A negative count gives an empty list instead of a huge one.
  std::vector<int> all(std::max(count, 0));
  std::iota(all.begin(), all.end(), 0);
  return Shuffled(std::move(all));
}

void BeginEscortGuard(int areas) {
  own::m_escort_robed_total_count_temp = own::m_escort_robed_succeed_count_temp = 0;
  own::m_escort_robed_counter = own::m_escort_robed_succeed_count = 0;
  own::m_escort_npc_robed_counter = own::m_escort_npc_robed_succeed_count = 0;
  own::m_escort_guard_percent_bonus = 0;
  // Areas and events are counted from 1; UpdateTriggerAreaTypes subtracts 1 to get the index.
  own::m_escort_event_count = own::m_escort_trigger_area_count = 1;
  own::m_escort_fight_percents = {};
  own::m_escort_fight_type = {};
  own::m_escort_guard_fight_logs_index.clear();

  const auto places = Shuffled(areas);
  // Events are placed first and can take all areas; bandits get at most what is left.
  const int events = std::min(areas, static_cast<int>(m_escort_guard_event_logs_dict.size()));
  const int bandits = std::min(areas - events, GetNpcRobCount(m_escort_guard_path_id));
  std::vector<int> types(places.size(), ESCORT_AREA::FREE);
  // As places is a shuffled list of all indices, no area is dealt twice. With 10 areas, 3 events
  // and 2 bandits, places[0] to [2] become events, [3] and [4] bandits, and the other five stay
  // free.
  for (int i = 0; i < events; ++i) types[places[i]] = ESCORT_AREA::EVENT;
  for (int i = events; i < events + bandits; ++i) types[places[i]] = ESCORT_AREA::BANDIT;
  own::m_escort_trigger_area_types = types;
  own::m_escort_trigger_area_max_count = areas;
  own::m_escort_event_max_count = events;

  const auto& teams = m_escort_guard_npc_fight_team_list;
  own::m_escort_guard_npc_fight_team_list_true = std::vector<std::string>();
  // The shuffled order goes into a list of its own; the list it is drawn from keeps its order.
  for (const int team : Shuffled(static_cast<int>(teams.size()))) {
    own::m_escort_guard_npc_fight_team_list_true.push_back(teams[team]);
  }
}

void UpdateTriggerAreaTypes(int robbers, int robed_count) {
  // The number of robbers is a running total, so only those who came since the last call are
  // placed: 5 now and 3 before leave 2.
  int left = robbers - m_escort_robed_total_count_temp;
  // Once the stored count of successful robberies is 2 or more, no further robbers are placed.
  if (robbers == 0 || left <= 0 || m_escort_robed_succeed_count_temp > 1) return;
  auto& areas = own::m_escort_trigger_area_types;
  std::vector<int> events;
  // Starts at the current area, so those already passed don't change.
  for (int i = std::max(m_escort_trigger_area_count - 1, 0); i < std::ssize(areas); ++i) {
    if (areas[i] == ESCORT_AREA::EVENT) events.push_back(i);
    // Free areas are filled first, in the order of the path. Bandits are never replaced.
    if (areas[i] == ESCORT_AREA::FREE && left > 0) {
      areas[i] = ESCORT_AREA::ROBBER;
      --left;
    }
  }
  events = Shuffled(std::move(events));
  // Robbers still left over take the place of randomly chosen events. With 3 new robbers and 2
  // free areas, one event is lost.
  for (int i = 0; i < std::min<int>(left, std::ssize(events)); ++i) areas[events[i]] = ESCORT_AREA::ROBBER;
  own::m_escort_robed_succeed_count_temp = robed_count;
  // Stores the whole total, not just the newcomers, because the next call subtracts it.
  own::m_escort_robed_total_count_temp = robbers;
}

int CalGuardGoodsFinalPercent(int robed_count, int percent_bonus, int npc_robed_count) {
  // Players take 10 for each robbery but at most 20, so a third one costs nothing more.
  const int taken_by_players = robed_count <= 2 ? 10 * robed_count : 20;
  // Bandits have no such limit. With 3 robberies by players, a bonus of 5, one by bandits and the
  // constant at 10, this gives 100 + 5 - 20 - 10 = 75.
  return 100 + percent_bonus - taken_by_players - npc_robed_count * GameConstant("escort_npc_rob_value", 10);
}

}  // namespace GameDataSystem
