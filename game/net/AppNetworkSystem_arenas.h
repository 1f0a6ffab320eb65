// The ranked arena, the tower and artifacts.
#pragma once

#include "game/data/records/arenas.h"
#include "game/data/records/team.h"
#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// The callback comes last and defaults to empty, so a caller that needs no answer can leave it
// out. The default belongs in this declaration alone: C++ rejects a definition in the same scope
// that repeats it.
void PVPB_GetMyData(_OnResponseCallback callback = {});
// Three plain ints in a row: a swapped group, points or ranking value still compiles, so keep to
// this order at the call.
void PVPB_GetGroupData(int pvp_group, int pvp_game_points, int pvp_ranking, _OnResponseCallback callback = {});
void PVPB_GetOpponentTeadData(const std::string& opponent_guid, _OnResponseCallback callback = {});
void PVPB_GetMyOpponent(int refresh, int by_itself, _OnResponseCallback callback = {});
// revenge is text, not a flag. Pass a string such as "0" and not the number 0, which C++ can turn
// into a null character pointer.
void PVPB_SaveMatchResult(const std::string& opponent_guid, int match_result, const std::string& revenge,
                          _OnResponseCallback callback = {});
void PVPB_BuyPoints(_OnResponseCallback callback = {});
void PVPB_GetOpponentCharData(const std::string& guid, const std::string& revenge, _OnResponseCallback callback = {});
void PVPB_UpdateMyTeam(_OnResponseCallback callback = {});
void PVPB_GetRewardList(_OnResponseCallback callback = {});
// The name has no underscore after its prefix, so a search for PVPC_ does not find it.
void PVPConferenceSignUp(int team_id, _OnResponseCallback callback = {});
void PVPC_GetData(_OnResponseCallback callback = {});
void PVPC_BuildStageDef(_OnResponseCallback callback = {});
void PVPC_ResetData(_OnResponseCallback callback = {});
void PVPC_GetOpponentCharData(int stage_id, _OnResponseCallback callback = {});
void PVPC_GetTowerKeeperData(int stage_id, const std::string& keeper_guid, _OnResponseCallback callback = {});
void PVPC_GetMyWarehouseCharData(_OnResponseCallback callback = {});
// The team is a row handle that can be null. SetTeamSpData, for one, returns null when the team
// has no leader, so test its result before passing it on.
void PVPC_UpdateMyTeam(int stage_id, int fight_points, const Row<t_account_team>& team,
                       _OnResponseCallback callback = {});
// In both pairs, rage points and team data, the player's own value comes before the opponent's.
// Each pair shares one type, so the compiler does not notice a swap.
void PVPC_SaveFightResult(int stage_id, int win, int rage_points, int opponent_rage_points,
                          const std::string& opponent_guid, const List<Row<t_pvp_c_warehouse_char>>& my_team_data,
                          const List<Row<t_pvp_c_warehouse_char>>& opponent_team_data, int sub_sk_1, int sub_sk_2,
                          int game_time, int all_enemy_dead, _OnResponseCallback callback = {});
void PVPC_StartMatch(int stage_id, _OnResponseCallback callback = {});
void PVPC_ReviveChar(const std::string& char_sn, _OnResponseCallback callback = {});
void PVPC_GetReward(int box_id, int stage_id, _OnResponseCallback callback = {});
void PVPC_QuickPlay(int start_layer, _OnResponseCallback callback = {});
void PVP_AF_GetMyOpponent(int artifact_id, int artifact_piece_id, _OnResponseCallback callback = {});
// Takes a list of guids, so one call can name several opponents, where PVPB_GetOpponentCharData
// takes a single guid.
void PVP_AF_GetOpponentCharData(const List<std::string>& guids, int artifact_piece_id,
                                _OnResponseCallback callback = {});
void PVP_AF_StartMatch(const std::string& match_guid, int mode, _OnResponseCallback callback = {});
void PVP_AF_SaveMatchResult(const std::string& opponent_guid, int artifact_piece_id, int mode, int match_result,
                            _OnResponseCallback callback = {});
// The piece id stands between the guid and the mode here, while PVP_AF_StartMatch has the mode
// straight after the guid.
void PVP_AF_StartQuickMatch(const std::string& match_guid, int artifact_piece_id, int mode, const std::string& revenge,
                            _OnResponseCallback callback = {});
void PVP_AF_BuyPoints(_OnResponseCallback callback = {});
void PVP_AF_UseBlockFight(int block_type, _OnResponseCallback callback = {});
void PVP_AF_BuyBlockFight(int buy_type, _OnResponseCallback callback = {});
// Keyed by the id of the complete item, like GetArtifactPieceAmounts, and not by an
// artifact_piece_id; both are ints, so the compiler cannot tell them apart.
void FunsionArtifact(int complete_item_id, _OnResponseCallback callback = {});
void GetArtifactPieceAmounts(int complete_item_id, _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
