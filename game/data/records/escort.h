/*
 * Holds a robber team as one record, pairing five hero slots, named by serial, with a list of hero
 * rows.
 */
#pragma once

#include "game/data/records/warehouse.h"

// A team of robbers met on the way.
struct EscortRobTeamData {
  RECORD(EscortRobTeamData)
  FIELD(std::string, guid);
  FIELD(int, match_result);
  FIELD(std::string, name);
  FIELD(int, fight_points);
  FIELD(std::string, main_sn_1);
  FIELD(std::string, main_sn_2);
  FIELD(std::string, main_sn_3);
  FIELD(std::string, sub_sn_1);
  FIELD(std::string, sub_sn_2);
  // The element type comes from warehouse.h.
  FIELD(List<Row<t_account_warehouse_char>>, m_chars);
};
