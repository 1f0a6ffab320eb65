// The island: its maps and events, and how far the player has got on it.
#pragma once

#include "game/data/records/journeys.h"

namespace RichDataSystem {

// What a point of the road is: its `grid_type`.
namespace RichEvent_GridType {
enum {
  TYPE_NOTHING,
  TYPE_START,
  TYPE_END,  // of a second map: back to the main one
  TYPE_ITEM,
  TYPE_ITEM_BETTER,
  TYPE_EVENT,
  TYPE_SHOP,
  TYPE_RANDOM,
  TYPE_BYROAD_1,
  TYPE_BYROAD_1_LEFT,
  TYPE_BYROAD_1_RIGHT,
  TYPE_BYROAD_2,
  TYPE_BYROAD_2_LEFT,
  TYPE_BYROAD_2_RIGHT,
  TYPE_TELEPORT_START,
  TYPE_TELEPORT_END,
  TYPE_SHOP_BETTER
};
}
// What an event does: its `event_type`.
namespace EventTypeData {
enum {
  TYPE_NO,
  TYPE_BUFF_REWARD,
  TYPE_MOVE,
  TYPE_BLOCK,
  TYPE_LUCKY,
  TYPE_BUFF_MOVE,
  TYPE_BUFF_BAD_MOVE,
  TYPE_BUFF_BAD_REWARD
};
}

inline Row<t_account_rich_records> m_account_rich_records;
inline List<std::string> m_account_rich_mission_records_list;          // finished: "group-order"
inline OrderedMap<int, int> m_account_rich_mission_value_dict;         // by mission_group
inline List<int> m_rich_mission_reward_logs_list;                      // chests that are open
inline OrderedMap<std::string, Row<t_rich_map_data>> m_rich_main_map;  // "map-point"
inline OrderedMap<std::string, Row<t_rich_map_data>> m_rich_sub_map;
inline OrderedMap<int, Row<t_rich_event_data>> m_rich_event_dict;                   // by event_order
inline OrderedMap<int, Row<t_rich_grid_data>> m_rich_grid_dict;                     // by grid_type
inline OrderedMap<std::string, Row<t_rich_mission_data>> m_rich_mission_data_dict;  // "group-order"
inline List<Row<t_rich_mission_reward>> m_rich_mission_reward;
inline List<Row<t_rich_mission_data>> m_rich_mission_data;
inline int m_QueueDiceIndex = 0;  // what the dice have shown last
inline int m_RichSubMapType = 0;  // 1 or 2: which second map there is

void Initial();  // once
void ClearAll();

// Missing rows change nothing.
void BuildRichMissionRecordList(const List<Row<t_account_rich_mission_records>>& rows);
void BuildRichMissionValueDict(const List<Row<t_account_rich_mission_value>>& rows);
void BuildRichMissionRewardList(const List<Row<t_account_rich_mission_reward_logs>>& rows);
void SetupRichEventDict(const List<Row<t_rich_event_data>>& rows);
void SetupRichGridData(const List<Row<t_rich_grid_data>>& rows);
void BuildRichMissionDataDict(const List<Row<t_rich_mission_data>>& rows);
// The main map is of kind 1, the second one of kind 2. A point stays as it came first.
void SetupRichMapData(const List<Row<t_rich_map_data>>& rows, int kind);

Row<t_rich_grid_data> GetRichGridDataByMap(int map_sn, int grid_order);
inline Row<t_rich_grid_data> GetRichGridDataByType(int type) { return Lookup(m_rich_grid_dict, type); }
inline Row<t_rich_event_data> GetRichEventDataByOrder(int, int order) { return Lookup(m_rich_event_dict, order); }
int GetRichMissionCondition(int group, int order);  // 0 when there is no such mission
bool CheckRichMissionAchieve(int group, int order);
int GetRichRewardForPackageID(int chest);    // counted from 1; 0 when there is no such chest
bool CheckRichMissionRewardById(int chest);  // it is open

}  // namespace RichDataSystem
