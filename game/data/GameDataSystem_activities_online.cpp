// Rewards for staying online.
#include "game/data/GameDataSystem_activities.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

void AddOnlineRewardDef(const List<Row<t_online_reward_def>>& rows) {
  for (const auto& row : rows) {
    if (!row) continue;
    // The text arrives as a key; its translation is written into the row itself, which is then
    // grouped by type.
    row->description = MultilanguageManager::GetStringValue(row->description);
    AddToGroup(own::m_online_reward_schedule_dict, row->type, row);
  }
}

void AddOnlineRewardData(const List<Row<t_online_reward_data>>& rows) {
  for (const auto& row : rows) {
    // A reward_id can have several rows. Nothing is cleared first, so rows of a later call join
    // those already there.
    if (row) own::m_online_reward_data_dict[row->reward_id].push_back(row);
  }
}

void AddAccountOnlineRewardRecords(const List<Row<t_account_online_reward_records>>& rows) {
  for (const auto& row : rows) {
    if (row) AddToGroup(own::m_account_online_reward_data_dict, row->type, row);
  }
}

}  // namespace GameDataSystem
