// Missions, achievements and team levels.
#pragma once

#include "game/game.h"

// One step of an achievement group.
struct t_achievement_list {
  RECORD(t_achievement_list)
  FIELD(int, achieve_group);
  FIELD(int, achieve_order);  // step
  FIELD(int, achieve_condition);
  FIELD(int, achieve_value);  // value to reach
  FIELD(std::string, achieve_description);
  FIELD(int, achieve_field);  // tracked value
  FIELD(std::string, achieve_icon);
  FIELD(int, m_current_achieve_value);  // the current value
  FIELD(bool, m_condition_flag);        // the value is reached
  FIELD(bool, m_already_got_rewards);   // the reward is taken
  FIELD(bool, m_show_flag);             // the step is shown
};

// One reward of an achievement step.
struct t_achievement_rewards {
  RECORD(t_achievement_rewards)
  FIELD(std::string, sn);  // row id
  FIELD(int, achieve_group);
  FIELD(int, achieve_order);  // step
  FIELD(int, achieve_condition);
  FIELD(int, achieve_value);
  FIELD(int, reward_type);
  FIELD(int, reward_item_id);
  FIELD(std::string, reward_cid);  // hero definition id
  FIELD(int, reward_rank);         // hero rank
  FIELD(int, reward_amount);
  FIELD(std::string, reward_icon);
};

// An achievement step whose reward the account has taken.
struct t_achievement_records {
  RECORD(t_achievement_records)
  FIELD(std::string, guid);  // account id
  FIELD(int, achieve_group);
  FIELD(int, achieve_order);  // step
  FIELD(int, achieve_condition);
  FIELD(int, achieve_value);
};

// The description of an achievement kind.
struct t_achievement_type {
  RECORD(t_achievement_type)
  FIELD(int, field_name);  // kind number
  FIELD(std::string, description);
};

// The name of one account value that achievements track.
struct t_achievement_value_type {
  RECORD(t_achievement_value_type)
  FIELD(int, a_id);            // value id
  FIELD(std::string, a_name);  // value name
};

// The account's current amount of one tracked value.
struct t_account_warehouse_achievement {
  RECORD(t_account_warehouse_achievement)
  FIELD(std::string, guid);  // account id
  FIELD(int, a_id);          // value id
  FIELD(int, a_value);       // amount
};

// An empty record.
struct t_achievement_values {};

// One newbie mission of a day.
struct t_newbie_mission_list {
  RECORD(t_newbie_mission_list)
  FIELD(int, day_id);  // day of the newbie period
  FIELD(int, mission_group);
  FIELD(int, mission_order);
  FIELD(int, mission_condition);  // condition value
  FIELD(int, reward_package_id);
  FIELD(std::string, mission_description);  // text (passed through MultilanguageManager.GetStringValue when loaded)
  FIELD(int, mission_type);
  FIELD(int, m_current_achieve_value);
  FIELD(bool, m_condition_flag);       // reached
  FIELD(bool, m_already_got_rewards);  // reward taken
  FIELD(bool, m_show_flag);            // shown
};

// One group of newbie missions.
struct t_newbie_mission_group_def {
  RECORD(t_newbie_mission_group_def)
  FIELD(int, group_id);
  FIELD(int, mission_type);
  FIELD(std::string, group_description);
  FIELD(std::string, group_icon);
  FIELD(int, achievement_type);
};

// A newbie mission whose reward the account has taken.
struct t_account_newbie_mission_records {
  RECORD(t_account_newbie_mission_records)
  FIELD(std::string, guid);  // account id
  FIELD(int, mission_group);
  FIELD(int, mission_order);
  FIELD(int, mission_condition);  // condition value
};

// The kinds of daily missions.
namespace MISSION_TYPE {
enum {
  AP = 2,
  SPELL = 3,
  TOWER = 4,
  STAGE = 5,
  CHALLENGE_STAGE = 6,
  PVP_B = 7,
  STRENGTH_EQUIP = 8,
  FRIEND = 9,
  EVENT_STAGE_MONEY = 11,
  EVENT_STAGE_EXP = 12,
  EQUIP_STAR_UP = 13,
  PVP_AF = 14,
  DAILY_BOSS = 15,
  DRAW_CARD = 16,
  EQUIP_FORGING = 17,
  SKILL_UP = 18,
  FORCE_MISSION = 21,
  VIP_DAILY_REWARD = 100
};
}

// One daily mission.
struct t_daily_mission_data {
  RECORD(t_daily_mission_data)
  FIELD(int, display);             // display flag
  FIELD(int, mission_type);        // mission kind (100 = VIP daily mission)
  FIELD(int, order);               // order within the kind
  FIELD(std::string, open_day);    // days of the week it opens, one character per day
  FIELD(std::string, start_time);  // time of day it opens
  FIELD(std::string, end_time);    // time of day it closes
  FIELD(std::string, title);
  FIELD(std::string, content);
  FIELD(int, condition);        // value to reach
  FIELD(int, team_lv_limit);    // team level required
  FIELD(int, reward_type_1);    // first reward type
  FIELD(int, reward_amount_1);  // its amount
  FIELD(int, reward_type_2);    // second reward type
  FIELD(int, reward_amount_2);  // its amount
  FIELD(std::string, mission_icon);
  FIELD(int, goto_ui);             // screen of its go-to button (UI_DEF)
  std::set<std::string> weekData;  // the characters of open_day, set by the store
};

// The account's progress in one daily mission.
struct t_daily_mission_record {
  RECORD(t_daily_mission_record)
  FIELD(int, mission_type);
  FIELD(int, order);
  FIELD(int, cur_value);  // current value
  FIELD(int, condition);  // value to reach
  FIELD(int, flag);       // state
};

// One team level.
struct t_team_level_data {
  RECORD(t_team_level_data)
  FIELD(int, team_level);
  FIELD(int, team_exp_interval);  // experience of the level
  FIELD(int, team_exp);           // experience total
  FIELD(int, vip_def_money);
};

// A feature that opens at a team level.
struct t_team_level_unlock_data {
  RECORD(t_team_level_unlock_data)
  FIELD(int, team_level);
  FIELD(int, unlock_teaching_id);  // feature key
  FIELD(int, open_flag);           // whether the feature is open
  FIELD(std::string, description);
};

// The reward of reaching a team level.
struct t_team_level_reward_data {
  RECORD(t_team_level_reward_data)
  FIELD(int, team_level);
  FIELD(int, _type);  // reward type
  FIELD(int, _amount);
  FIELD(int, _item_id);
};

// One entry of the package that can be bought at a team level.
struct t_team_level_package_data {
  RECORD(t_team_level_package_data)
  FIELD(int, team_level);
  FIELD(std::string, icon);
  FIELD(std::string, name);
  FIELD(int, _i);     // entry number
  FIELD(int, _type);  // reward type
  FIELD(int, _item_id);
  FIELD(int, _amount);
  FIELD(int, _cost_type);
  FIELD(int, f_cost_value);      // price before discount
  FIELD(int, _cost_value);       // price
  FIELD(bool, buy_flag_client);  // bought
};

// A tip of a tip group.
struct t_tips_def_data {
  RECORD(t_tips_def_data)
  FIELD(int, group_id);  // tip group
  FIELD(int, type_id);   // tip kind
  FIELD(std::string, sprite_name);
  FIELD(std::string, description);
  FIELD(std::string, drop_msg);
  FIELD(std::string, icon);
};

// The tip level of a day.
struct t_tips_level_data {
  RECORD(t_tips_level_data)
  FIELD(int, day);
  FIELD(int, level);
};

// A tip shown in the game.
struct t_game_tips {
  RECORD(t_game_tips)
  FIELD(int, sn);        // row id
  FIELD(int, tip_type);  // kind
  FIELD(int, team_level);
  FIELD(std::string, tip_content);
};

// The screens that go-to buttons open.
namespace UI_DEF {
enum {
  NONE = -1,
  CHAR_STAR_UP = 1,
  EQUIP_STRENTHEN = 2,
  SPELL_UP = 3,
  EVENT_STAGE_MONEY = 4,
  EVENT_STAGE_EXP = 5,
  RECYCLE = 6,
  PVP_AF = 7,
  PVP_B = 8,
  EQUIP_FORGING = 9,
  PVP_C = 10,
  DAILY_BOSS = 11,
  EQUIP_STAR_UP = 12,
  CHAR_DESTINY = 13,
  CHALL_STAGE = 14,
  EVENT_STAGE = 15,
  MAIN_STAGE = 16,
  DRAW_CARD = 18,
  ESCORT = 20,
  NEWBIE_MISSION = 22,
  CUMULATIVE_LOGIN = 23,
  DAILY_REWARD = 24,
  SPEC_ACTIVITY = 25,
  CHAR_LIST = 26,
  FORCE_UI = 27,
  RANKING_BOARD = 28,
  LIMIT_DRAW = 30,
  ACTIVITY_TREASURE = 31,
  ACTIVITY_DAILY_PAY = 32,
  BUY_MONEY = 33,
  BUY_AP = 34,
  ACTIVITY_PIECE_FUSION = 35,
  FB_INVITE_FRIEND = 41,
  HINT_WINDOW = 999
};
}

// One screen that buttons can open, and the feature that unlocks it.
struct t_ui_def {
  RECORD(t_ui_def)
  FIELD(int, id);                  // screen (UI_DEF)
  FIELD(int, unlock_teaching_id);  // key of the feature that unlocks it
  FIELD(std::string, comment);     // note
};

// A switch of a system feature.
struct t_system_flags {
  RECORD(t_system_flags)
  FIELD(int, system_id);           // feature id
  FIELD(int, system_enable_flag);  // whether it is enabled
};
