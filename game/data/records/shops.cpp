/*
 * Answers what a VIP level allows and what the n-th use costs by scanning the steps of one
 * privilege. AddData leaves out null rows, so the scans dereference each row unchecked.
 */
#include "game/data/records/shops.h"

void t_vip_unlock_set::AddData(const Row<t_vip_unlock_data>& row) {
  if (!row) return;
  max_level = std::max(max_level, row->vip_level);
  vip_unlock_data_list->push_back(row);
}

int t_vip_unlock_set::GetMaxCnt(int vip_level) const {
  int count = 0;
  for (const auto& row : vip_unlock_data_list) {
    if (row->vip_level <= vip_level) count = std::max(count, row->count);
  }
  return count;
}

int t_vip_unlock_set::GetMinLevel() const {
  int vip_level, team_level;
  GetUnlockCondition(vip_level, team_level);
  return vip_level;
}

// Both values come from one row, that of the lowest VIP level; on a tie the earlier row stays.
void t_vip_unlock_set::GetUnlockCondition(int& vip_level, int& team_level) const {
  vip_level = team_level = -1;
  for (const auto& row : vip_unlock_data_list) {
    if (vip_level >= 0 && row->vip_level >= vip_level) continue;
    vip_level = row->vip_level;
    team_level = row->team_level;
  }
}

// The first match in list order wins, not the lowest: with rows at 5 then 3, level 2 gives 5.
int t_vip_unlock_set::GetNextUnlockLevel(int vip_level) const {
  for (const auto& row : vip_unlock_data_list) {
    if (row->vip_level > vip_level) return row->vip_level;
  }
  return 0;
}

int t_vip_unlock_set::GetCostByCount(int count) const {
  int cost, param;
  GetCostByCount(count, cost, param);
  return cost;
}

void t_vip_unlock_set::GetCostByCount(int count, int& cost, int& param) const {
  const auto row = FindByCount(count);
  cost = row ? row->cost : -1;
  param = row ? row->param : 0;
}

int t_vip_unlock_set::GetLevelByCount(int count) const {
  const auto row = FindByCount(count);
  return row ? row->vip_level : -1;
}

// Needs an exact count; of duplicates the first in the list wins.
Row<t_vip_unlock_data> t_vip_unlock_set::FindByCount(int count) const {
  for (const auto& row : vip_unlock_data_list) {
    if (row->count == count) return row;
  }
  return {};
}
