/*
 * Keeps the tables and the account's state for travels and adventures. Travel missions are found
 * by their order, and the price of a swap follows from how many swaps a group has made. Adventure
 * records are kept by sn, and those that come after a stage also wait in a list of their own until
 * it is cleared.
 */
#include "game/data/GameDataSystem_journeys.h"

#include "engine/formats/Text.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

// ---- Travels

void SetXiatravelMissionData(const List<Row<t_xiatravel_mission_data>>& rows) {
  for (const auto& row : rows) {
    // The texts are replaced in the given rows themselves, so the same rows must not be passed a
    // second time.
    row->_title = MultilanguageManager::GetStringValue(row->_title);
    row->_des = MultilanguageManager::GetStringValue(row->_des);
  }
  own::m_xiatravel_mission_data = rows;
}

void SetupXiaTravelMatchData(const List<Row<t_xiatravel_match_ratio_data>>& rows) {
  // A missing list keeps the old ratios, while an empty one clears them.
  if (!rows) return;
  own::m_xiatravel_match_ratio_data.clear();
  for (const auto& row : rows) {
    own::m_xiatravel_match_ratio_data.emplace(Join("-", row->match_cid, row->mission_order), row->match_ratio);
  }
}

int GetXiaTravelMatchRatio(const std::string& cid, int mission_order) {
  return Lookup(m_xiatravel_match_ratio_data, Join("-", cid, mission_order));
}

void SetupXiaTravelChangeMissionData(const List<Row<t_xiatravel_change_mission_cost>>& rows) {
  Replace(own::m_xiatravel_change_mission_cost, rows, &t_xiatravel_change_mission_cost::_count);
}

void SetupAccountChangeMissionData(const List<Row<t_account_xiatravel_change_mission>>& rows) {
  if (!rows) return;
  own::m_account_xiatravel_change_mission_dict.clear();
  for (const auto& row : rows) own::m_account_xiatravel_change_mission_dict[row->_group] = row->_count;
}

// The first two swaps cost the same, and all beyond the table as much as its last row says.
Row<t_xiatravel_change_mission_cost> GetXiaTravelChangeMissionCostByGroup(int group) {
  const int made = Lookup(m_account_xiatravel_change_mission_dict, group);
  // The size serves as the last key, so _count has to run from 1 without gaps. With five rows, 0
  // and 1 swaps made ask for row 1, 3 for row 3, and 5 or more for row 5.
  const int rows = static_cast<int>(m_xiatravel_change_mission_cost.size());
  return Lookup(m_xiatravel_change_mission_cost, made >= rows ? rows : std::max(made, 1));
}

void SetupAccountXiaTravelMission(const List<Row<t_account_xiatravel_mission>>& rows) {
  own::m_account_xiatravel_mission = rows;
  own::m_account_xiatravel_mission_dict.clear();
  for (const auto& row : rows) own::m_account_xiatravel_mission_dict.emplace(row->mission_order, row);
}

int GetXiaTravelMissionGroupByOrder(int order) {
  for (const auto& mission : m_xiatravel_mission_data) {
    if (mission->_order == order) return mission->mission_group;
  }
  return 0;
}

// ---- Adventures

void AddAccountAdvRecordRows(const List<Row<t_account_adventure_record>>& records, bool after_stage_record) {
  for (const auto& record : records) AddAccountAdvRecord(record, after_stage_record);
}

void AddAccountAdvRecord(const Row<t_account_adventure_record>& record, bool after_stage_record) {
  // A record whose sn is known is dropped altogether, so it cannot enter the after-stage list
  // twice.
  if (!record || !own::m_account_adventure_records_dict.emplace(record->sn, record).second) return;
  // Compared as numbers, because as text "9" would come after "10".
  own::m_last_adv_record_sn = std::max(m_last_adv_record_sn, ToLong(record->sn));
  if (after_stage_record) own::m_after_stage_adv_records.push_back(record);
}

void RemoveAccountAdvRecord(const std::string& record_sn) { own::m_account_adventure_records_dict.erase(record_sn); }
void ClearAfterStageAdvRecords() { own::m_after_stage_adv_records = nullptr; }

}  // namespace GameDataSystem
