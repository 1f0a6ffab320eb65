// Heroes travel.
#pragma once

#include "game/data/records/journeys.h"
#include "game/net/HandlerBase.h"

// Needs no Request. Its rows are of another type than the player's missions and are stored by
// another call.
struct GetXiaTravelMissionDataHandler : Handler<GetXiaTravelMissionDataHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_xiatravel_mission_data>>, xiatravel_mission_data);
  };

 private:
  void OnSuccess() override;
};

// The answer brings the player's missions in the same form as a fetch, so a start needs no fetch
// after it.
struct XiaTravelStartMissionHandler : Handler<XiaTravelStartMissionHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mission_order);
    FIELD(int, element_point);
    FIELD(int, speciality_ratio);
    // Five separate fields, not a list, so a mission can't be sent more than five.
    FIELD(std::string, sn1);
    FIELD(std::string, sn2);
    FIELD(std::string, sn3);
    FIELD(std::string, sn4);
    FIELD(std::string, sn5);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_xiatravel_mission>>, account_xiatravel_mission);
  };

 private:
  void OnSuccess() override;
};

// Names the mission by its order alone. The answer is a LogsResponse, and this is the one override
// in the group that also calls Handler::OnSuccess.
struct XiaTravelChangeMissionHandler : Handler<XiaTravelChangeMissionHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mission_order);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(List<Row<t_account_xiatravel_mission>>, account_xiatravel_mission);
  };

 private:
  void OnSuccess() override;
};

// Reads the player's missions without changing them; the same list also comes back from a start or
// a change.
struct GetAccountXiaTravelMissionHandler : Handler<GetAccountXiaTravelMissionHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_xiatravel_mission>>, account_xiatravel_mission);
  };

 private:
  void OnSuccess() override;
};

// The answer declares no missions and nothing is overridden, so the stored missions aren't set
// again here.
struct ConfirmXiaTravelMissionRewardHandler : Handler<ConfirmXiaTravelMissionRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mission_order);
    FIELD(int, finish_now);
  };
  using Response = RewardsResponse;
};
