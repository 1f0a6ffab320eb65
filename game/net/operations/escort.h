// Carts under way: teams, shop, tips and points.
#pragma once

#include "game/data/records/forces.h"
#include "game/data/records/shops.h"
#include "game/data/records/team.h"
#include "game/net/CommonRequests.h"
#include "game/net/HandlerBase.h"

// Its answer brings logs as well as the new goods, so OnSuccess calls the base class before it
// replaces the list.
struct EscortShopRefreshItemHandler : Handler<EscortShopRefreshItemHandler> {
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_market_escort_shop_data>>, rows);
  };

 private:
  void OnSuccess() override;
};

// Fetches the same rows into the same global as the refresh above, but its answer is a plain
// WWWResponse.
struct GetAccountEscortShopDataHandler : Handler<GetAccountEscortShopDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_market_escort_shop_data>>, rows);
  };

 private:
  void OnSuccess() override;
};

// Uses the shared shop request and rewards answer, so it needs no fields here.
struct BuyEscortShopItemHandler : Handler<BuyEscortShopItemHandler> {
  using Request = ShopItemRequest;
  using Response = RewardsResponse;
};

// Sends no fields. Guard points and rob points are told apart by the handler type alone.
struct MarketBuyEscortGuardPointsHandler : Handler<MarketBuyEscortGuardPointsHandler> {
  using Response = LogsResponse;
};

struct MarketBuyEscortRobPointsHandler : Handler<MarketBuyEscortRobPointsHandler> {
  using Response = LogsResponse;
};

// The request is the shared KeptAnswerRequest, paired with kZeroOrOne; the tips are built anew
// from whatever list arrives.
struct GetEscortTipsHandler : Handler<GetEscortTipsHandler> {
  static constexpr auto kSuccess = Success::kZeroOrOne;
  using Request = KeptAnswerRequest;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_escort_tips>>, escort_tips);
  };

 private:
  void OnSuccess() override;
};

struct AccountEscortGuardTeamHandler : Handler<AccountEscortGuardTeamHandler> {
  // The answer is a LogsResponse, yet this is off and OnSuccess doesn't call the base class. The
  // new team is taken from account_new_team instead.
  static constexpr bool kReplaysLogs = false;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mode);
    // The team goes out as text but comes back as a row.
    FIELD(std::string, account_team_data);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(Row<t_account_team>, account_new_team);
  };

 private:
  void OnSuccess() override;
};

// Has the same shape as AccountEscortGuardTeamHandler; its team is stored under ESCORT_ROB_TEAM,
// so the two never overwrite each other.
struct AccountEscortRobTeamHandler : Handler<AccountEscortRobTeamHandler> {
  static constexpr bool kReplaysLogs = false;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mode);
    FIELD(std::string, account_team_data);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(Row<t_account_team>, account_new_team);
  };

 private:
  void OnSuccess() override;
};
