// The account itself, and what it is rewarded with.
#pragma once

#include "game/game.h"

// The account's login identity row.
struct t_account_data {
  std::string guid;      // account id
  std::string fbid;      // linked social-network id
  std::string email;     // mail address
  std::string username;  // player name
};

// The account's session and login history.
struct t_account_info {
  RECORD(t_account_info)
  FIELD(std::string, guid);        // account id
  FIELD(std::string, session_id);  // current session id
  // Date-time text of registration; activities compare it with their register-time window.
  FIELD(std::string, register_time);
  FIELD(std::string, last_login_time);  // date-time text
  FIELD(int, login_counter);            // number of logins
  FIELD(int, login_days);               // number of days with a login
  FIELD(std::string, login_ip);         // address text of the last login
  // Number of renames done; the settings screen decides from it whether a rename costs premium currency.
  FIELD(int, rename_cnt);
  FIELD(std::string, newbie_mission_start_time);  // date-time text from which the newbie missions count their days
};

// The account's team level, team experience and VIP level.
struct t_account_level {
  RECORD(t_account_level)
  FIELD(std::string, guid) = "0";  // account id
  FIELD(int, team_level) = 1;      // team (account) level
  FIELD(int, team_exp);            // experience toward the next team level
  FIELD(int, vip);                 // VIP level
};

// A master level (an account-wide growth level) of the player or, for fight answers, of the opponent.
struct t_account_master_level {
  RECORD(t_account_master_level)
  FIELD(std::string, guid) = "0";  // account id
  FIELD(int, lv) = 1;              // master level
  FIELD(int, exp);                 // experience within the level
  FIELD(int, add_exp);             // experience gained by the last change
};

// One snapshot of all account currencies, counters and limits in one row, one field per value (names such as `game_ap`,
// `game_money` and `game_gold` are also the `cost_fieldname` of their currencies. Nobody keeps it: the amounts that
// count come as `t_account_warehouse_resources`.
struct t_account_resource {
  RECORD(t_account_resource)
  FIELD(std::string, guid);   // account id
  FIELD(int, game_ap);        // stamina
  FIELD(int, game_money);     // soft currency
  FIELD(int, game_gold);      // premium currency
  FIELD(int, friend_points);  // friendship points
  FIELD(int, super_ap);
  FIELD(int, equip_pieces);
  FIELD(int, book_pieces);
  FIELD(int, stage_points);
  FIELD(int, hero_points);
  FIELD(int, hero_exp);
  FIELD(int, revive_points);
  FIELD(int, pvp_c_money);
  FIELD(int, destiny_points);
  FIELD(int, forging_stones);
  FIELD(int, spell_points);
  FIELD(int, dragon_points);
  FIELD(int, blood_books);
  FIELD(int, block_fight_points_s);
  FIELD(int, block_fight_points_b);
  FIELD(int, game_ap_max);         // stamina limit
  FIELD(int, friends_cnt_max);     // friend limit
  FIELD(int, char_cnt_max);        // hero limit
  FIELD(int, equip_cnt_max);       // equipment limit
  FIELD(int, spell_cnt_max);       // spell-book limit
  FIELD(int, store_item_cnt_max);  // stored-item limit
  FIELD(int, treasure_cnt_max);    // treasure limit
  FIELD(int, pve_ap);
  FIELD(int, pve_points);
  FIELD(int, pvp_ap);
  FIELD(int, pvp_points);
  FIELD(int, secret_refresh_points);
  FIELD(int, pvpb_shop_refresh_points);
  FIELD(int, pvpc_shop_refresh_points);
  FIELD(int, recycle_shop_refresh_points);
  FIELD(int, play_stage_ticket);
  FIELD(int, pvpc_reset_points);
  FIELD(int, arena_coin);
  FIELD(int, activity_points);
  FIELD(int, tutorial_points);
  FIELD(int, free_gold_draw);
  FIELD(int, free_money_draw);
  FIELD(int, team_level) = 1;
  FIELD(int, team_exp);  // team experience
  FIELD(int, vip);       // VIP level
  FIELD(int, rmb);
};

// One currency or counter of the account: the amount of one cost type (`t_market_cost_type.cost_type`).
struct t_account_warehouse_resources {
  RECORD(t_account_warehouse_resources)
  FIELD(std::string, guid) = "0";  // account id
  FIELD(int, resource_id);         // cost type id
  FIELD(int, resource_value);      // amount
};

// An amount reported by a timer check: the store sets the account resource named `ap_name` to `ap_current`.
struct t_ap_data {
  RECORD(t_ap_data)
  FIELD(std::string, ap_name);  // resource name, a cost_fieldname
  FIELD(int, ap_current);       // its new amount
};

// The account's refresh times, one field per timed refresh. Nobody keeps it: the timers that run come as
// `t_account_warehouse_timer` rows.
struct t_account_timer {
  RECORD(t_account_timer)
  FIELD(std::string, guid);
  FIELD(std::string, ap_refresh_time);
  FIELD(std::string, secret_refresh_time);
  FIELD(std::string, special_refresh_time);
  FIELD(std::string, pvpb_shop_refresh_time);
  FIELD(std::string, pvpc_shop_refresh_time);
  FIELD(std::string, free_gold_draw_refresh_time);
  FIELD(std::string, free_money_draw_refresh_time);
  FIELD(std::string, spell_points_refresh_time);
  FIELD(std::string, blood_books_refresh_time);
  FIELD(std::string, block_artifact_fight_refresh_time);
};

// The state of one recovery or refresh timer of the account.
struct t_account_warehouse_timer {
  RECORD(t_account_warehouse_timer)
  FIELD(std::string, guid) = "0";   // account id
  FIELD(int, timer_id);             // timer id (t_timer_def.timer_id)
  FIELD(std::string, timer_value);  // date-time text of the timer's reference moment
};

// The account's record of buying soft currency.
struct t_account_buy_money_records {
  RECORD(t_account_buy_money_records)
  FIELD(std::string, guid);  // account id
  FIELD(int, times);         // exchanges done
  FIELD(int, cost_cnt);      // cost of the last exchange
  FIELD(int, receive_cnt);   // soft currency received by the last exchange
  FIELD(int, crit_ratio);    // multiplier of the last exchange
};

// The account's progress in one tutorial; at login every row with `pass_state` 1 marks its tutorial as passed.
struct t_account_tutorial_logs {
  RECORD(t_account_tutorial_logs)
  FIELD(std::string, guid);  // account id
  FIELD(int, tutorial_id);
  FIELD(int, pass_state);             // 1 = passed
  FIELD(int, pass_part);              // last part passed
  FIELD(std::string, complete_time);  // date-time text
};

// A team-level reward the account has received.
struct t_account_team_lv_reward_records {
  RECORD(t_account_team_lv_reward_records)
  FIELD(std::string, guid) = "0";     // account id
  FIELD(int, team_level);             // level of the reward
  FIELD(std::string, received_date);  // date-time text
};

// One entry of a team-level package the account has bought.
struct t_account_team_lv_package_records {
  RECORD(t_account_team_lv_package_records)
  FIELD(std::string, guid);  // account id
  FIELD(int, team_level);    // level of the package
  FIELD(int, _i);            // entry number within the package (t_team_level_package_data._i)
};

// A VIP package the account has bought.
struct t_account_vip_package_records {
  RECORD(t_account_vip_package_records)
  FIELD(std::string, guid);  // account id
  FIELD(int, vip_level);     // VIP level of the package
  FIELD(int, package_id);
};

// A player's name and leader hero, for the own account and for players shown in chat.
struct t_account_leader_info {
  RECORD(t_account_leader_info)
  FIELD(std::string, guid);      // account id
  FIELD(std::string, username);  // player name
  FIELD(std::string, cid);       // leader hero definition id
  FIELD(int, rank);              // its rank
  FIELD(int, star);              // its stars
  FIELD(int, level);             // its level
  FIELD(int, strengthen);        // its strengthen level
};

// A mail sender's leader hero, parsed from the JSON text `sender_info` of a mail.
struct t_sender_info {
  RECORD(t_sender_info)
  FIELD(std::string, guid);  // sender account id
  FIELD(std::string, cid);   // leader hero definition id
  FIELD(int, rank);          // its rank
  FIELD(int, star);          // its stars
  FIELD(int, level);         // its level
  FIELD(int, strengthen);    // its strengthen level
};

// One pair of name parts offered for a random player name.
struct t_username {
  RECORD(t_username)
  FIELD(std::string, lastname);  // family-name part
  FIELD(std::string, username);  // given-name part
};

// One game server of the server list.
struct t_server_list {
  RECORD(t_server_list)
  FIELD(std::string, server_code);
  FIELD(std::string, server_name);  // display name
  FIELD(std::string, protocol);     // protocol of the address
  FIELD(std::string, server_ip);    // host of the game route
  FIELD(std::string, server_ip2);   // second host
  FIELD(std::string, server_web);   // web path part of the address
  FIELD(std::string, server_port);  // port as text
  FIELD(int, server_status);        // status code
  FIELD(int, server_flag);
  FIELD(int, max_clients);     // capacity
  FIELD(int, online_clients);  // players online
  FIELD(std::string, cdn);     // content server address
};

// One social-network invitation request.
struct t_facebook_request {
  std::string request_id;
  std::string to_id;       // invited user id
  std::string createtime;  // creation time text
  std::string status;
};

// A hero, or pieces of a hero, gained by one answer.
struct t_reward_char {
  std::string char_sn;  // serial of the owned hero
  std::string char_id;  // hero definition id
  int char_rank = 1;
  int strengthen = 0;   // strengthen level
  int char_amount = 0;  // count
  int is_piece = 0;     // 1 when the entry is hero pieces
  int piece_id = 0;     // piece item id
};

// An amount of one currency gained by one answer.
struct t_reward_currency {
  int type = 0;  // cost type id
  int amount = 0;
};

// An item gained by one answer.
struct t_reward_item {
  std::string item_id;       // item id as text
  int item_amount = 0;       // count
  int item_reward_time = 0;  // the reward_time of the co-op stage reward that gave the item; 0 for other rewards
};

// A reward package gained.
struct t_reward_package {
  int package_id = 0;
  int package_amount = 0;  // count
};
