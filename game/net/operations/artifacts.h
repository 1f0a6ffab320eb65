// Artifacts and the fights for their pieces.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"
#include "game/net/operations/recovery.h"

// Success is kZero here, so a result code must not be read the way the login channels do, where it
// is kOne.
struct FusionArtifactHandler : Handler<FusionArtifactHandler> {
  static constexpr auto kSuccess = Success::kZero;
  static constexpr bool kIsProgress = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, complete_item_id);
  };
  using Response = RewardsResponse;
};

// Fetches the pieces for one item. They are added one by one to those in the warehouse, and
// nothing is cleared before.
struct GetArtifactPiecesHandler : Handler<GetArtifactPiecesHandler> {
  static constexpr auto kSuccess = Success::kZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, complete_item_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, complete_item_id);
    FIELD(List<Row<t_account_warehouse_artifact_pieces>>, account_warehouse_artifact_pieces_rows);
  };

 private:
  void OnSuccess() override;
};

// Everything but the setting below comes from RecoveryHandler, which gets this type as its
// parameter.
struct CheckBloodBooksHandler : RecoveryHandler<CheckBloodBooksHandler> {
  static constexpr int kLastAnswerSeconds = 1;
};

// Picks opponents for one piece of an artifact. The answer names only the piece, and OnSuccess
// resets that piece's opponents before the base handling takes the logs.
struct PVP_AF_GetMyOpponent_Handler : Handler<PVP_AF_GetMyOpponent_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, artifact_id);
    FIELD(int, artifact_piece_id);
  };
  struct Response : LogsResponse {
    // The reset goes by this value and not by the one in the request.
    RECORD(Response, LogsResponse)
    FIELD(int, artifact_piece_id);
  };

 private:
  void OnSuccess() override;
};

// Fetches the full data of several opponents at once, all for the same piece.
struct PVP_AF_GetOpponentCharData_Handler : Handler<PVP_AF_GetOpponentCharData_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, guids);
    // Becomes the first key under which OnSuccess files the teams, so it has to be the piece the
    // guids were drawn for.
    FIELD(int, artifact_piece_id);
  };
  // Not a HeroesResponse, but TakeHeroes and TakeTeam are both given one of these. The member
  // names have to stay the ones those two read.
  struct OpponentCharData {
    RECORD(OpponentCharData)
    FIELD(std::string, guid);
    FIELD(std::string, main_sn_1);
    FIELD(std::string, main_sn_2);
    FIELD(std::string, main_sn_3);
    FIELD(std::string, sub_sn_1);
    FIELD(std::string, sub_sn_2);
    FIELD(int, sub_sk_1);
    FIELD(int, sub_sk_2);
    FIELD(std::string, team_name);
    FIELD(int, team_level);
    // Copied into the team as it stands.
    FIELD(int, fight_points);
    FIELD(List<Row<t_account_warehouse_char>>, m_chars);
    FIELD(List<Row<t_account_warehouse_spell_book>>, m_books);
    FIELD(List<Row<t_account_warehouse_equip>>, m_weapons);
    FIELD(List<Row<t_account_warehouse_equip>>, m_armors);
    FIELD(List<Row<t_account_warehouse_equip>>, m_accs);
    FIELD(List<Row<t_account_warehouse_equip>>, m_artifacts);
    FIELD(List<Row<t_account_warehouse_char_evo_slot>>, m_evos);
    FIELD(Row<t_account_master_level>, m_master_data);
    FIELD(List<Row<t_account_magic_weapon_values>>, m_magic_weapon_data);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<OpponentCharData>>, opponent_char_datas);
  };

 private:
  void OnSuccess() override;
};

// Asks to begin a fight. can_start is not looked at in here, so the caller has to check it.
struct PVP_AF_StartMatch_Handler : Handler<PVP_AF_StartMatch_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, match_guid);
    FIELD(int, mode);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(int, can_start);
  };
};

// Reports a fight that was played out. The result travels in the request, while a quick match gets
// its result back in the answer.
struct PVP_AF_SaveMatchResult_Handler : Handler<PVP_AF_SaveMatchResult_Handler> {
  // Set for the two ways of finishing a fight and for fusing an artifact, but not for starting a
  // fight or fetching opponents.
  static constexpr bool kIsProgress = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, opponent_guid) = "0";
    FIELD(int, artifact_piece_id);
    FIELD(int, mode);
    FIELD(int, match_result);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(std::string, match_time);
    FIELD(std::string, match_logs);
    // Neither this row nor timer_data is read by OnSuccess itself.
    FIELD(Row<t_ap_data>, ap_data);
    FIELD(Row<t_account_warehouse_timer>, timer_data);
  };

 private:
  void OnSuccess() override;
};

// Settles a fight in one call. Nothing is played, so the request has no result and win_flag brings
// it.
struct PVP_AF_StartQuickMatch_Handler : Handler<PVP_AF_StartQuickMatch_Handler> {
  static constexpr bool kIsProgress = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, match_guid);
    FIELD(int, artifact_piece_id);
    FIELD(int, mode);
    // Text, not a number, with "0" as the value when the caller sets nothing.
    FIELD(std::string, revenge) = "0";
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(int, mode);
    FIELD(int, win_flag);
    FIELD(std::string, match_logs);
  };
};

// Needs no input. What was bought shows up only through the logs.
struct PVP_AF_BuyPoints_Handler : Handler<PVP_AF_BuyPoints_Handler> {
  using Response = LogsResponse;
};

// Uses a block, while the next handler buys one. Their requests name the kind differently,
// block_type here and buy_type there.
struct PVP_AF_UseBlockFight_Handler : Handler<PVP_AF_UseBlockFight_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, block_type);
  };
  using Response = LogsResponse;
};

struct PVP_AF_BuyBlockFight_Handler : Handler<PVP_AF_BuyBlockFight_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, buy_type);
  };
  using Response = LogsResponse;
};
