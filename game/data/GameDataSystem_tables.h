// Small tables that many screens ask.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/TeachingDef.h"
#include "game/data/records/account.h"
#include "game/data/records/missions.h"
#include "game/data/records/shops.h"
#include "game/data/records/social.h"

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
PER_LOGIN(m_team_level_unlock_data, List<Row<t_team_level_unlock_data>>);  // a level may open several features
PER_LOGIN(m_tips_level_dict, OrderedMap<int, int>);                        // day -> level

// ---- Messages and tips
KEPT(m_system_messages, OrderedMap<int, std::string>);               // by the row id read as a number
KEPT(m_game_messages, OrderedMap<int, std::string>);                 // by the row id read as a number
KEPT(m_tips_def_dict, OrderedMap<int, List<Row<t_tips_def_data>>>);  // by group_id
KEPT(m_game_tips, List<Row<t_game_tips>>);

// Loaders take what an answer gives, also no rows at all.
void SetGameCostData(const List<Row<t_game_cost_data>>& rows);
void SetSystemFlags(const List<Row<t_system_flags>>& rows);
void SetSystemMessages(const List<Row<t_system_message>>& rows);
void SetGameMessages(const List<Row<t_system_message>>& rows);
void SetTipDefData(const List<Row<t_tips_def_data>>& rows);
void SetGameTips(const List<Row<t_game_tips>>& rows);
void SetupTeamlevelUnlockData(const List<Row<t_team_level_unlock_data>>& rows);
void SetupTipsLevelData(const List<Row<t_tips_level_data>>& rows);
void SetupTeamLevelData(const List<Row<t_team_level_data>>& rows);
void SetupTimerDef(const List<Row<t_timer_def>>& rows);
void SetupGameParameters(const List<Row<t_game_parameters>>& rows);

inline Row<t_game_cost_data> GetGameCostData(const std::string& name) { return Lookup(m_game_cost_data, name); }
inline List<Row<t_game_parameters>> GetGameParameters(const std::string& main_id) {
  return Lookup(m_game_parameters, main_id);
}
inline Row<t_timer_def> GetTimerDef(int timer_id) { return Lookup(m_timer_def, timer_id); }
inline Row<t_timer_def> GetTimerDef(const std::string& timer_name) { return Lookup(m_timer_names, timer_name); }
inline bool IsSystemEnabled(int system_id) { return Lookup(m_system_flags, system_id) > 0; }
std::string GetSystemMessage(int id);
inline List<Row<t_tips_def_data>> GetTipsDefByGroup(int group_id) { return Lookup(m_tips_def_dict, group_id); }
int GetUnlockLevel(int teaching_id);          // the team level that opens a feature; 99 when none does
bool CheckFunctionOpenFlag(int teaching_id);  // whether that feature is open at all
inline int LevelOf(TeachingDef feature) { return GetUnlockLevel(static_cast<int>(feature)); }
inline bool CheckFunctionOpenFlag(TeachingDef feature) { return CheckFunctionOpenFlag(static_cast<int>(feature)); }
bool IsOpen(TeachingDef feature);  // for the team as it is
int GetTipsLevelByDay(int day);    // of the last day that the table has, up to this one
std::string RandomUserName();

}  // namespace GameDataSystem
