// Missions, achievements and team levels.
#pragma once

#include "game/game.h"

// One step of an achievement group.
struct t_achievement_list {
  RECORD(t_achievement_list)
  FIELD(int, achieve_group);                // group
  FIELD(int, achieve_order);                // step
  FIELD(int, achieve_condition);            // condition kind
  FIELD(int, achieve_value);                // value to reach
  FIELD(std::string, achieve_description);  // text
  FIELD(int, achieve_field);                // tracked value
  FIELD(std::string, achieve_icon);         // icon name
  FIELD(int, m_current_achieve_value);      // the current value
  FIELD(bool, m_condition_flag);            // the value is reached
  FIELD(bool, m_already_got_rewards);       // the reward is taken
  FIELD(bool, m_show_flag);                 // the step is shown
};

// One reward of an achievement step.
struct t_achievement_rewards {
  RECORD(t_achievement_rewards)
  FIELD(std::string, sn);           // row id
  FIELD(int, achieve_group);        // group
  FIELD(int, achieve_order);        // step
  FIELD(int, achieve_condition);    // condition kind
  FIELD(int, achieve_value);        // value
  FIELD(int, reward_type);          // reward type
  FIELD(int, reward_item_id);       // item id
  FIELD(std::string, reward_cid);   // hero definition id
  FIELD(int, reward_rank);          // hero rank
  FIELD(int, reward_amount);        // amount
  FIELD(std::string, reward_icon);  // icon name
};

// An achievement step whose reward the account has taken.
struct t_achievement_records {
  RECORD(t_achievement_records)
  FIELD(std::string, guid);       // account id
  FIELD(int, achieve_group);      // group
  FIELD(int, achieve_order);      // step
  FIELD(int, achieve_condition);  // condition kind
  FIELD(int, achieve_value);      // value
};

// The description of an achievement kind.
struct t_achievement_type {
  RECORD(t_achievement_type)
  FIELD(int, field_name);           // kind number
  FIELD(std::string, description);  // text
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
  FIELD(int, day_id);                       // day of the newbie period
  FIELD(int, mission_group);                // group
  FIELD(int, mission_order);                // order
  FIELD(int, mission_condition);            // condition value
  FIELD(int, reward_package_id);            // reward package
  FIELD(std::string, mission_description);  // text (passed through MultilanguageManager.GetStringValue when loaded)
  FIELD(int, mission_type);                 // mission kind
  FIELD(int, m_current_achieve_value);      // current value
  FIELD(bool, m_condition_flag);            // reached
  FIELD(bool, m_already_got_rewards);       // reward taken
  FIELD(bool, m_show_flag);                 // shown
};

// One group of newbie missions.
struct t_newbie_mission_group_def {
  RECORD(t_newbie_mission_group_def)
  FIELD(int, group_id);                   // group
  FIELD(int, mission_type);               // mission kind
  FIELD(std::string, group_description);  // text
  FIELD(std::string, group_icon);         // icon name
  FIELD(int, achievement_type);           // achievement kind
};

// A newbie mission whose reward the account has taken.
struct t_account_newbie_mission_records {
  RECORD(t_account_newbie_mission_records)
  FIELD(std::string, guid);       // account id
  FIELD(int, mission_group);      // group
  FIELD(int, mission_order);      // order
  FIELD(int, mission_condition);  // condition value
};

// One daily mission.
struct t_daily_mission_data {
  RECORD(t_daily_mission_data)
  FIELD(int, display);                     // display flag
  FIELD(int, mission_type);                // mission kind (100 = VIP daily mission)
  FIELD(int, order);                       // order within the kind
  FIELD(std::string, open_day);            // days of the week it opens, one character per day
  FIELD(std::string, start_time);          // time of day it opens
  FIELD(std::string, end_time);            // time of day it closes
  FIELD(std::string, title);               // title
  FIELD(std::string, content);             // text
  FIELD(int, condition);                   // value to reach
  FIELD(int, team_lv_limit);               // team level required
  FIELD(int, reward_type_1);               // first reward type
  FIELD(int, reward_amount_1);             // its amount
  FIELD(int, reward_type_2);               // second reward type
  FIELD(int, reward_amount_2);             // its amount
  FIELD(std::string, mission_icon);        // icon name
  FIELD(int, goto_ui);                     // screen of its go-to button (UI_DEF)
  FIELD(std::set<std::string>, weekData);  // set of day characters taken from open_day
};

// The account's progress in one daily mission.
struct t_daily_mission_record {
  RECORD(t_daily_mission_record)
  FIELD(int, mission_type);  // mission kind
  FIELD(int, order);         // order
  FIELD(int, cur_value);     // current value
  FIELD(int, condition);     // value to reach
  FIELD(int, flag);          // state
};

// One team level.
struct t_team_level_data {
  RECORD(t_team_level_data)
  FIELD(int, team_level);         // level
  FIELD(int, team_exp_interval);  // experience of the level
  FIELD(int, team_exp);           // experience total
  FIELD(int, vip_def_money);
};

// A feature that opens at a team level.
struct t_team_level_unlock_data {
  RECORD(t_team_level_unlock_data)
  FIELD(int, team_level);           // level
  FIELD(int, unlock_teaching_id);   // feature key
  FIELD(int, open_flag);            // whether the feature is open
  FIELD(std::string, description);  // text
};

// The reward of reaching a team level.
struct t_team_level_reward_data {
  RECORD(t_team_level_reward_data)
  FIELD(int, team_level);  // level
  FIELD(int, _type);       // reward type
  FIELD(int, _amount);     // amount
  FIELD(int, _item_id);    // item id
};

// One entry of the package that can be bought at a team level.
struct t_team_level_package_data {
  RECORD(t_team_level_package_data)
  FIELD(int, team_level);        // level
  FIELD(std::string, icon);      // icon name
  FIELD(std::string, name);      // name
  FIELD(int, _i);                // entry number
  FIELD(int, _type);             // reward type
  FIELD(int, _item_id);          // item id
  FIELD(int, _amount);           // amount
  FIELD(int, _cost_type);        // cost type
  FIELD(int, f_cost_value);      // price before discount
  FIELD(int, _cost_value);       // price
  FIELD(bool, buy_flag_client);  // bought
};

// A tip of a tip group.
struct t_tips_def_data {
  RECORD(t_tips_def_data)
  FIELD(int, group_id);             // tip group
  FIELD(int, type_id);              // tip kind
  FIELD(std::string, sprite_name);  // sprite name
  FIELD(std::string, description);  // text
  FIELD(std::string, drop_msg);     // drop text
  FIELD(std::string, icon);         // icon name
};

// The tip level of a day.
struct t_tips_level_data {
  RECORD(t_tips_level_data)
  FIELD(int, day);    // day
  FIELD(int, level);  // level
};

// A tip shown in the game.
struct t_game_tips {
  RECORD(t_game_tips)
  FIELD(int, sn);                   // row id
  FIELD(int, tip_type);             // kind
  FIELD(int, team_level);           // team level
  FIELD(std::string, tip_content);  // text
};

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
