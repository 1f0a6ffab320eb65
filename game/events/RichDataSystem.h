// What answers tell of the board game.
#pragma once

#include "game/game.h"

// Only declared here: whoever reads their fields includes game/data/records/journeys.h as well.
struct t_account_rich_mission_records;
struct t_account_rich_mission_reward_logs;
struct t_account_rich_mission_value;
struct t_account_rich_records;

namespace RichDataSystem {

// From mission_group to its _value.
inline OrderedMap<int, int> m_account_rich_mission_value_dict;
// Group and order in one key: order 3 of group 2 is "2-3".
inline List<std::string> m_account_rich_mission_records_list;
inline List<int> m_rich_mission_reward_logs_list;
// Null before the first answer and again after the account is cleared, so test it before reading.
inline Row<t_account_rich_records> m_account_rich_records;

inline void Initial() {}
// Missing rows change nothing.
void BuildRichMissionRecordList(const List<Row<t_account_rich_mission_records>>& rows);
void BuildRichMissionValueDict(const List<Row<t_account_rich_mission_value>>& rows);
void BuildRichMissionRewardList(const List<Row<t_account_rich_mission_reward_logs>>& rows);

}  // namespace RichDataSystem
