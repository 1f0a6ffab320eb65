// Shops, VIP ranks and the constants of the game.
#pragma once

#include "game/game.h"

// One currency or counter kind: its numeric cost type, the resource name the account rows and log lines use for it, and
// its cap.
struct t_market_cost_type {
  RECORD(t_market_cost_type)
  FIELD(int, cost_type);                 // cost type id
  FIELD(std::string, cost_fieldname);    // resource name, such as game_gold
  FIELD(int, cost_max_value);            // highest amount the account may hold
  FIELD(std::string, cost_description);  // display name
  FIELD(std::string, cost_icon);         // icon name
};

// A named game constant, looked up by `_name` (for example "change_username_cost").
struct t_game_cost_data {
  RECORD(t_game_cost_data)
  FIELD(std::string, sn);         // row id
  FIELD(std::string, _name);      // constant name
  FIELD(std::string, _resource);  // resource text
  FIELD(int, _value);             // value
};

// A tuning parameter; several rows share a `main_id` and differ by `sub_id`.
struct t_game_parameters {
  RECORD(t_game_parameters)
  FIELD(std::string, main_id);   // parameter group name
  FIELD(int, sub_id);            // entry within the group
  FIELD(int, _value1);           // first value
  FIELD(int, _value2);           // second value
  FIELD(int, _value3);           // third value
  FIELD(std::string, _string1);  // text value
};

// One recovery or refresh timer kind.
struct t_timer_def {
  RECORD(t_timer_def)
  FIELD(int, timer_id);            // timer id
  FIELD(std::string, timer_name);  // timer name
  FIELD(int, timer_recover_time);  // seconds of one recovery step
};

// The friend limit of a band.
struct t_friend_count_limit_data {
  RECORD(t_friend_count_limit_data)
  FIELD(int, low_bound);  // lower bound
  FIELD(int, up_bound);   // upper bound
  FIELD(int, _amount);    // friend limit
};

// One item of the fixed shops.
struct t_market_shop_data {
  RECORD(t_market_shop_data)
  // Shop: 2 soft-currency shop, 3 item shop, 5 challenge-stage resets, 6 revive points, 7 ranked-arena stamina, 8 spell
  // points, 9 artifact-fight stamina, 10 block-fight attempts, 11 VIP shop.
  FIELD(int, shop_id);
  FIELD(int, shop_item_id);                   // item of the shop
  FIELD(int, max_buy_cnt);                    // purchases allowed
  FIELD(std::string, shop_item_name);         // name
  FIELD(std::string, shop_item_description);  // text
  FIELD(int, shop_item_cost_type);            // cost type
  FIELD(int, shop_item_cost_value);           // price
  FIELD(int, exchange_type);                  // reward type
  FIELD(int, exchange_value);                 // amount
  FIELD(int, exchange_item_id);               // item id
  FIELD(std::string, exchange_cid);           // hero definition id
  FIELD(int, exchange_rank);                  // hero rank
  FIELD(std::string, shop_item_icon);         // icon name
  FIELD(int, shop_item_flag);                 // flag
};

// The account's purchase count of one shop item.
struct t_market_record_data {
  RECORD(t_market_record_data)
  FIELD(int, shop_id);       // shop
  FIELD(int, shop_item_id);  // item of the shop
  FIELD(int, shop_counter);  // purchases made
};

// One slot of a refreshing shop.
struct t_multiple_shop_data {
  RECORD(t_multiple_shop_data)
  FIELD(int, shop_item_id);                   // item of the shop
  FIELD(int, slot);                           // slot number
  FIELD(std::string, shop_item_name);         // name
  FIELD(std::string, shop_item_description);  // text
  FIELD(int, shop_item_cost_type);            // cost type
  FIELD(int, shop_item_cost_value);           // price
  FIELD(int, exchange_type);                  // reward type
  FIELD(int, exchange_value);                 // amount
  FIELD(int, exchange_item_id);               // item id
  FIELD(int, shop_counter);                   // purchases made
};

// A slot of one refreshing shop; the same fields as `t_multiple_shop_data`, made by its constructor.
struct t_secret_shop_data : t_multiple_shop_data {
  RECORD(t_secret_shop_data, t_multiple_shop_data)
};

// A slot of one refreshing shop; the same fields as `t_multiple_shop_data`, made by its constructor.
struct t_market_recycle_shop_data : t_multiple_shop_data {
  RECORD(t_market_recycle_shop_data, t_multiple_shop_data)
};

// A slot of one refreshing shop; the same fields as `t_multiple_shop_data`, made by its constructor.
struct t_market_force_shop_data : t_multiple_shop_data {
  RECORD(t_market_force_shop_data, t_multiple_shop_data)
};

// One slot of the escort shop.
struct t_market_escort_shop_data {
  RECORD(t_market_escort_shop_data)
  FIELD(int, shop_item_id);                   // item of the shop
  FIELD(int, sn);                             // slot number
  FIELD(std::string, shop_item_name);         // name
  FIELD(std::string, shop_item_description);  // text
  FIELD(int, shop_item_cost_type);            // cost type
  FIELD(int, shop_item_cost_value);           // price
  FIELD(int, exchange_type);                  // reward type
  FIELD(int, exchange_value);                 // amount
  FIELD(int, exchange_item_id);               // item id
  FIELD(int, exchange_cid);                   // hero (as a number)
  FIELD(int, exchange_rank);                  // hero rank
  FIELD(int, shop_counter);                   // purchases made
};

// The cost of a draw from a summon box.
struct t_draw_box_cost_data {
  RECORD(t_draw_box_cost_data)
  FIELD(int, box_type);    // box
  FIELD(int, draw_count);  // draws at once
  FIELD(int, cost_type);   // cost type
  FIELD(int, cost_value);  // price
};

// A step of the summon draws' pseudo-random table.
struct t_draw_card_fake_random_data {
  RECORD(t_draw_card_fake_random_data)
  FIELD(int, level_up_limit);  // limit
  FIELD(int, draw_times);      // draws
};

// One reward package.
struct t_package_def {
  RECORD(t_package_def)
  FIELD(int, package_id);               // package id
  FIELD(std::string, package_icon);     // icon name
  FIELD(std::string, package_subject);  // title
  FIELD(std::string, package_json);     // contents as JSON text
  FIELD(int, period);
  FIELD(std::string, apply_date);  // date text
  FIELD(int, apply_status);
  FIELD(int, apply_user);
};

// One entry of a reward package; also the form of a mail's gift list (Part 3.151).
struct t_package_reward_data {
  RECORD(t_package_reward_data)
  FIELD(int, _id);            // package id
  FIELD(int, _i);             // entry number
  FIELD(int, _type);          // reward type
  FIELD(int, _item_id);       // item id
  FIELD(int, _amount);        // amount
  FIELD(std::string, _cid);   // hero definition id
  FIELD(std::string, _name);  // name
};

// One entry of a package as the login-reward screens hold it.
struct t_package_info {
  int _id = 0;       // package id
  int _i = 0;        // entry number
  int _type = 0;     // reward type
  int _item_id = 0;  // item id
  int _amount = 0;   // amount
};

// One VIP level.
struct t_vip_def {
  RECORD(t_vip_def)
  FIELD(int, vip_level);                // level
  FIELD(std::string, vip_description);  // text
  FIELD(int, vip_exp);                  // VIP experience needed
  FIELD(int, vip_package_id);           // package that can be bought at the level
  FIELD(int, vip_package_cost);         // its price
};

// The description of one privilege kind.
struct t_vip_type {
  RECORD(t_vip_type)
  FIELD(int, vip_type);                 // privilege (VIP_TYPE)
  FIELD(std::string, vip_description);  // text
  FIELD(std::string, vip_icon);         // icon name
};

// One step of a VIP-gated purchase or privilege: from which VIP level (and team level) the n-th use is allowed, and
// what it costs.
struct t_vip_unlock_data {
  RECORD(t_vip_unlock_data)
  FIELD(int, vip_type);    // privilege (VIP_TYPE)
  FIELD(int, vip_level);   // VIP level required
  FIELD(int, team_level);  // team level required
  FIELD(int, count);       // use number (the n-th purchase)
  FIELD(int, cost);        // price of that use
  FIELD(int, param);       // extra value
};

// The steps of one privilege kind, with lookups by VIP level and by use number.
struct t_vip_unlock_set {
  List<Row<t_vip_unlock_data>> m_vip_unlock_data_list = std::vector<Row<t_vip_unlock_data>>();  // the rows
  int m_max_level = 0;  // highest vip_level added
};

// One VIP level with its privileges as columns. The client parses it and keeps none of it; the privileges it uses come
// from `t_vip_unlock_data`.
struct t_vip_def_data {
  RECORD(t_vip_def_data)
  FIELD(std::string, vip_level);  // level as text
  FIELD(std::string, vip_name);
  FIELD(std::string, vip_description);
  FIELD(int, vip_exp);
  FIELD(int, buy_money_cnt);
  FIELD(int, BUY_AP);
  FIELD(int, challenge_reset_cnt);
  FIELD(int, ap_limit);
  FIELD(int, pvp_b_buy_max_times);
  FIELD(int, secret_shop_reset_cnt);
  FIELD(int, secret_shop_item_num);
  FIELD(int, training_pos_limit);
  FIELD(int, vip_revive_cnt);
  FIELD(int, revive_points_gift_num);
  FIELD(int, daily_reward_plus_day);
  FIELD(int, friend_points_gift);
  FIELD(int, quickly_play_stage_times);
  FIELD(int, hero_exp_level_up);
  FIELD(int, play_stage_ticket_gift_num);
  FIELD(int, vip_package_id);
  FIELD(int, vip_package_cost);
  FIELD(int, gold_chest_limit);
  FIELD(int, sliver_chest_limit);
  FIELD(int, copper_chest_limit);
  FIELD(int, spell_points_limit);
  FIELD(int, blood_books_limit);
  FIELD(int, block_fight_s_limit);
  FIELD(int, block_fight_b_limit);
};
