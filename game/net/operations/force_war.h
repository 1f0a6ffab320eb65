// The war of the forces.
#pragma once

#include "game/data/StartedFights.h"
#include "game/data/records/forces.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"
#include "game/net/HeroesResponse.h"

// Declares the requests of the force war, with what they send and what comes back. Every struct
// hands itself to Handler as the template argument, which lets the base work with that struct's
// own Request and Response types. A handler that has to act on its answer overrides OnSuccess, and
// the rest keep the inherited one. A fight runs through several of them: the match answer
// describes the opponent, the start answer carries a stage_key, and the result request has a
// stage_key field to be filled.
struct GVG_GetWarehouseCharData_Handler : Handler<GVG_GetWarehouseCharData_Handler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_force_warehouse_char>>, force_warehouse_chars);
  };

 private:
  // Private does not hinder the base: OnSuccess is virtual there, so a call made through Handler
  // still arrives here, while outside code cannot call it on this type.
  void OnSuccess() override;
};

struct GVG_FightStandbyHandler : Handler<GVG_FightStandbyHandler> {
  using Response = LogsResponse;
};

// Derives from StartedForceWarFight as well, publicly because it is a struct, so a pointer to this
// handler also converts to that type. Its OnSuccess is public, unlike the other overrides in this
// header.
struct GVG_FightStartHandler : Handler<GVG_FightStartHandler>, StartedForceWarFight {
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, stage_key);
  };

  void OnSuccess() override;
};

struct GVG_FightMatchHandler : Handler<GVG_FightMatchHandler> {
  struct Response : HeroesResponse {
    RECORD(Response, HeroesResponse)
    FIELD(std::string, opponent_guid);
    FIELD(std::string, team_name);
    FIELD(int, team_level);
    FIELD(int, force_id);
    FIELD(int, fight_points);
    // Three main and two sub places are fields of their own and not a list, so each keeps its
    // position even when another is empty. GVG_GetOpponentTeamData_Handler answers with the same
    // five names.
    FIELD(std::string, main_sn_1);
    FIELD(std::string, main_sn_2);
    FIELD(std::string, main_sn_3);
    FIELD(std::string, sub_sn_1);
    FIELD(std::string, sub_sn_2);
    FIELD(std::string, m_karma_data);
    FIELD(List<Row<t_force_warehouse_char>>, m_force_chars);
    // These rows are of the type that GVG_GetRankCommandRecordsHandler fetches; m_commands below
    // has the account's type, the one in the answer of GVG_GetInspireRecordsHandler.
    FIELD(List<Row<t_force_command_records>>, m_rank_commands);
    FIELD(List<Row<t_account_force_command_records>>, m_commands);
  };

 private:
  void OnSuccess() override;
};

struct GVG_FightResultHandler : Handler<GVG_FightResultHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, win_flag);
    FIELD(List<std::string>, win_sns);
    FIELD(List<std::string>, lose_sns);
    // From here to buff_stack_4s the lists are independent fields. Nothing in the type makes their
    // lengths agree, so that is up to whoever fills them.
    FIELD(List<std::string>, char_sns);
    FIELD(List<int>, char_hps);
    FIELD(List<int>, buff_stack_1s);
    FIELD(List<int>, buff_stack_3s);
    FIELD(List<int>, buff_stack_4s);
    FIELD(std::string, stage_key);
  };
  using Response = LogsResponse;

 private:
  void OnSuccess() override;
};

struct GVG_RankCommandHandler : Handler<GVG_RankCommandHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, command_id);
  };
  using Response = LogsResponse;
};

struct GVG_InspireHandler : Handler<GVG_InspireHandler> {
  using Response = LogsResponse;
};

struct GVG_GetRankingRewardHandler : Handler<GVG_GetRankingRewardHandler> {
  using Response = LogsResponse;

 private:
  void OnSuccess() override;
};

struct GVG_CheckFightTimesRewardHandler : Handler<GVG_CheckFightTimesRewardHandler> {
  using Response = LogsResponse;

 private:
  void OnSuccess() override;
};

// A request sent without choosing a hero carries the text "0" as char_sn and not an empty string.
struct GVG_UseGoldPelletHandler : Handler<GVG_UseGoldPelletHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, char_sn) = "0";
  };
  using Response = LogsResponse;
};

struct GVG_GetRankCommandRecordsHandler : Handler<GVG_GetRankCommandRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_force_command_records>>, records);
  };

 private:
  void OnSuccess() override;
};

// The answer holds a single Row although the field is called records, so it is tested and read as
// one row, not looped over.
struct GVG_GetRankCommandReleaseRecordsHandler : Handler<GVG_GetRankCommandReleaseRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_force_command_release_records>, records);
  };

 private:
  void OnSuccess() override;
};

struct GVG_GetInspireRecordsHandler : Handler<GVG_GetInspireRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_account_force_command_records>, records);
  };

 private:
  void OnSuccess() override;
};

struct GVG_GetBroadcastRecordsHandler : Handler<GVG_GetBroadcastRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_force_event_broadcast_records>>, records);
  };

 private:
  void OnSuccess() override;
};

struct GVG_GetOpponentTeamData_Handler : Handler<GVG_GetOpponentTeamData_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, guid) = "0";
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, main_sn_1);
    FIELD(std::string, main_sn_2);
    FIELD(std::string, main_sn_3);
    FIELD(std::string, sub_sn_1);
    FIELD(std::string, sub_sn_2);
    FIELD(List<Row<t_account_warehouse_char>>, m_chars);
  };

 private:
  void OnSuccess() override;
};
