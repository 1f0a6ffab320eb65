// Guarding a cart.
#pragma once

#include "game/data/records/escort.h"
#include "game/data/records/forces.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// The path is named again in each later request of the run, down to EndEscortGuardHandler.
struct SelectEscortGuardPathHandler : Handler<SelectEscortGuardPathHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
  };
  using Response = LogsResponse;
};

struct RefreshEscortGuardCartHandler : Handler<RefreshEscortGuardCartHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
    // The cost is sent along by the client.
    FIELD(int, cost_gold);
  };
  // Carries the same list as GetEscortGuardRefreshCountsHandler, so after a refresh the counts
  // needn't be asked for separately.
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_escort_guard_cart_refresh_records>>, refresh_counts);
  };

 private:
  void OnSuccess() override;
};

struct StartEscortGuardHandler : Handler<StartEscortGuardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
  };
  using Response = LogsResponse;
};

// Only fetches the events of a path; EscortGuardEventHandler is the one that reports a single
// event by its event_sn.
struct GetEscortGuardEventHandler : Handler<GetEscortGuardEventHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_escort_guard_event_logs>>, data_rows);
    // Goes to the _NPC builder and is taken in before data_rows. The same row type in
    // GetEscortGuardFightHandler goes to the other builder.
    FIELD(List<Row<EscortRobTeamData>>, escort_rob_team_datas);
  };

 private:
  void OnSuccess() override;
};

struct EscortGuardEventHandler : Handler<EscortGuardEventHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
    FIELD(int, event_sn);
  };
  using Response = LogsResponse;
};

struct GetEscortGuardFightHandler : Handler<GetEscortGuardFightHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
  };
  // robed_count is stored whether or not any teams came, and then serves again together with their
  // number to set the trigger areas.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, robed_count);
    FIELD(List<Row<EscortRobTeamData>>, escort_rob_team_datas);
  };

 private:
  void OnSuccess() override;
};

// npc_robed_count is reported by the client. The answer is a RewardsResponse and is left to the
// base class.
struct EndEscortGuardHandler : Handler<EndEscortGuardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
    FIELD(int, npc_robed_count);
  };
  using Response = RewardsResponse;
};

// Asks for the counts alone, without a path and without refreshing anything; its answer has no
// logs.
struct GetEscortGuardRefreshCountsHandler : Handler<GetEscortGuardRefreshCountsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_escort_guard_cart_refresh_records>>, refresh_counts);
  };

 private:
  void OnSuccess() override;
};

// Brings refresh_data, which has its own row type and build function, apart from the counts above.
struct GetEscortGuardRefreshDataHandler : Handler<GetEscortGuardRefreshDataHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_escort_cart_refresh_data>>, refresh_data);
  };

 private:
  void OnSuccess() override;
};
