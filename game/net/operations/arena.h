// The ranked arena.
#pragma once

#include "game/data/records/arenas.h"
#include "game/data/records/shops.h"
#include "game/data/records/team.h"
#include "game/data/records/warehouse.h"
#include "game/net/CommonRequests.h"
#include "game/net/HandlerBase.h"
#include "game/net/HeroesResponse.h"

// The answer is of the kind that carries logs, but kReplaysLogs switches their replay off for this
// handler.
struct PVPConferenceSignUpHandler : Handler<PVPConferenceSignUpHandler> {
  static constexpr bool kReplaysLogs = false;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, pvp_team_id);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(int, is_success);
  };
};

// Sends no fields of its own. The answer gives the group and the player's row, from which
// OnSuccess also makes a second row in the shape of the ranking lists.
struct PVPB_GetMyData_Handler : Handler<PVPB_GetMyData_Handler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, pvp_group);
    // May be null, and then OnSuccess ignores the rest of the answer as well.
    FIELD(Row<t_pvpb_mydata>, data);
    // When not empty, it sets the timer that holds back the next challenge.
    FIELD(std::string, match_time);
  };

 private:
  void OnSuccess() override;
};

// Fetches the top of a group and the rows around the player. The handler numbers the rows itself,
// using the place given in the request.
struct PVPB_GetGroupData_Handler : Handler<PVPB_GetGroupData_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, pvp_group);
    FIELD(int, my_game_points) = 1000;
    // Used twice: it is sent to the server, and OnSuccess reads it back to number up10 and down10.
    // Left unset, both lists get wrong places.
    FIELD(int, my_ranking);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_pvpb_groupdata>>, top10);
    // Ordered from better to worse, with the last row directly above the player.
    FIELD(List<Row<t_pvpb_groupdata>>, up10);
    // Starts with the row directly below the player.
    FIELD(List<Row<t_pvpb_groupdata>>, down10);
  };

 private:
  void OnSuccess() override;
};

// Fetches a team just to look at. Its heroes go to the observed ones, and the line-up goes into
// the observed team if there is one.
struct PVPB_GetOpponentTeamData_Handler : Handler<PVPB_GetOpponentTeamData_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, guid) = "0";
  };
  // Has no sub_sk fields, unlike the answer of PVPB_GetOpponentCharData_Handler, yet TakeTeam has
  // to accept both.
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

// Fetches the opponents to choose from, together with the time left until they can change.
struct PVPB_GetMyOpponent_Handler : Handler<PVPB_GetMyOpponent_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, refresh);
    // The field is called "auto" in the message. That word is reserved in C++, so the member needs
    // the underscore.
    FIELD_NAMED("auto", auto_, int);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, refresh_timer_interval);
    FIELD(Row<t_pvpb_match_opponent>, match_opponents);
    // A row that shares the player's place below the top ten is moved down by one after arrival.
    FIELD(List<Row<t_pvpb_groupdata>>, match_opponents_data);
  };

 private:
  void OnSuccess() override;
};

// Reports how a fight ended. The answer's counters can come packed in match_logs, and OnSuccess
// unpacks them before the base handling runs.
struct PVPB_SaveMatchResult_Handler : Handler<PVPB_SaveMatchResult_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, opponent_guid) = "0";
    FIELD(int, match_result);
    FIELD(std::string, stage_key);
    FIELD(std::string, revenge) = "0";
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, match_time);
    // Parts separated by commas. From six parts on, they take precedence over the separate number
    // fields below.
    FIELD(std::string, match_logs);
    // Set to 0 whenever match_logs has six parts or more, whatever the server sent here.
    FIELD(int, match_points);
    FIELD(int, arena_coins);
    FIELD(int, match_counter);
    FIELD(int, win_in_a_row);
    FIELD(int, pvp_ranking);
    FIELD(int, reward_gold);
  };

 private:
  void OnSuccess() override;
};

// No OnSuccess of its own, so the effect of buying comes in through the base handling of the logs.
struct PVPB_BuyPoints_Handler : Handler<PVPB_BuyPoints_Handler> {
  using Response = LogsResponse;
};

// Fetches all that is needed to fight an opponent: heroes, line-up, karma and the stage to play.
struct PVPB_GetOpponentCharData_Handler : Handler<PVPB_GetOpponentCharData_Handler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, opponent_guid) = "0";
    FIELD(std::string, revenge) = "0";
  };
  struct Response : HeroesResponse {
    RECORD(Response, HeroesResponse)
    FIELD(std::string, stage_key);
    FIELD(std::string, main_sn_1);
    FIELD(std::string, main_sn_2);
    FIELD(std::string, main_sn_3);
    FIELD(std::string, sub_sn_1);
    FIELD(std::string, sub_sn_2);
    FIELD(int, sub_sk_1);
    FIELD(int, sub_sk_2);
    FIELD(std::string, m_karma_data);
  };
  // Public, while the other handlers in here keep theirs private, so it can also be called from
  // outside.
  void OnSuccess() override;
};

// Sends the player's line-up by sn. OnSuccess stores the team that comes back, not the one that
// was sent.
struct PVPB_UpdateMyTeam_Handler : Handler<PVPB_UpdateMyTeam_Handler> {
  static constexpr bool kReplaysLogs = false;
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, main_sn_1);
    FIELD(std::string, main_sn_2);
    FIELD(std::string, main_sn_3);
    FIELD(std::string, sub_sn_1);
    FIELD(std::string, sub_sn_2);
    FIELD(int, sub_sk_1);
    FIELD(int, sub_sk_2);
  };
  struct Response : LogsResponse {
    // May be null. The sns of the teams are rebuilt all the same.
    RECORD(Response, LogsResponse)
    FIELD(Row<t_account_team>, account_new_team);
  };

 private:
  void OnSuccess() override;
};

// The rewards are kept twice, as a list and by range of places, and both hold the same rows.
struct PVPB_GetRewardList_Handler : Handler<PVPB_GetRewardList_Handler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_pvpb_rewards>>, rewards);
  };

 private:
  void OnSuccess() override;
};

// Unlike the refresh and the purchase below, this one writes the shop data itself.
struct PVPB_GetAccountPvpbShopHandler : Handler<PVPB_GetAccountPvpbShopHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr int kLastAnswerSeconds = 1;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_secret_shop_data>>, rows);
  };

 private:
  void OnSuccess() override;
};

// The answer has no shop rows of its own, only logs, and there is no OnSuccess here to store a new
// shop.
struct PVPB_RefreshAccountPvpbShopHandler : Handler<PVPB_RefreshAccountPvpbShopHandler> {
  using Response = LogsResponse;
};

// Shares its request with other shops and leaves the rewards to the base handling.
struct PVPB_BuyPvpbShopItemHandler : Handler<PVPB_BuyPvpbShopItemHandler> {
  using Request = ShopItemRequest;
  using Response = RewardsResponse;
};
