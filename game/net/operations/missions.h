// Missions and achievements.
#pragma once

#include "game/data/records/missions.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// Describes the exchanges for achievements, daily missions and newbie missions. Each kind has
// requests that load data and one that claims a reward. Loading requests have no fields of their
// own; claims name the goal by a few numbers, and their answers build on RewardsResponse. The
// achievement and newbie claims read those numbers back on success, so they must match the goal
// being claimed.
struct GetAchievementData_Handler : Handler<GetAchievementData_Handler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_achievement_type>>, achievement_type);
    FIELD(List<Row<t_achievement_value_type>>, achievement_value_type);
    FIELD(List<Row<t_achievement_list>>, achievement_list);
    FIELD(List<Row<t_achievement_rewards>>, achievement_rewards);
  };

 private:
  void OnSuccess() override;
};

struct GetAccountAchievementValues_Handler : Handler<GetAccountAchievementValues_Handler> {
  // Values and records come together because the status is refreshed only after both have been
  // rebuilt.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_achievement_records>>, achievement_records);
    FIELD(List<Row<t_account_warehouse_achievement>>, achievement_values);
  };

 private:
  void OnSuccess() override;
};

struct ConfirmGetRewardFromAchievement_Handler : Handler<ConfirmGetRewardFromAchievement_Handler> {
  // The four numbers together find one step. With one of them wrong, the lookup on success may
  // find nothing, or another step.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, achieve_group);
    FIELD(int, achieve_order);
    FIELD(int, achieve_condition);
    FIELD(int, achieve_value);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, reward_char_rows);
  };

 private:
  void OnSuccess() override;
};

struct GetDailyMissionDataHandler : Handler<GetDailyMissionDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  // The list may be missing, and OnSuccess then leaves the earlier missions in place.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_daily_mission_data>>, daily_mission_data);
  };

 private:
  void OnSuccess() override;
};

// Unlike the mission data above, these records raise an event once they are stored.
struct GetDailyMissionRecordsHandler : Handler<GetDailyMissionRecordsHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_daily_mission_record>>, daily_mission_records);
  };

 private:
  void OnSuccess() override;
};

struct GetDailyMissionRewardHandler : Handler<GetDailyMissionRewardHandler> {
  static constexpr int kLastAnswerSeconds = 1;
  // A daily mission is named by its type and its order. OnSuccess doesn't read them back.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mission_type);
    FIELD(int, mission_order);
  };
  using Response = RewardsResponse;

 private:
  void OnSuccess() override;
};

struct GetNewbieMissionDataHandler : Handler<GetNewbieMissionDataHandler> {
  // Missions and group definitions travel in one answer, and the status is refreshed after both
  // are built.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_newbie_mission_list>>, newbie_mission_list);
    FIELD(List<Row<t_newbie_mission_group_def>>, newbie_mission_group_def);
  };

 private:
  void OnSuccess() override;
};

struct ConfirmNewbieMissionRewardHandler : Handler<ConfirmNewbieMissionRewardHandler> {
  // All three numbers are read back on success to refresh the state of the mission that was
  // claimed.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, mission_group);
    FIELD(int, mission_order);
    FIELD(int, mission_condition);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(List<Row<t_account_newbie_mission_records>>, account_newbie_mission_records);
  };

 private:
  // Runs the base's step, asks for the account's resources, and only then refreshes the missions.
  void OnSuccess() override;
};
