// Achievements, missions and team levels.
#pragma once

#include "game/app/AppTime.h"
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
PER_ACCOUNT(m_account_newbie_mission_list, OrderedMap<std::string, Row<t_newbie_mission_list>>);
PER_ACCOUNT(m_newbie_mission_group_list, std::map<int, List<Row<t_newbie_mission_list>>>);
KEPT(m_newbie_mission_def_dict, OrderedMap<int, Row<t_newbie_mission_group_def>>);  // by group_id
PER_ACCOUNT(m_account_newbie_reward_list_dict, OrderedMap<std::string, List<Row<t_account_newbie_mission_records>>>);
PER_ACCOUNT(m_newbie_mission_value_dict, OrderedMap<int, int>);
PER_ACCOUNT(m_dict_newbie_mission_rewards, OrderedMap<std::string, List<Row<t_package_reward_data>>>);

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

// ---- Newbie missions: new ones open every day for some days after the account began
void BuildNewbieMissionData(const List<Row<t_newbie_mission_list>>& rows);  // the rewards taken have to be there
void BuildNewbieMissionGroupDef(const List<Row<t_newbie_mission_group_def>>& rows);
void BuildAccountNewbieRewardRecords(const List<Row<t_account_newbie_mission_records>>& rows);
void AddAccountNewbieRewardRecord(const Row<t_account_newbie_mission_records>& record);
void RefreshNewbieMissionState(int group, int order, int condition);  // its reward is taken
void RefreshAccountNewbieMissionStatus();                             // looks how far the account is
void RefreshAccountNewbieMissionStatus_ByType(int mission_type);
// The achievement counter that missions of a type go by; 0 when there is none.
inline int GetNewbieMissionValueByType(int mission_type) { return Lookup(m_newbie_mission_value_dict, mission_type); }
inline auto GetNewbieMissionDataByGroup(int group) { return Lookup(m_newbie_mission_group_list, group); }
List<Row<t_newbie_mission_group_def>> GetNewbieMissionGroupByDay(int day);
List<Row<t_newbie_mission_list>> GetAllNewbieMissionListByDay();  // of the days open so far
bool CheckNewbieMissionRedBall();
int GetNewbieMissionRedBallCount();
int GetNewbieMissionCurrentDay();  // from 0
DateTime GetNewbieMissionEndTime();
bool CheckNewbieMissionTimeLegal();    // the end is not reached
bool CheckNewbieMissionRewardState();  // a reward waits
bool CheckNewbieMissionOver();         // neither

// ---- Daily missions
void BuildDailyMissionData(const List<Row<t_daily_mission_data>>& rows);
void BuildDailyMissionRecord(const List<Row<t_daily_mission_record>>& rows);
// When missions open or close next, in server time; -1 when none ever does. Has to be moved on once it has passed.
std::int64_t GetNextDailyMissionTime();
void RotateToNextDailyMissionTime();
bool OpensToday(const t_daily_mission_data& mission);
// Where its hours are: -1 before them, 0 now, 1 when they are over. A missing time limits nothing.
int GetDailyMissionWindow(const t_daily_mission_data& mission);
int GetDailyMissionCount();        // of those that are open and to be done
bool DailyMissionRewardChecker();  // whether a reward waits
// Those that hand out what the VIP level grants.
void FixedVipDailyMissionData(const Row<t_daily_mission_data>& mission);
void CheckVipDailyMission();  // after each change of the VIP level

}  // namespace GameDataSystem
