// Offices, missions and rankings of the forces.
#pragma once

#include "game/data/records/forces.h"
#include "game/net/HandlerBase.h"

// Unlike the other two rankings, these rows have a type of their own and go through a build call
// rather than being stored as they are.
struct GetForceBattleRankingHandler : Handler<GetForceBattleRankingHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_force_battle_ranking>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// Same row type as GetForceRankingHandler, but kept in another member, so both lists can be on
// hand together.
struct GetForceTopRankingHandler : Handler<GetForceTopRankingHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_force_ranking>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

struct GetForceRankingHandler : Handler<GetForceRankingHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_force_ranking>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// The answer is a plain LogsResponse without worship rows; those come by
// GetForceWorshipRecordHandler.
struct ForceWorshipHandler : Handler<ForceWorshipHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, worship_rank);
    FIELD(int, worship_type);
  };
  using Response = LogsResponse;
};

struct GetForceWorshipRecordHandler : Handler<GetForceWorshipRecordHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_force_worship_record>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// Works like the worship call, but sends a rank alone and no type.
struct ForceGreetingsHandler : Handler<ForceGreetingsHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, greetings_rank);
  };
  using Response = LogsResponse;
};

struct GetForceGreetingsRecordHandler : Handler<GetForceGreetingsRecordHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_force_greetings_record>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// The field is called mission_ids but holds whole t_force_mission_data rows, of which OnSuccess
// keeps just the id.
struct GetCustomForceMissionListHandler : Handler<GetCustomForceMissionListHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_force_mission_data>>, mission_ids);
  };

 private:
  void OnSuccess() override;
};

// Has no OnSuccess here, so this handler's own code doesn't touch the list that
// GetCustomForceMissionListHandler keeps.
struct ReleaseCustomForceMissionHandler : Handler<ReleaseCustomForceMissionHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mission_id);
    FIELD(int, mission_rank);
  };
  using Response = LogsResponse;
};

// Declares neither fields to send nor rows to store, so everything it does comes from Handler and
// LogsResponse.
struct CheckForceMissionHandler : Handler<CheckForceMissionHandler> {
  using Response = LogsResponse;
};

struct GetForceMissionRecordsHandler : Handler<GetForceMissionRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_force_mission_records>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// These go through an update call, while the rows of GetForceMissionRecordsHandler replace the
// stored ones outright.
struct GetAccountForceMissionRecordsHandler : Handler<GetAccountForceMissionRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_force_mission_records>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// The reward is asked for by mission_type, not by the id of a record, and comes as a plain
// RewardsResponse.
struct GetAccountForceMissionRewardHandler : Handler<GetAccountForceMissionRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mission_type);
  };
  using Response = RewardsResponse;
};
