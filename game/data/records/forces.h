// The forces and the escort.
#pragma once

#include "game/game.h"

// The account's membership of a force (one of the three factions).
struct t_account_force {
  RECORD(t_account_force)
  FIELD(std::string, guid);  // account id
  FIELD(int, force_id);
  FIELD(int, force_rank);            // rank (office) within the force
  FIELD(int, force_battle_ranking);  // place in the force war
  FIELD(int, force_feat_point);      // feat points
  FIELD(int, max_force_feat_point);  // highest feat points
  FIELD(int, fight_times);           // fights
  FIELD(int, win_times);             // wins
  FIELD(int, total_win_times);       // wins in all
  FIELD(std::string, join_time);     // date-time text of joining
};

// One member of a force's ranking list.
struct t_force_ranking {
  RECORD(t_force_ranking)
  FIELD(std::string, guid);  // account id
  FIELD(std::string, cid);   // leader hero definition id
  FIELD(int, vip);           // VIP level
  FIELD(int, team_level);
  FIELD(int, fight_points);
  FIELD(int, force_rank);        // rank within the force
  FIELD(int, force_feat_point);  // feat points
  FIELD(std::string, username);  // name
};

// The standing of one force in the force war.
struct t_force_battle_ranking {
  RECORD(t_force_battle_ranking)
  FIELD(int, force_id);
  FIELD(int, total_force_feat_point);  // feat points of all members
  FIELD(int, total_fight_times);       // fights of all members
  FIELD(int, ranking);                 // place
};

// The merit reward of a force's place in the war.
struct t_force_battle_ranking_reward {
  RECORD(t_force_battle_ranking_reward)
  FIELD(int, ranking);            // place
  FIELD(int, force_merit_point);  // merit points
};

// The title of a rank within a force.
struct t_force_rank_name {
  RECORD(t_force_rank_name)
  FIELD(int, force_rank);
  FIELD(std::string, rank_name);  // title
  FIELD(std::string, rank_tag);
};

// A named constant of the forces.
struct t_game_force_data {
  RECORD(t_game_force_data)
  FIELD(int, sn);             // row number
  FIELD(std::string, _name);  // constant name
  FIELD(std::string, _resource);
  FIELD(int, _value);
  FIELD(std::string, _description);
};

// A member the account has worshipped.
struct t_account_force_worship_record {
  RECORD(t_account_force_worship_record)
  FIELD(std::string, guid);          // account id
  FIELD(std::string, worship_guid);  // member worshipped
  FIELD(int, worship_flag);          // done
};

// A greeting the account has made to a rank.
struct t_account_force_greetings_record {
  RECORD(t_account_force_greetings_record)
  FIELD(std::string, guid);    // account id
  FIELD(int, greetings_rank);  // rank greeted
  FIELD(int, greetings_flag);  // done
};

// One force mission.
struct t_force_mission_data {
  RECORD(t_force_mission_data)
  FIELD(int, id);    // mission id
  FIELD(int, type);  // mission kind
  FIELD(std::string, title);
  FIELD(std::string, content);
  FIELD(int, target_type);
  FIELD(int, target_amount);  // amount to reach
  FIELD(int, reward_package_id);
  FIELD(std::string, mission_icon);
  FIELD(int, goto_ui);  // screen of its go-to button (UI_DEF)
};

// A force mission released to the force.
struct t_force_mission_records {
  RECORD(t_force_mission_records)
  FIELD(int, force_id);
  FIELD(int, release_type);
  FIELD(int, mission_id);
  FIELD(int, mission_type);
  FIELD(int, mission_rank);
  FIELD(int, cur_value);           // current value
  FIELD(int, condition);           // value to reach
  FIELD(int, flag);                // state
  FIELD(std::string, limit_time);  // date-time text of the deadline
};

// The account's progress in a force mission kind.
struct t_account_force_mission_records {
  RECORD(t_account_force_mission_records)
  FIELD(std::string, guid);  // account id
  FIELD(int, mission_type);
  FIELD(int, cur_value);  // current value
  FIELD(int, condition);  // value to reach
  FIELD(int, flag);       // state
};

// The cost of the n-th use of a force resource.
struct t_force_resource_cost_data {
  RECORD(t_force_resource_cost_data)
  FIELD(int, resource_id);
  FIELD(int, use_times);
  FIELD(int, cost_value);
};

// The account's uses of a force resource.
struct t_account_force_resource_use_times {
  RECORD(t_account_force_resource_use_times)
  FIELD(std::string, guid);  // account id
  FIELD(int, resource_id);
  FIELD(int, use_times);  // uses
};

// A command issued in the force war.
struct t_force_command_records {
  RECORD(t_force_command_records)
  FIELD(int, force_id);
  FIELD(int, command_id);
  FIELD(int, command_stack);       // stacks
  FIELD(int, command_times);       // times issued
  FIELD(std::string, limit_time);  // date-time text of its end
};

// Who released commands of a force.
struct t_force_command_release_records {
  RECORD(t_force_command_release_records)
  FIELD(int, force_id);
  FIELD(int, force_rank);    // rank of the releaser
  FIELD(std::string, guid);  // releaser account id
};

// The account's inspiration stacks in the force war.
struct t_account_force_command_records {
  RECORD(t_account_force_command_records)
  FIELD(std::string, guid);   // account id
  FIELD(int, inspire_stack);  // stacks
};

// A broadcast message of the force war.
struct t_force_event_broadcast_records {
  RECORD(t_force_event_broadcast_records)
  FIELD(std::string, sn);  // row id
  FIELD(std::string, broadcast_msg);
  FIELD(std::string, limit_time);  // date-time text of its end
  FIELD(int, force_id);
};

// The state of a hero in the force war, the account's or an opponent's.
struct t_force_warehouse_char {
  RECORD(t_force_warehouse_char)
  FIELD(std::string, char_sn);  // hero serial
  FIELD(std::string, guid);     // owner account id
  FIELD(int, char_hp);          // remaining HP
  FIELD(int, force_id);
  FIELD(int, buff_stack_1);  // stacks of buff 1
  FIELD(int, buff_stack_3);  // stacks of buff 3
  FIELD(int, buff_stack_4);  // stacks of buff 4

  std::string ToString() const { return Join(",", char_sn, guid, char_hp); }
};

// The reward of the last force-war fight.
struct t_force_battle_win_times_reward {
  int force_feat_point = 0;   // feat points gained
  int force_merit_point = 0;  // merit points gained
  int win_times = 0;          // wins

  void Reset() { *this = {}; }
};

// The boss progress of a force dungeon stage.
struct t_force_stage_progress {
  RECORD(t_force_stage_progress)
  FIELD(int, force_id);
  FIELD(int, chapter_id);
  FIELD(int, stage_id);
  FIELD(int, rank_id);                  // difficulty rank
  FIELD(int, boss_hp);                  // boss HP left
  FIELD(int, boss_max_hp);              // boss HP in full
  FIELD(std::string, terminator_guid);  // account id of the finisher
  FIELD(std::string, terminator_name);  // name of the finisher
  FIELD(int, win);                      // cleared
};

// The reward of a damage band against a force dungeon boss.
struct t_force_stage_reward {
  RECORD(t_force_stage_reward)
  FIELD(int, force_stage_id);
  FIELD(int, demage_1);  // lower bound of the damage band
  FIELD(int, demage_2);  // upper bound
  FIELD(std::string, reward_description);
  FIELD(int, reward_package_id);
};

// A treasure that opens when a force dungeon stage is cleared.
struct t_force_treasure_data {
  RECORD(t_force_treasure_data)
  FIELD(int, treasure_id);
  FIELD(int, condition_chapter_id);  // chapter to clear
  FIELD(int, condition_stage_id);    // stage to clear
  FIELD(int, condition_rank_id);     // rank to clear
  FIELD(int, package_id);            // reward package
};

// A treasure the account has taken.
struct t_force_treasure_record {
  RECORD(t_force_treasure_record)
  FIELD(std::string, guid);  // account id
  FIELD(int, treasure_id);
  FIELD(int, package_id);  // reward package
};

// One cart kind and its rewards.
struct t_escort_cart_data {
  RECORD(t_escort_cart_data)
  FIELD(int, id);  // cart
  FIELD(int, rank);
  FIELD(int, lv);            // level
  FIELD(int, money);         // soft currency
  FIELD(int, hero_exp);      // hero experience
  FIELD(int, escort_point);  // escort points
  FIELD(int, move_speed);
  FIELD(int, grob_weight);  // rob weight
};

// The weights of a cart at one refresh.
struct t_escort_cart_refresh_data {
  RECORD(t_escort_cart_refresh_data)
  FIELD(int, refresh_order);
  FIELD(int, cart_id);
  FIELD(int, weight_down);  // lower weight
  FIELD(int, weight_up);    // upper weight
};

// The account's cart refreshes on a path.
struct t_account_escort_guard_cart_refresh_records {
  RECORD(t_account_escort_guard_cart_refresh_records)
  FIELD(std::string, guid);  // account id
  FIELD(int, path_id);
  FIELD(int, refresh_count);  // refreshes
};

// One fortune that can be drawn before an escort.
struct t_escort_augur_data {
  RECORD(t_escort_augur_data)
  FIELD(int, augur_id);    // fortune
  FIELD(int, augur_type);  // kind
  FIELD(std::string, augur_title);
  FIELD(std::string, augur_text);
  FIELD(std::string, augur_description);
  FIELD(std::string, augur_aura_id);  // aura it gives
  FIELD(int, augur_weights);          // weight
  FIELD(int, weight_down);            // lower weight
  FIELD(int, weight_up);              // upper weight
};

// An event that can happen while guarding a cart.
struct t_escort_guard_event_data {
  RECORD(t_escort_guard_event_data)
  FIELD(int, event_id);
  FIELD(int, event_type);   // kind
  FIELD(std::string, pic);  // picture
  FIELD(std::string, title);
  FIELD(std::string, description);
  FIELD(std::string, button_text);
  FIELD(int, timer);
};

// A result of a guard event.
struct t_escort_guard_result_data {
  RECORD(t_escort_guard_result_data)
  FIELD(int, result_id);
  FIELD(int, result_type);  // kind
  FIELD(std::string, pic);  // picture
  FIELD(std::string, description);
  FIELD(int, reward_type);
  FIELD(int, reward_value);     // amount
  FIELD(std::string, aura_id);  // aura it gives
  FIELD(std::string, effect_icon);
};

// An event met on the account's current escort.
struct t_account_escort_guard_event_logs {
  RECORD(t_account_escort_guard_event_logs)
  FIELD(std::string, guid);  // account id
  FIELD(int, path_id);
  FIELD(int, event_sn);  // event number on the path
  FIELD(int, event_id);
  FIELD(int, result_id);
  FIELD(int, end_flag);  // finished
};

// The weights of robbing computer opponents on a path.
struct t_escort_path_npc_rob_data {
  RECORD(t_escort_path_npc_rob_data)
  FIELD(int, path_id);
  FIELD(int, npc_count);    // number of robbers
  FIELD(int, weight_down);  // lower weight
  FIELD(int, weight_up);    // upper weight
};

// A tip shown on the escort screens.
struct t_escort_tips {
  RECORD(t_escort_tips)
  FIELD(int, sn);  // row id
  FIELD(std::string, tip_content);
};
