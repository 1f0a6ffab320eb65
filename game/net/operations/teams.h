// Teams, and rewards for their levels.
#pragma once

#include "game/data/records/social.h"
#include "game/data/records/team.h"
#include "game/net/HandlerBase.h"

struct PlayTutorialFriendHandler : Handler<PlayTutorialFriendHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  // A caller that sets neither field sends team 1 and guid "1".
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, team_id) = 1;
    FIELD(std::string, other_guid) = "1";
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_friends_info>>, m_friends);
  };

 private:
  void OnSuccess() override;
};

// The team travels as JSON text. OnSuccess parses that same text again, so it must stay readable
// as a t_account_team.
struct AccountTeamHandler : Handler<AccountTeamHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, account_team_data);
  };
  struct Response : LogsResponse {
    // The team may be missing from the answer; then nothing is synced and just the base handling
    // runs.
    RECORD(Response, LogsResponse)
    FIELD(Row<t_account_team>, account_new_team);
  };

 private:
  void OnSuccess() override;
};

struct ConfirmTeamLevelRewardHandler : Handler<ConfirmTeamLevelRewardHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, team_level);
  };
  using Response = RewardsResponse;
};

// Level and idx are needed twice: by the server, and again after the answer, when they become the
// player's record of the purchase.
struct BuyTeamLevelPackageHandler : Handler<BuyTeamLevelPackageHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, team_level);
    FIELD(int, idx);
  };
  using Response = RewardsResponse;

 private:
  void OnSuccess() override;
};
