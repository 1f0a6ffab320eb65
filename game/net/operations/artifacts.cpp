/*
 * Stores artifact pieces and the opponents that can be fought for them.
 * PVP_AF_GetMyOpponent_Handler first resets the opponents of a piece, then
 * PVP_AF_GetOpponentCharData_Handler files a team and a short description for each one under the
 * piece and the opponent's guid. Handlers without an OnSuccess here rely on the base handling
 * alone.
 */
#include "game/net/operations/artifacts.h"

#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/Opponents.h"

ENTER_HANDLER(62, FusionArtifactHandler)
ENTER_HANDLER(63, GetArtifactPiecesHandler)
ENTER_HANDLER(94, CheckBloodBooksHandler)
ENTER_HANDLER(194, PVP_AF_GetMyOpponent_Handler)
ENTER_HANDLER(195, PVP_AF_GetOpponentCharData_Handler)
ENTER_HANDLER(196, PVP_AF_StartMatch_Handler)
ENTER_HANDLER(197, PVP_AF_SaveMatchResult_Handler)
ENTER_HANDLER(198, PVP_AF_StartQuickMatch_Handler)
ENTER_HANDLER(199, PVP_AF_BuyPoints_Handler)
ENTER_HANDLER(200, PVP_AF_UseBlockFight_Handler)
ENTER_HANDLER(201, PVP_AF_BuyBlockFight_Handler)

void GetArtifactPiecesHandler::OnSuccess() {
  for (const auto& piece : response().account_warehouse_artifact_pieces_rows) {
    GameDataSystem::AddWarehouseArtifactPiecesItemData(piece);
  }
}

void PVP_AF_GetMyOpponent_Handler::OnSuccess() {
  // Has to come before the base handling, or the reset could wipe what that brings in.
  GameDataSystem::Reset_PVP_AF_MatchOpponent(response().artifact_piece_id);
  Handler::OnSuccess();
}

void PVP_AF_GetOpponentCharData_Handler::OnSuccess() {
  // The answer does not repeat the piece, so it is taken from the request.
  const int piece = sent().artifact_piece_id;
  for (const auto& opponent : response().opponent_char_datas) {
    TakeHeroes(*opponent);
    const auto team = MakeRow(t_account_team(opponent->guid, 0));
    // The score is the server's own. It is not worked out from the heroes, as the arena does.
    team->fight_points = opponent->fight_points;
    TakeTeam(*opponent, *team);
    team->FixTeamSnData();
    // The team and its description share the same two keys. An opponent sent again replaces the
    // earlier entry.
    GameDataSystem::own::m_pvp_af_opponent_teams[piece][opponent->guid] = team;
    GameDataSystem::own::m_pvp_af_opponent_data[piece][opponent->guid] =
        MakeRow(t_pvp_af_data{opponent->guid, opponent->team_name, opponent->team_level});
  }
}

void PVP_AF_SaveMatchResult_Handler::OnSuccess() {
  Handler::OnSuccess();
  // Comes last, so the achievements are checked against what the base handling has changed.
  GameDataSystem::RefreshAccountAchievementStatus();
}
