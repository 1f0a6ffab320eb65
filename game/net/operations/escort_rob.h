// Robbing a cart.
#pragma once

#include "game/net/HandlerBase.h"
#include "game/net/HeroesResponse.h"

// Concerns guarding, so it has no guard_guid, unlike RefreshEscortRobAugurHandler below.
struct RefreshEscortGuardAugurHandler : Handler<RefreshEscortGuardAugurHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
    FIELD(int, cost_gold);
  };
  using Response = LogsResponse;
};

struct RefreshEscortRobCartHandler : Handler<RefreshEscortRobCartHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, cost_gold);
  };
  // The name travels beside the logs, and OnSuccess writes it into the target's strings.
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, now_player_name);
  };

 private:
  void OnSuccess() override;
};

// Names both the path and the guard, since a path alone doesn't tell whose cart is meant.
struct StartEscortRobHandler : Handler<StartEscortRobHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
    // A guid is kept as text; "0" stands until the caller sets one.
    FIELD(std::string, guard_guid) = "0";
  };
  using Response = LogsResponse;
};

// Takes the path, the guard and the cost; the answer holds only logs, so there is no OnSuccess.
struct RefreshEscortRobAugurHandler : Handler<RefreshEscortRobAugurHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
    FIELD(std::string, guard_guid) = "0";
    FIELD(int, cost_gold);
  };
  using Response = LogsResponse;
};

// The one handler here that builds an opponent. It needs the target from an earlier refresh for
// the fight points, which its own answer doesn't carry.
struct GetEscortRobedTeamHandler : Handler<GetEscortRobedTeamHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
    FIELD(std::string, robed_guid) = "0";
  };
  // The heroes come through HeroesResponse. The three main and two sub serial numbers say which of
  // them make up the team, and opponent_guid becomes the guid of the new team row.
  struct Response : HeroesResponse {
    RECORD(Response, HeroesResponse)
    FIELD(std::string, opponent_guid);
    FIELD(std::string, main_sn_1);
    FIELD(std::string, main_sn_2);
    FIELD(std::string, main_sn_3);
    FIELD(std::string, sub_sn_1);
    FIELD(std::string, sub_sn_2);
    // Passed on as text to SetupKarmaByTeamData, before the heroes are taken in.
    FIELD(std::string, m_karma_data);
  };

 private:
  void OnSuccess() override;
};

// The client reports win_times itself; the rewards that come back are left to the base class.
struct EndEscortRobHandler : Handler<EndEscortRobHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, path_id);
    FIELD(int, win_times);
    FIELD(std::string, guard_guid) = "0";
  };
  using Response = RewardsResponse;
};
