// The escort.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/forces.h"
#include "game/data/records/team.h"

struct EscortRobTeamData;

namespace GameDataSystem {

PER_ACCOUNT(m_escort_guard_team, Row<t_account_team>);
PER_ACCOUNT(m_escort_rob_team, Row<t_account_team>);
PER_ACCOUNT(m_escort_robed_team, Row<t_account_team>);
PER_LOGIN(m_escort_cart_data_dict, OrderedMap<std::string, Row<t_escort_cart_data>>);
PER_LOGIN(m_escort_augur_data_dict, OrderedMap<int, Row<t_escort_augur_data>>);                      // by augur_id
PER_LOGIN(m_escort_guard_event_data_dict, OrderedMap<int, Row<t_escort_guard_event_data>>);          // by event_id
PER_LOGIN(m_escort_guard_result_data_dict, OrderedMap<int, Row<t_escort_guard_result_data>>);        // by result_id
PER_LOGIN(m_escort_guard_event_logs_dict, OrderedMap<int, Row<t_account_escort_guard_event_logs>>);  // by event_sn
PER_LOGIN(m_escort_path_npc_rob_data_dict, OrderedMap<int, List<Row<t_escort_path_npc_rob_data>>>);  // by path_id
PER_LOGIN(m_escort_guard_fight_team_list, List<std::string>);
PER_LOGIN(m_escort_guard_npc_fight_team_list, List<std::string>);
PER_LOGIN(m_escort_guard_npc_fight_team_list_true, List<std::string>);
PER_LOGIN(m_escort_guard_fight_team_data_dict, OrderedMap<std::string, Row<EscortRobTeamData>>);      // by guid
PER_LOGIN(m_escort_guard_npc_fight_team_data_dict, OrderedMap<std::string, Row<EscortRobTeamData>>);  // by guid
PER_LOGIN(m_escort_guard_fight_logs_index, OrderedMap<int, int>);
KEPT(m_escort_cart_refresh_data_dict, OrderedMap<int, List<Row<t_escort_cart_refresh_data>>>);
PER_ACCOUNT(m_escort_guard_cart_id, int);
PER_ACCOUNT(m_escort_guard_path_id, int);
PER_ACCOUNT(m_escort_rob_path_id, int);
PER_ACCOUNT(m_escort_robed_int_data, List<int>);
PER_ACCOUNT(m_escort_robed_string_data, List<std::string>);
PER_ACCOUNT(m_escort_rob_fight_order, int);
PER_ACCOUNT(m_escort_rob_fight_flags, List<int>);
PER_ACCOUNT(m_escort_guard_augur_id, int);
PER_ACCOUNT(m_escort_rob_augur_id, int);
PER_ACCOUNT(m_escort_robed_succeed_count, int);
PER_ACCOUNT(m_escort_robed_succeed_count_temp, int);
PER_ACCOUNT(m_escort_robed_total_count_temp, int);
PER_ACCOUNT(m_escort_robed_counter, int);
PER_ACCOUNT(m_now_escort_robed_augur_id, int);
PER_ACCOUNT(m_escort_npc_robed_counter, int);
PER_ACCOUNT(m_escort_npc_robed_succeed_count, int);
PER_ACCOUNT(m_escort_guard_path_percent_sqr, float);
PER_ACCOUNT(m_escort_trigger_area_max_count, int);
PER_ACCOUNT(m_escort_trigger_area_count, int);
PER_ACCOUNT(m_escort_event_count, int);
PER_ACCOUNT(m_escort_event_max_count, int);
PER_ACCOUNT(m_escort_trigger_area_types, List<int>);
PER_ACCOUNT(m_escort_guard_percent_bonus, int);
PER_LOGIN(m_escort_fight_type, List<int>);
PER_LOGIN(m_escort_fight_percents, List<float>);
PER_ACCOUNT(m_escort_guard_refresh_counts, OrderedMap<int, Row<t_account_escort_guard_cart_refresh_records>>);
KEPT(m_escort_tips, List<Row<t_escort_tips>>);

// ---- Tables
void BuildEscortCartData(const List<Row<t_escort_cart_data>>& rows);
void BuildEscortAugurData(const List<Row<t_escort_augur_data>>& rows);
void BuildEscortGuardEventData(const List<Row<t_escort_guard_event_data>>& rows);
void BuildEscortGuardResultData(const List<Row<t_escort_guard_result_data>>& rows);
void BuildEscortPathNpcRobData(const List<Row<t_escort_path_npc_rob_data>>& rows);
void BuildEscortCartRefreshData(const List<Row<t_escort_cart_refresh_data>>& rows);
void BuildEscortTips(const List<Row<t_escort_tips>>& rows);

// ---- The account's carts, and the robbers on their way
void BuildEscortCartRefreshCounts(const List<Row<t_account_escort_guard_cart_refresh_records>>& rows);
void BuildEscortGuardEventLogsData(const List<Row<t_account_escort_guard_event_logs>>& rows);
void BuildEscortGuardFightTeamData(const List<Row<EscortRobTeamData>>& rows);      // players
void BuildEscortGuardFightTeamData_NPC(const List<Row<EscortRobTeamData>>& rows);  // the computer's
int GetNpcRobCount(int path_id);                                                   // drawn anew by each call
// What lies in the areas along a guarded road.
namespace ESCORT_AREA {
enum { FREE, EVENT, ROBBER, BANDIT };  // robbers are players, bandits the computer's
}
// A run begins: some of its areas get the events that the server has sent, some get bandits.
void BeginEscortGuard(int areas);
// At a portal: robbers who are new among `robbers` get areas on the way still to come, free ones first, then events.
void UpdateTriggerAreaTypes(int robbers, int robed_count);
// What is left of the goods. Bad luck takes it below 0.
int CalGuardGoodsFinalPercent(int robed_count, int percent_bonus, int npc_robed_count);

}  // namespace GameDataSystem
