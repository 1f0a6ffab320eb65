/*
 * Turns rows about forces, their missions, ranks and war into the lookup tables that the rest of
 * the game reads. Some functions rebuild their table from the rows, while others merge, so that
 * entries missing from an answer survive. Texts are translated inside the rows before these are
 * stored. Commands and broadcasts are sorted into own and foreign by the account's force, so
 * m_account_force has to be set before they arrive.
 */
#include "game/data/GameDataSystem_forces.h"

#include "game/app/GameEventManager.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

using MultilanguageManager::GetStringValue;

namespace {

// The two resources whose use_times are also gathered in lists of their own, by SetUseItemTimes.
constexpr int kInspire = 48;
constexpr int kRecovery = 49;

// Without a force nothing counts as own, not even a row whose force_id is 0.
bool IsMyForce(int force_id) { return m_account_force && m_account_force->force_id == force_id; }

}  // namespace

void BuildGameForceData(const List<Row<t_game_force_data>>& rows) {
  Replace(own::m_game_force_data, rows, &t_game_force_data::_name);
}

void BuildForceMissionData(const List<Row<t_force_mission_data>>& rows) {
  if (!rows) return;
  for (const auto& row : rows) {
    // The row itself is changed: its text serves as the key and is then overwritten by the
    // translation. Passing the same rows again would look up text that is already translated.
    row->title = GetStringValue(row->title);
    row->content = GetStringValue(row->content);
  }
  Replace(own::m_force_mission_data, rows, &t_force_mission_data::id);
  own::m_force_mission_data_index = std::vector<int>();
  // The ids come from the finished map and not from the rows, so an id that occurs twice in the
  // rows is listed once.
  for (const auto& [id, mission] : own::m_force_mission_data) own::m_force_mission_data_index.push_back(id);
}

// The first treasure of an id that the game saw since its start stays.
void BuildForceTreasureData(const List<Row<t_force_treasure_data>>& rows) {
  if (!rows) return;
  own::m_force_treasure_data = rows;
  // emplace leaves a known id alone, so after a second answer the list holds the new row while the
  // dictionary still returns the earlier one.
  for (const auto& row : rows) own::m_force_treasure_data_dict.emplace(std::to_string(row->treasure_id), row);
}

void SetupForceStagRewardData(const List<Row<t_force_stage_reward>>& rows) {
  own::m_force_stage_reward.clear();
  // A stage can have several rewards; they keep the order of the rows.
  for (const auto& row : rows) own::m_force_stage_reward[row->force_stage_id].push_back(row);
}

void BuildForceResourceCostData(const List<Row<t_force_resource_cost_data>>& rows) {
  if (!rows) return;
  own::m_force_resource_cost_data.clear();
  // SetUseItemTimes only appends, so both lists must start empty here, or a second load would
  // double their entries.
  own::m_Inspire_use_times = std::vector<int>();
  own::m_Recovery_use_times = std::vector<int>();
  for (const auto& row : rows) {
    own::m_force_resource_cost_data[row->resource_id][row->use_times] = row;
    SetUseItemTimes(row->resource_id, row->use_times);
  }
}

void SetUseItemTimes(int resource_id, int use_times) {
  // Values are appended in row order, without sorting. Other resources are ignored here and are
  // found only in the cost table.
  if (resource_id == kInspire) own::m_Inspire_use_times.push_back(use_times);
  if (resource_id == kRecovery) own::m_Recovery_use_times.push_back(use_times);
}

void BuildForceRankNameData(const List<Row<t_force_rank_name>>& rows) {
  if (!rows) return;
  own::m_force_rank_name.clear();
  // Replaces the default ranks from the header, which serve until a table arrives.
  m_force_rank_range = std::vector<int>();
  for (const auto& row : rows) {
    row->rank_name = GetStringValue(row->rank_name);
    // Both maps share one row, so a rank can be found by number or by tag with the same translated
    // name.
    own::m_force_rank_name[row->force_rank] = own::m_force_rank_number[row->rank_tag] = row;
    m_force_rank_range.push_back(row->force_rank);
  }
}

void BuildAccountForceWorshipRecord(const List<Row<t_account_force_worship_record>>& rows) {
  if (!rows) return;
  own::m_acoount_force_worship_record.clear();
  for (const auto& row : rows) own::m_acoount_force_worship_record[row->worship_guid] = row->worship_flag == 1;
}

void BuildAccountForceGreetingsRecord(const List<Row<t_account_force_greetings_record>>& rows) {
  if (!rows) return;
  own::m_acoount_force_greetings_record.clear();
  for (const auto& row : rows) own::m_acoount_force_greetings_record[row->greetings_rank] = row->greetings_flag == 1;
}

void BuildAccountForceResourceUseTimes(const List<Row<t_account_force_resource_use_times>>& rows) {
  Replace(own::m_account_force_resource_use_times, rows, &t_account_force_resource_use_times::resource_id);
}

void Update_AccountForceMissionRecords(const List<Row<t_account_force_mission_records>>& rows) {
  // Merges by type: a mission type that the rows leave out keeps its earlier record.
  for (const auto& row : rows) own::m_account_force_mission_records[row->mission_type] = row;
}

void BuildForceBattleRanking(const List<Row<t_force_battle_ranking>>& rows) {
  Replace(own::m_force_battle_ranking, rows, &t_force_battle_ranking::force_id);
}

void Update_GVG_WarehouseCharData(const List<Row<t_force_warehouse_char>>& rows) {
  for (const auto& row : rows) own::m_force_warehouse_char_dict[row->char_sn] = row;
}

void Update_GVG_WarehouseCharData_Other(const List<Row<t_force_warehouse_char>>& rows) {
  // The other side's heroes are emptied first, so none from an earlier answer remain. The function
  // above merges instead and keeps heroes that are not in the rows.
  own::m_force_warehouse_char_other_dict.clear();
  for (const auto& row : rows) own::m_force_warehouse_char_other_dict[row->char_sn] = row;
}

void Update_GVG_EventBroadcastRecords(const List<Row<t_force_event_broadcast_records>>& records) {
  for (const auto& record : records) {
    record->broadcast_msg = MultilanguageManager::ConvertText(record->broadcast_msg);
    // A record whose sn is already known ends here, so a broadcast sent twice is listed and
    // announced once.
    if (!own::m_force_event_broadcast_records.emplace(record->sn, record).second) continue;
    if (IsMyForce(record->force_id)) {
      dispatchEvent(GameEventDef::FORCE_WAR_BROADCAST_COMMAND);
      own::m_BroadcastRecordsForce.push_back(record->sn);
    } else {
      own::m_BroadcastRecordsAll.push_back(record->sn);
    }
  }
}

// Places that an answer does not fill keep what they had: a command tells by itself when it ends.
void SetAllForceRankCommand(const List<Row<t_force_command_records>>& force_commands) {
  if (!force_commands) return LogError("GameDataSystem_Force.SetAllForceRankCommand .. force_commands is null !");
  using Commands = std::vector<Row<t_force_command_records>>;
  // The number of places is fixed on first use: 3 for the own force, 6 for the others.
  if (!m_force_command_self) own::m_force_command_self = Commands(3);
  if (!m_force_command_else) own::m_force_command_else = Commands(6);
  std::size_t own = 0, other = 0;
  for (const auto& command : force_commands) {
    const bool mine = IsMyForce(command->force_id);
    auto& commands = mine ? m_force_command_self : m_force_command_else;
    auto& place = mine ? own : other;
    // Each side fills its places from the front in row order. Rows of own, other, own go to self
    // 0, else 0 and self 1; a fourth own command finds no place and is dropped.
    if (place < commands.size()) commands[place++] = command;
  }
}

}  // namespace GameDataSystem
