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

// After each change of the VIP level.
void CheckVipDailyMission();

}  // namespace GameDataSystem
