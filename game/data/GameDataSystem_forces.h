// The forces, their war and their stages.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/forces.h"
#include "game/data/records/team.h"
#include "game/data/records/warehouse.h"

namespace GameDataSystem {

// ---- Forces, their members and missions
PER_LOGIN(m_game_force_data, OrderedMap<std::string, Row<t_game_force_data>>);  // by _name
// Null as long as the account has no force, so test it before reading a field.
PER_ACCOUNT(m_account_force, Row<t_account_force>);
// Gives 0 when there is no force, so callers need no null check but must not take 0 for a real
// force.
inline int OwnForce() { return m_account_force ? m_account_force->force_id : 0; }
// By worship_guid. The value is true only for a worship_flag of 1; any other flag is stored as
// false.
PER_LOGIN(m_acoount_force_worship_record, OrderedMap<std::string, bool>);
// By greetings_rank, with the same rule for greetings_flag.
PER_LOGIN(m_acoount_force_greetings_record, OrderedMap<int, bool>);
PER_LOGIN(m_force_mission_data, OrderedMap<int, Row<t_force_mission_data>>);  // by id
// The ids of m_force_mission_data as a list, for access by position. Both are rebuilt together by
// BuildForceMissionData and must stay in step.
PER_LOGIN(m_force_mission_data_index, List<int>);
PER_LOGIN(m_force_rank_name, OrderedMap<int, Row<t_force_rank_name>>);            // by force_rank
// Points to the same rows as m_force_rank_name, so a change to a row shows in both.
PER_LOGIN(m_force_rank_number, OrderedMap<std::string, Row<t_force_rank_name>>);  // by rank_tag
PER_LOGIN(m_account_force_resource_use_times,
          OrderedMap<int, Row<t_account_force_resource_use_times>>);  // by resource_id
// By resource_id, then by use_times. The row for resource 48 with use_times 10 is at [48][10], and
// that 10 also stands in m_Inspire_use_times.
PER_LOGIN(m_force_resource_cost_data, OrderedMap<int, OrderedMap<int, Row<t_force_resource_cost_data>>>);
PER_LOGIN(m_account_force_mission_records, OrderedMap<int, Row<t_account_force_mission_records>>);  // by mission_type
PER_ACCOUNT(m_force_top_ranking, List<Row<t_force_ranking>>);
PER_ACCOUNT(m_force_ranking, List<Row<t_force_ranking>>);
PER_ACCOUNT(m_force_Mission, List<int>);
PER_ACCOUNT(m_mission_records, List<Row<t_force_mission_records>>);

// ---- Force war
inline List<int> m_force_rank_range = std::vector{0, 1, 2, 3, 4, 5, 6, 7, 8, 18, 1000, 99999};
PER_LOGIN(m_force_battle_ranking, OrderedMap<int, Row<t_force_battle_ranking>>);  // by force_id
PER_ACCOUNT(m_gvg_opponent_team, Row<t_account_team>);
PER_ACCOUNT(m_gvg_observe_team, Row<t_account_team>);
PER_LOGIN(m_gvg_observed_chars, OrderedMap<std::string, Row<t_account_warehouse_char>>);  // by sn
PER_ACCOUNT(m_force_battle_reward, Row<t_force_battle_win_times_reward>);                 // always there
KEPT(m_force_battle_ranking_reward, List<Row<t_force_battle_ranking_reward>>);
PER_ACCOUNT(m_force_command_release_records, Row<t_force_command_release_records>);
PER_LOGIN(m_account_force_command_records, Row<t_account_force_command_records>);  // always there
// Also serves as the memory of which broadcasts have been seen: removing an entry would let the
// same sn be listed again.
PER_LOGIN(m_force_event_broadcast_records, OrderedMap<std::string, Row<t_force_event_broadcast_records>>);  // by sn
PER_ACCOUNT(m_force_battle_win_times_reward_record, bool);
PER_ACCOUNT(m_force_battle_ranking_reward_record, bool);
// Has 3 places once SetAllForceRankCommand has run with rows. A place that was never filled holds
// an empty Row, so check each one before use.
PER_LOGIN(m_force_command_self, List<Row<t_force_command_records>>);
// The same for commands of other forces, with 6 places shared by all of them.
PER_LOGIN(m_force_command_else, List<Row<t_force_command_records>>);
PER_ACCOUNT(m_ForceAddAllStateSelf, std::array<int, 3>);
PER_ACCOUNT(m_ForceAddAllStateOpp, std::array<int, 3>);
PER_ACCOUNT(m_ForceWar_AllBuff, std::array<int, 4>);
KEPT(m_ForceCommandData, std::array<float, 3>);
// Sns of broadcasts from forces other than the account's own, in order of arrival. The records
// themselves are in m_force_event_broadcast_records.
PER_LOGIN(m_BroadcastRecordsAll, List<std::string>);
// Sns of the own force's broadcasts. A new sn goes into this list or the one above, not both.
PER_LOGIN(m_BroadcastRecordsForce, List<std::string>);
// The use_times found in the cost table for resource 48, in table order.
PER_LOGIN(m_Inspire_use_times, List<int>);
// The same for resource 49.
PER_LOGIN(m_Recovery_use_times, List<int>);
PER_ACCOUNT(m_BlockForceIds, List<int>);
PER_ACCOUNT(m_force_war_string_data, std::string);
PER_ACCOUNT(m_force_war_fight_order, int);
PER_ACCOUNT(m_gvg_self_team_index, int);
PER_ACCOUNT(m_gvg_opponent_team_index, int);
PER_ACCOUNT(m_gvg_opponent_team_level, int);
PER_ACCOUNT(m_gvg_opponent_team_fight_point, int);
PER_ACCOUNT(m_gvg_opponent_team_force, int);
PER_LOGIN(m_BroadcastIndex_All, int);
PER_LOGIN(m_BroadcastIndex_Force, int);
PER_ACCOUNT(m_force_command_others, List<Row<t_force_command_records>>);
PER_ACCOUNT(m_account_force_command_records_others, List<Row<t_account_force_command_records>>);

// ---- Hero states in the force war
PER_LOGIN(m_force_warehouse_char_dict, OrderedMap<std::string, Row<t_force_warehouse_char>>);        // by char_sn
// Holds only the heroes of the latest answer, while m_force_warehouse_char_dict gathers them over
// several.
PER_LOGIN(m_force_warehouse_char_other_dict, OrderedMap<std::string, Row<t_force_warehouse_char>>);  // by char_sn

// ---- Force stages
PER_LOGIN(m_force_treasure_data, List<Row<t_force_treasure_data>>);
// By treasure_id written as text, so a number has to be converted before a lookup.
KEPT(m_force_treasure_data_dict, OrderedMap<std::string, Row<t_force_treasure_data>>);
// IsForceDungeonDone compares the length of this list with that of m_force_treasure_data; it does
// not match ids.
PER_LOGIN(m_my_treasure_record, List<Row<t_force_treasure_record>>);
PER_LOGIN(m_force_stage_progress, List<Row<t_force_stage_progress>>);
// By chapter, stage and rank joined with hyphens, such as "700-7-1". Built from
// m_force_stage_progress and replaced together with it.
PER_LOGIN(m_force_stage_progress_dict, OrderedMap<std::string, Row<t_force_stage_progress>>);
PER_ACCOUNT(m_current_force_stage_boss_max_hp, float);
// By force_stage_id.
KEPT(m_force_stage_reward, OrderedMap<int, List<Row<t_force_stage_reward>>>);

// ---- Tables
void BuildGameForceData(const List<Row<t_game_force_data>>& rows);
// Translates title and content in the rows passed in, so the caller's rows change too.
void BuildForceMissionData(const List<Row<t_force_mission_data>>& rows);
void BuildForceTreasureData(const List<Row<t_force_treasure_data>>& rows);
void SetupForceStagRewardData(const List<Row<t_force_stage_reward>>& rows);
void BuildForceResourceCostData(const List<Row<t_force_resource_cost_data>>& rows);
// Called for each row by BuildForceResourceCostData, which empties the lists first. A call from
// elsewhere adds to what is there.
void SetUseItemTimes(int resource_id, int use_times);  // from which number of uses on a resource has another price
void BuildForceRankNameData(const List<Row<t_force_rank_name>>& rows);

// ---- The account in its force
void BuildAccountForceWorshipRecord(const List<Row<t_account_force_worship_record>>& rows);
void BuildAccountForceGreetingsRecord(const List<Row<t_account_force_greetings_record>>& rows);
void BuildAccountForceResourceUseTimes(const List<Row<t_account_force_resource_use_times>>& rows);
// Merges into the existing records and removes none.
void Update_AccountForceMissionRecords(const List<Row<t_account_force_mission_records>>& rows);

// ---- The war
void BuildForceBattleRanking(const List<Row<t_force_battle_ranking>>& rows);
void Update_GVG_WarehouseCharData(const List<Row<t_force_warehouse_char>>& rows);
void Update_GVG_WarehouseCharData_Other(const List<Row<t_force_warehouse_char>>& rows);
// Converts the text of each record in place and sends an event only for new records of the own
// force.
void Update_GVG_EventBroadcastRecords(const List<Row<t_force_event_broadcast_records>>& records);
// Null rows are logged as an error and change nothing.
void SetAllForceRankCommand(const List<Row<t_force_command_records>>& force_commands);

// ---- How far the force is in its dungeon. All members fight the same bosses.
void SetupMyTreasureRecord(const List<Row<t_force_treasure_record>>& rows);
void SetupStageProgressData(const List<Row<t_force_stage_progress>>& rows);
bool IsForceDungeonDone();    // its last boss has fallen, and the player has all its treasures
void RefreshForceStageLog();  // shows that progress on the stage map
// str_stage has the form "chapter-stage-rank". A win of 1 sets the log's win_times to 1, any other
// value to 0.
void Refresh_Account_Stage_Log_ByForce(const std::string& str_stage, int win);
// Gives the opened stage a log with win_times 0, even if it had wins before, so it has to run
// before the stage's own progress is written.
void Unlock_Account_Stage_Log_ByForce(int chapter_id, int stage_id, int rank_id);
// What the next boss has left when the fight begins.
inline void SetForceStageBossMaxHp(float max_hp) { own::m_current_force_stage_boss_max_hp = max_hp; }
inline float GetForceStageBossMaxHp() { return m_current_force_stage_boss_max_hp; }

}  // namespace GameDataSystem
