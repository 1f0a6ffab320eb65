/*
 * Keeps the state of the tower: its floors, the player's records, the heroes and teams met there,
 * and the rage points of both sides. The floors should be loaded before the records, because their
 * number limits how long the list of records gets. ResetPVPC_RelatedData drops the progress and
 * the opponents but keeps the floors.
 */
#include "game/data/GameDataSystem_arenas.h"

namespace GameDataSystem {

void BuildPVPC_StageData(const List<Row<t_pvp_c_stage_data>>& rows) {
  for (const auto& row : rows) own::m_pvpc_stage_data_dict[row->pvpc_stage_id] = row;
}

void BuildPVPC_StageRecords(const List<Row<t_pvp_c_stage_records>>& rows) {
  own::m_pvpc_stage_records = nullptr;
  // Cleared before the early return, so without a reached floor no rage points are left from
  // before.
  own::m_my_pvpc_team_rage_points = own::m_pvpc_opponent_team_rage_points = 0;
  if (rows.empty() || rows->back()->stage_id < 1) return;
  const auto reached = rows->back();
  std::size_t floor = reached->stage_id;
  // As many records as the floor reached means that none is missing, and the list is taken as it
  // came.
  if (floor == rows.size()) {
    own::m_pvpc_stage_records = rows;
  } else {
    const auto floors = m_pvpc_stage_data_dict.size();
    // The list gets no longer than the tower: floor 30 of 25 known floors becomes 25. While no
    // floors are loaded there is no limit.
    if (floors > 0) floor = std::min(floor, floors);
    // Floors that were passed without a fight share one record.
    if (!m_pvpc_stage_records_clone) own::m_pvpc_stage_records_clone = MakeRow(t_pvp_c_stage_records{.win = 1});
    m_pvpc_stage_records_clone->skip_flag = true;
    // With floor 5 reached and only two records, the list gets five places. The first four all
    // point to the same record, so changing one of them would change all four.
    own::m_pvpc_stage_records = std::vector(floor, m_pvpc_stage_records_clone);
    // The last place goes to the real record, as readers expect the reached floor there.
    m_pvpc_stage_records->back() = reached;
  }
  own::m_my_pvpc_team_rage_points = reached->team_rage_points;
  own::m_pvpc_opponent_team_rage_points = reached->opponent_rage_points;
}

void SetupPVPC_OpponentCharData(const List<Row<t_pvp_c_warehouse_char>>& rows) {
  for (const auto& row : rows) own::m_pvpc_opponent_warehouse_char_dict[row->char_sn] = row;
}

void SetupPVPC_TowerKeeper(const List<Row<t_pvp_c_tower_keeper>>& rows) {
  for (const auto& row : rows) own::m_pvpc_tower_keeper_dict[row->pvpc_stage_id] = row;
}

void BuildPVPC_TowerKeeperTeam(const std::string& guid, const std::string& main_sn_1, const std::string& main_sn_2,
                               const std::string& main_sn_3, const std::string& sub_sn_1, const std::string& sub_sn_2,
                               int fight_points) {
  own::m_pvpc_tower_keeper_team =
      MakeRow(t_pvp_c_tower_keeper_team{guid, main_sn_1, main_sn_2, main_sn_3, sub_sn_1, sub_sn_2, "", fight_points});
}

void ResetPVPC_RelatedData() {
  own::m_pvpc_opponent_team = nullptr;
  own::m_my_pvpc_team_rage_points = own::m_pvpc_opponent_team_rage_points = 0;
  own::m_pvpc_my_warehouse_char_dict.clear();
  own::m_pvpc_opponent_warehouse_char_dict.clear();
  own::m_pvpc_tower_keeper_team = nullptr;
  own::m_pvpc_tower_keeper_dict.clear();
  own::m_pvpc_stage_records = nullptr;
}

}  // namespace GameDataSystem
