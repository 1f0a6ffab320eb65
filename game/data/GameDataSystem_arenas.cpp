#include "game/data/GameDataSystem_arenas.h"

#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

using Opponents = OrderedMap<int, Row<t_pvp_af_match_opponent>>;

void AddOpponent(Opponents& opponents, const std::string& account_sn, int artifact_piece_id) {
  auto& match = opponents[artifact_piece_id];
  if (!match) match = MakeRow(t_pvp_af_match_opponent{artifact_piece_id});
  AddNew(match->opponent_guids, account_sn);
}

}  // namespace

void Reset_PVP_AF_MatchOpponent(int artifact_piece_id) {
  for (const auto* opponents :
       {&m_pvp_af_match_opponents_pc, &m_pvp_af_match_opponents_npc, &m_pvp_af_match_opponents_npc_h}) {
    if (const auto match = Lookup(*opponents, artifact_piece_id)) match->opponent_guids->clear();
  }
}

void Add_PVP_AF_MatchOpponent(const std::string& account_sn, int kind, int artifact_piece_id) {
  if (kind == 0) Add_PVP_AF_MatchOpponent_PC(account_sn, artifact_piece_id);
  if (kind == 1) Add_PVP_AF_MatchOpponent_NPC(account_sn, artifact_piece_id);
  if (kind == 2) Add_PVP_AF_MatchOpponent_NPC_High(account_sn, artifact_piece_id);
}

void Add_PVP_AF_MatchOpponent_PC(const std::string& account_sn, int artifact_piece_id) {
  AddOpponent(m_pvp_af_match_opponents_pc, account_sn, artifact_piece_id);
}
void Add_PVP_AF_MatchOpponent_NPC(const std::string& account_sn, int artifact_piece_id) {
  AddOpponent(m_pvp_af_match_opponents_npc, account_sn, artifact_piece_id);
}
void Add_PVP_AF_MatchOpponent_NPC_High(const std::string& account_sn, int artifact_piece_id) {
  AddOpponent(m_pvp_af_match_opponents_npc_h, account_sn, artifact_piece_id);
}

void Add_PVP_AF_MatchRefresh(int artifact_piece_id) { m_pvp_af_match_refresh.emplace(artifact_piece_id, 0); }

}  // namespace GameDataSystem
