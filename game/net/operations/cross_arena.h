// The tournament of all servers.
#pragma once

#include "game/data/records/arenas.h"
#include "game/data/records/team.h"
#include "game/net/HandlerBase.h"

// Sends whole team rows. There is no OnSuccess here, so the base class alone deals with the
// answer.
struct CA_SignUpHandler : Handler<CA_SignUpHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<Row<t_account_team>>, all_team_data);
  };
};

// Declares no Response, because err_code already tells everything: 1 sets m_cross_arena_sign_up to
// true, any other value that gets here sets it to false.
struct CA_CheckSignUpHandler : Handler<CA_CheckSignUpHandler> {
 private:
  void OnSuccess() override;
};

// The body is the same as in CA_SignUpHandler; only the handler type tells a change of teams from
// a sign-up.
struct CA_UpdatTeamHandler : Handler<CA_UpdatTeamHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<Row<t_account_team>>, all_team_data);
  };
};

// The answer is a flat list with one row for each hero, not for each team. OnSuccess reads char_sn
// from every row and team_fight_points from the first of each five, and ignores a list that
// doesn't have exactly fifteen.
struct CA_GetTeamDataHandler : Handler<CA_GetTeamDataHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_cross_arena_team>>, all_team_data);
  };

 private:
  void OnSuccess() override;
};

// Each of the four record handlers has its own row type and its own global, so fetching one kind
// leaves the others as they were.
struct CA_GetAllMatchRecordsHandler : Handler<CA_GetAllMatchRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_cross_arena_records_all_match>>, all_match_records);
  };

 private:
  void OnSuccess() override;
};

struct CA_GetPreMatchRecordsHandler : Handler<CA_GetPreMatchRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_cross_arena_records_pre_match>>, pre_match_records);
  };

 private:
  void OnSuccess() override;
};

// The row type is spelled semi_final, while the field and the global say semifinal.
struct CA_GetSemiFinalMatchRecordsHandler : Handler<CA_GetSemiFinalMatchRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_cross_arena_records_semi_final_match>>, semifinal_match_records);
  };

 private:
  void OnSuccess() override;
};

struct CA_GetFinalMatchRecordsHandler : Handler<CA_GetFinalMatchRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_cross_arena_records_final_match>>, final_match_records);
  };

 private:
  void OnSuccess() override;
};

// Brings a single row, not a list, and stores it without looking inside.
struct CA_GetChampionHandler : Handler<CA_GetChampionHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_cross_arena_champion>, now_champion);
  };

 private:
  void OnSuccess() override;
};

// The bet is named by three ids. Its answer is a plain LogsResponse, left entirely to the base
// class.
struct CA_BetHandler : Handler<CA_BetHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, round_id);
    FIELD(int, match_id);
    FIELD(int, pos_id);
  };
  using Response = LogsResponse;
};

// Has neither request fields nor an OnSuccess of its own; what comes back is handled as logs.
struct CA_CheckBetBonusHandler : Handler<CA_CheckBetBonusHandler> {
  using Response = LogsResponse;
};

// Replaces the whole list of bets; nothing is merged with what was there.
struct CA_GetBetRecordsHandler : Handler<CA_GetBetRecordsHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_cross_arena_bet_records>>, bet_record_data);
  };

 private:
  void OnSuccess() override;
};

// Despite the name this is the handler whose answer is a RewardsResponse. The three results travel
// beside the rewards, so OnSuccess has to store them itself and then call the base class.
struct CA_CheckMatchRewardHandler : Handler<CA_CheckMatchRewardHandler> {
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(Row<t_cross_arena_match_result>, pre_match_result);
    FIELD(Row<t_cross_arena_match_result>, semifinal_match_result);
    FIELD(Row<t_cross_arena_match_result>, final_match_result);
  };

 private:
  void OnSuccess() override;
};

// Fetches only the list of reward records; its answer is a WWWResponse, not a RewardsResponse.
struct CA_GetMatchRewardHandler : Handler<CA_GetMatchRewardHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_cross_arena_reward_records>>, reward_record_data);
  };

 private:
  void OnSuccess() override;
};

struct CA_GetOthersTeamDataHandler : Handler<CA_GetOthersTeamDataHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<int>, other_server_codes);
    FIELD(List<std::string>, other_guids);
  };
  // The three lists run side by side: entry i of each belongs to the same player. The loop takes
  // its length from all_team_datas, so the other two must have at least as many entries.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<int>, all_server_codes);
    FIELD(List<std::string>, all_guids);
    FIELD(List<std::string>, all_team_datas);
  };

 private:
  void OnSuccess() override;
};
