// Activities and rewards for being there.
#pragma once

#include "game/app/AppTime.h"
#include "game/data/Stored.h"
#include "game/data/records/activities.h"

namespace GameDataSystem {

// ---- Activities
PER_LOGIN(m_activity_schedule_check_time, std::string);
PER_LOGIN(m_activity_record_check_time, std::string);
PER_LOGIN(m_activity_create_check_time, std::string);
KEPT(m_refresh_activity_records, bool);
PER_LOGIN(m_activity_type_dict, OrderedMap<int, Row<t_activity_type>>);                  // by id
PER_LOGIN(m_activity_schedule_dict, OrderedMap<std::string, Row<t_activity_schedule>>);  // by sn
KEPT(m_activity_schedule_data, List<Row<t_activity_schedule>>);
PER_ACCOUNT(m_activity_schedule_read_sn, List<std::string>);
PER_LOGIN(m_activity_condition_dict, OrderedMap<std::string, OrderedMap<int, Row<t_activity_condition>>>);
PER_LOGIN(m_activity_reward_data_dict, OrderedMap<std::string, List<Row<t_activity_reward_data>>>);
KEPT(m_activity_description_dict, OrderedMap<std::string, Row<t_activity_description>>);  // by _id
PER_LOGIN(m_account_activity_records_dict, OrderedMap<std::string, OrderedMap<int, Row<t_account_activity_records>>>);
PER_LOGIN(m_activity_type_to_achievement_id, OrderedMap<int, int>);
PER_LOGIN(m_activity_type_single_condition, std::set<int>);

// ---- Event lottery
KEPT(m_event_lottery_description_dict, OrderedMap<std::string, Row<t_event_lottery_description>>);  // by _id
PER_ACCOUNT(m_event_lottery_rank_records, List<Row<t_account_event_lottery_record>>);
PER_ACCOUNT(m_my_event_lottery_rank_record, Row<t_account_event_lottery_record>);
KEPT(m_event_lottery_data, Row<t_event_lottery_data>);
KEPT(m_event_lottery_reward_dict, OrderedMap<std::string, Row<t_event_lottery_reward>>);
KEPT(m_event_lottery_rank_range, List<int>);
KEPT(m_event_lottery_show_characters, List<Row<t_event_lottery_show_characters>>);
KEPT(m_event_lottery_require, OrderedMap<int, int>);

// ---- Fusions and the treasure bowl
PER_LOGIN(m_activity_pieces_fusion_schedule, OrderedMap<std::string, List<Row<t_activity_pieces_fusion_schedule>>>);
PER_LOGIN(m_activity_pieces_fusion_data, OrderedMap<int, List<Row<t_activity_pieces_fusion_data>>>);
PER_LOGIN(m_treasure_bowl_data, OrderedMap<std::string, OrderedMap<int, List<Row<t_treasure_bowl_data>>>>);
PER_LOGIN(m_treasure_bowl_draw_times, int);
PER_LOGIN(m_treasure_bowl_max_draw_times, int);
PER_LOGIN(m_treasure_bowl_add_gold, int);
PER_LOGIN(m_treasure_bowl_sn, std::string);

// ---- Rewards for logging in, staying and updating
PER_ACCOUNT(m_daily_gift_def, List<Row<t_daily_gift_def>>);
PER_ACCOUNT(m_account_daily_gift_data, List<Row<t_account_daily_gift>>);
KEPT(m_cumulative_login_schedule, Row<t_cumulative_login_schedule>);
KEPT(m_cumulative_login_reward, List<Row<t_cumulative_login_reward>>);
KEPT(m_cumulative_login_paid, List<Row<t_cumulative_login_paid>>);
PER_ACCOUNT(m_account_cumulative_login, List<Row<t_account_cumulative_login>>);
PER_ACCOUNT(m_account_cumulative_login_dict, OrderedMap<std::string, Row<t_account_cumulative_login>>);
KEPT(m_online_reward_schedule_dict, OrderedMap<int, Row<t_online_reward_schedule>>);                 // by type
KEPT(m_online_reward_data_dict, OrderedMap<int, List<Row<t_online_reward_data>>>);                   // by reward_id
PER_ACCOUNT(m_account_online_reward_data_dict, OrderedMap<int, Row<t_account_online_reward_data>>);  // by type
KEPT(m_update_reward_data, List<Row<t_update_reward>>);
KEPT(m_update_reward_schedule, Row<t_update_reward_schedule>);
PER_ACCOUNT(m_update_reward_preorder_record, bool);
PER_ACCOUNT(m_update_reward_receive_record, bool);

// ---- Tables of activities. Texts come first: types and schedules take theirs from them.
void BuildActivityDescription(const std::string& countryId, const List<Row<t_activity_description>>& rows);
void BuildActivityType(const List<Row<t_activity_type>>& rows);
void BuildActivitySchedule(const List<Row<t_activity_schedule>>& rows);
void BuildActivityCondition(const List<Row<t_activity_condition>>& rows);
void BuildActivityRewardData(const List<Row<t_activity_reward_data>>& rows);
void AddAccountActivityRecords(const List<Row<t_account_activity_records>>& rows);
void BuildTreasureBowlData(const List<Row<t_treasure_bowl_data>>& rows);

// A key without a text is shown itself.
std::string GetActivityTitle(const std::string& key);
std::string GetActivityDescription(const std::string& key);
// None for a schedule that has none.
List<Row<t_activity_condition>> GetActivityCondition(const std::string& schedule_sn);
List<Row<t_account_activity_records>> GetActivityAccountRecords(const std::string& schedule_sn);
List<Row<t_activity_reward_data>> GetActivityReward(int activity_id);  // of all its schedules
Row<t_activity_type> TryGetActivityTypeData(const std::string& schedule_sn);

// ---- Which activities are open for the player
bool IsActivityOpen(const Row<t_activity_schedule>& schedule);
bool CheckActivityValid(const Row<t_activity_schedule>& schedule, DateTime nowDate, int team_level, int add_gold,
                        DateTime registerTime);
bool CheckActivityValidDate(const std::string& start_date, const std::string& end_date, DateTime nowDate);
// None for one that runs for years: nobody is told of it.
std::optional<DateTime> FindActivityEnd(const std::string& start_date, const std::string& end_date);
bool IsFinishedActivityByReceivedCnt(const std::string& schedule_sn);

// ---- What can be claimed, and the red dots that tell of it
bool CheckActivityRedBall(const std::string& schedule_sn);
bool CheckActivityRedBall();     // of the lobby's button
bool CheckHasNotReadActivity();  // open ones that the player has never looked at

// The hero that the lobby shows beside the login activity, and the step that brings it.
struct ActivityLoginDisplay {
  std::string schedule_sn;
  int c_order = -1;
  bool can_receive = false;
  std::string char_cid;
};
std::optional<ActivityLoginDisplay> TryGetActivityLoginDisplayInLobby();

// ---- Event lottery. Its texts come first, too.
void BuildEventLotteryDescription(const std::string& countryId, const List<Row<t_event_lottery_description>>& rows);
void SetupEventLotteryData(const Row<t_event_lottery_data>& data);
void BuildEventLotteryRewardData(const List<Row<t_event_lottery_reward>>& rows);
void SetEventLotteryShowCharacters(const List<Row<t_event_lottery_show_characters>>& rows);
void BuildEventLotteryRankRecords(const Row<t_account_event_lottery_record>& my_record,
                                  const List<Row<t_account_event_lottery_record>>& rows);
std::string GetEventLotteryDescription(const std::string& key);

// ---- Rewards for staying online
void AddOnlineRewardDef(const List<Row<t_online_reward_def>>& rows);
void AddOnlineRewardData(const List<Row<t_online_reward_data>>& rows);
void AddAccountOnlineRewardRecords(const List<Row<t_account_online_reward_records>>& rows);
inline Row<t_account_online_reward_data> GetAccountOnlineRewardData(int type) {
  return Lookup(m_account_online_reward_data_dict, type);
}

}  // namespace GameDataSystem
