/*
 * Collects currencies, items and heroes that come in and sums them up for display. Everything is
 * written to two captures at once: the current one, which joins a list with one entry for each
 * pass, and a separate one for the latest answer. ResetRewardLogs has to come first, then
 * NewCacheRewardLogs before each pass, then the CacheRewardLogs functions. Reading the list merges
 * the captures.
 */
#include "game/data/GameDataSystem_rewards.h"

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/Tables.h"

void t_reward_info::AddAccountResource(int id, int amount) {
  if (amount > 0) m_account_warehouse_resources_dict[id] += amount;
}

void t_reward_info::AddAccountResource(const std::string& name, int amount) {
  // An unknown name gives id 0 and is dropped.
  if (const int id = Lookup(GameDataSystem::m_market_cost_names, name)) AddAccountResource(id, amount);
}

int t_reward_info::GetAccountResource(const std::string& name) const {
  return GetAccountResource(Lookup(GameDataSystem::m_market_cost_names, name));
}

void t_reward_info::MergeData() {
  // Merging happens once for each capture. What is added afterwards reaches the raw lists but no
  // longer the merged ones.
  if (std::exchange(m_bMerged, true)) return;
  m_merged_reward_currency = nullptr;
  for (const auto& [id, amount] : m_account_warehouse_resources_dict) MergeDataToList(id, m_merged_reward_currency);

  OrderedMap<int, Row<t_reward_item>> items;
  GameDataSystem::MergeRewardItem(m_reward_items, items);
  // A lone item keeps its own row with all its fields; sums are new rows with just id and amount.
  m_merged_reward_items = m_reward_items.size() == 1 ? std::vector{m_reward_items[0]} : GameDataSystem::Values(items);

  OrderedMap<std::string, Row<t_reward_char>> chars;
  GameDataSystem::MergeRewardChar(m_reward_chars, chars);
  // A lone hero reward is passed on as it is, even if it is a piece. From two rewards on, pieces
  // are left out.
  m_merged_reward_chars = m_reward_chars.size() == 1 ? std::vector{m_reward_chars[0]} : GameDataSystem::Values(chars);
}

void t_reward_info::MergeDataToList(int id, List<Row<t_reward_currency>>& list) const {
  if (const int amount = GetAccountResource(id); amount > 0) list.push_back(MakeRow(t_reward_currency{id, amount}));
}

void t_reward_info::MergeDataToList(const std::string& name, List<Row<t_reward_currency>>& list) const {
  MergeDataToList(Lookup(GameDataSystem::m_market_cost_names, name), list);
}

namespace GameDataSystem {

namespace {

auto m_curr_cache_reward_info = MakeRow<t_reward_info>();
auto m_cache_reward_info_temp = MakeRow<t_reward_info>();
List<Row<t_reward_info>> m_save_reward_info_list;
// Set while the capture begun by a reset is still unused. The first NewCacheRewardLogs then takes
// that one instead of starting another, so a reset and three passes give three captures, not four.
bool m_reset_reward_logs = false;

// Both the current capture and that of the answer get everything.
template <class F> void Capture(F add) {
  add(*m_curr_cache_reward_info);
  add(*m_cache_reward_info_temp);
}

void StartCapture() {
  m_curr_cache_reward_info = MakeRow<t_reward_info>();
  // The list shares the row with m_curr_cache_reward_info, so later additions show up in its last
  // entry.
  m_save_reward_info_list.push_back(m_curr_cache_reward_info);
}

}  // namespace

void ResetRewardLogs() {
  // The list is emptied before StartCapture, or the new capture would be lost from it.
  m_save_reward_info_list = nullptr;
  StartCapture();
  NewCacheRewardInfoTemp();
  HaveCharPiecesToEvoBook = false;
  OriEvoChar.clear();
  m_reset_reward_logs = true;
}
// Keeps the rewards of one account from showing up for the next.
static const bool forgets = AtClearAccount(ResetRewardLogs);

void BuildRewardLogs() {
  Capture([](t_reward_info& info) { info.MergeData(); });
}

void NewCacheRewardLogs() {
  if (!std::exchange(m_reset_reward_logs, false)) StartCapture();
}

void NewCacheRewardInfoTemp() { m_cache_reward_info_temp = MakeRow<t_reward_info>(); }

void CacheRewardLogs_AddAccountResource(int id, int amount) {
  Capture([&](t_reward_info& info) { info.AddAccountResource(id, amount); });
}

void CacheRewardLogs_AddAccountResource(const std::string& name, int amount) {
  Capture([&](t_reward_info& info) { info.AddAccountResource(name, amount); });
}

void CacheRewardLogs_Item(const std::string& item_id, int amount) {
  // Both captures hold this same row, so a change made through one would show in the other.
  const auto item = MakeRow(t_reward_item{.item_id = item_id, .item_amount = amount});
  Capture([&](t_reward_info& info) { info.m_reward_items.push_back(item); });
}

// The reward must not be null, as its char_id is read. Both lists grow together, so equal
// positions belong to the same reward.
void CacheRewardLogs_Char(const Row<t_reward_char>& reward) {
  Capture([&](t_reward_info& info) {
    info.m_reward_chars.push_back(reward);
    info.m_reward_char_id_list.push_back(reward->char_id);
  });
}

const List<Row<t_reward_info>>& GetCacheRewardInfoList() {
  for (const auto& info : m_save_reward_info_list) info->MergeData();
  // The capture of the latest answer is not in the list and is merged here.
  BuildRewardLogs();
  return m_save_reward_info_list;
}

const Row<t_reward_info>& GetCurrentRewardInfo() { return m_curr_cache_reward_info; }
const Row<t_reward_info>& GetCacheRewardInfoTemp() { return m_cache_reward_info_temp; }

void MergeRewardItem(const List<Row<t_reward_item>>& items, OrderedMap<int, Row<t_reward_item>>& merged) {
  for (const auto& item : items) {
    // Ids are compared as numbers. Item 101 twice, 205 once and 101 three times give 101 with 5
    // and 205 with 1.
    auto& sum = merged[ToInt(item->item_id)];
    // The sum gets a row of its own, so the rows passed in are not changed.
    if (!sum) sum = MakeRow(t_reward_item{.item_id = item->item_id});
    sum->item_amount += item->item_amount;
  }
}

void MergeRewardChar(const List<Row<t_reward_char>>& chars, OrderedMap<std::string, Row<t_reward_char>>& merged) {
  for (const auto& reward : chars) {
    if (!reward || reward->is_piece > 0) continue;
    auto& sum = merged[reward->char_id];
    // The rank comes from the first reward of that hero; later ones only add their amount.
    if (!sum) sum = MakeRow(t_reward_char{.char_id = reward->char_id, .char_rank = reward->char_rank});
    sum->char_amount += reward->char_amount;
  }
}

}  // namespace GameDataSystem
