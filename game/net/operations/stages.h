// The campaign's stages, beside their fights.
#pragma once

#include "game/data/records/social.h"
#include "game/data/records/stages.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"

struct CheckGameMoneyHandler : Handler<CheckGameMoneyHandler> {
  static constexpr auto kSuccess = Success::kZero;
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, game_money);
    FIELD(int, game_gold);
    FIELD(int, friend_points);
    FIELD(std::string, debug_data);
  };
  // Stores all three amounts and sends at most one update for them.
  void OnSuccess() override;
};

struct PlayStageFriendHandler : Handler<PlayStageFriendHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  // team_id stays 1 unless the caller sets it.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, team_id) = 1;
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_account_friends_info>>, m_friends);
  };

 private:
  void OnSuccess() override;
};

struct PlayStageQuicklyHandler : Handler<PlayStageQuicklyHandler> {
  // chapter_id, stage_id, rank_id and play_times are read back after success to write the stage
  // log, so they have to describe exactly what was played. A request that sets no play_times
  // counts as one play.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(int, team_id);
    FIELD(int, play_times) = 1;
    FIELD(int, team_fight_points);
    FIELD(std::string, game_log);
    FIELD(std::string, last_adv_sn) = "0";
  };
  // The second name given to RECORD is the direct base, here RewardsResponse and not WWWResponse;
  // the two have to change together.
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(List<Row<t_account_adventure_record>>, account_adventure_record_rows);
  };

 private:
  void OnSuccess() override;
};

struct ConfirmStageFullStarRewardHandler : Handler<ConfirmStageFullStarRewardHandler> {
  // rank_id stands before stage_id here, while GetAccountStageLog is given the stage first. All
  // are int, so a swapped pair would compile and mark another stage.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, rank_id);
    FIELD(int, stage_id);
  };
  using Response = RewardsResponse;

 private:
  void OnSuccess() override;
};

struct ConfirmChapterRewardHandler : Handler<ConfirmChapterRewardHandler> {
  // No stage_id, because the reward belongs to a chapter at one rank.
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, rank_id);
  };
  // account_chapter_reward_row is a list despite its name, and goes whole to
  // UpdateAccountChapterReward.
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_chapter_reward>>, account_chapter_reward_row);
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
  };

 private:
  void OnSuccess() override;
};

// Has no OnSuccess of its own, so nothing here stores fight_points; whoever asked reads it from
// the response.
struct UpdateTeamFightPointsHandler : Handler<UpdateTeamFightPointsHandler> {
  static constexpr auto kSuccess = Success::kZero;
  static constexpr bool kIsProgress = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, team_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, fight_points);
  };
};
