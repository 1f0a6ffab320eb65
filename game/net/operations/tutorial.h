// How far the tutorial has come.
#pragma once

#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// Tells the server that a tutorial has begun. Nothing is marked as passed here: that is left to
// UpdateAccountTutorialHandler.
struct AccountTutorialStartHandler : Handler<AccountTutorialStartHandler> {
  static constexpr bool kReplaysLogs = false;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, tutorial_id);
  };
  using Response = LogsResponse;
};

// Reports one part within a tutorial, so it needs both numbers; like the start, it passes nothing.
struct AccountTutorialPartHandler : Handler<AccountTutorialPartHandler> {
  static constexpr bool kReplaysLogs = false;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, tutorial_id);
    FIELD(int, pass_part);
  };
  using Response = LogsResponse;
};

struct UpdateAccountTutorialHandler : Handler<UpdateAccountTutorialHandler> {
  struct Request : WWWRequest {
    // The id is read again after the answer and compared with TeachingDef::FINISH, so it must use
    // that numbering.
    RECORD(Request, WWWRequest)
    FIELD(int, tutorial_id);
    FIELD(int, tutorial_flag);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, reward_char_rows);
  };

 private:
  void OnSuccess() override;
};
