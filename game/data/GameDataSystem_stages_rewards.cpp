/*
 * Tells what a stage gives: its possible drops, the reward for all stars and the one for the first
 * clear. The tables come from the game's data, while the first clears that the account has had are
 * kept as a separate set of keys. A table missing from an answer leaves the earlier one untouched.
 */
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/MultilanguageManager.h"

namespace GameDataSystem {

int GetFightStageAwardOrder(int item_type, int sub_type) {
  // Type 3 with sub type 2 reads the entry "award_order_3_2". A kind without an entry gets 99.
  const auto order = GetGameCostData(Join("_", "award_order", item_type, sub_type));
  return order ? order->_value : 99;
}

bool TryGetStageRewardDisplayData(const std::string& stage_key, stage_reward_display& display) {
  display = {};
  const auto items = Lookup(m_stage_reward_dict, stage_key);
  for (const int id : items) {
    const auto item = GetItemDef(id);
    // Items without a definition are left out too, as there would be no guid to show.
    const bool hidden = !item || (item->item_type == ITEM_TYPE::STORE && item->sub_type == ITEM_TYPE::SUNDRIES);
    if (!hidden) display.item_ids.push_back(item->guid);
  }
  // Tests whether the list exists, not whether it holds anything. A stage known to drop nothing
  // gives true with no items.
  return bool{items};
}

// ---- For all stars of a stage

void RebuildStageFullStarReward(const List<Row<t_stage_fullstar_reward_data>>& rows) {
  if (!rows) return;
  own::m_stage_fullStar_reward_dict.clear();
  for (const auto& row : rows) {
    // The rank stands before the stage in this key, unlike in the other stage keys.
    // GetStageFullStarReward takes its arguments in that order, so swapping the last two finds
    // another stage or none.
    AddOnce(own::m_stage_fullStar_reward_dict, Join("-", row->chapter_id, row->rank_id, row->stage_id), row);
  }
}

Row<t_stage_fullstar_reward_data> GetStageFullStarReward(int chapter, int rank, int stage) {
  return Lookup(m_stage_fullStar_reward_dict, Join("-", chapter, rank, stage));
}

// ---- For its first clear

void RebuildStageFirstClearReward(const List<Row<t_stage_first_clear_reward>>& rows) {
  if (!rows) return;
  own::m_stage_first_clear_reward_data = rows;
  own::m_stage_first_clear_reward_dict.clear();
  for (const auto& row : rows) {
    row->reward_title = MultilanguageManager::GetStringValue(row->reward_title);
    // The list above keeps every row, while a later row for the same stage replaces the earlier
    // one here.
    own::m_stage_first_clear_reward_dict[Join("-", row->chapter_id, row->stage_id, row->rank_id)] = row;
  }
}

Row<t_stage_first_clear_reward> GetStageFirstClearReward(int chapter_id, int stage_id, int rank_id) {
  return Lookup(m_stage_first_clear_reward_dict, Join("-", chapter_id, stage_id, rank_id));
}

void RebuildAccountFirstClearRewardRecords(const List<Row<t_account_first_clear_reward_records>>& rows) {
  if (!rows) return;
  own::m_account_first_clear_reward_dict.clear();
  // Goes through the same method that marks a single clear, so both write the key that
  // CheckAccountFirstClearRewardExist reads.
  for (const auto& row : rows) UpdateAccountFirstClearRewardState(row->chapter_id, row->stage_id, row->rank_id);
}

bool CheckAccountFirstClearRewardExist(int chapter_id, int stage_id, int rank_id) {
  return Lookup(m_account_first_clear_reward_dict, Join("-", chapter_id, stage_id, rank_id));
}

void UpdateAccountFirstClearRewardState(int chapter_id, int stage_id, int rank_id) {
  own::m_account_first_clear_reward_dict[Join("-", chapter_id, stage_id, rank_id)] = true;
}

void GetFirstClearPieceAmount(int& now, int& total) {
  now = total = 0;
  for (const auto& row : m_stage_first_clear_reward_data) {
    // Rows without pieces add nothing. Amounts of 5, 0 and 3, with only the first one received,
    // give now 5 and total 8.
    if (row->reward_amount2 <= 0) continue;
    total += row->reward_amount2;
    if (CheckAccountFirstClearRewardExist(row->chapter_id, row->stage_id, row->rank_id)) now += row->reward_amount2;
  }
}

}  // namespace GameDataSystem
