// The market.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/heroes.h"
#include "game/data/records/shops.h"
#include "game/net/CommonRequests.h"
#include "game/net/HandlerBase.h"

// Describes what the market sells and how each purchase or exchange is asked for. One handler
// loads the shop tables and another the records; the rest each ask for one transaction. Most
// purchases name their goods by shop_id and shop_item_id, while exchanges name what is given up or
// wanted. Answers build on RewardsResponse or LogsResponse, and handlers without an OnSuccess of
// their own rely on the base for it.
struct GetMarketShopDataHandler : Handler<GetMarketShopDataHandler> {
  static constexpr auto kSuccess = Success::kZeroOrOne;
  using Request = KeptAnswerRequest;
  // These lists are kept and indexed on success: exchange data by crank and talent together,
  // packages by package_id, and rewards by an _id that several rows may share.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_market_shop_data>>, market_shop_rows);
    FIELD(List<Row<t_draw_box_cost_data>>, draw_box_cost_rows);
    FIELD(List<Row<t_market_exchange_hero_data>>, market_exchange_hero_data);
    FIELD(List<Row<t_package_def>>, package_def_rows);
    FIELD(List<Row<t_package_reward_data>>, package_reward_data_rows);
  };

 private:
  void OnSuccess() override;
};

struct GetMarketShopRecordsHandler : Handler<GetMarketShopRecordsHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_market_record_data>>, market_shop_records);
  };

 private:
  void OnSuccess() override;
};

struct MarketBuyStoreItemHandler : Handler<MarketBuyStoreItemHandler> {
  static constexpr bool kIsProgress = true;
  // No default amount is given here, so the caller has to set buy_amount. On success shop_id is
  // read back to tell whether the VIP event is due.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, shop_id);
    FIELD(int, shop_item_id);
    FIELD(int, buy_amount);
  };
  using Response = RewardsResponse;

 private:
  void OnSuccess() override;
};

struct MarketBuyApHandler : Handler<MarketBuyApHandler> {
  // An amount of 1 is sent unless the caller changes it.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, shop_id);
    FIELD(int, shop_item_id);
    FIELD(int, buy_amount) = 1;
  };
  using Response = LogsResponse;
};

struct MarketBuyChestItemHandler : Handler<MarketBuyChestItemHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, shop_id);
    FIELD(int, shop_item_id);
    FIELD(int, buy_amount) = 1;
  };
  using Response = RewardsResponse;
};

struct MarketBuyMoneyHandler : Handler<MarketBuyMoneyHandler> {
  // Unlike the AP and chest purchases, this one has no default amount, so set buy_amount.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, shop_id);
    FIELD(int, shop_item_id);
    FIELD(int, buy_amount);
  };
  using Response = LogsResponse;
};

struct MarketExchangeHeroHandler : Handler<MarketExchangeHeroHandler> {
  // Heroes are named one by one by their sns, so a single request can hand in several.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, sns);
  };
  using Response = RewardsResponse;
};

// Shares the request of MarketExchangeHeroHandler: a field added there is sent from here too. Only
// the handler's own number tells the two exchanges apart.
struct MarketExchangeHeroToMoneyHandler : Handler<MarketExchangeHeroToMoneyHandler> {
  using Request = MarketExchangeHeroHandler::Request;
  using Response = RewardsResponse;
};

struct MarketExchangePiecesToHero_Handler : Handler<MarketExchangePiecesToHero_Handler> {
  // The sn is a string and starts as "0"; the id is an int without a default here. Don't mix them
  // up when filling the request.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, store_item_sn) = "0";
    FIELD(int, store_item_id);
  };
  using Response = LogsResponse;
};

struct MarketExpandWarehouseSizeHandler : Handler<MarketExpandWarehouseSizeHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, shop_id);
    FIELD(int, shop_item_id);
    FIELD(int, buy_amount) = 1;
  };
  using Response = LogsResponse;
};

struct MarketResetChallengeStageHandler : Handler<MarketResetChallengeStageHandler> {
  // The first three fields say which stage is to be reset, the last two which shop item is used.
  // There is no amount.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank);
    FIELD(int, shop_id);
    FIELD(int, shop_item_id);
  };
  // Holds a single timer row, not a list. It is passed to SetupTimer once the base's step is done.
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(Row<t_account_warehouse_timer>, timer_data);
  };

 private:
  void OnSuccess() override;
};

// Declares no request fields, so there is no shop, item or amount for a caller to fill in.
struct MarketBuySpellPointsHandler : Handler<MarketBuySpellPointsHandler> {
  using Response = LogsResponse;
};
