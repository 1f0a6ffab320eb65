// The arenas and the tower.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/arenas.h"
#include "game/data/records/team.h"
#include "game/data/records/warehouse.h"

// Where the cross-server arena is.
namespace CROSS_RACE_TYPE {
enum {
  SIGN_TEAM,
  RACE_FIRST,
  RACE_SECOND,
  RACE_FINAL,
  AFTER_RACE_FINAL,  // the champion is known
  AFTER_SIGN_TEAM = 10,
  AFTER_RACE_FIRST,
  AFTER_RACE_SECOND
};
}

namespace GameDataSystem {

// ---- Ranked arena
PER_ACCOUNT(m_pvpb_group, int);
PER_ACCOUNT(m_pvpb_mydata, Row<t_pvpb_mydata>);
PER_ACCOUNT(m_pvpb_top10, List<Row<t_pvpb_groupdata>>);
PER_ACCOUNT(m_pvpb_up10, List<Row<t_pvpb_groupdata>>);
PER_ACCOUNT(m_pvpb_me, Row<t_pvpb_groupdata>);
PER_ACCOUNT(m_pvpb_down10, List<Row<t_pvpb_groupdata>>);
PER_ACCOUNT(m_pvpb_match_opponents, Row<t_pvpb_match_opponent>);
PER_ACCOUNT(m_pvpb_match_opponents_data, List<Row<t_pvpb_groupdata>>);
PER_ACCOUNT(m_pvpb_opponent_team, Row<t_account_team>);
PER_ACCOUNT(m_pvpb_observe_team, Row<t_account_team>);
PER_ACCOUNT(m_pvpb_refresh_player_remain_time, int);
KEPT(m_pvpb_rewards, List<Row<t_pvpb_rewards>>);
KEPT(m_pvpb_rewards_dict, OrderedMap<std::string, Row<t_pvpb_rewards>>);
PER_LOGIN(m_pvpb_observed_chars, OrderedMap<std::string, Row<t_account_warehouse_char>>);  // by sn
PER_ACCOUNT(m_my_team_fight_points, int);
PER_ACCOUNT(m_curr_oppo_fight_points, int);
KEPT(m_pvp_op_mode, int);
KEPT(m_op_flag_normal, int);
KEPT(m_op_flag_spell, int);

// ---- Artifact fights
PER_ACCOUNT(m_pvp_af_match_refresh, OrderedMap<int, int>);
PER_ACCOUNT(m_pvp_af_match_can_refresh_flag, OrderedMap<int, bool>);
PER_ACCOUNT(m_pvp_af_match_opponents_pc, OrderedMap<int, Row<t_pvp_af_match_opponent>>);
PER_ACCOUNT(m_pvp_af_match_opponents_npc, OrderedMap<int, Row<t_pvp_af_match_opponent>>);
PER_ACCOUNT(m_pvp_af_match_opponents_npc_h, OrderedMap<int, Row<t_pvp_af_match_opponent>>);
PER_ACCOUNT(m_pvp_af_opponent_teams, OrderedMap<int, OrderedMap<std::string, Row<t_account_team>>>);
PER_ACCOUNT(m_pvp_af_opponent_data, OrderedMap<int, OrderedMap<std::string, Row<t_pvp_af_data>>>);
PER_ACCOUNT(m_NowGuidsDict, OrderedMap<int, List<std::string>>);
PER_ACCOUNT(m_NowTypesDict, OrderedMap<int, List<int>>);
inline int m_pvp_af_fight_mode = 1;
PER_ACCOUNT(m_pvp_af_now_artifact_piece_id, int);
PER_ACCOUNT(m_pvp_af_now_match_logs, std::string);
PER_ACCOUNT(m_pvp_af_now_opponent_team, Row<t_account_team>);

// ---- Tower
PER_ACCOUNT(m_my_pvpc_team_rage_points, int);
PER_ACCOUNT(m_pvpc_opponent_team_rage_points, int);
PER_LOGIN(m_pvpc_opponent_team, Row<t_account_team>);  // missing after a reset
PER_LOGIN(m_pvpc_stage_data_dict, OrderedMap<int, Row<t_pvp_c_stage_data>>);
PER_ACCOUNT(m_pvpc_stage_records, List<Row<t_pvp_c_stage_records>>);
PER_ACCOUNT(m_pvpc_stage_records_clone, Row<t_pvp_c_stage_records>);
PER_LOGIN(m_pvpc_opponent_warehouse_char_dict, OrderedMap<std::string, Row<t_pvp_c_warehouse_char>>);  // by char_sn
PER_LOGIN(m_pvpc_my_warehouse_char_dict, OrderedMap<std::string, Row<t_pvp_c_warehouse_char>>);        // by char_sn
PER_LOGIN(m_pvpc_tower_keeper_dict, OrderedMap<int, Row<t_pvp_c_tower_keeper>>);  // by pvpc_stage_id
PER_ACCOUNT(m_pvpc_tower_keeper_team, Row<t_pvp_c_tower_keeper_team>);

// ---- Rankings
PER_ACCOUNT(m_ranking_groupdata, List<Row<t_ranking_groupdata>>);
PER_ACCOUNT(m_ranking_mydata, Row<t_ranking_mydata>);

// ---- Cross-server arena
KEPT(m_cross_arena_schedule_group_data, List<Row<t_cross_arena_schedule_group>>);
KEPT(m_cross_arena_schedule_match_data, List<Row<t_cross_arena_schedule_match>>);
KEPT(m_cross_arena_schedule_match_data_dic, OrderedMap<std::string, Row<t_cross_arena_schedule_match>>);
KEPT(m_cross_arena_reward_data, List<Row<t_cross_arena_reward_data>>);
PER_ACCOUNT(m_cross_arena_records_all_match, List<Row<t_cross_arena_records_all_match>>);
PER_ACCOUNT(m_cross_arena_records_pre_match, List<Row<t_cross_arena_records_pre_match>>);
PER_ACCOUNT(m_cross_arena_records_semifinal_match, List<Row<t_cross_arena_records_semi_final_match>>);
PER_ACCOUNT(m_cross_arena_records_final_match, List<Row<t_cross_arena_records_final_match>>);
PER_ACCOUNT(m_cross_arena_champion, Row<t_cross_arena_champion>);
PER_ACCOUNT(m_cross_arena_bet_records, List<Row<t_cross_arena_bet_records>>);
PER_ACCOUNT(m_cross_arena_reward_records, List<Row<t_cross_arena_reward_records>>);
PER_ACCOUNT(m_cross_arena_sign_up, bool);
inline bool m_cross_arena_show_not_pass = true;
inline bool m_cross_arena_show_end_sign = true;
PER_ACCOUNT(m_cross_arena_pre_match_result, Row<t_cross_arena_match_result>);
PER_ACCOUNT(m_cross_arena_semifinal_match_result, Row<t_cross_arena_match_result>);
PER_ACCOUNT(m_cross_arena_final_match_result, Row<t_cross_arena_match_result>);
PER_ACCOUNT(m_cross_arena_now_look_team_data, std::string);
PER_ACCOUNT(m_cross_arena_other_team_dic, OrderedMap<std::string, std::string>);

// ---- How strong both sides of the next fight are
void SetFightPoints(int mine, int opponents);
void SetupOpMode();

// ---- Opponents for the pieces of artifacts
void Reset_PVP_AF_MatchOpponent(int artifact_piece_id);
// Kinds: 0 a player, 1 the computer, 2 the computer at its best.
void Add_PVP_AF_MatchOpponent(const std::string& account_sn, int kind, int artifact_piece_id);
void Add_PVP_AF_MatchOpponent_PC(const std::string& account_sn, int artifact_piece_id);
void Add_PVP_AF_MatchOpponent_NPC(const std::string& account_sn, int artifact_piece_id);
void Add_PVP_AF_MatchOpponent_NPC_High(const std::string& account_sn, int artifact_piece_id);
void Add_PVP_AF_MatchRefresh(int artifact_piece_id);

// ---- Floors of the tower
void BuildPVPC_StageData(const List<Row<t_pvp_c_stage_data>>& rows);
// The last record is that of the floor that the player has reached.
void BuildPVPC_StageRecords(const List<Row<t_pvp_c_stage_records>>& rows);
void SetupPVPC_OpponentCharData(const List<Row<t_pvp_c_warehouse_char>>& rows);
void SetupPVPC_TowerKeeper(const List<Row<t_pvp_c_tower_keeper>>& rows);
void BuildPVPC_TowerKeeperTeam(const std::string& guid, const std::string& main_sn_1, const std::string& main_sn_2,
                               const std::string& main_sn_3, const std::string& sub_sn_1, const std::string& sub_sn_2,
                               int fight_points);
void ResetPVPC_RelatedData();
inline Row<t_pvp_c_stage_data> GetPVPC_StageDataById(int id) { return Lookup(m_pvpc_stage_data_dict, id); }
inline Row<t_pvp_c_tower_keeper> GetPVPC_TowerKeeperByLayer(int layer) {
  return Lookup(m_pvpc_tower_keeper_dict, layer);
}

// ---- The schedule of the cross-server arena
void BuildCrossArenaGroupData(const List<Row<t_cross_arena_schedule_group>>& data_row);
void BuildCrossArenaDateTimeDic();
int GetCrossArenaMatch();  // a CROSS_RACE_TYPE, or -1 when there is no tournament
bool GetShowCrossArenaEnter();
int GetCrossArenaMatchRound(int match_type);  // the round that runs or comes next today, or -1
// From one point of the schedule to another: "2017.9.2 09:05-21:30". The second has its date, too, when showComplete is
// 1. "0" when there is no tournament.
std::string GetCrossArenaDateTime(const std::string& start_tag, const std::string& end_tag, int showComplete);
std::string GetCrossArenaRoundTime(const std::string& start_tag, const std::string& end_tag);  // "09:05-21:30"

// ---- Teams of the cross-server arena, as its records write them: "1,1,Char_QVMB0001,...;1,2,...;"
// Missing when the text is not complete.
List<Row<t_cross_arena_team_data>> ParseTeamData_PreMatch(const std::string& team_data);
// Both sides, and who won with which team. Some records have but one side; the places of the other stay empty.
List<Row<t_cross_arena_team_data>> ParseTeamData_FinalMatch(const std::string& team_data, List<int>& win_data);
Row<t_cross_arena_team_data> ParseTeamData_Champion(const std::string& team_data);  // the leader
// What a hero gains from the opponents whose elements he beats.
int GetElementBonus(const Row<t_cross_arena_team_data>& now_data,
                    const List<Row<t_cross_arena_team_data>>& opponent_team_data);

}  // namespace GameDataSystem
