// Shops whose goods change.
#pragma once

#include "game/data/records/shops.h"
#include "game/net/CommonRequests.h"
#include "game/net/HandlerBase.h"

struct RefreshAccountSecretShopHandler : Handler<RefreshAccountSecretShopHandler> {
  using Response = LogsResponse;
};

// Asks for the goods without naming a shop; shops.cpp files the rows under the fixed id
// secret_shop.
struct GetAccountSecretShopHandler : Handler<GetAccountSecretShopHandler> {
  // A refusal is left for whoever asked to show.
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr int kLastAnswerSeconds = 1;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_multiple_shop_data>>, rows);
  };

 private:
  // Private, because it is reached through the virtual call in the base and not by users of the
  // handler.
  void OnSuccess() override;
};

struct BuyAccountSecretShopHandler : Handler<BuyAccountSecretShopHandler> {
  using Request = ShopItemRequest;
  using Response = RewardsResponse;
};

// Brings no Request, Response or OnSuccess of its own, so Handler's defaults apply.
struct RefreshAccountSpecialShopHandler : Handler<RefreshAccountSpecialShopHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
};

struct BuyAccountSpecialShopHandler : Handler<BuyAccountSpecialShopHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, shop_item_id);
  };
  using Response = LogsResponse;
};

struct RecycleShopRefreshItemHandler : Handler<RecycleShopRefreshItemHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, refresh_type);
  };
  using Response = LogsResponse;
};

// Works like GetAccountSecretShopHandler, with the same row type, but its rows go under
// recycle_shop.
struct GetAccountRecycleShopDataHandler : Handler<GetAccountRecycleShopDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr int kLastAnswerSeconds = 1;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_multiple_shop_data>>, rows);
  };

 private:
  void OnSuccess() override;
};

struct BuyRecycleShopItemHandler : Handler<BuyRecycleShopItemHandler> {
  static constexpr bool kIsProgress = true;
  using Request = ShopItemRequest;
  using Response = RewardsResponse;
};

// One handler for several shops, told apart by shop_id. The id is needed twice: it goes out with
// the request, and OnSuccess reads it back from there to choose the shop whose rows are refreshed.
struct GetAccountMultipleShopDataHandler : Handler<GetAccountMultipleShopDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr int kLastAnswerSeconds = 3;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, shop_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_multiple_shop_data>>, rows);
  };

 private:
  void OnSuccess() override;
};

// Changes points at GetAccountMultipleShopDataHandler, because a purchase alters the goods that
// handler fetches.
struct BuyAccountMultipleShopHandler : Handler<BuyAccountMultipleShopHandler> {
  using Changes = struct GetAccountMultipleShopDataHandler;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, shop_item_sn);
    FIELD(int, shop_item_id);
    // Needed because this handler serves more than one shop.
    FIELD(int, shop_id);
  };
  using Response = RewardsResponse;
};

// Names the fetching handler under Changes as well, since a refresh gives the shop other goods
// than the rows fetched before.
struct AccountShopRefreshItemHandler : Handler<AccountShopRefreshItemHandler> {
  using Changes = struct GetAccountMultipleShopDataHandler;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, shop_id);
  };
  using Response = LogsResponse;
};
