// The event lottery.
#pragma once

#include "game/data/records/activities.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

// One answer brings all four parts of the lottery, and OnSuccess passes each to its own
// GameDataSystem call, so a new part needs both a FIELD here and a line there.
struct GetEventLotteryDataHandler : Handler<GetEventLotteryDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_event_lottery_data>, event_lottery_data_row);
    FIELD(List<Row<t_event_lottery_reward>>, event_lottery_reward_rows);
    FIELD(List<Row<t_event_lottery_show_characters>>, event_lottery_show_characters_rows);
    FIELD(List<Row<t_event_lottery_description>>, event_lottery_description_rows);
  };

 private:
  void OnSuccess() override;
};

// There is no OnSuccess here, so the one from Handler runs. The answer is a RewardsResponse with
// warehouse rows added to it.
struct EventLotteryDrawHandler : Handler<EventLotteryDrawHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, draw_box);
    FIELD(int, draw_count);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
  };
};

// The single my_record comes apart from the list, and the two go on as separate arguments.
struct GetEventLotteryRankHandler : Handler<GetEventLotteryRankHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_account_event_lottery_record>, my_record);
    FIELD(List<Row<t_account_event_lottery_record>>, records);
  };

 private:
  void OnSuccess() override;
};
