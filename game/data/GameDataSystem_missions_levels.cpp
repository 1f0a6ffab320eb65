// Rewards and packages of team levels.
#include "game/data/GameDataSystem_missions.h"
#include "game/data/MultilanguageManager.h"

namespace GameDataSystem {

// Null rows stay in the list but not in the dictionary. Of two rows with the same level the later
// one counts.
void BuildTeamLvRewardData(const List<Row<t_team_level_reward_data>>& rows) {
  own::m_team_level_reward_data = rows;
  own::m_team_level_reward_data_dict.clear();
  for (const auto& row : rows) {
    if (row) own::m_team_level_reward_data_dict[row->team_level] = row;
  }
}

// The first match in dictionary order wins, so the entries have to run by rising level. With
// levels 5, 10 and 20, level 6 gives the row of 10, and 21 gives null.
Row<t_team_level_reward_data> GetTeamLvRewardData(int level) {
  for (const auto& [team_level, row] : m_team_level_reward_data_dict) {
    if (team_level >= level) return row;
  }
  return {};
}

void AddTeamLvRewardRecords(const List<Row<t_account_team_lv_reward_records>>& records) {
  for (const auto& record : records) AddTeamLvRewardRecords(record);
}
// A new record for the same level replaces the old one.
void AddTeamLvRewardRecords(const Row<t_account_team_lv_reward_records>& record) {
  if (record) own::m_team_lv_reward_records_dict[record->team_level] = record;
}

void BuildTeamLvPackageData(const List<Row<t_team_level_package_data>>& rows) {
  own::m_team_level_package_data = rows;
  own::m_team_level_package_data_dict.clear();
  for (const auto& row : rows) {
    if (!row) continue;
    row->name = MultilanguageManager::GetStringValue(row->name);
    // One level can have several packages, so they are collected in a list, in the order of the
    // rows.
    own::m_team_level_package_data_dict[row->team_level].push_back(row);
  }
}

void AddTeamLvPackageRecords(const List<Row<t_account_team_lv_package_records>>& records) {
  for (const auto& record : records) AddTeamLvPackageRecords(record);
}
// Filed by level and then by _i, so that the records of several packages of one level stay side by
// side.
void AddTeamLvPackageRecords(const Row<t_account_team_lv_package_records>& record) {
  if (record) own::m_team_lv_package_records_dict[record->team_level].emplace(record->_i, record);
}

}  // namespace GameDataSystem
