// Privileges and stamina.
#pragma once

#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"
#include "game/net/RecoveryResponse.h"

struct ChangeApHandler : Handler<ChangeApHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, ap_item_id);
  };
  using Response = LogsResponse;
};

struct CheckGameApHandler : Handler<CheckGameApHandler> {
  static constexpr auto kSuccess = Success::kZero;
  static constexpr int kLastAnswerSeconds = 1;
  using Response = RecoveryResponse;
};

struct GetAccountVipRankDataHandler : Handler<GetAccountVipRankDataHandler> {};

struct BuyVipPackageHandler : Handler<BuyVipPackageHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, vip_level);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, reward_char_rows);
    FIELD(int, vip_package_id);
  };
};

struct ConfirmActiveCodeHandler : Handler<ConfirmActiveCodeHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, active_code);
  };
  using Response = LogsResponse;
};
