// Activities of limited time.
#pragma once

#include "game/data/records/activities.h"
#include "game/net/HandlerBase.h"

// Fetches the tables that describe the activities, the same for the whole game; the account's own
// records come with the two checks below.
struct GetActivityScheduleTableHandler : Handler<GetActivityScheduleTableHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr auto kSuccess = Success::kZeroOrOne;
  struct Request : WWWRequest {
    // Has an md5 of its own beside the tag, where GetGameTipsHandler uses the shared
    // KeptAnswerRequest.
    RECORD(Request, WWWRequest)
    FIELD(std::string, md5);
    FIELD(int, tag);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_activity_type>>, activity_type_rows);
    FIELD(List<Row<t_activity_schedule>>, activity_schedule_rows);
    FIELD(List<Row<t_activity_condition>>, activity_condition_rows);
    FIELD(List<Row<t_activity_reward_data>>, activity_reward_data_rows);
    // Stored for one language, the client's current one, so a change of language needs another
    // answer.
    FIELD(List<Row<t_activity_description>>, activity_description);
  };

 private:
  void OnSuccess() override;
};

// Sends the create time and gets back all three check times, together with records to add to the
// account's.
struct CheckAccountActivityScheduleHandler : Handler<CheckAccountActivityScheduleHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, create_check_time);
  };
  struct Response : WWWResponse {
    // The schedule and record times may be empty, which leaves the stored ones untouched. The
    // create time has no such exception.
    RECORD(Response, WWWResponse)
    FIELD(std::string, schedule_check_time);
    FIELD(std::string, record_check_time);
    FIELD(std::string, create_check_time);
    FIELD(List<Row<t_account_activity_records>>, account_activity_records_rows);
  };

 private:
  void OnSuccess() override;
};

// Sends the schedule and record times and gets new values for both. The create time plays no part
// in this exchange.
struct CheckAccountActivityRecordsHandler : Handler<CheckAccountActivityRecordsHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, schedule_check_time);
    FIELD(std::string, record_check_time);
  };
  // Both times overwrite the stored ones, so the server has to fill them in every successful
  // answer.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, schedule_check_time);
    FIELD(std::string, record_check_time);
    // Added to the records that the store already has, as after the schedule check.
    FIELD(List<Row<t_account_activity_records>>, account_activity_records_rows);
  };

 private:
  void OnSuccess() override;
};

// Claims a reward of an activity. The answer is a RewardsResponse, so its lines start a new
// capture that a screen can show.
struct ConfirmActivityRewardHandler : Handler<ConfirmActivityRewardHandler> {
  struct Request : WWWRequest {
    // The serial number is text and starts as "0", which is what goes out when the caller sets
    // none.
    RECORD(Request, WWWRequest)
    FIELD(std::string, schedule_sn) = "0";
    FIELD(int, type_id);
    FIELD(int, c_order);
    FIELD(int, is_buy);
  };
  using Response = RewardsResponse;
};

// Fetches the table of the treasure bowl; the account's draws come separately, with the next
// handler.
struct GetTreasureBowlDataHandler : Handler<GetTreasureBowlDataHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_treasure_bowl_data>>, data_rows);
  };

 private:
  void OnSuccess() override;
};

// Fetches how the account stands with the treasure bowl.
struct GetAccountTreasureBowlRecordsHandler : Handler<GetAccountTreasureBowlRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, draw_times);
    // 0 stands for no statement, and the stored maximum is kept.
    FIELD(int, max_draw_times);
    FIELD(int, add_gold);
  };

 private:
  void OnSuccess() override;
};

// Draws from the bowl. The response has no draw count, so the stored number of draws is not
// updated from a field here.
struct DrawTreasureBowlHandler : Handler<DrawTreasureBowlHandler> {
  using Response = RewardsResponse;
};

// Fetches the schedule of the fusions and their data in one answer; OnSuccess builds the schedule
// first.
struct GetActivityPiecesFusionDataHandler : Handler<GetActivityPiecesFusionDataHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_activity_pieces_fusion_schedule>>, fusion_schedule_rows);
    FIELD(List<Row<t_activity_pieces_fusion_data>>, fusion_data_rows);
  };

 private:
  void OnSuccess() override;
};

// Carries out a fusion, named by its schedule and type, and receives the result as rewards.
struct ActivityPiecesFusionHandler : Handler<ActivityPiecesFusionHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, schedule_sn);
    FIELD(int, fusion_type);
  };
  using Response = RewardsResponse;
};
