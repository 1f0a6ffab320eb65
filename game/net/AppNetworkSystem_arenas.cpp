/*
 * Sends the requests of the arena fights, the tower and the artifacts. Each function fills the
 * request of one handler and posts it; the outcome reaches the caller through the callback alone.
 * PlayStageStartHandler::m_stage_key is shared by two modes: PVPB_GetOpponentCharData and
 * PVPC_StartMatch empty it before a fight, and PVPB_SaveMatchResult and PVPC_SaveFightResult send
 * it with the result. Opening a fight therefore has to come before saving it, with no other
 * opening in between.
 */
#include "game/net/AppNetworkSystem_arenas.h"

#include "game/data/GameDataSystem_teams.h"
#include "game/net/operations/arena.h"
#include "game/net/operations/artifacts.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/tower.h"

namespace AppNetworkSystem {

void PVPB_GetMyData(_OnResponseCallback callback) { Post<PVPB_GetMyData_Handler>(callback); }

void PVPB_GetGroupData(int pvp_group, int pvp_game_points, int pvp_ranking, _OnResponseCallback callback) {
  // Capturing by reference is enough here and below, because Post runs the filler before it
  // returns.
  Post<PVPB_GetGroupData_Handler>(callback, [&](auto& request) {
    request.pvp_group = pvp_group;
    request.my_game_points = pvp_game_points;
    request.my_ranking = pvp_ranking;
  });
}

void PVPB_GetOpponentTeadData(const std::string& opponent_guid, _OnResponseCallback callback) {
  Post<PVPB_GetOpponentTeamData_Handler>(callback, [&](auto& request) { request.guid = opponent_guid; });
}

void PVPB_GetMyOpponent(int refresh, int by_itself, _OnResponseCallback callback) {
  Post<PVPB_GetMyOpponent_Handler>(callback, [&](auto& request) {
    request.refresh = refresh;
    // The underscore is there because auto is a keyword.
    request.auto_ = by_itself;
  });
}

void PVPB_SaveMatchResult(const std::string& opponent_guid, int match_result, const std::string& revenge,
                          _OnResponseCallback callback) {
  Post<PVPB_SaveMatchResult_Handler>(callback, [&](auto& request) {
    request.opponent_guid = opponent_guid;
    request.match_result = match_result;
    request.revenge = revenge;
    // Read when the result is sent, not when the fight began. If another fight was opened
    // meanwhile, its key or an empty one goes out.
    request.stage_key = PlayStageStartHandler::m_stage_key;
  });
}

void PVPB_BuyPoints(_OnResponseCallback callback) { Post<PVPB_BuyPoints_Handler>(callback); }

void PVPB_GetOpponentCharData(const std::string& guid, const std::string& revenge, _OnResponseCallback callback) {
  // Emptied before the request, so that a failed answer cannot leave the key of an earlier fight
  // for PVPB_SaveMatchResult to send.
  PlayStageStartHandler::m_stage_key.clear();
  Post<PVPB_GetOpponentCharData_Handler>(callback, [&](auto& request) {
    request.opponent_guid = guid;
    request.revenge = revenge;
  });
}

void PVPB_UpdateMyTeam(_OnResponseCallback callback) {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::PVPB_TEAM);
  // Has to run before the serial numbers are read, since the request takes them from the team's
  // fields. The team is used unchecked, so a PVPB_TEAM must exist by now.
  team->BuildTeamSns();
  Post<PVPB_UpdateMyTeam_Handler>(callback, [&](auto& request) {
    request.main_sn_1 = team->main_sn_1;
    request.main_sn_2 = team->main_sn_2;
    request.main_sn_3 = team->main_sn_3;
    request.sub_sn_1 = team->sub_sn_1;
    request.sub_sn_2 = team->sub_sn_2;
    request.sub_sk_1 = team->sub_sk_1;
    request.sub_sk_2 = team->sub_sk_2;
  });
}

void PVPB_GetRewardList(_OnResponseCallback callback) { Post<PVPB_GetRewardList_Handler>(callback); }

// A team_id below 1 means the current team: 0 sends m_now_team_id, 3 sends 3.
void PVPConferenceSignUp(int team_id, _OnResponseCallback callback) {
  Post<PVPConferenceSignUpHandler>(
      callback, [&](auto& request) { request.pvp_team_id = team_id >= 1 ? team_id : GameDataSystem::m_now_team_id; });
}

void PVPC_GetData(_OnResponseCallback callback) { Post<PVPC_GetData_Handler>(callback); }

void PVPC_BuildStageDef(_OnResponseCallback callback) { Post<PVPC_GetStageDef_Handler>(callback); }

void PVPC_ResetData(_OnResponseCallback callback) { Post<PVPC_ResetData_Handler>(callback); }

// Leaves the stage key alone, unlike its PVPB counterpart; in this mode PVPC_StartMatch empties
// it.
void PVPC_GetOpponentCharData(int stage_id, _OnResponseCallback callback) {
  Post<PVPC_GetOpponentCharData_Handler>(callback, [&](auto& request) { request.stage_id = stage_id; });
}

// Needs the stage as well as the keeper's guid; the stage goes into pvpc_stage_id here, not
// stage_id as in the neighbouring requests.
void PVPC_GetTowerKeeperData(int stage_id, const std::string& keeper_guid, _OnResponseCallback callback) {
  Post<PVPC_GetKeeperData_Handler>(callback, [&](auto& request) {
    request.pvpc_stage_id = stage_id;
    request.keeper_guid = keeper_guid;
  });
}

void PVPC_GetMyWarehouseCharData(_OnResponseCallback callback) { Post<PVPC_GetMyWarehouseCharData_Handler>(callback); }

void PVPC_UpdateMyTeam(int stage_id, int fight_points, const Row<t_account_team>& team, _OnResponseCallback callback) {
  // Works on the caller's team, whose serial numbers are rebuilt before they are read. The row
  // must not be null.
  team->BuildTeamSns();
  Post<PVPC_UpdateMyTeam_Handler>(callback, [&](auto& request) {
    request.stage_id = stage_id;
    // The fight points come from the caller and are not worked out from the team, so they should
    // belong to the same line-up.
    request.team_fight_point = fight_points;
    request.main_sn_1 = team->main_sn_1;
    request.main_sn_2 = team->main_sn_2;
    request.main_sn_3 = team->main_sn_3;
    request.sub_sn_1 = team->sub_sn_1;
    request.sub_sn_2 = team->sub_sn_2;
  });
}

// Many of these parameters are plain ints side by side, so two swapped arguments would still
// compile. Mind the order: own rage points come before the opponent's, and the own team's list
// before the other.
void PVPC_SaveFightResult(int stage_id, int win, int rage_points, int opponent_rage_points,
                          const std::string& opponent_guid, const List<Row<t_pvp_c_warehouse_char>>& my_team_data,
                          const List<Row<t_pvp_c_warehouse_char>>& opponent_team_data, int sub_sk_1, int sub_sk_2,
                          int game_time, int all_enemy_dead, _OnResponseCallback callback) {
  Post<PVPC_SaveFightResult_Handler>(callback, [&](auto& request) {
    request.opponent_guid = opponent_guid;
    request.stage_id = stage_id;
    request.win = win;
    request.my_team_rage_points = rage_points;
    request.opponent_team_rage_points = opponent_rage_points;
    // These two travel with the result, as PVPC_UpdateMyTeam does not send them, while
    // PVPB_UpdateMyTeam does.
    request.sub_sk_1 = sub_sk_1;
    request.sub_sk_2 = sub_sk_2;
    request.game_time = game_time;
    request.all_enemy_dead = all_enemy_dead;
    request.pvpc_my_team_char_data = my_team_data;
    request.pvpc_opponent_team_char_data = opponent_team_data;
    request.stage_key = PlayStageStartHandler::m_stage_key;
  });
}

void PVPC_StartMatch(int stage_id, _OnResponseCallback callback) {
  // As in PVPB_GetOpponentCharData, the old key goes first, so that PVPC_SaveFightResult cannot
  // send it for this fight.
  PlayStageStartHandler::m_stage_key.clear();
  Post<PVPC_StartMatch_Handler>(callback, [&](auto& request) { request.stage_id = stage_id; });
}

// Revives one hero per request, named by serial number; several need several calls.
void PVPC_ReviveChar(const std::string& char_sn, _OnResponseCallback callback) {
  Post<PVPC_ReviveChar_Handler>(callback, [&](auto& request) { request.revive_char_sn = char_sn; });
}

// A box is named together with its stage, so both have to be passed.
void PVPC_GetReward(int box_id, int stage_id, _OnResponseCallback callback) {
  Post<PVPC_GetReward_Handler>(callback, [&](auto& request) {
    request.box_id = box_id;
    request.stage_id = stage_id;
  });
}

void PVPC_QuickPlay(int start_layer, _OnResponseCallback callback) {
  Post<PVPC_QuickPlay_Handler>(callback, [&](auto& request) { request.start_layer = start_layer; });
}

void PVP_AF_GetMyOpponent(int artifact_id, int artifact_piece_id, _OnResponseCallback callback) {
  Post<PVP_AF_GetMyOpponent_Handler>(callback, [&](auto& request) {
    request.artifact_id = artifact_id;
    request.artifact_piece_id = artifact_piece_id;
  });
}

// Takes a list, so the data of several opponents is asked for in one request, all for the same
// piece.
void PVP_AF_GetOpponentCharData(const List<std::string>& guids, int artifact_piece_id, _OnResponseCallback callback) {
  Post<PVP_AF_GetOpponentCharData_Handler>(callback, [&](auto& request) {
    request.guids = guids;
    request.artifact_piece_id = artifact_piece_id;
  });
}

// Unlike PVPC_StartMatch this does not touch the stage key, and PVP_AF_SaveMatchResult sends none.
void PVP_AF_StartMatch(const std::string& match_guid, int mode, _OnResponseCallback callback) {
  Post<PVP_AF_StartMatch_Handler>(callback, [&](auto& request) {
    request.match_guid = match_guid;
    request.mode = mode;
  });
}

// The result is tied to its fight by opponent, piece and mode, so these should be the values the
// fight was opened with. There is no field for revenge, unlike in PVPB_SaveMatchResult.
void PVP_AF_SaveMatchResult(const std::string& opponent_guid, int artifact_piece_id, int mode, int match_result,
                            _OnResponseCallback callback) {
  Post<PVP_AF_SaveMatchResult_Handler>(callback, [&](auto& request) {
    request.opponent_guid = opponent_guid;
    request.artifact_piece_id = artifact_piece_id;
    request.mode = mode;
    request.match_result = match_result;
  });
}

// Carries piece and revenge besides the guid and mode that PVP_AF_StartMatch sends.
void PVP_AF_StartQuickMatch(const std::string& match_guid, int artifact_piece_id, int mode, const std::string& revenge,
                            _OnResponseCallback callback) {
  Post<PVP_AF_StartQuickMatch_Handler>(callback, [&](auto& request) {
    request.match_guid = match_guid;
    request.artifact_piece_id = artifact_piece_id;
    request.mode = mode;
    request.revenge = revenge;
  });
}

void PVP_AF_BuyPoints(_OnResponseCallback callback) { Post<PVP_AF_BuyPoints_Handler>(callback); }

void PVP_AF_UseBlockFight(int block_type, _OnResponseCallback callback) {
  Post<PVP_AF_UseBlockFight_Handler>(callback, [&](auto& request) { request.block_type = block_type; });
}

// buy_type is passed on unchecked, and so is block_type in PVP_AF_UseBlockFight; both must be
// values the server knows.
void PVP_AF_BuyBlockFight(int buy_type, _OnResponseCallback callback) {
  Post<PVP_AF_BuyBlockFight_Handler>(callback, [&](auto& request) { request.buy_type = buy_type; });
}

// Does not look whether the pieces suffice. The caller learns from the callback's code whether it
// worked.
void FunsionArtifact(int complete_item_id, _OnResponseCallback callback) {
  Post<FusionArtifactHandler>(callback, [&](auto& request) { request.complete_item_id = complete_item_id; });
}

// Returns no amounts itself: they are asked for here, and the callback tells when the answer has
// come.
void GetArtifactPieceAmounts(int complete_item_id, _OnResponseCallback callback) {
  Post<GetArtifactPiecesHandler>(callback, [&](auto& request) { request.complete_item_id = complete_item_id; });
}

}  // namespace AppNetworkSystem
