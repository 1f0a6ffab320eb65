// Travels, adventures and co-op stages.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/journeys.h"
#include "game/data/records/shops.h"
#include "game/data/records/stages.h"

namespace GameDataSystem {

// ---- Travels
PER_LOGIN(m_xiatravel_match_ratio_data, OrderedMap<std::string, int>);
// Keyed by _count, the number of swaps.
PER_LOGIN(m_xiatravel_change_mission_cost, OrderedMap<int, Row<t_xiatravel_change_mission_cost>>);
// Swaps made so far, by _group. A group without an entry has made none.
PER_LOGIN(m_account_xiatravel_change_mission_dict, OrderedMap<int, int>);
// Stays in the order of the table; GetXiaTravelMissionGroupByOrder walks it from the front.
PER_LOGIN(m_xiatravel_mission_data, List<Row<t_xiatravel_mission_data>>);
PER_LOGIN(m_account_xiatravel_mission, List<Row<t_account_xiatravel_mission>>);
// The rows of the list above by mission_order. If two share an order, the first is found here.
PER_LOGIN(m_account_xiatravel_mission_dict, OrderedMap<int, Row<t_account_xiatravel_mission>>);

// ---- Adventures
PER_LOGIN(m_after_stage_adv_records, List<Row<t_account_adventure_record>>);
PER_LOGIN(m_account_adventure_records_dict, OrderedMap<std::string, Row<t_account_adventure_record>>);  // by sn
// The highest sn added so far. Removing a record does not lower it.
PER_LOGIN(m_last_adv_record_sn, std::int64_t);

// ---- Co-op stages
PER_LOGIN(m_team_stage_char_data, OrderedMap<int, List<Row<t_team_stage_char_data>>>);  // by rank
// By stage_type, then reward_type, then reward_time.
PER_LOGIN(m_team_stage_reward_cost, OrderedMap<int, OrderedMap<int, OrderedMap<int, Row<t_team_stage_reward_cost>>>>);
// By type, then stage_lv.
PER_LOGIN(m_team_stage_boss_data, OrderedMap<int, OrderedMap<int, Row<t_team_stage_boss_data>>>);
PER_LOGIN(m_team_stage_room_data, OrderedMap<int, Row<t_team_stage_room_data>>);
// By type, each list in the order in which the rooms were reported.
PER_LOGIN(m_team_stage_room_list_data, OrderedMap<int, List<Row<t_team_stage_room_list_data>>>);
PER_ACCOUNT(m_team_stage_now_room_data, Row<t_team_stage_room_data>);
PER_ACCOUNT(m_team_stage_now_room_join, OrderedMap<int, std::string>);
PER_ACCOUNT(m_team_stage_now_room_members_data, List<Row<t_team_stage_member_data>>);
// A plain variable outside the PER_ macros: the whole program shares one value, which stays until
// something sets it.
inline int m_team_stage_now_room_min_level = 1;
PER_ACCOUNT(m_team_stage_now_ex_reward_data_list, List<Row<t_team_stage_reward_data>>);
PER_ACCOUNT(m_team_stage_already_get_ex_reward_dic, OrderedMap<int, int>);
PER_ACCOUNT(m_team_stage_now_fight_reward_data_list, List<Row<t_team_stage_reward_data>>);

// Heroes of one rank keep the order of the table.
void BuildTeamStageCharData(const List<Row<t_team_stage_char_data>>& rows);
void BuildTeamStageRewardCost(const List<Row<t_team_stage_reward_cost>>& rows);
// Of two rows with the same type and level the later one stays.
void BuildTeamStageBossData(const List<Row<t_team_stage_boss_data>>& rows);
// How often a room may win, as the _value1 of each kind of stage.
OrderedMap<int, Row<t_game_parameters>> GetNowRoomChallengeTimesMax();

// The player has one room for each kind of stage.
void UpdateTeamStageRoomData(const std::string& room_id, const std::string& guid, int type, const std::string& cid,
                             int all_challenge_times, int complete_flag, int numbers, const List<std::string>& members);
// Drops the player's own room of this kind; the list of rooms opened by others is untouched.
void RemoveTeamStageRoom(int type);
// Rooms that others have opened.
void ResetTeamStageRoomListData(int type);
// Appends without looking for the same room_id, so a complete new list needs
// ResetTeamStageRoomListData first, or rooms would appear twice.
void UpdateTeamStageRoomListData(const std::string& room_id, int type, const std::string& cid,
                                 const std::string& owner_name, int numbers);

// ---- Travels
void SetXiatravelMissionData(const List<Row<t_xiatravel_mission_data>>& rows);
void SetupXiaTravelMatchData(const List<Row<t_xiatravel_match_ratio_data>>& rows);
int GetXiaTravelMatchRatio(const std::string& cid, int mission_order);  // what a hero adds to the chances
void SetupXiaTravelChangeMissionData(const List<Row<t_xiatravel_change_mission_cost>>& rows);
// Null keeps the old counts. Groups not named in a new list start again from none.
void SetupAccountChangeMissionData(const List<Row<t_account_xiatravel_change_mission>>& rows);
Row<t_xiatravel_change_mission_cost> GetXiaTravelChangeMissionCostByGroup(int group);  // of the next swap
void SetupAccountXiaTravelMission(const List<Row<t_account_xiatravel_mission>>& rows);
// Null when the account has no mission with this order.
inline Row<t_account_xiatravel_mission> GetAccountXiaTravelMissionByOrder(int order) {
  return Lookup(m_account_xiatravel_mission_dict, order);
}
// Searches the table of missions and not those of the account; 0 when the order is not in it.
int GetXiaTravelMissionGroupByOrder(int order);

// ---- Adventures
void AddAccountAdvRecordRows(const List<Row<t_account_adventure_record>>& records, bool after_stage_record);
// A null record or a known sn is ignored, whatever the flag says.
void AddAccountAdvRecord(const Row<t_account_adventure_record>& record, bool after_stage_record);
// Takes the record out of the map by sn alone. If it is also in the after-stage list, it remains
// there until ClearAfterStageAdvRecords.
void RemoveAccountAdvRecord(const std::string& record_sn);
void ClearAfterStageAdvRecords();

}  // namespace GameDataSystem
