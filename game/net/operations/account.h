// The account: its data and its name.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/journeys.h"
#include "game/data/records/missions.h"
#include "game/data/records/stages.h"
#include "game/net/CommonRequests.h"
#include "game/net/HandlerBase.h"

// Fetches the game tips, which OnSuccess hands to GameDataSystem as one list.
struct GetGameTipsHandler : Handler<GetGameTipsHandler> {
  static constexpr auto kSuccess = Success::kZeroOrOne;
  using Request = KeptAnswerRequest;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_game_tips>>, game_tips);
  };

 private:
  void OnSuccess() override;
};

// Fetches the account's state in one answer. The order in which OnSuccess stores the parts
// matters, not the order of the fields here.
struct GetAccountDataHandler : Handler<GetAccountDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_account_info>, account_info_row);
    // May be absent, like the master level: OnSuccess then keeps the level that it had.
    FIELD(Row<t_account_level>, account_level);
    FIELD(Row<t_account_master_level>, account_master_level);
    FIELD(Row<t_account_resource>, account_resource_row);
    FIELD(Row<t_account_timer>, account_timer_row);
    // Stored as a list first, from which the dictionary of stage logs is then rebuilt.
    FIELD(List<Row<t_account_stage_log>>, account_stage_logs);
    // A row counts as a passed tutorial when its pass_state is 1.
    FIELD(List<Row<t_account_tutorial_logs>>, account_tutorial_logs);
    // The resource dictionary is rebuilt from these rows, as it is after
    // GetAccountResourceHandler.
    FIELD(List<Row<t_account_warehouse_resources>>, account_warehouse_resources);
    // Goes to AppNetworkSystem, which sets up the timers, and not into the store directly.
    FIELD(List<Row<t_account_warehouse_timer>>, account_warehouse_timer);
    FIELD(List<Row<t_account_chapter_reward>>, account_chapter_reward);
    // Records and values are both stored before the achievement status is refreshed.
    FIELD(List<Row<t_achievement_records>>, achievement_records);
    FIELD(List<Row<t_account_warehouse_achievement>>, achievement_values);
    FIELD(List<Row<t_account_vip_package_records>>, vip_package_records_rows);
    FIELD(Json::Value, account_monthly_card_data);  // of any form
    // Replaces the former records, because the dictionary is cleared before these are added.
    FIELD(List<Row<t_account_team_lv_reward_records>>, account_team_lv_reward_records);
    FIELD(List<Row<t_account_newbie_mission_records>>, account_newbie_mission_records);
    FIELD(List<Row<t_account_buy_money_records>>, account_buy_money_records);
    FIELD(List<Row<t_account_team_lv_package_records>>, account_team_lv_package_records);
    FIELD(List<Row<t_account_xiatravel_change_mission>>, account_xiatravel_change_mission_rows);
    // This list and the two after it belong to RichDataSystem, unlike the other rows.
    FIELD(List<Row<t_account_rich_mission_records>>, account_rich_mission_records);
    FIELD(List<Row<t_account_rich_mission_value>>, account_rich_mission_value);
    FIELD(List<Row<t_account_rich_mission_reward_logs>>, account_rich_mission_reward_logs);
    FIELD(List<Row<t_account_first_clear_reward_records>>, account_first_clear_reward_records);
  };

 private:
  void OnSuccess() override;
};

// Refreshes the resources without the rest of the account's data, then announces the change of AP.
struct GetAccountResourceHandler : Handler<GetAccountResourceHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_account_resource>, account_resource_row);
    FIELD(List<Row<t_account_warehouse_resources>>, account_warehouse_resources);
  };

 private:
  void OnSuccess() override;
};

// Changes the name and reports both outcomes in a box. It overrides HandleResponse and not
// OnSuccess, because a refusal needs its own text, too.
struct ChangeUsernameHandler : Handler<ChangeUsernameHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, account_username);
  };
  using Response = LogsResponse;

 private:
  void HandleResponse() override;
};

// Fetches a list of names to choose from. It is only stored; the account's name stays as it is
// until another operation sets it.
struct RandomUsernameHandler : Handler<RandomUsernameHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_username>>, username_array);
  };

 private:
  void OnSuccess() override;
};

// Sets the name like ChangeUsernameHandler, with the same fields, but stays silent on success and
// picks the text of a refusal by its code.
struct ApplyUsernameHandler : Handler<ApplyUsernameHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, account_username);
  };
  using Response = LogsResponse;

 private:
  void HandleResponse() override;
};

// Adds no fields and no success step of its own; what sets it apart is the choice of kErrors.
struct CheckCelebrityTitleHandler : Handler<CheckCelebrityTitleHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
};
