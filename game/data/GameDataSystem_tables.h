// Small tables that many screens ask.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/account.h"
#include "game/data/records/missions.h"
#include "game/data/records/shops.h"

namespace GameDataSystem {

// ---- Constants and names
KEPT(m_game_cost_data, OrderedMap<std::string, Row<t_game_cost_data>>);  // by _name
KEPT(m_game_parameters, OrderedMap<std::string, List<Row<t_game_parameters>>>);
KEPT(m_timer_def, OrderedMap<int, Row<t_timer_def>>);            // by timer_id
KEPT(m_timer_names, OrderedMap<std::string, Row<t_timer_def>>);  // by timer_name
KEPT(m_system_flags, OrderedMap<int, int>);                      // by system_id
KEPT(username_array, List<Row<t_username>>);

// ---- What team levels and days bring
KEPT(m_team_level_data, List<Row<t_team_level_data>>);
PER_LOGIN(m_team_level_unlock_data, OrderedMap<int, Row<t_team_level_unlock_data>>);  // by team_level
PER_LOGIN(m_tips_level_dict, OrderedMap<int, int>);                                   // day -> level

// ---- Messages and tips
KEPT(m_system_messages, OrderedMap<int, std::string>);               // by the row id read as a number
KEPT(m_game_messages, OrderedMap<int, std::string>);                 // by the row id read as a number
KEPT(m_tips_def_dict, OrderedMap<int, List<Row<t_tips_def_data>>>);  // by group_id
KEPT(m_game_tips, List<Row<t_game_tips>>);

}  // namespace GameDataSystem
