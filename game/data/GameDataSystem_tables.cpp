/*
 * Takes in the general tables of the game, such as costs, messages, tips, unlock levels, timers
 * and parameters, and answers simple questions from them. Texts are put into the player's language
 * while a table is stored, so readers get them ready to show. Some setters replace their table and
 * others only add to it, which matters when an answer brings just a part.
 */
#include "game/data/GameDataSystem_tables.h"

#include "engine/core/Random.h"
#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/MultilanguageManager.h"

namespace GameDataSystem {

using MultilanguageManager::GetStringValue;

namespace {

void SetMessages(OrderedMap<int, std::string>& messages, const List<Row<t_system_message>>& rows) {
  messages.clear();
  for (const auto& row : rows) {
    row->content = GetStringValue(row->content);
    // Ids arrive as text. One that is no number is reported and skipped, so a bad row does not
    // cost the rest of the table.
    if (const auto id = ParseInt(row->id)) {
      AddOnce(messages, *id, row->content);
    } else {
      LogWarning("A message has no number: " + row->id);
    }
  }
}

// The last one that names the feature counts.
Row<t_team_level_unlock_data> FindUnlock(int teaching_id) {
  Row<t_team_level_unlock_data> found;
  for (const auto& row : m_team_level_unlock_data) {
    if (row->unlock_teaching_id == teaching_id) found = row;
  }
  return found;
}

}  // namespace

void SetGameCostData(const List<Row<t_game_cost_data>>& rows) {
  // Nothing is cleared: new rows replace those of the same name, and other names stay.
  for (const auto& row : rows) own::m_game_cost_data[row->_name] = row;
}

void SetSystemFlags(const List<Row<t_system_flags>>& rows) {
  // A missing table keeps the earlier flags; a table that is there replaces them all.
  if (!rows) return;
  own::m_system_flags.clear();
  for (const auto& row : rows) own::m_system_flags[row->system_id] = row->system_enable_flag;
}

void SetSystemMessages(const List<Row<t_system_message>>& rows) { SetMessages(own::m_system_messages, rows); }
void SetGameMessages(const List<Row<t_system_message>>& rows) { SetMessages(own::m_game_messages, rows); }

void SetTipDefData(const List<Row<t_tips_def_data>>& rows) {
  own::m_tips_def_dict.clear();
  for (const auto& row : rows) {
    row->sprite_name = GetStringValue(row->sprite_name);
    row->description = GetStringValue(row->description);
    row->drop_msg = GetStringValue(row->drop_msg);
    own::m_tips_def_dict[row->group_id].push_back(row);
  }
}

void SetGameTips(const List<Row<t_game_tips>>& rows) {
  for (const auto& row : rows) row->tip_content = GetStringValue(row->tip_content);
  own::m_game_tips = rows;
}

void SetupTeamlevelUnlockData(const List<Row<t_team_level_unlock_data>>& rows) {
  for (const auto& row : rows) row->description = GetStringValue(row->description);
  own::m_team_level_unlock_data = rows;
}

void SetupTipsLevelData(const List<Row<t_tips_level_data>>& rows) {
  own::m_tips_level_dict.clear();
  for (const auto& row : rows) AddOnce(own::m_tips_level_dict, row->day, row->level);
}

void SetupTeamLevelData(const List<Row<t_team_level_data>>& rows) {
  if (rows) own::m_team_level_data = rows;
}

void SetupTimerDef(const List<Row<t_timer_def>>& rows) {
  // Both dictionaries share one row, so a timer found by id or by name is the same object. Earlier
  // timers stay.
  for (const auto& row : rows) own::m_timer_def[row->timer_id] = own::m_timer_names[row->timer_name] = row;
}

void SetupGameParameters(const List<Row<t_game_parameters>>& rows) {
  own::m_game_parameters.clear();
  // Rows under one id keep the order of the table. Callers may depend on it, as
  // CheckFightPointLimitPass reads only the first.
  for (const auto& row : rows) own::m_game_parameters[row->main_id].push_back(row);
}

std::string GetSystemMessage(int id) {
  const auto found = m_system_messages.find(id);
  if (found != m_system_messages.end()) return found->second;
  LogWarning("There is no system message " + std::to_string(id));
  return "";
}

int GetUnlockLevel(int teaching_id) {
  const auto row = FindUnlock(teaching_id);
  // A feature without a row gets level 99 here, and CheckFunctionOpenFlag calls it closed.
  return row ? row->team_level : 99;
}

bool IsOpen(TeachingDef feature) { return team_level() >= LevelOf(feature); }
bool CheckFunctionOpenFlag(int teaching_id) {
  const auto row = FindUnlock(teaching_id);
  return row && row->open_flag != 0;
}

int GetTipsLevelByDay(int day) {
  if (day <= 0) return 1;
  // Walks back to the nearest day that has a row. With rows for days 1 and 5, day 7 tries 7, 6 and
  // 5 and takes the level of day 5. If no day down to 1 has a row, the result is 0.
  for (; day > 0; --day) {
    if (const auto found = m_tips_level_dict.find(day); found != m_tips_level_dict.end()) return found->second;
  }
  return 0;
}

std::string RandomUserName() {
  // Each call draws anew, so the last name and the first part usually come from different rows. It
  // must not run on an empty array, which is why the return tests that first.
  const auto any = [] { return username_array[Random::Int(0, static_cast<int>(username_array.size()))]; };
  return username_array.empty() ? "" : any()->lastname + any()->username;
}

}  // namespace GameDataSystem
