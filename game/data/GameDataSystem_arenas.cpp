/*
 * Keeps the opponents found for each artifact piece, with one dictionary for each kind of
 * opponent, and works out which side gets the advantage in a fight between players. SetFightPoints
 * stores the strength of both sides and SetupOpMode reads it, so it has to be called first.
 */
#include "game/data/GameDataSystem_arenas.h"

#include "game/data/GameDataSystem_tables.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

using Opponents = OrderedMap<int, Row<t_pvp_af_match_opponent>>;

void AddOpponent(Opponents& opponents, const std::string& account_sn, int artifact_piece_id) {
  // The first opponent for a piece creates its entry.
  auto& match = opponents[artifact_piece_id];
  if (!match) match = MakeRow(t_pvp_af_match_opponent{artifact_piece_id});
  AddNew(match->opponent_guids, account_sn);
}

}  // namespace

void Reset_PVP_AF_MatchOpponent(int artifact_piece_id) {
  for (const auto* opponents :
       {&m_pvp_af_match_opponents_pc, &m_pvp_af_match_opponents_npc, &m_pvp_af_match_opponents_npc_h}) {
    // The entry stays and only its list is emptied; a piece without an entry is skipped.
    if (const auto match = Lookup(*opponents, artifact_piece_id)) match->opponent_guids->clear();
  }
}

void Add_PVP_AF_MatchOpponent(const std::string& account_sn, int kind, int artifact_piece_id) {
  // Any other kind adds nothing.
  if (kind == 0) Add_PVP_AF_MatchOpponent_PC(account_sn, artifact_piece_id);
  if (kind == 1) Add_PVP_AF_MatchOpponent_NPC(account_sn, artifact_piece_id);
  if (kind == 2) Add_PVP_AF_MatchOpponent_NPC_High(account_sn, artifact_piece_id);
}

void Add_PVP_AF_MatchOpponent_PC(const std::string& account_sn, int artifact_piece_id) {
  AddOpponent(own::m_pvp_af_match_opponents_pc, account_sn, artifact_piece_id);
}
void Add_PVP_AF_MatchOpponent_NPC(const std::string& account_sn, int artifact_piece_id) {
  AddOpponent(own::m_pvp_af_match_opponents_npc, account_sn, artifact_piece_id);
}
void Add_PVP_AF_MatchOpponent_NPC_High(const std::string& account_sn, int artifact_piece_id) {
  AddOpponent(own::m_pvp_af_match_opponents_npc_h, account_sn, artifact_piece_id);
}

void Add_PVP_AF_MatchRefresh(int artifact_piece_id) { own::m_pvp_af_match_refresh.emplace(artifact_piece_id, 0); }

void SetFightPoints(int mine, int opponents) {
  own::m_my_team_fight_points = mine;
  own::m_curr_oppo_fight_points = opponents;
}

// Against another player the stronger side dodges, so that it isn't over too soon.
void SetupOpMode() {
  // A negative strength becomes 1, and that is written back to the stored value; 0 stays 0.
  const auto points = [](int& value) { return value = value < 0 ? 1 : value; };
  const int difference = points(own::m_my_team_fight_points) - points(own::m_curr_oppo_fight_points);
  const int side = difference > 0 ? 1 : -1;
  // When no side is favoured, the mode is 0 but both flags can keep values from an earlier fight,
  // so they count only with a mode other than 0.
  own::m_pvp_op_mode = 0;
  if (difference == 0) return;
  const auto bands = GetGameParameters("pvp_op_param");
  if (bands.empty()) {
    // Without parameters, a difference of 1999 changes nothing, while 2000 gives the stronger side
    // 20 and 50.
    if (std::abs(difference) < 2000) return;
    own::m_pvp_op_mode = side;
    own::m_op_flag_normal = 20;
    own::m_op_flag_spell = 50;
    return;
  }
  // The first band whose limit reaches the difference is taken, so the rows have to ascend. With
  // limits of 1000 and 5000, a difference of 3000 takes the second, and 6000 takes none and leaves
  // the mode at 0.
  const auto band = std::ranges::find_if(bands, [&](const auto& row) { return row->_value1 >= std::abs(difference); });
  if (band == bands.end()) return;
  own::m_op_flag_normal = (*band)->_value2;
  own::m_op_flag_spell = (*band)->_value3;
  if (m_op_flag_normal > 0 || m_op_flag_spell > 0) own::m_pvp_op_mode = side;
}

}  // namespace GameDataSystem
