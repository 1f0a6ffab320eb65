// Gifts for those who come back.
#pragma once

#include "game/data/records/activities.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// Declares the requests for gifts that depend on signing in, staying online or updating the game.
// They mostly come in pairs, one that fetches the offers with what the account has taken, and one
// that confirms a reward. Confirming answers extend RewardsResponse and bring the changed records
// along, so the stored state can follow without a second fetch. All handlers here store their
// answers in an OnSuccess of their own.
struct GetAccountDailyGiftHandler : Handler<GetAccountDailyGiftHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_daily_gift_def>>, m_list);
    FIELD(List<Row<t_account_daily_gift>>, m_data);
  };

 private:
  void OnSuccess() override;
};

// The two settings belong together: one puts success at one or more, the other counts zero among
// the errors. HandleResponse is overridden as well, because one error code means a new board and
// is left to the callback.
struct ConfirmAccountDailyGiftHandler : Handler<ConfirmAccountDailyGiftHandler> {
  static constexpr auto kSuccess = Success::kOneOrMore;
  static constexpr auto kErrors = Errors::kAllWithZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, gift_id);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, reward_char_rows);
    // Read only when gift_id was zero or less, which confirms all missed days at once. After
    // confirming a single day the stored row is marked directly.
    FIELD(List<Row<t_account_daily_gift>>, account_daily_gift);
  };

 private:
  void HandleResponse() override;
  void OnSuccess() override;
};

struct GetCumulativeLoginDataHandler : Handler<GetCumulativeLoginDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_cumulative_login_schedule>, schedule);
    FIELD(List<Row<t_cumulative_login_reward>>, reward_rows);
    FIELD(List<Row<t_cumulative_login_paid>>, paid_rows);
    FIELD(List<Row<t_account_cumulative_login>>, account_cumulative_login);
  };

 private:
  void OnSuccess() override;
};

struct ConfirmCumulativeLoginRewardHandler : Handler<ConfirmCumulativeLoginRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, reward_id);
    FIELD(int, day);
    FIELD(int, expired);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, reward_char_rows);
    // Merged into the days already known and not taken as the whole calendar, so it may hold just
    // the days that changed.
    FIELD(List<Row<t_account_cumulative_login>>, account_cumulative_login);
  };

 private:
  void OnSuccess() override;
};

// Definitions, data and the account's records are stored in three dictionaries, all refilled from
// this one answer.
struct GetOnlineRewardDataHandler : Handler<GetOnlineRewardDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_online_reward_def>>, online_reward_def);
    FIELD(List<Row<t_online_reward_data>>, online_reward_data);
    FIELD(List<Row<t_account_online_reward_records>>, records_rows);
  };

 private:
  void OnSuccess() override;
};

struct ConfirmOnlineRewardHandler : Handler<ConfirmOnlineRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, type);
    FIELD(int, order);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, reward_char_rows);
    // The same row type as the records fetched by GetOnlineRewardDataHandler, and added to the
    // same dictionary.
    FIELD(List<Row<t_account_online_reward_records>>, records_rows);
  };

 private:
  void OnSuccess() override;
};

struct CheckUpdateRewardHandler : Handler<CheckUpdateRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, version);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_update_reward>>, update_reward_data);
    FIELD(Row<t_update_reward_schedule>, update_reward_schedule);
    // Two separate flags, for the preorder and for the reward itself. UpdateRewardPreorderHandler
    // later renews only this one and UpdateRewardReceiveHandler only the next.
    FIELD(bool, update_reward_preorder_record);
    FIELD(bool, update_reward_receive_record);
  };

 private:
  void OnSuccess() override;
};

// Pays nothing out: the answer is a plain WWWResponse with the new flag, so its OnSuccess stores
// that flag and does not run the inherited one.
struct UpdateRewardPreorderHandler : Handler<UpdateRewardPreorderHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, version);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(bool, update_reward_preorder_record);
  };

 private:
  void OnSuccess() override;
};

struct UpdateRewardReceiveHandler : Handler<UpdateRewardReceiveHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, version);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(bool, update_reward_receive_record);
  };

 private:
  void OnSuccess() override;
};
