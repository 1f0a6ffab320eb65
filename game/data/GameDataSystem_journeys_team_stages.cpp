/*
 * Sorts the tables of the co-op stages into nested maps and keeps the rooms, both the player's own
 * and those opened by others. The tables are rebuilt from nothing on each call, while rooms change
 * one at a time by their type.
 */
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_tables.h"

namespace GameDataSystem {

void BuildTeamStageCharData(const List<Row<t_team_stage_char_data>>& rows) {
  own::m_team_stage_char_data.clear();
  for (const auto& row : rows) own::m_team_stage_char_data[row->rank].push_back(row);
}

void BuildTeamStageRewardCost(const List<Row<t_team_stage_reward_cost>>& rows) {
  own::m_team_stage_reward_cost.clear();
  // Missing levels of the map are created on the way. A later row with the same three keys
  // replaces the earlier one.
  for (const auto& row : rows) own::m_team_stage_reward_cost[row->stage_type][row->reward_type][row->reward_time] = row;
}

void BuildTeamStageBossData(const List<Row<t_team_stage_boss_data>>& rows) {
  own::m_team_stage_boss_data.clear();
  for (const auto& row : rows) own::m_team_stage_boss_data[row->type][row->stage_lv] = row;
}

OrderedMap<int, Row<t_game_parameters>> GetNowRoomChallengeTimesMax() {
  OrderedMap<int, Row<t_game_parameters>> times;
  for (const auto& row : GetGameParameters("team_stage_room_complete_times")) AddOnce(times, row->sub_id, row);
  return times;
}

void UpdateTeamStageRoomData(const std::string& room_id, const std::string& guid, int type, const std::string& cid,
                             int all_challenge_times, int complete_flag, int numbers,
                             const List<std::string>& members) {
  // Puts a whole new row in place, so nothing of the previous room of this type carries over. The
  // values are matched to the fields by position.
  own::m_team_stage_room_data[type] =
      MakeRow(t_team_stage_room_data{room_id, guid, type, cid, all_challenge_times, complete_flag, numbers, members});
}

void RemoveTeamStageRoom(int type) { own::m_team_stage_room_data.erase(type); }

void ResetTeamStageRoomListData(int type) {
  // Empties the list but keeps its entry. A type without a list does not get one.
  if (const auto rooms = Lookup(m_team_stage_room_list_data, type)) rooms->clear();
}

void UpdateTeamStageRoomListData(const std::string& room_id, int type, const std::string& cid,
                                 const std::string& owner_name, int numbers) {
  own::m_team_stage_room_list_data[type].push_back(
      MakeRow(t_team_stage_room_list_data{room_id, type, cid, owner_name, numbers}));
}

}  // namespace GameDataSystem
