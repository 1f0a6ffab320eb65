// The dice game.
#pragma once

#include "game/data/records/journeys.h"
#include "game/net/HandlerBase.h"

// Loads the game's tables, without anything about the player. That part comes with
// GetRichRecordsHandler.
struct GetRichDataHandler : Handler<GetRichDataHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_rich_grid_data>>, m_rich_grid_data);
    FIELD(List<Row<t_rich_event_data>>, m_rich_event_data);
    // Used twice by OnSuccess, once to build a dictionary and once as a plain list.
    FIELD(List<Row<t_rich_mission_data>>, m_rich_mission_data);
    FIELD(List<Row<t_rich_mission_reward>>, m_rich_mission_reward);
  };

 private:
  void OnSuccess() override;
};

// Loads where the player stands, together with both maps.
struct GetRichRecordsHandler : Handler<GetRichRecordsHandler> {
  struct Response : WWWResponse {
    // If null, the records held before are kept, but both maps and the sub map's type are still
    // replaced.
    RECORD(Response, WWWResponse)
    FIELD(Row<t_account_rich_records>, account_rich_records);
    FIELD(List<Row<t_rich_map_data>>, rich_main_map);
    FIELD(List<Row<t_rich_map_data>>, rich_sub_map);
    FIELD(int, sub_map_type);
  };

 private:
  void OnSuccess() override;
};

// Sends no fields, because the server decides the roll. The result is in dice_point of the answer.
struct RichRollDiceHandler : Handler<RichRollDiceHandler> {
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(int, dice_point);
    // The records after the move. The other moves below send them back under the same name, and a
    // null leaves the old ones.
    FIELD(Row<t_account_rich_records>, m_account_rich_records);
  };

 private:
  void OnSuccess() override;
};

// The reverse of a plain roll: here the request says what the dice show, and the answer does not
// repeat it.
struct RichLuckyDiceHandler : Handler<RichLuckyDiceHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, dice_point);
    FIELD(int, event_flag);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(Row<t_account_rich_records>, m_account_rich_records);
  };

 private:
  void OnSuccess() override;
};

// Sends the way chosen at a fork. The new position is not worked out here but comes with the
// returned records.
struct RichSelectRoadHandler : Handler<RichSelectRoadHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, direction);
    FIELD(int, grid_type);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(Row<t_account_rich_records>, m_account_rich_records);
  };

 private:
  void OnSuccess() override;
};

// The one reward call here that returns no records, so the ones held are not updated by it.
struct ConfirmRichMissionRewardHandler : Handler<ConfirmRichMissionRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, reward_id);
  };
  using Response = RewardsResponse;
};

// The answer to an offer of transport. The choice goes out as a number in enter.
struct RichEnterTransportHandler : Handler<RichEnterTransportHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, enter);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(Row<t_account_rich_records>, m_account_rich_records);
  };

 private:
  void OnSuccess() override;
};

// Needs no input. Rewards go through the base handling before the records are replaced.
struct RichFinishLapHandler : Handler<RichFinishLapHandler> {
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(Row<t_account_rich_records>, m_account_rich_records);
  };

 private:
  void OnSuccess() override;
};
