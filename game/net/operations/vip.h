// Privileges and stamina.
#pragma once

#include "game/data/records/warehouse.h"
#include "game/net/operations/recovery.h"

// Overrides nothing, so whatever the item gives comes through the base handling of a
// RewardsResponse.
struct ChangeApHandler : Handler<ChangeApHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, ap_item_id);
  };
  using Response = RewardsResponse;
};

// Takes its request and answer types from RecoveryHandler. The override adds the announcement,
// which the recovery itself is not relied on to make.
struct CheckGameApHandler : RecoveryHandler<CheckGameApHandler> {
  static constexpr auto kErrors = Errors::kNone;
  static constexpr int kLastAnswerSeconds = 1;
  void OnSuccess() override;
};

// Empty because Handler supplies everything; the type exists so that operation 166 has a handler
// to register.
struct GetAccountVipRankDataHandler : Handler<GetAccountVipRankDataHandler> {};

// Sends the level, and the answer adds the package's id and hero rows to the usual rewards.
struct BuyVipPackageHandler : Handler<BuyVipPackageHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, vip_level);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, reward_char_rows);
    FIELD(int, vip_package_id);
  };
};

struct ConfirmActiveCodeHandler : Handler<ConfirmActiveCodeHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, active_code);
  };
  using Response = RewardsResponse;  // its code is the package that the player gets
};
