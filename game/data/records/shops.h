// Shops, VIP ranks and the constants of the game.
#pragma once

#include "game/game.h"

// The currencies that the game itself knows; PACKAGE and CHARACTER are rewards only.
namespace MARKET_COST_TYPE {
enum {
  OTHER = 0,
  AP = 1,
  MONEY = 2,
  GOLD = 3,
  FRIEND_POINTS = 4,
  STAGE_POINTS = 8,
  HERO_POINTS = 9,
  HERO_EXP = 10,
  PLAY_STAGE_TICKET = 17,
  PVP_C_MONEY = 20,
  DESTINY_POINTS = 21,
  FORGING_STONES = 22,
  ARENA_COINTS = 29,
  ESCORT_PERCENT = 34,
  CHAR_CNT_MAX = 53,
  EQUIP_CNT_MAX = 54,
  SPELL_CNT_MAX = 55,
  STORE_ITEM_CNT_MAX = 56,
  DRAGON_POINTS = 58,
  TEAM_EXP = 61,
  EVO_BOOK = 68,
  PACKAGE = 200,
  CHARACTER = 500
};
}

// One currency or counter kind: its numeric cost type, the resource name the account rows and log lines use for it, and
// its cap.
struct t_market_cost_type {
  RECORD(t_market_cost_type)
  FIELD(int, cost_type);
  FIELD(std::string, cost_fieldname);    // resource name, such as game_gold
  FIELD(int, cost_max_value);            // highest amount the account may hold
  FIELD(std::string, cost_description);  // display name
  FIELD(std::string, cost_icon);
};

// A named game constant, looked up by `_name` (for example "change_username_cost").
struct t_game_cost_data {
  RECORD(t_game_cost_data)
  FIELD(std::string, sn);     // row id
  FIELD(std::string, _name);  // constant name
  FIELD(std::string, _resource);
  FIELD(int, _value);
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
  FIELD(int, timer_id);
  FIELD(std::string, timer_name);
  FIELD(int, timer_recover_time);  // seconds of one recovery step
};

// The friend limit of a band.
struct t_friend_count_limit_data {
  RECORD(t_friend_count_limit_data)
  FIELD(int, low_bound);  // lower bound
  FIELD(int, up_bound);   // upper bound
  FIELD(int, _amount);    // friend limit
};

// The fixed shops.
namespace MARKET_SHOP_ID {
enum {
  BUY_MONEY = 2,
  BUY_ITEM = 3,
  RESET_CHALLENGE_STAGE = 5,
  BUY_REVIVE_POINTS = 6,
  BUY_PVPB_AP = 7,
  BUY_SKILL_POINT = 8,
  BUY_BLOOD_BOOKS = 9,
  BUY_BLOCK_FIGHT = 10,
  BUY_VIP_TYPE = 11
};
}

// One item of the fixed shops.
struct t_market_shop_data {
  RECORD(t_market_shop_data)
  // Shop: 2 soft-currency shop, 3 item shop, 5 challenge-stage resets, 6 revive points, 7 ranked-arena stamina, 8 spell
  // points, 9 artifact-fight stamina, 10 block-fight attempts, 11 VIP shop.
  FIELD(int, shop_id);
  FIELD(int, shop_item_id);  // item of the shop
  FIELD(int, max_buy_cnt);   // purchases allowed
  FIELD(std::string, shop_item_name);
  FIELD(std::string, shop_item_description);
  FIELD(int, shop_item_cost_type);
  FIELD(int, shop_item_cost_value);  // price
  FIELD(int, exchange_type);         // reward type
  FIELD(int, exchange_value);        // amount
  FIELD(int, exchange_item_id);
  FIELD(std::string, exchange_cid);  // hero definition id
  FIELD(int, exchange_rank);         // hero rank
  FIELD(std::string, shop_item_icon);
  FIELD(int, shop_item_flag);
};

// The account's purchase count of one shop item.
struct t_market_record_data {
  RECORD(t_market_record_data)
  FIELD(int, shop_id);
  FIELD(int, shop_item_id);  // item of the shop
  FIELD(int, shop_counter);  // purchases made
};

// The refreshing shops.
namespace MultipleShopType {
enum {
  secret_shop = 1,
  recycle_shop = 2,
  pvpb_shop = 3,
  pvpc_shop = 4,
  force_shop = 5,
  arena_shop = 6,
  rich_shop = 7,
  rich_inner_shop = 8
};
}

// One slot of a refreshing shop.
struct t_multiple_shop_data {
  RECORD(t_multiple_shop_data)
  FIELD(int, shop_item_id);  // item of the shop
  FIELD(int, slot);
  FIELD(std::string, shop_item_name);
  FIELD(std::string, shop_item_description);
  FIELD(int, shop_item_cost_type);
  FIELD(int, shop_item_cost_value);  // price
  FIELD(int, exchange_type);         // reward type
  FIELD(int, exchange_value);        // amount
  FIELD(int, exchange_item_id);
  FIELD(int, shop_counter);  // purchases made
};

// A slot of one refreshing shop; the same fields as `t_multiple_shop_data`, made by its constructor.
struct t_secret_shop_data : t_multiple_shop_data {
  RECORD(t_secret_shop_data, t_multiple_shop_data)
};

// A slot of one refreshing shop; the same fields as `t_multiple_shop_data`, made by its constructor.
struct t_market_force_shop_data : t_multiple_shop_data {
  RECORD(t_market_force_shop_data, t_multiple_shop_data)
};

// One slot of the escort shop.
struct t_market_escort_shop_data {
  RECORD(t_market_escort_shop_data)
  FIELD(int, shop_item_id);  // item of the shop
  FIELD(int, sn);            // slot number
  FIELD(std::string, shop_item_name);
  FIELD(std::string, shop_item_description);
  FIELD(int, shop_item_cost_type);
  FIELD(int, shop_item_cost_value);  // price
  FIELD(int, exchange_type);         // reward type
  FIELD(int, exchange_value);        // amount
  FIELD(int, exchange_item_id);
  FIELD(int, exchange_cid);   // hero (as a number)
  FIELD(int, exchange_rank);  // hero rank
  FIELD(int, shop_counter);   // purchases made
};

// The cost of a draw from a summon box.
struct t_draw_box_cost_data {
  RECORD(t_draw_box_cost_data)
  FIELD(int, box_type);
  FIELD(int, draw_count);  // draws at once
  FIELD(int, cost_type);
  FIELD(int, cost_value);  // price
};

// A step of the summon draws' pseudo-random table.
struct t_draw_card_fake_random_data {
  RECORD(t_draw_card_fake_random_data)
  FIELD(int, level_up_limit);
  FIELD(int, draw_times);  // draws
};

// One reward package.
struct t_package_def {
  RECORD(t_package_def)
  FIELD(int, package_id);
  FIELD(std::string, package_icon);
  FIELD(std::string, package_subject);  // title
  FIELD(std::string, package_json);     // contents as JSON text
  FIELD(int, period);
  FIELD(std::string, apply_date);
  FIELD(int, apply_status);
  FIELD(int, apply_user);
};

// One entry of a reward package; also of a mail's gifts.
struct t_package_reward_data {
  RECORD(t_package_reward_data)
  FIELD(int, _id);    // package id
  FIELD(int, _i);     // entry number
  FIELD(int, _type);  // reward type
  FIELD(int, _item_id);
  FIELD(int, _amount);
  FIELD(std::string, _cid);  // hero definition id
  FIELD(std::string, _name);
};

// One entry of a package as the login-reward screens hold it.
struct t_package_info {
  int _id = 0;    // package id
  int _i = 0;     // entry number
  int _type = 0;  // reward type
  int _item_id = 0;
  int _amount = 0;
};

// One VIP level.
struct t_vip_def {
  RECORD(t_vip_def)
  FIELD(int, vip_level);
  FIELD(std::string, vip_description);
  FIELD(int, vip_exp);           // VIP experience needed
  FIELD(int, vip_package_id);    // package that can be bought at the level
  FIELD(int, vip_package_cost);  // its price
};

// Privileges, and purchases that a VIP level allows.
namespace VIP_TYPE {
enum {
  BUY_MONEY = 1,
  VIP_PACKAGE = 2,
  PLAY_STAGE_TICKET = 3,
  BUY_AP = 4,
  BUY_SPELL_POINTS = 5,
  CUMULATE_REWARD_PLUS_DAY = 6,
  SPELL_POINTS_MAX = 7,
  MAIN_STAGE_RESET = 8,
  AUTO_PLAY_SPELL = 9,
  BUY_PVPB_AP_CNT = 10,
  QUICKLY_PLAY_TIMES = 11,
  SECRET_SHOP_RESET = 12,
  BUY_BLOOD_BOOK = 13,
  RECYCLE_SHOP_RESET = 14,
  EVENT_STAGE_RESET = 15,
  DAILY_REVIVE_POINTS = 16,
  PVPC_REVIVE_CNT = 17,
  AUTO_STRENGTHEN = 18,
  FREE_QUICKLY_PLAY = 19,
  STAGE_BOSS_RESET = 20,
  PVPC_SHOP_RESET = 21,
  PVPB_SHOP_RESET = 22,
  PVP_AF_SHOP_QUICKLY_PLAY = 23,
  AUTO_EQUIP_STAR_FUSION = 24,
  ESCORT_SHOP_RESET = 25,
  ESCORT_GUARD_POINTS = 26,
  ESCORT_ROB_POINTS = 27,
  SECRET_FORCESHOP_RESET = 28,
  FORCE_STAGE_PLAY_POINTS = 29,
  BLOOD_BOOK_MAX_UP = 30,
  CHATROOM_WORLD_MESSAGE_VIP = 31,
  CUMULATE_LOGIN_RESIGN = 32,
  KEY_FOR_COPPER_CHEST = 33,
  KEY_FOR_SILVER_CHEST = 34,
  KEY_FOR_GOLDEN_CHEST = 35,
  EVENT_STAGE_RAID_VIP = 36,
  XIA_TRAVEL_REFRESH_COUNT = 37,
  XIA_TRAVEL_NOW_FINISH = 38,
  XIA_TRAVEL_CHANGE_MISSION = 39,
  ARENA_SHOP_RESET = 40,
  BUY_RICH_DICE = 45,
  BUY_RICH_LUCKY_DICE = 46,
  BUY_TEAM_STAGE_NORMAL = 47,
  BUY_TEAM_STAGE_HARD = 48
};
}

// The description of one privilege kind.
struct t_vip_type {
  RECORD(t_vip_type)
  FIELD(int, vip_type);  // privilege (VIP_TYPE)
  FIELD(std::string, vip_description);
  FIELD(std::string, vip_icon);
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
  List<Row<t_vip_unlock_data>> vip_unlock_data_list = std::vector<Row<t_vip_unlock_data>>();
  int max_level = 0;

  void AddData(const Row<t_vip_unlock_data>& row);
  int GetMaxCnt(int vip_level) const;                              // how many uses that level has
  int GetMinLevel() const;                                         // -1 without rows
  void GetUnlockCondition(int& vip_level, int& team_level) const;  // of the lowest level; -1 without rows
  int GetNextUnlockLevel(int vip_level) const;                     // 0 when no row asks for more
  int GetCostByCount(int count) const;                             // of the n-th use; -1 when there is none
  void GetCostByCount(int count, int& cost, int& param) const;
  int GetLevelByCount(int count) const;  // -1 when there is none

 private:
  Row<t_vip_unlock_data> FindByCount(int count) const;
};

// One VIP level with its privileges as columns. Nobody keeps it: the privileges that count come as `t_vip_unlock_data`.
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
