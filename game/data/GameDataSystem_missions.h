// Achievements, missions and team levels.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/account.h"
#include "game/data/records/missions.h"
#include "game/data/records/shops.h"

namespace GameDataSystem {

// ---- Achievements
KEPT(m_dict_achievement_value_names, OrderedMap<std::string, int>);  // a_name -> a_id
KEPT(m_dict_achievement_value_id, OrderedMap<int, std::string>);     // a_id -> a_name
KEPT(achievement_list, List<Row<t_achievement_list>>);
KEPT(achievement_rewards, List<Row<t_achievement_rewards>>);
KEPT(m_achievement_group_list, std::map<int, List<Row<t_achievement_list>>>);
KEPT(m_dict_achievement_rewards, OrderedMap<std::string, List<Row<t_achievement_rewards>>>);
PER_LOGIN(m_account_achievement_values, OrderedMap<int, int>);  // a_id -> a_value
PER_LOGIN(m_account_achievement_list, OrderedMap<std::string, Row<t_achievement_list>>);

// ---- Daily missions
KEPT(m_daily_mission_data_dict, OrderedMap<std::string, Row<t_daily_mission_data>>);
PER_ACCOUNT(m_daily_mission_record_dict, OrderedMap<std::string, Row<t_daily_mission_record>>);
PER_ACCOUNT(m_daily_mission_record_list, List<Row<t_daily_mission_record>>);
KEPT(m_daily_mission_special_time_list, List<std::int64_t>);
KEPT(m_vip_daily_mission_data, List<Row<t_daily_mission_data>>);

// ---- Newbie missions
PER_ACCOUNT(m_account_newbie_mission_records, List<Row<t_account_newbie_mission_records>>);
KEPT(m_account_newbie_mission_list, OrderedMap<std::string, Row<t_newbie_mission_list>>);
KEPT(m_newbie_mission_group_list, std::map<int, List<Row<t_newbie_mission_list>>>);
KEPT(m_newbie_mission_def_dict, OrderedMap<int, Row<t_newbie_mission_group_def>>);  // by group_id
PER_ACCOUNT(m_account_newbie_reward_list_dict, OrderedMap<std::string, List<Row<t_account_newbie_mission_records>>>);
PER_ACCOUNT(m_newbie_mission_value_dict, OrderedMap<int, int>);
KEPT(m_dict_newbie_mission_rewards, OrderedMap<std::string, List<Row<t_package_reward_data>>>);

// ---- Team levels
KEPT(m_team_level_reward_data, List<Row<t_team_level_reward_data>>);
KEPT(m_team_level_reward_data_dict, OrderedMap<int, Row<t_team_level_reward_data>>);                 // by team_level
PER_ACCOUNT(m_team_lv_reward_records_dict, OrderedMap<int, Row<t_account_team_lv_reward_records>>);  // by team_level
KEPT(m_team_level_package_data, List<Row<t_team_level_package_data>>);
KEPT(m_team_level_package_data_dict, OrderedMap<int, List<Row<t_team_level_package_data>>>);
PER_ACCOUNT(m_team_lv_package_records_dict, OrderedMap<int, OrderedMap<int, Row<t_account_team_lv_package_records>>>);

void BuildTeamLvRewardData(const List<Row<t_team_level_reward_data>>& rows);
Row<t_team_level_reward_data> GetTeamLvRewardData(int level);  // of that level, else of the next one that has any
void AddTeamLvRewardRecords(const List<Row<t_account_team_lv_reward_records>>& records);
void AddTeamLvRewardRecords(const Row<t_account_team_lv_reward_records>& record);
void BuildTeamLvPackageData(const List<Row<t_team_level_package_data>>& rows);
void AddTeamLvPackageRecords(const List<Row<t_account_team_lv_package_records>>& records);
void AddTeamLvPackageRecords(const Row<t_account_team_lv_package_records>& record);

// ---- Newbie missions that the lobby tells of
List<Row<t_newbie_mission_list>> GetAllNewbieMissionListByDay();  // of the days open so far
bool CheckNewbieMissionRedBall();

// ---- Whether the account has won a stage of a rank
bool HasWonStage(int chapter_id, int stage_id, int rank_id);
bool HasWonLastStage(int chapter_id, int rank_id);

// ---- Achievements: groups of steps, each with a reward. Shown are the rewards that wait and each group's next goal.
void BuildAchievementValueType(const List<Row<t_achievement_value_type>>& rows);
void BuildAchievementData(const List<Row<t_achievement_list>>& rows, const List<Row<t_achievement_rewards>>& rewards);
// The counters, by id or by name. An unknown one counts 0.
void BuildAccountAchievementValues(const List<Row<t_account_warehouse_achievement>>& rows);
void AddAccountAchievementValue(int id, int amount);
void SetAccountAchievementValue(int id, int value);  // only of a counter that is there
inline int GetAccountAchievementValue(int id) { return Lookup(m_account_achievement_values, id); }
inline int GetAccountAchievementValue(const std::string& name) {
  return GetAccountAchievementValue(Lookup(m_dict_achievement_value_names, name));
}
// The rewards taken. Those of steps that are not there yet are forgotten.
void BuildAccountAchievementRecords(const List<Row<t_achievement_records>>& rows);
// Looks how far the account is. A sub type narrows it to one kind of equipment.
void RefreshAccountAchievementStatus();
void RefreshAccountAchievementStatus_ByGroup(int group, int sub_type);
int CollectAchievementRewards_UnReceived();                   // groups in which a reward waits
List<Row<t_achievement_list>> GetAccountAchievementValues();  // all steps
inline auto GetAchievementData(int group) { return Lookup(m_achievement_group_list, group); }
inline auto GetAchievementData(const std::string& key) { return Lookup(m_account_achievement_list, key); }
inline auto GetAchievementData(int group, int order, int condition, int value) {
  return GetAchievementData(Join("-", group, order, condition, value));
}
inline auto GetAchievementRewardsData(int group, int order, int condition, int value) {
  return Lookup(m_dict_achievement_rewards, Join("-", group, order, condition, value));
}

// After each change of the VIP level.
void CheckVipDailyMission();

}  // namespace GameDataSystem
