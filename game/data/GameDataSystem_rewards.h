// What answers bring in, kept for the screens that show it. ResetRewardLogs starts a capture, DbLogProcess fills it.
#pragma once

#include "game/data/records/account.h"

// What one answer, or one pass of a sweep, brought in.
struct t_reward_info {
  OrderedMap<int, int> m_account_warehouse_resources_dict;  // amounts by cost type
  List<std::string> m_reward_char_id_list;
  List<Row<t_reward_char>> m_reward_chars;
  List<Row<t_reward_item>> m_reward_items;
  // Each currency, item and hero once. As they were when they were merged first.
  List<Row<t_reward_currency>> m_merged_reward_currency;
  List<Row<t_reward_item>> m_merged_reward_items;
  List<Row<t_reward_char>> m_merged_reward_chars;
  bool m_bMerged = false;

  void AddAccountResource(int id, int amount);  // losses do not count
  void AddAccountResource(const std::string& name, int amount);
  int GetAccountResource(int id) const { return Lookup(m_account_warehouse_resources_dict, id); }
  int GetAccountResource(const std::string& name) const;
  void MergeData();
  // Adds what came in of one currency to a list of the caller.
  void MergeDataToList(int id, List<Row<t_reward_currency>>& list) const;
  void MergeDataToList(const std::string& name, List<Row<t_reward_currency>>& list) const;
};

namespace GameDataSystem {

inline bool HaveCharPiecesToEvoBook = false;  // pieces of a hero became books of evolution
inline std::string OriEvoChar;                // and which hero's

void ResetRewardLogs();
void BuildRewardLogs();
// Each pass of a sweep gets a capture of its own.
void NewCacheRewardLogs();
// Each answer with logs starts this one anew, whatever the others do.
void NewCacheRewardInfoTemp();

void CacheRewardLogs_AddAccountResource(int id, int amount);
void CacheRewardLogs_AddAccountResource(const std::string& name, int amount);
void CacheRewardLogs_Item(const std::string& item_id, int amount);
void CacheRewardLogs_Char(const Row<t_reward_char>& reward);

const List<Row<t_reward_info>>& GetCacheRewardInfoList();  // merged, one for each pass
const Row<t_reward_info>& GetCurrentRewardInfo();
const Row<t_reward_info>& GetCacheRewardInfoTemp();

inline auto m_reward_logs_char() { return GetCurrentRewardInfo()->m_reward_chars; }
inline auto m_reward_logs_item() { return GetCurrentRewardInfo()->m_reward_items; }

// Sums of what has the same id, in the order of first appearance. Pieces of heroes are left out.
void MergeRewardItem(const List<Row<t_reward_item>>& items, OrderedMap<int, Row<t_reward_item>>& merged);
void MergeRewardChar(const List<Row<t_reward_char>>& chars, OrderedMap<std::string, Row<t_reward_char>>& merged);

}  // namespace GameDataSystem
