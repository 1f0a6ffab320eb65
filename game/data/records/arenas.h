// The arenas and the tower.
#pragma once

#include "game/game.h"

// The account's own ranked-arena state.
struct t_pvpb_mydata {
  RECORD(t_pvpb_mydata)
  FIELD(std::string, guid);  // account id
  FIELD(int, pvp_serial);    // season
  FIELD(int, pvp_group);
  FIELD(int, pvp_game_points);   // arena points
  FIELD(int, broadcast_gap);     // broadcast interval
  FIELD(int, match_counter);     // matches played
  FIELD(int, win_in_a_row);      // winning streak
  FIELD(int, pvp_ranking);       // place
  FIELD(int, best_pvp_ranking);  // best place
  FIELD(int, team_id);
  FIELD(int, team_lv);  // team level
  FIELD(int, fight_points);
  FIELD(std::string, main_sn_1);   // leader hero serial
  FIELD(std::string, main_sn_2);   // main hero 2
  FIELD(std::string, main_sn_3);   // main hero 3
  FIELD(std::string, sub_sn_1);    // support hero 1
  FIELD(std::string, sub_sn_2);    // support hero 2
  FIELD(std::string, username);    // player name
  FIELD(std::string, cid);         // leader hero definition id
  FIELD(std::string, rank);        // leader rank as text
  FIELD(std::string, star);        // leader stars as text
  FIELD(std::string, level);       // leader level as text
  FIELD(std::string, strengthen);  // leader strengthen as text
  FIELD(int, group_user_cnt);      // players in the group
};

// One player of a ranked-arena group list or of the offered opponents; every field is text.
struct t_pvpb_groupdata {
  RECORD(t_pvpb_groupdata)
  FIELD(std::string, guid);  // account id
  FIELD(std::string, team_id);
  FIELD(std::string, team_lv);  // team level
  FIELD(std::string, fight_points);
  FIELD(std::string, pvp_game_points);  // arena points
  FIELD(std::string, main_sn_1);        // leader hero serial
  FIELD(std::string, username);         // player name
  FIELD(std::string, cid);              // leader hero definition id
  FIELD(std::string, rank);             // leader rank
  FIELD(std::string, star);             // leader stars
  FIELD(std::string, level);            // leader level
  FIELD(std::string, strengthen);       // leader strengthen
  FIELD(std::string, force_id);
  FIELD(std::string, pvp_ranking);  // place in the arena
  FIELD(std::string, ranking);      // place in the list

  std::string ToString() const;
};

// The three opponents offered to the account.
struct t_pvpb_match_opponent {
  RECORD(t_pvpb_match_opponent)
  FIELD(std::string, guid);          // account id
  FIELD(std::string, refresh_time);  // date-time text of the offer
  FIELD(std::string, pvp_group);
  FIELD(std::string, opponent_guid_1);  // first opponent
  FIELD(std::string, opponent_guid_2);  // second opponent
  FIELD(std::string, opponent_guid_3);  // third opponent
};

// The reward of a band of places.
struct t_pvpb_rewards {
  RECORD(t_pvpb_rewards)
  FIELD(std::string, place_1);  // one bound of the band of places
  FIELD(std::string, place_2);  // the other bound
  FIELD(std::string, reward_description);
  FIELD(std::string, reward_package_id);  // reward package id as text
};

// One artifact-fight opponent.
struct t_pvp_af_data {
  std::string account_guid;  // opponent account id
  std::string team_name;     // player name
  int team_level = 0;
};

// The opponents matched for one artifact piece.
struct t_pvp_af_match_opponent {
  int artifact_piece_id = 0;
  List<std::string> opponent_guids = std::vector<std::string>();  // opponent account ids
};

// One floor of the tower.
struct t_pvp_c_stage_data {
  RECORD(t_pvp_c_stage_data)
  FIELD(int, pvpc_stage_id);       // floor
  FIELD(int, team_fight_points);   // fight points of the floor's team
  FIELD(int, fight_points_limit);  // fight-point limit
  FIELD(int, reward_money);        // soft currency
  FIELD(int, pvp_c_money);         // tower currency
  FIELD(int, reward_draw_box_id);  // draw box of the chest
  FIELD(int, chapter_id);          // stage chapter
  FIELD(int, stage_id);
  FIELD(int, rank_id);  // difficulty rank
  FIELD(int, chest_rank);
  FIELD(int, keeper_reward);
};

// The account's record of one tower floor and the opponent team met there.
struct t_pvp_c_stage_records {
  RECORD(t_pvp_c_stage_records)
  FIELD(std::string, guid);           // account id
  FIELD(std::string, username);       // opponent name
  FIELD(int, stage_id);               // floor
  FIELD(int, team_rage_points);       // the account's rage points carried on
  FIELD(std::string, opponent_guid);  // opponent account id
  FIELD(std::string, main_sn_1);      // opponent leader hero serial
  FIELD(std::string, main_sn_2);      // opponent main hero 2
  FIELD(std::string, main_sn_3);      // opponent main hero 3
  FIELD(std::string, sub_sn_1);       // opponent support hero 1
  FIELD(std::string, sub_sn_2);       // opponent support hero 2
  FIELD(int, sub_sk_1);               // skill of support hero 1
  FIELD(int, sub_sk_2);               // skill of support hero 2
  FIELD(int, opponent_team_fight_points);
  FIELD(int, opponent_rage_points);
  FIELD(int, win);         // won
  FIELD(bool, skip_flag);  // floor skipped

  std::string ToString() const;
};

// The state a hero carries between tower floors, the account's or an opponent's.
struct t_pvp_c_warehouse_char {
  RECORD(t_pvp_c_warehouse_char)
  FIELD(std::string, char_sn);        // hero serial
  FIELD(std::string, guid);           // owner account id
  FIELD(std::string, opponent_guid);  // opponent account id
  FIELD(int, char_hp);                // remaining HP
  FIELD(int, spell_1_cd);             // cool-down of spell 1
  FIELD(int, spell_2_cd);             // cool-down of spell 2
  FIELD(int, spell_3_cd);             // cool-down of spell 3

  std::string ToString() const;
};

// The keeper of a tower floor (the player who holds it).
struct t_pvp_c_tower_keeper {
  RECORD(t_pvp_c_tower_keeper)
  FIELD(int, pvpc_stage_id);     // floor
  FIELD(std::string, guid);      // keeper account id
  FIELD(std::string, username);  // keeper name
  FIELD(std::string, cid);       // keeper leader hero definition id
  FIELD(int, clear_time);
};

// The team of a tower keeper.
struct t_pvp_c_tower_keeper_team {
  std::string guid;       // keeper account id
  std::string main_sn_1;  // leader hero serial
  std::string main_sn_2;  // main hero 2
  std::string main_sn_3;  // main hero 3
  std::string sub_sn_1;   // support hero 1
  std::string sub_sn_2;   // support hero 2
  std::string cid;        // leader hero definition id
  int fight_points = 0;
};

// The group a server belongs to on an arena date.
struct t_cross_arena_schedule_group {
  RECORD(t_cross_arena_schedule_group)
  FIELD(std::string, cross_arena_date);
  FIELD(int, group_id);
  FIELD(int, server_code);
};

// One match slot of the arena schedule.
struct t_cross_arena_schedule_match {
  RECORD(t_cross_arena_schedule_match)
  FIELD(int, sn);            // row id
  FIELD(std::string, _tag);  // slot tag
  FIELD(int, _day_time);     // day of the schedule
  FIELD(int, _minute_time);  // minute of the day
  FIELD(int, _match_type);
  FIELD(int, _match_round);
};

// The reward of a match kind and result.
struct t_cross_arena_reward_data {
  RECORD(t_cross_arena_reward_data)
  FIELD(int, match_type);
  FIELD(int, reward_type);        // result kind
  FIELD(std::string, _resource);  // reward text
  FIELD(int, _value);             // amount
  FIELD(std::string, _description);
};

// A reward the account can claim or has claimed.
struct t_cross_arena_reward_records {
  RECORD(t_cross_arena_reward_records)
  FIELD(int, group_id);
  FIELD(int, server_code);
  FIELD(std::string, guid);  // account id
  FIELD(int, match_type);
  FIELD(int, reward_type);   // result kind
  FIELD(int, win);           // won
  FIELD(int, pre_get_flag);  // claimable
  FIELD(int, get_flag);      // claimed
};

// A player signed up for the arena.
struct t_cross_arena_sign_up {
  int group_id = 0;
  int server_code = 0;
  std::string guid;      // account id
  std::string username;  // name
  int team_level = 0;
  int vip = 0;  // VIP level
  int total_fight_points = 0;
};

// One hero of a signed-up team.
struct t_cross_arena_team {
  RECORD(t_cross_arena_team)
  FIELD(int, server_code);
  FIELD(std::string, guid);  // account id
  FIELD(int, team_id);
  FIELD(int, order_id);         // slot
  FIELD(std::string, char_sn);  // hero serial
  FIELD(int, team_fight_points);
  FIELD(std::string, team_data);  // see t_cross_arena_team_data
};

// One member of a team text: "team_id,order_id,cid,rank,star,level,strengthen,element,fight_points", entries separated
// by
// ";".
struct t_cross_arena_team_data {
  int team_id = 0;
  int order_id = 0;  // slot
  std::string cid;   // hero definition id
  int rank = 0;
  int star = 0;  // stars
  int level = 0;
  int strengthen = 0;  // strengthen level
  int element = 0;
  int fight_points = 0;
  int element_bonus = 0;  // element bonus against the opposing team

  void SetupDataFromString(const std::string& entry);
};

// One player's standing in a preliminary group.
struct t_cross_arena_records_pre_match {
  RECORD(t_cross_arena_records_pre_match)
  FIELD(int, group_id);
  FIELD(int, server_code);
  FIELD(std::string, guid);  // account id
  FIELD(int, win);           // wins
  FIELD(int, lose);          // losses
  FIELD(int, points);
  FIELD(int, match_over);  // finished
  FIELD(std::string, team_data);
  FIELD(std::string, username);  // name
  FIELD(int, team_level);
  FIELD(int, vip);    // VIP level
  FIELD(int, order);  // place
};

// One bracket entry of the semi-finals.
struct t_cross_arena_records_semi_final_match {
  RECORD(t_cross_arena_records_semi_final_match)
  FIELD(int, group_id);
  FIELD(int, round_id);
  FIELD(int, match_id);
  FIELD(int, pos_id);  // side
  FIELD(int, server_code);
  FIELD(std::string, guid);  // account id
  FIELD(int, win_flag);      // won
  FIELD(int, win_times);     // wins
  FIELD(int, lose_times);    // losses
  FIELD(std::string, team_data);
  FIELD(std::string, username);  // name
  FIELD(int, team_level);
  FIELD(int, vip);  // VIP level
};

// One bracket entry of the finals.
struct t_cross_arena_records_final_match {
  RECORD(t_cross_arena_records_final_match)
  FIELD(int, group_id);
  FIELD(int, round_id);
  FIELD(int, match_id);
  FIELD(int, pos_id);  // side
  FIELD(int, server_code);
  FIELD(std::string, guid);  // account id
  FIELD(int, win_flag);      // won
  FIELD(int, win_times);     // wins
  FIELD(int, lose_times);    // losses
  FIELD(std::string, team_data);
  FIELD(int, bet_count);         // bets placed on the entry
  FIELD(std::string, username);  // name
  FIELD(int, team_level);
  FIELD(int, vip);          // VIP level
  FIELD(int, order);        // place
  FIELD(bool, alreadyBet);  // the account has bet on this entry
};

// One fight of the arena between two players.
struct t_cross_arena_records_all_match {
  RECORD(t_cross_arena_records_all_match)
  FIELD(std::string, sn);             // row id
  FIELD(int, server_code);            // server of side A
  FIELD(std::string, guid);           // account id of side A
  FIELD(int, opponent_server_code);   // server of side B
  FIELD(std::string, opponent_guid);  // account id of side B
  FIELD(int, win_flag);
  FIELD(std::string, team_data);
  FIELD(std::string, log_date);
  FIELD(std::string, log_time);
  FIELD(std::string, username_a);  // name of side A
  FIELD(int, team_level_a);        // team level of side A
  FIELD(int, vip_a);               // VIP level of side A
  FIELD(std::string, username_b);  // name of side B
  FIELD(int, team_level_b);        // team level of side B
  FIELD(int, vip_b);               // VIP level of side B
};

// The current champion.
struct t_cross_arena_champion {
  RECORD(t_cross_arena_champion)
  FIELD(int, group_id);
  FIELD(int, server_code);
  FIELD(std::string, guid);      // account id
  FIELD(std::string, username);  // name
  FIELD(int, team_level);
  FIELD(int, vip);  // VIP level
  FIELD(int, total_fight_points);
  FIELD(std::string, team_data);
};

// A bet of the account.
struct t_cross_arena_bet_records {
  RECORD(t_cross_arena_bet_records)
  FIELD(int, server_code);
  FIELD(std::string, guid);  // account id
  FIELD(int, group_id);
  FIELD(int, round_id);
  FIELD(int, match_id);
  FIELD(int, pos_id);      // side bet on
  FIELD(int, match_over);  // match finished
  FIELD(int, win_bet);     // bet won
  FIELD(int, get_bonus);   // bonus claimed
};

// The account's result in one stage of the arena.
struct t_cross_arena_match_result {
  RECORD(t_cross_arena_match_result)
  FIELD(int, ranking);  // place
  FIELD(int, win);      // wins
  FIELD(int, lose);     // losses
  FIELD(int, points);
};

// One entry of a ranking list.
struct t_ranking_groupdata {
  RECORD(t_ranking_groupdata)
  FIELD(std::string, guid);  // account id
  FIELD(int, force_id);
  FIELD(int, points);
  FIELD(int, ranking);  // place
  FIELD(int, team_level);
  FIELD(std::string, username);  // name
  FIELD(std::string, cid);       // leader hero definition id
};

// The account's own entry of a ranking.
struct t_ranking_mydata {
  RECORD(t_ranking_mydata)
  FIELD(std::string, guid);  // account id
  FIELD(int, force_id);
  FIELD(int, points);
  FIELD(int, ranking);  // place
};
