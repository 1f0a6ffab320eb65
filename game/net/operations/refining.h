// Stars, training, recasts and the master level.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// Describes requests that alter characters, equipment and the master level. Characters and
// equipment are named by sn, a string, while rooms, slots and fusions go by int. Most handlers
// here are only a request and an answer, with success left to the base. The master level and the
// exchange of training store rows of their own first.
struct StarUpCharHandler : Handler<StarUpCharHandler> {
  static constexpr bool kIsProgress = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_char_sn) = "0";
    FIELD(int, item_slot);
  };
  // Repeats both fields of the request, so the character and slot can be read from the answer
  // alone.
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, main_char_sn) = "0";
    FIELD(int, item_slot);
  };
};

struct RecastingEquipHandler : Handler<RecastingEquipHandler> {
  static constexpr auto kSuccess = Success::kOne;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_equip_sn) = "0";
    FIELD(int, sub_type);
    FIELD(int, cost_type);
  };
  using Response = RewardsResponse;
};

struct RecastingCharHandler : Handler<RecastingCharHandler> {
  static constexpr auto kSuccess = Success::kOne;
  // Takes a list of characters, while recasting equipment takes a single sn.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, main_char_sns);
    FIELD(int, cost_type);
    FIELD(int, destroy);
  };
  using Response = RewardsResponse;
};

struct TrainingRoomInHandler : Handler<TrainingRoomInHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, room_id);
    FIELD(std::string, char_sn);
  };
  using Response = LogsResponse;
};

struct TrainingRoomOutHandler : Handler<TrainingRoomOutHandler> {
  // Leaving names the room and the character just as entering does, and adds use_gold.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, room_id);
    FIELD(std::string, char_sn);
    FIELD(int, use_gold);
  };
  using Response = LogsResponse;
};

struct MergeFusionHandler : Handler<MergeFusionHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, fusion_id);
  };
  using Response = RewardsResponse;
};

struct ConfirmAccountMasterLevelUpHandler : Handler<ConfirmAccountMasterLevelUpHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
  static constexpr auto kErrors = Errors::kAllWithZero;
  // The level is a single row and may be missing; it replaces the stored one only when present.
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(Row<t_account_master_level>, account_master_level);
  };

 private:
  void OnSuccess() override;
};

struct ExchangeTrainHandler : Handler<ExchangeTrainHandler> {
  // Names the two characters of the exchange. The answer returns character rows, which replace
  // those in the warehouse.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, char_sn1);
    FIELD(std::string, char_sn2);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
  };

 private:
  void OnSuccess() override;
};
