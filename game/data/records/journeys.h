// The board game, travels and co-op stages.
#pragma once

#include "game/game.h"

// A board map and the levels it is for.
struct t_rich_map_def {
  int map_sn = 0;
  int map_type = 0;
  int level_low = 0;  // lowest level
  int level_up = 0;   // highest level
};

// One cell of a board map.
struct t_rich_map_data {
  RECORD(t_rich_map_data)
  FIELD(int, map_sn);
  FIELD(int, grid_order);  // cell number along the path
  FIELD(int, grid_type);   // cell kind (t_rich_grid_data.grid_type)
};

// One kind of board cell.
struct t_rich_grid_data {
  RECORD(t_rich_grid_data)
  FIELD(int, grid_type);  // cell kind
  FIELD(std::string, description);
  FIELD(int, param);         // parameter
  FIELD(int, trigger_type);  // how it triggers
  FIELD(std::string, icon);
};

// An event that a cell can trigger.
struct t_rich_event_data {
  RECORD(t_rich_event_data)
  FIELD(int, event_order);
  FIELD(int, event_type);  // kind
  FIELD(std::string, event_title);
  FIELD(std::string, description);
  FIELD(std::string, texture_name);  // picture name
  FIELD(int, reward_type);
  FIELD(int, reward_value);  // amount
  FIELD(int, event_param);   // parameter
  FIELD(int, event_round);   // rounds
  FIELD(int, event_weight);
};

// A mission of the board game.
struct t_rich_mission_data {
  RECORD(t_rich_mission_data)
  FIELD(int, mission_group);
  FIELD(int, mission_order);
  FIELD(int, _condition);  // value to reach
  FIELD(std::string, description);
  FIELD(int, point);  // points it gives
};

// A chest of the board game opened by mission points.
struct t_rich_mission_reward {
  RECORD(t_rich_mission_reward)
  FIELD(int, reward_id);   // chest
  FIELD(int, _condition);  // points needed
  FIELD(std::string, description);
  FIELD(int, package_id);  // reward package
};

// The account's position and state on the board.
struct t_account_rich_records {
  RECORD(t_account_rich_records)
  FIELD(int, main_map_sn);
  FIELD(int, sub_map_sn);           // side map
  FIELD(int, current_map_sn);       // map stood on
  FIELD(int, current_grid_order);   // cell stood on
  FIELD(int, dice_point);           // dice points
  FIELD(int, current_event_order);  // running event
  FIELD(int, event_round);          // event rounds
  FIELD(int, select_road);          // road choice
  FIELD(int, select_transport);     // transport choice
  FIELD(int, open_shop);            // shop state
  FIELD(int, finish_lap);           // laps finished
  FIELD(int, active_point);         // activity points
};

// A board mission the account has finished.
struct t_account_rich_mission_records {
  RECORD(t_account_rich_mission_records)
  FIELD(int, mission_group);
  FIELD(int, mission_order);
};

// The account's progress in a board mission group.
struct t_account_rich_mission_value {
  RECORD(t_account_rich_mission_value)
  FIELD(int, mission_group);
  FIELD(int, _value);  // current value
};

// A board chest the account has opened.
struct t_account_rich_mission_reward_logs {
  RECORD(t_account_rich_mission_reward_logs)
  FIELD(int, reward_id);  // chest
};

// A travel (dispatch) mission on offer.
struct t_xiatravel_mission_data {
  RECORD(t_xiatravel_mission_data)
  FIELD(int, _order);  // mission
  FIELD(int, speciality_id);
  FIELD(int, mission_group);
  FIELD(std::string, icon);
  FIELD(std::string, _title);
  FIELD(std::string, _des);
  FIELD(int, _rank);
  FIELD(int, _time);                 // duration
  FIELD(int, package_id);            // reward package
  FIELD(int, member_limit);          // heroes that can be sent
  FIELD(int, basic_ratio);           // base ratio
  FIELD(std::string, element_list);  // elements, as text
  FIELD(int, element_ratio);
  FIELD(std::string, speciality_list);  // specialities, as text
  FIELD(int, open_flag);
};

// The bonus a hero gives to a travel mission.
struct t_xiatravel_match_ratio_data {
  RECORD(t_xiatravel_match_ratio_data)
  FIELD(std::string, match_cid);  // hero definition id
  FIELD(int, mission_order);
  FIELD(int, match_ratio);  // bonus ratio
};

// The cost of the n-th change of the offered missions.
struct t_xiatravel_change_mission_cost {
  RECORD(t_xiatravel_change_mission_cost)
  FIELD(int, _count);  // change number
  FIELD(int, _type);   // cost type
  FIELD(int, _cost);   // price
};

// A travel mission the account runs.
struct t_account_xiatravel_mission {
  RECORD(t_account_xiatravel_mission)
  FIELD(std::string, guid);  // account id
  FIELD(int, mission_order);
  FIELD(int, mission_group);
  FIELD(std::string, sn1);   // hero serial sent
  FIELD(std::string, sn2);   // hero serial sent
  FIELD(std::string, sn3);   // hero serial sent
  FIELD(std::string, sn4);   // hero serial sent
  FIELD(std::string, sn5);   // hero serial sent
  FIELD(int, reward_ratio);  // reward ratio reached
  FIELD(int, _state);
  FIELD(std::string, start_time);  // date-time text of the start
  FIELD(std::string, end_time);    // date-time text of the end
  FIELD(int, expired);
};

// The account's changes of offered missions in a group.
struct t_account_xiatravel_change_mission {
  RECORD(t_account_xiatravel_change_mission)
  FIELD(std::string, guid);  // account id
  FIELD(int, _group);
  FIELD(int, _count);  // changes made
};

// A hero that a co-op stage can be fought with, with the selection screen's client fields.
struct t_team_stage_char_data {
  RECORD(t_team_stage_char_data)
  FIELD(std::string, cid);  // hero definition id
  FIELD(int, rank);
  FIELD(int, flag);
  FIELD(bool, isAlreadyHave);    // the player owns the hero
  FIELD(std::string, heroName);  // name
  FIELD(int, heroElement);       // element
  FIELD(bool, isSelect);         // selected
  FIELD(int, order);             // display order
};

// The strength of a co-op stage boss at a stage level.
struct t_team_stage_boss_data {
  RECORD(t_team_stage_boss_data)
  FIELD(int, type);      // stage kind
  FIELD(int, stage_lv);  // stage level
  FIELD(int, hp_lv);     // HP level
  FIELD(int, atk_lv);    // ATK level
  FIELD(int, def_lv);    // DEF level
  FIELD(int, spd_lv);    // speed level
  FIELD(int, hp_value);
  FIELD(int, atk_value);
  FIELD(int, def_value);
};

// The cost of an extra reward of a co-op stage.
struct t_team_stage_reward_cost {
  RECORD(t_team_stage_reward_cost)
  FIELD(int, stage_type);
  FIELD(int, reward_type);
  FIELD(int, reward_time);
  FIELD(int, reward_cost);  // price
};

// A room in the list of open co-op rooms.
struct t_team_stage_room_list_data {
  std::string room_id;
  int type = 0;     // stage kind
  std::string cid;  // boss hero definition id
  std::string owner_name;
  int numbers = 0;               // members
  std::string hero_name;         // boss name
  std::string hero_headTexName;  // boss head picture
  int hero_rank = 0;             // boss rank
};

// The co-op room the player is in.
struct t_team_stage_room_data {
  std::string room_id;
  std::string guid;             // owner account id
  int type = 0;                 // stage kind
  std::string cid;              // boss hero definition id
  int all_challenge_times = 0;  // fights done
  int complete_flag = 0;        // cleared
  int numbers = 0;              // members
  List<std::string> members;    // member account ids
};

// One member of the current co-op room and the boss hero it faces.
struct t_team_stage_member_data {
  std::string target_hero_cid;      // boss hero definition id
  std::string player_hero_cid;      // member's hero definition id
  std::string player_guid;          // member account id
  std::string player_hero_sn;       // member's hero serial
  std::string player_name;          // member name
  int player_pos = 0;               // place in the room
  int player_complete_flag = 0;     // member has cleared
  bool isHaveHero = false;          // a hero is chosen
  std::string target_hero_name;     // boss name
  std::string target_hero_texName;  // boss picture
  std::string player_hero_texName;  // member hero picture
  int player_hero_rank = 0;         // member hero rank
};

// A reward of a co-op fight or an extra reward.
struct t_team_stage_reward_data {
  std::string guid;  // account id
  int reward_time = 0;
  int type = 0;     // stage kind
  std::string cid;  // boss hero definition id
  int reward_type = 0;
  int item_id = 0;
  int amount = 0;
  int get_flag = 0;  // taken
};

// A placeholder hero entry of the co-op hero selection list (the selection screen fills a fixed list of them).
struct MyTest_t_teamStageHeroData {
  std::string hero_cid;        // hero definition id
  bool isAlreadyOpen = false;  // open
  bool isAlreadyHave = false;  // owned
  std::string heroName;        // name
  int heroElement = 0;         // element
  bool isSelect = false;       // selected
  int order = 0;               // display order
};

// A placeholder room entry of the co-op room list.
struct MyTest_t_teamStageRoomData {
  std::string hero_cid;          // boss hero definition id
  std::string player_name;       // owner name
  std::string hero_name;         // boss name
  std::string hero_headTexName;  // boss head picture
  int hero_rank = 0;             // boss rank
};
