// The forces, their war and their stages.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/forces.h"
#include "game/data/records/team.h"
#include "game/data/records/warehouse.h"

namespace GameDataSystem {

// ---- Forces, their members and missions
PER_LOGIN(m_game_force_data, OrderedMap<std::string, Row<t_game_force_data>>);  // by _name
PER_ACCOUNT(m_account_force, Row<t_account_force>);
PER_LOGIN(m_acoount_force_worship_record, OrderedMap<std::string, bool>);
PER_LOGIN(m_acoount_force_greetings_record, OrderedMap<int, bool>);
PER_LOGIN(m_force_mission_data, OrderedMap<int, Row<t_force_mission_data>>);  // by id
PER_LOGIN(m_force_mission_data_index, List<int>);
PER_LOGIN(m_force_rank_name, OrderedMap<int, Row<t_force_rank_name>>);            // by force_rank
PER_LOGIN(m_force_rank_number, OrderedMap<std::string, Row<t_force_rank_name>>);  // by rank_tag
PER_LOGIN(m_account_force_resource_use_times,
          OrderedMap<int, Row<t_account_force_resource_use_times>>);  // by resource_id
PER_LOGIN(m_force_resource_cost_data, OrderedMap<int, OrderedMap<int, Row<t_force_resource_cost_data>>>);
PER_LOGIN(m_account_force_mission_records, OrderedMap<int, Row<t_account_force_mission_records>>);  // by mission_type
PER_ACCOUNT(m_force_top_ranking, List<Row<t_force_ranking>>);
PER_ACCOUNT(m_force_ranking, List<Row<t_force_ranking>>);
PER_ACCOUNT(m_force_Mission, List<int>);
PER_ACCOUNT(m_mission_records, List<Row<t_force_mission_records>>);

// ---- Force war
inline constexpr std::array m_force_rank_range{0, 1, 2, 3, 4, 5, 6, 7, 8, 18, 1000, 99999};
PER_LOGIN(m_force_battle_ranking, OrderedMap<int, Row<t_force_battle_ranking>>);  // by force_id
PER_ACCOUNT(m_gvg_opponent_team, Row<t_account_team>);
PER_ACCOUNT(m_gvg_observe_team, Row<t_account_team>);
PER_LOGIN(m_gvg_observed_chars, OrderedMap<std::string, Row<t_account_warehouse_char>>);  // by sn
PER_ACCOUNT(m_force_battle_reward, Row<t_force_battle_win_times_reward>);                 // always there
KEPT(m_force_battle_ranking_reward, List<Row<t_force_battle_ranking_reward>>);
PER_ACCOUNT(m_force_command_release_records, Row<t_force_command_release_records>);
PER_LOGIN(m_account_force_command_records, Row<t_account_force_command_records>);  // always there
PER_LOGIN(m_force_event_broadcast_records, OrderedMap<std::string, Row<t_force_event_broadcast_records>>);  // by sn
PER_ACCOUNT(m_force_battle_win_times_reward_record, bool);
PER_ACCOUNT(m_force_battle_ranking_reward_record, bool);
PER_LOGIN(m_force_command_self, List<Row<t_force_command_records>>);
PER_LOGIN(m_force_command_else, List<Row<t_force_command_records>>);
PER_ACCOUNT(m_ForceAddAllStateSelf, std::array<int, 3>);
PER_ACCOUNT(m_ForceAddAllStateOpp, std::array<int, 3>);
PER_ACCOUNT(m_ForceWar_AllBuff, std::array<int, 4>);
KEPT(m_ForceCommandData, std::array<float, 3>);
PER_LOGIN(m_BroadcastRecordsAll, List<std::string>);
PER_LOGIN(m_BroadcastRecordsForce, List<std::string>);
PER_LOGIN(m_Inspire_use_times, List<int>);
PER_LOGIN(m_Recovery_use_times, List<int>);
PER_ACCOUNT(m_WarRewardPackageId, List<int>);
PER_ACCOUNT(m_BlockForceIds, List<int>);
PER_ACCOUNT(m_force_war_string_data, std::string);
PER_ACCOUNT(m_force_war_fight_flags, List<int>);
PER_ACCOUNT(m_force_war_fight_order, int);
PER_ACCOUNT(m_gvg_self_team_index, int);
PER_ACCOUNT(m_gvg_opponent_team_index, int);
PER_ACCOUNT(m_gvg_opponent_team_level, int);
PER_ACCOUNT(m_gvg_opponent_team_fight_point, int);
PER_ACCOUNT(m_gvg_opponent_team_force, int);
PER_LOGIN(m_BroadcastIndex_All, int);
PER_LOGIN(m_BroadcastIndex_Force, int);
PER_ACCOUNT(m_force_command_others, List<Row<t_force_command_records>>);
PER_ACCOUNT(m_account_force_command_records_others, List<Row<t_account_force_command_records>>);

// ---- Hero states in the force war
PER_LOGIN(m_force_warehouse_char_dict, OrderedMap<std::string, Row<t_force_warehouse_char>>);        // by char_sn
PER_LOGIN(m_force_warehouse_char_other_dict, OrderedMap<std::string, Row<t_force_warehouse_char>>);  // by char_sn

// ---- Force stages
PER_LOGIN(m_force_treasure_data, List<Row<t_force_treasure_data>>);
KEPT(m_force_treasure_data_dict, OrderedMap<std::string, Row<t_force_treasure_data>>);
PER_LOGIN(m_my_treasure_record, List<Row<t_force_treasure_record>>);
PER_LOGIN(m_force_stage_progress, List<Row<t_force_stage_progress>>);
PER_LOGIN(m_force_stage_progress_dict, OrderedMap<std::string, Row<t_force_stage_progress>>);
PER_ACCOUNT(m_current_force_stage_boss_max_hp, float);
KEPT(m_force_stage_reward, OrderedMap<int, List<Row<t_force_stage_reward>>>);

}  // namespace GameDataSystem
