#include "game/data/GameDataSystem_arenas.h"

namespace GameDataSystem {

void Add_PVP_AF_MatchOpponent(const std::string& account_sn, int kind, int artifact_piece_id) {
  auto* const opponents = kind == 0   ? &m_pvp_af_match_opponents_pc
                          : kind == 1 ? &m_pvp_af_match_opponents_npc
                          : kind == 2 ? &m_pvp_af_match_opponents_npc_h
                                      : nullptr;
  if (!opponents) return;
  auto& match = (*opponents)[artifact_piece_id];
  if (!match) match = MakeRow(t_pvp_af_match_opponent{artifact_piece_id});
  auto& guids = match->opponent_guids;
  if (std::ranges::find(guids, account_sn) == guids.end()) guids.push_back(account_sn);
}

void Add_PVP_AF_MatchRefresh(int artifact_piece_id) { m_pvp_af_match_refresh.emplace(artifact_piece_id, 0); }

}  // namespace GameDataSystem
