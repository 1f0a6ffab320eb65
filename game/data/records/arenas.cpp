/*
 * Turns arena rows into comma-separated text and reads a cross-arena team member back from such
 * text.
 */
#include "game/data/records/arenas.h"

#include "engine/formats/Text.h"

std::string t_pvpb_groupdata::ToString() const {
  return Join(",", guid, pvp_game_points, fight_points, main_sn_1, username, cid, rank, level, strengthen, pvp_ranking,
              force_id);
}

std::string t_pvp_c_stage_records::ToString() const { return Join(",", guid, stage_id, opponent_guid); }

std::string t_pvp_c_warehouse_char::ToString() const {
  return Join(",", char_sn, guid, char_hp, spell_1_cd, spell_2_cd, spell_3_cd);
}

// Fewer than nine parts leave the row unchanged; extra parts are ignored. "1,2,c7,3,5,40,0,2,900"
// gives rank 3, star 5 and level 40.
void t_cross_arena_team_data::SetupDataFromString(const std::string& entry) {
  const auto parts = Split(entry, ",");
  if (parts.size() < 9) return;
  const auto number = [&](int i) {
    if (const auto value = ParseInt(parts[i])) return *value;
    // Fields read before the bad part keep their new values.
    throw std::invalid_argument("no number in the team text: " + entry);
  };
  team_id = number(0);
  order_id = number(1);
  cid = parts[2];
  rank = number(3);
  star = number(4);
  level = number(5);
  strengthen = number(6);
  element = number(7);
  fight_points = number(8);
}
