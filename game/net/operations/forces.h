// The three forces.
#pragma once

#include "game/data/records/forces.h"
#include "game/data/records/shops.h"
#include "game/data/records/warehouse.h"
#include "game/net/CommonRequests.h"
#include "game/net/HandlerBase.h"

// Declares the requests for joining and leaving a force, for its stages and for its shop. Each
// type states only what differs from Handler: the fields it sends, the fields it gets back and,
// where an answer must be stored, an OnSuccess of its own. Those bodies write to GameDataSystem,
// so callers find the results there and need not carry them on. A handler without a Request adds
// no fields to what is sent.
struct ForceJoinHandler : Handler<ForceJoinHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, force_id);
  };
  using Response = LogsResponse;

 private:
  void OnSuccess() override;
};

struct ForceDefectionHandler : Handler<ForceDefectionHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, force_id);
  };
  using Response = LogsResponse;
};

// The err_code matters to the reader of this answer: with 0 the account belongs to no force, and
// OnSuccess then uses none of the three fields.
struct GetAccountForceDataHandler : Handler<GetAccountForceDataHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_account_force>, force_data);
    FIELD(bool, win_times_reward_record);
    FIELD(bool, ranking_reward_record);
  };

 private:
  void OnSuccess() override;
};

struct GetAccountForceResourceUseTimesHandler : Handler<GetAccountForceResourceUseTimesHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_force_resource_use_times>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

struct ForceBuyDefectionPointHandler : Handler<ForceBuyDefectionPointHandler> {
  using Response = LogsResponse;
};

struct CheckForceBalanceHandler : Handler<CheckForceBalanceHandler> {
  using Response = LogsResponse;

 private:
  void OnSuccess() override;
};

struct GetForceStageTreasureHandler : Handler<GetForceStageTreasureHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, treasure_id);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    // The same row type as in GetForceStageProgressHandler; both answers go through
    // SetupMyTreasureRecord, so a change to its meaning touches both.
    FIELD(List<Row<t_force_treasure_record>>, treasure_record);
  };

 private:
  void OnSuccess() override;
};

struct GetForceStageProgressHandler : Handler<GetForceStageProgressHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, force_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_force_treasure_record>>, treasure_record);
    FIELD(List<Row<t_force_stage_progress>>, stage_progress);
  };

 private:
  void OnSuccess() override;
};

// The rows have the type that GetAccountForceShopDataHandler gets, but this answer extends
// LogsResponse, and its OnSuccess runs the inherited one before it replaces the shop.
struct ForceShopRefreshItemHandler : Handler<ForceShopRefreshItemHandler> {
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_market_force_shop_data>>, rows);
  };

 private:
  void OnSuccess() override;
};

struct GetAccountForceShopDataHandler : Handler<GetAccountForceShopDataHandler> {
  static constexpr int kLastAnswerSeconds = 1;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_market_force_shop_data>>, rows);
  };

 private:
  void OnSuccess() override;
};

// Has no OnSuccess of its own, and its answer type is the shared RewardsResponse without added
// shop rows. The list of goods is written by the two handlers above.
struct BuyForceShopItemHandler : Handler<BuyForceShopItemHandler> {
  using Request = ShopItemRequest;
  using Response = RewardsResponse;
};
