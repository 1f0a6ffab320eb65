// Draws and chests.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"
#include "game/net/RecoveryResponse.h"

struct OpenChestHandler : Handler<OpenChestHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, storeItem_id);
    FIELD(int, open_times) = 1;
  };
  using Response = LogsResponse;
};

struct MarketDrawCardHandler : Handler<MarketDrawCardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, draw_box);
    FIELD(int, draw_count);
    FIELD(int, free_draw);
    FIELD(int, tutorial_mode);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(Row<t_account_warehouse_timer>, timer_data);
  };
};

struct MarketDrawItemHandler : Handler<MarketDrawItemHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, draw_box);
    FIELD(int, draw_count);
    FIELD(int, free_draw);
    FIELD(int, tutorial_mode);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(Row<t_account_warehouse_timer>, timer_data);
  };
};

struct CheckFreeGoldDrawApHandler : Handler<CheckFreeGoldDrawApHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
  using Response = RecoveryResponse;
};

struct CheckFreeMoneyDrawApHandler : Handler<CheckFreeMoneyDrawApHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
  using Response = RecoveryResponse;
};

struct RefreshFreeMoneyDrawTimerHandler : Handler<RefreshFreeMoneyDrawTimerHandler> {
  using Response = RecoveryResponse;
};
