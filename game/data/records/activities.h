// Activities and login rewards.
#pragma once

#include "game/game.h"

// The kinds of activities that the screens know.
namespace ACTIVITY_ID {
enum {
  TEXT_ONLY = 0,
  NEWBIE_MISSION = 1,
  CUMULATIVE_LOGIN = 2,
  LOGIN_MISSION_PERMANENT = 3,
  POWER_RANKING = 4,
  ADD_CHALLENGE_DAILY_BOSS = 11,
  ADD_CHALLENGE_EVENT_STAGE = 12,
  ADD_PALY_PVPB = 21,
  ADD_PALY_PVP_AF = 22,
  EVENT_LOTTERY = 30,
  ACTIVITY_TREASURE_GOLD = 31,
  ADD_LOGIN = 32,
  LIMITED_FIGHT_POINTS = 41,
  LIMITED_TEAM_LEVEL = 42,
  FB_INVITE_AND_LOGIN = 98,
  FB_INVITE_FRIEND = 99,
  BUY_GOLD_SINGLE_1 = 101,
  BUY_GOLD_SINGLE_2 = 102,
  ADD_BUY_GOLD = 103,
  BUY_GOLD_PER_DAY = 104,
  BUY_GOLD_PER_DAY_CONTINUE = 105,
  SPEND_GOLD_SINGLE_1 = 111,
  SPEND_GOLD_SINGLE_2 = 112,
  ADD_SPEND_GOLD = 113,
  SPEND_GOLD_PER_DAY = 114,
  FUND = 122,
  BARGAIN_PACKAGE = 123,
  LEVEL_UP_FUND = 125
};
}

// One kind of activity.
struct t_activity_type {
  RECORD(t_activity_type)
  FIELD(int, id);  // activity kind (ACTIVITY_ID)
  FIELD(std::string, title);
  FIELD(std::string, description);
  FIELD(int, type);  // group of kinds
  FIELD(int, sub_type);
  FIELD(int, goto_ui);  // screen of its go-to button (UI_DEF)
};

// One scheduled activity; keyed by `sn`.
struct t_activity_schedule {
  RECORD(t_activity_schedule)
  FIELD(std::string, sn);          // schedule id
  FIELD(int, order);               // display order
  FIELD(int, type_id);             // activity kind (t_activity_type.id)
  FIELD(std::string, start_date);  // first date
  FIELD(std::string, end_date);    // last date
  FIELD(std::string, icon);
  FIELD(std::string, banner);  // banner picture
  FIELD(std::string, title);
  FIELD(std::string, description);
  FIELD(int, tip);                          // tip flag
  FIELD(int, start_gold);                   // lower bound of the account's premium-currency total
  FIELD(int, end_gold);                     // upper bound of it
  FIELD(int, start_team_level);             // lowest team level
  FIELD(int, end_team_level);               // highest team level
  FIELD(std::string, start_register_time);  // earliest registration time
  FIELD(std::string, end_register_time);    // latest registration time
  FIELD(int, state);                        // 1 = on
};

// One condition step of a scheduled activity.
struct t_activity_condition {
  RECORD(t_activity_condition)
  FIELD(std::string, schedule_sn);
  FIELD(int, type_id);    // activity kind
  FIELD(int, order);      // step
  FIELD(int, condition);  // value to reach
  FIELD(int, tag);
  FIELD(int, vip);         // VIP level required
  FIELD(int, team_level);  // team level required
};

// One reward entry of a condition step.
struct t_activity_reward_data {
  RECORD(t_activity_reward_data)
  FIELD(std::string, schedule_sn);
  FIELD(int, type_id);  // activity kind
  FIELD(int, c_order);  // condition step
  FIELD(int, _i);       // entry number
  FIELD(int, _type);    // reward type
  FIELD(int, _item_id);
  FIELD(int, _amount);
};

// The text of an activity in one language.
struct t_activity_description {
  RECORD(t_activity_description)
  FIELD(std::string, _id);  // text id
  FIELD(std::string, _c);   // country code
  FIELD(std::string, _val);
  FIELD(std::string, _des);  // note
};

// The account's progress in one condition step of an activity.
struct t_account_activity_records {
  RECORD(t_account_activity_records)
  FIELD(std::string, guid) = "0";  // account id
  FIELD(std::string, schedule_sn);
  FIELD(int, type_id);               // activity kind
  FIELD(int, c_order);               // condition step
  FIELD(int, c_value);               // current value
  FIELD(std::string, create_time);   // date-time text
  FIELD(std::string, confirm_time);  // date-time text of the claim
  FIELD(int, flag);                  // state
  FIELD(std::string, buy_time);      // date-time text
  FIELD(int, buy);                   // count
  FIELD(std::string, update_time);   // date-time text
};

// A scheduled piece-fusion event.
struct t_activity_pieces_fusion_schedule {
  RECORD(t_activity_pieces_fusion_schedule)
  FIELD(std::string, schedule_sn);
  FIELD(std::string, start_date);  // first date
  FIELD(std::string, end_date);    // last date
  FIELD(int, fusion_type);
  FIELD(int, fusion_item_id);  // item made
};

// One ingredient of a piece-fusion kind.
struct t_activity_pieces_fusion_data {
  RECORD(t_activity_pieces_fusion_data)
  FIELD(int, fusion_type);
  FIELD(int, item_order);
  FIELD(int, item_id);
  FIELD(int, item_amount);  // count needed
};

// One step of the treasure-bowl activity.
struct t_treasure_bowl_data {
  RECORD(t_treasure_bowl_data)
  FIELD(std::string, schedule_sn);
  FIELD(int, order);        // step
  FIELD(int, cost_gold);    // premium currency paid
  FIELD(int, get_gold);     // premium currency returned
  FIELD(int, weight_down);  // lower weight
  FIELD(int, weight_up);    // upper weight
};

// The account's use of the treasure bowl.
struct t_account_treasure_bowl_records {
  std::string guid;  // account id
  std::string schedule_sn;
  int times = 0;      // uses
  int max_times = 0;  // uses allowed
  int add_gold = 0;   // premium currency gained
};

// The current cumulative-login schedule.
struct t_cumulative_login_schedule {
  RECORD(t_cumulative_login_schedule)
  FIELD(int, id);                  // schedule id
  FIELD(std::string, start_date);  // first date
  FIELD(std::string, end_date);    // last date
  FIELD(std::string, description);
  FIELD(int, reward_id);  // reward set
  FIELD(int, enable);     // whether it runs
};

// The reward of one login day of a reward set.
struct t_cumulative_login_reward {
  RECORD(t_cumulative_login_reward)
  FIELD(int, reward_id);  // reward set
  FIELD(int, day);        // login day
  FIELD(int, reward_type);
  FIELD(int, reward_amount);
  FIELD(int, reward_item_id);
  FIELD(std::string, reward_cid);  // hero definition id
  FIELD(std::string, reward_icon);
  FIELD(int, expired_cost);  // cost of claiming the day after it expired
  FIELD(int, vip);           // VIP level needed for the VIP part
};

// The cost of the n-th make-up claim of a missed day.
struct t_cumulative_login_paid {
  RECORD(t_cumulative_login_paid)
  FIELD(int, times);  // make-up number
  FIELD(int, cost);
};

// The account's state of one login day.
struct t_account_cumulative_login {
  RECORD(t_account_cumulative_login)
  FIELD(std::string, guid) = "0";  // account id
  FIELD(int, reward_id);           // reward set
  FIELD(int, month);
  FIELD(int, day);
  FIELD(std::string, login_date);
  FIELD(int, expired);                   // whether the day was missed
  FIELD(int, confirm_flag);              // reward claimed
  FIELD(std::string, confirm_date);      // date text of the claim
  FIELD(int, confirm_vip_flag);          // VIP part claimed
  FIELD(std::string, confirm_vip_date);  // date text of that claim
};

// The sign-in gift of one date.
struct t_daily_gift_def {
  RECORD(t_daily_gift_def)
  FIELD(std::string, gift_id);
  FIELD(std::string, reward_description);
  FIELD(int, reward_resource_type);
  FIELD(int, reward_resource_amount);
  FIELD(int, reward_resource_item_id);
  FIELD(std::string, reward_resource_cid);  // hero definition id
  FIELD(int, reward_resource_rank);         // hero rank
  FIELD(std::string, reward_icon);
  FIELD(int, vip_bonus_level);  // VIP level of the bonus
  FIELD(int, vip_bonus_amount);
  FIELD(std::string, date);
  FIELD(int, sign_cost);  // cost of a make-up sign-in

  std::string ToString() const;
};

// The account's sign-in state of one gift.
struct t_account_daily_gift {
  RECORD(t_account_daily_gift)
  FIELD(std::string, guid);  // account id
  FIELD(int, daily_gift_id);
  FIELD(std::string, reward_date);
  FIELD(int, reward_confirm_flag);  // claimed

  std::string ToString() const;
};

// One step of an online-time reward schedule.
struct t_online_reward_def {
  RECORD(t_online_reward_def)
  FIELD(int, type);                // schedule kind
  FIELD(int, order);               // step
  FIELD(std::string, start_date);  // first date
  FIELD(std::string, end_date);    // last date
  FIELD(std::string, description);
  FIELD(int, online_time);  // online time needed
  FIELD(int, reward_id);    // reward set (t_online_reward_data.reward_id)
};

// The steps of one online-reward schedule kind by `order`.
struct t_online_reward_schedule {
  OrderedMap<int, Row<t_online_reward_def>> data_dict;  // map from order to the step

  void AddData(const Row<t_online_reward_def>& row) { data_dict[row->order] = row; }
  Row<t_online_reward_def> GetData(int order) const { return Lookup(data_dict, order); }
};

// One reward entry of an online-reward set.
struct t_online_reward_data {
  RECORD(t_online_reward_data)
  FIELD(int, sn);         // row id
  FIELD(int, reward_id);  // reward set
  FIELD(int, reward_type);
  FIELD(int, reward_amount);
  FIELD(int, reward_item_id);
  FIELD(std::string, reward_cid);  // hero definition id
};

// An online-reward step the account has received.
struct t_account_online_reward_records {
  RECORD(t_account_online_reward_records)
  FIELD(std::string, guid) = "0";     // account id
  FIELD(int, type);                   // schedule kind
  FIELD(int, order);                  // step
  FIELD(std::string, received_date);  // date-time text
};

// The steps of one schedule kind that the account has received.
struct t_account_online_reward_data {
  OrderedMap<int, Row<t_account_online_reward_records>> data_dict;  // map from order to the record
  int maxOrder = 0;                                                 // the highest one here

  void AddData(const Row<t_account_online_reward_records>& row) {
    data_dict[row->order] = row;
    maxOrder = std::max(maxOrder, row->order);
  }
  Row<t_account_online_reward_records> GetData(int order) const { return Lookup(data_dict, order); }
};

// The reward of an application update for a range of accounts.
struct t_update_reward {
  RECORD(t_update_reward)
  FIELD(int, sn);          // row id
  FIELD(int, range_type);  // what the range measures
  FIELD(int, range_btm);   // lower bound
  FIELD(int, range_top);   // upper bound
  FIELD(int, _type);       // reward type
  FIELD(int, _item_id);
  FIELD(int, _amount);
};

// The schedule of the update reward.
struct t_update_reward_schedule {
  RECORD(t_update_reward_schedule)
  FIELD(int, id);                  // schedule id
  FIELD(int, version);             // application version it rewards
  FIELD(std::string, start_date);  // first date
  FIELD(std::string, end_date);    // last date
};

// The current event lottery.
struct t_event_lottery_data {
  RECORD(t_event_lottery_data)
  FIELD(int, event_sn);
  FIELD(std::string, start_date);  // first date
  FIELD(std::string, end_date);    // last date
  FIELD(int, vip_limit);           // VIP level required
  FIELD(int, lv_limit);            // team level required
  FIELD(std::string, cid);         // featured hero definition id
  FIELD(int, box_id);              // draw box
  FIELD(std::string, description);
  FIELD(int, reward_id);  // ranking reward set
};

// One ranking reward band of the lottery.
struct t_event_lottery_reward {
  RECORD(t_event_lottery_reward)
  FIELD(int, reward_id);    // reward set
  FIELD(int, reward_sn);    // band
  FIELD(int, reward_type);  // band kind
  FIELD(int, low_bound);    // lower bound
  FIELD(int, up_bound);     // upper bound
  FIELD(int, package_id);   // reward package
  FIELD(int, score_gap);    // score required
};

// A hero shown on the lottery screen.
struct t_event_lottery_show_characters {
  RECORD(t_event_lottery_show_characters)
  FIELD(int, event_sn);
  FIELD(int, char_sequence);     // display order
  FIELD(std::string, char_cid);  // hero definition id
  FIELD(std::string, description);
};

// The text of the lottery in one language.
struct t_event_lottery_description {
  RECORD(t_event_lottery_description)
  FIELD(std::string, _id);  // text id
  FIELD(std::string, _c);   // country code
  FIELD(std::string, _val);
  FIELD(std::string, _des);  // note
};

// One entry of the lottery ranking, the account's own or another player's.
struct t_account_event_lottery_record {
  RECORD(t_account_event_lottery_record)
  FIELD(std::string, guid) = "0";  // account id
  FIELD(int, event_sn);
  FIELD(std::string, user_name);  // player name
  FIELD(int, draw_cnt);           // draws done
  FIELD(int, free_draw);          // free draws
  FIELD(int, score);
  FIELD(int, rank);  // place
};
