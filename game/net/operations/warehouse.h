// What the account owns, sold, changed and used.
#pragma once

#include "game/data/records/team.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// Brings all stock lists in a single answer. It declares no request fields of its own, and
// RebuildData is the place where a new list has to be given a step, or its rows would arrive and
// be ignored.
struct GetAccountWareHouseHandler : Handler<GetAccountWareHouseHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_team>>, account_team_rows);
    // These must be stored before account_team_rows are used, since a team is only kept if its
    // heroes are found in the stock.
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(List<Row<t_account_warehouse_spell_book>>, account_warehouse_spell_book_rows);
    // Equipment comes in four lists of the same row type. The compiler cannot tell them apart, so
    // RebuildData must pass them on in the right order.
    FIELD(List<Row<t_account_warehouse_equip>>, account_warehouse_equip_weapon_rows);
    FIELD(List<Row<t_account_warehouse_equip>>, account_warehouse_equip_armor_rows);
    FIELD(List<Row<t_account_warehouse_equip>>, account_warehouse_equip_acc_rows);
    FIELD(List<Row<t_account_warehouse_equip>>, account_warehouse_equip_artifact_rows);
    FIELD(List<Row<t_account_warehouse_fusion_item>>, account_warehouse_fusion_item_rows);
    FIELD(List<Row<t_account_warehouse_store_item>>, account_warehouse_store_item_rows);
    FIELD(List<Row<t_account_warehouse_pieces>>, account_warehouse_pieces_rows);
    FIELD(List<Row<t_account_warehouse_artifact_pieces>>, account_warehouse_artifact_pieces_rows);
    // Assigned as a whole, unlike the stock lists, whose rows are added to a cleared store.
    FIELD(List<Row<t_account_training_room>>, account_training_room_rows);
  };
  // One flag for all instances, false until somebody sets it.
  static inline bool s_bDataReady = false;
  // Takes the place of the base version without calling it, whereas UseStoreItemHandler adds to
  // it.
  void OnSuccess() override { SetupAfterResponse(); }
  Routine RebuildData(Row<WWWResponse> response) override;
};

struct ChangePieceToEquipHandler : Handler<ChangePieceToEquipHandler> {
  // Set for equipment and spell books; ChangePieceToFusionHandler stays with the setting of the
  // base.
  static constexpr auto kSuccess = Success::kZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, piece_sn);
  };
  using Response = RewardsResponse;
};

struct ChangePieceToSpellHandler : Handler<ChangePieceToSpellHandler> {
  static constexpr auto kSuccess = Success::kZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, piece_sn);
  };
  using Response = RewardsResponse;
};

// Asks with the same single serial as the other two exchanges and gets the same kind of answer,
// but sets no kSuccess.
struct ChangePieceToFusionHandler : Handler<ChangePieceToFusionHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, piece_sn);
  };
  using Response = RewardsResponse;
};

struct SellEquipHandler : Handler<SellEquipHandler> {
  // Beside the serials, this sale also sends a sub_type and logs, which the other sales do not.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, item_sns);
    FIELD(int, sub_type);
    FIELD(List<std::string>, logs);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<std::string>, item_sns);
    // A single sum for the whole sale, not one for each serial.
    FIELD(int, add_money);
  };
};

struct SellSpellBookHandler : Handler<SellSpellBookHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, item_sns);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<std::string>, item_sns);
    FIELD(int, add_money);
  };
};

struct SellCharHandler : Handler<SellCharHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, char_sns);
  };
  // Names the heroes again, so the answer can be handled without looking at the request.
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<std::string>, char_sns);
    FIELD(int, add_money);
  };
};

struct SellPieceHandler : Handler<SellPieceHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, piece_sns);
    // Pieces are sold by amount, so the serials need this second list; equipment, spell books and
    // heroes go by serial alone.
    FIELD(List<int>, numbers);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<std::string>, piece_sns);
    FIELD(List<int>, numbers);
    FIELD(int, add_money);
  };
};

// Also a refusal may have sold a part.
struct SellTreasureHandler : Handler<SellTreasureHandler> {
  // Store and fusion items go in one request, as two separate pairs of ids and numbers.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, store_ids);
    FIELD(List<int>, store_numbers);
    FIELD(List<std::string>, fusion_ids);
    FIELD(List<int>, fusion_numbers);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<std::string>, store_ids);
    FIELD(List<int>, store_numbers);
    FIELD(List<std::string>, fusion_ids);
    FIELD(List<int>, fusion_numbers);
    FIELD(int, add_money);
    FIELD(List<std::string>, error_logs);
  };
  // Overridden here and not in OnSuccess, because the logs of a refused sale have to be processed
  // as well.
  void HandleResponse() override;
};

struct UseStoreItemHandler : Handler<UseStoreItemHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, item_id);
  };
  using Response = RewardsResponse;
  void OnSuccess() override;
};
