// Draws and chests.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"
#include "game/net/operations/recovery.h"

struct OpenChestHandler : Handler<OpenChestHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, storeItem_id);
    // A caller who sets only storeItem_id opens one.
    FIELD(int, open_times) = 1;
  };
  using Response = RewardsResponse;
};

struct MarketDrawCardHandler : Handler<MarketDrawCardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, draw_box);
    FIELD(int, draw_count);
    FIELD(int, free_draw);
    // Zero outside the tutorial. Any other value goes to TeachingManager::Pass, but only after the
    // draw has succeeded.
    FIELD(int, tutorial_mode);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    // The rewards part is left to the base class, which doesn't know this field, so OnSuccess
    // passes it to SetupTimer itself.
    FIELD(Row<t_account_warehouse_timer>, timer_data);
  };

 private:
  void OnSuccess() override;
};

// Has the same fields as MarketDrawCardHandler and treats its answer in the same steps, so a
// change to one usually concerns the other.
struct MarketDrawItemHandler : Handler<MarketDrawItemHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, draw_box);
    FIELD(int, draw_count);
    FIELD(int, free_draw);
    FIELD(int, tutorial_mode);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);  // a guest may be among the finds
    FIELD(Row<t_account_warehouse_timer>, timer_data);
  };

 private:
  void OnSuccess() override;
};

// Keeps the OnSuccess of RecoveryHandler, unlike the two handlers below.
struct CheckFreeGoldDrawApHandler : RecoveryHandler<CheckFreeGoldDrawApHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
};

// These two are only about the timer.
struct CheckFreeMoneyDrawApHandler : RecoveryHandler<CheckFreeMoneyDrawApHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
  // Replaces the inherited method without calling it, so nothing but timer_data is used from the
  // answer.
  void OnSuccess() override;
};
struct RefreshFreeMoneyDrawTimerHandler : RecoveryHandler<RefreshFreeMoneyDrawTimerHandler> {
  // Differs from the kOneOrMore of the two checks above, so the three can't share one setting.
  static constexpr auto kSuccess = Success::kZeroOrMore;
  void OnSuccess() override;
};
