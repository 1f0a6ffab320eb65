// Begins and ends of fights.
#pragma once

#include "game/data/StartedFights.h"
#include "game/data/records/account.h"
#include "game/data/records/stages.h"
#include "game/data/records/warehouse.h"
#include "game/net/HandlerBase.h"
#include "game/net/HeroesResponse.h"

// Opens an ordinary stage. The answer must be a HeroesResponse, because OnSuccess gives it to
// TakeSupporter; the key, the reward money and the item count are added to it.
struct PlayStageStartHandler : Handler<PlayStageStartHandler>, StartedStage {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(int, team_id);
    // Empty if nobody sets it, unlike the friend_guid of PlayStageEndHandler, which then goes out
    // as "0".
    FIELD(std::string, friend_guid);
    FIELD(std::string, friend_main_char_sn);
  };
  struct Response : HeroesResponse {
    RECORD(Response, HeroesResponse)
    FIELD(std::string, stage_key);
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(List<Row<t_account_stage_rewards>>, account_stage_rewards);
    // OnSuccess passes this straight to the reward box, whereas an event stage may first replace
    // it with the figure from its table.
    FIELD(int, reward_money);
    FIELD(int, reward_item_cnt);
  };

  // 5940 / 60 makes 99 minutes. Event, boss and force stages each have a constant of their own
  // with 60 seconds, so they don't follow a change here.
  static constexpr int kUsualSeconds = 5940;  // for stages that name no limit

  // One static slot for the whole program: it outlives the handler, and setting it again replaces
  // the callback that was waiting.
  static inline _OnResponseCallback m_test_callback;  // waits while the stage is loaded
  // Both are public, unlike the OnSuccess of the ends, so code outside the handler can call them.
  void HandleResponse() override;
  void OnSuccess() override;
};

// Reports a finished stage. OnSuccess clears the key that PlayStageStartHandler kept, so whoever
// fills this request has to read the key before the answer comes.
struct PlayStageEndHandler : Handler<PlayStageEndHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(int, team_id);
    FIELD(std::string, friend_guid) = "0";
    // An int and not a bool. It goes into the stage log as it is, and the end of an event stage
    // compares it with 0.
    FIELD(int, win);
    FIELD(int, game_timer);
    FIELD(std::string, stage_key);
    FIELD(int, reward_money);
    FIELD(int, killed_enemies);
    // This is the client's count. The log takes the stage_star of the Response instead, so the two
    // may differ.
    FIELD(int, stage_star);
    FIELD(int, tutorial_id);
    FIELD(std::string, game_log);
    FIELD(std::string, last_adv_sn) = "0";
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(std::string, current_stage);
    // One string with commas between the names, so a name must not contain a comma itself.
    FIELD(std::string, unlock_stages);
    FIELD(int, stage_star);
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(List<Row<t_account_adventure_record>>, account_adventure_record_rows);
  };

 private:
  void OnSuccess() override;
};

// Start and end in one call: there is no key, win or timer to send, and the answer is a
// RewardsResponse at once.
struct PlayEventStageQuicklyHandler : Handler<PlayEventStageQuicklyHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(int, team_id);
    FIELD(std::string, last_adv_sn) = "0";
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(List<Row<t_account_adventure_record>>, account_adventure_record_rows);
  };

 private:
  void OnSuccess() override;
};

// The answer has no reward money or item count, so OnSuccess leaves the reward box alone, though
// it does reset the logs and take the supporter.
struct PlayChapterLordStartHandler : Handler<PlayChapterLordStartHandler>, StartedChapterLord {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(std::string, friend_guid);
    FIELD(std::string, friend_main_char_sn);
  };
  struct Response : HeroesResponse {
    RECORD(Response, HeroesResponse)
    FIELD(std::string, stage_key);
  };

  void OnSuccess() override;
};

struct PlayChapterLordEndHandler : Handler<PlayChapterLordEndHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, win);
    FIELD(int, game_timer);
    // Read from the request again after the answer has come: OnSuccess hands it with game_timer
    // and win to SetChapterLordScoreData, beside the answered score.
    FIELD(float, team_hp);
    FIELD(std::string, stage_key);
    FIELD(std::string, game_log);
    FIELD(std::string, last_adv_sn) = "0";
  };
  // A LogsResponse with a score; the other ends of fights here answer a RewardsResponse.
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(float, score);
    FIELD(float, score_gap);
    FIELD(int, rankup_order);
  };

 private:
  void OnSuccess() override;
};

// Overrides HandleResponse besides OnSuccess, because the error for changed events needs work of
// its own that a success doesn't.
struct PlayEventStageStartHandler : Handler<PlayEventStageStartHandler>, StartedEventStage {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(std::string, friend_guid);
    FIELD(std::string, friend_main_char_sn);
  };
  struct Response : HeroesResponse {
    RECORD(Response, HeroesResponse)
    FIELD(std::string, stage_key);
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(List<Row<t_account_stage_rewards>>, account_stage_rewards);
    // OnSuccess may write over this with the reward_money of the stage's table row, so afterwards
    // the answered figure can be gone.
    FIELD(int, reward_money);
    FIELD(int, reward_item_cnt);
  };

  static constexpr int kUsualSeconds = 60;

  // Four of the starts have such a slot, each its own, so a callback waiting for one kind of stage
  // isn't replaced by another kind.
  static inline _OnResponseCallback m_test_callback;  // waits while the stage is loaded
  void HandleResponse() override;
  void OnSuccess() override;
};

// Sends no stars, unlike PlayStageEndHandler, and OnSuccess logs a 0 in their place.
struct PlayEventStageEndHandler : Handler<PlayEventStageEndHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(int, win);
    FIELD(int, game_timer);
    FIELD(std::string, stage_key);
    FIELD(int, reward_money);
    FIELD(std::string, game_log);
    FIELD(std::string, last_adv_sn) = "0";
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(std::string, current_stage);
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
    FIELD(List<Row<t_account_adventure_record>>, account_adventure_record_rows);
    // Goes to SetupTimer after the base step, whether the fight was won or lost.
    FIELD(Row<t_account_warehouse_timer>, timer_data);
  };

 private:
  void OnSuccess() override;
};

// Its stage log is written from the chapter, stage and rank ids of the Request, so these must be
// set even though the answer repeats none of them.
struct PlayDailyBossStartHandler : Handler<PlayDailyBossStartHandler>, StartedDailyBoss {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(std::string, friend_guid);
    FIELD(std::string, friend_main_char_sn);
  };
  struct Response : HeroesResponse {
    RECORD(Response, HeroesResponse)
    FIELD(std::string, stage_key);
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
  };

  static constexpr int kUsualSeconds = 60;

  static inline _OnResponseCallback m_test_callback;  // waits while the stage is loaded
  void OnSuccess() override;
};

// With no OnSuccess here, the one from Handler deals with the answer. No other handler for fights
// sets kIsProgress.
struct PlayDailyBossEndHandler : Handler<PlayDailyBossEndHandler> {
  static constexpr bool kIsProgress = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(int, win);
    // Spelt demage here and damage in PlayForceStageEndHandler; callers must name each field as it
    // stands.
    FIELD(int, demage);
    FIELD(int, game_timer);
    FIELD(std::string, stage_key);
    FIELD(int, reward_money);
    FIELD(std::string, damage_logs);
    FIELD(std::string, game_log);
    FIELD(std::string, last_adv_sn) = "0";
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(std::string, current_stage);
    FIELD(int, reward_package);
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
  };
};

// The caller sends a record and a confirm, not a stage: chapter, stage and rank come back in the
// answer.
struct PlayAdvStageStartHandler : Handler<PlayAdvStageStartHandler>, StartedAdvStage {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, record_sn) = "0";
    FIELD(int, confirm);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(std::string, stage_key);
  };

  void OnSuccess() override;
};

// Clears the kept key as PlayStageEndHandler does, but writes no stage log and sends no chapter,
// stage or rank ids.
struct PlayAdvStageEndHandler : Handler<PlayAdvStageEndHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, win);
    FIELD(int, game_timer);
    FIELD(std::string, stage_key);
    FIELD(std::string, game_log);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
  };

 private:
  void OnSuccess() override;
};

// No friend goes out and no HeroesResponse comes back, so OnSuccess just keeps the key and goes on
// to the base.
struct PlayForceStageStartHandler : Handler<PlayForceStageStartHandler>, StartedForceStage {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(std::string, stage_key);
  };

  static constexpr int kUsualSeconds = 60;

  static inline _OnResponseCallback m_test_callback;  // waits while the stage is loaded
  void OnSuccess() override;
};

// OnSuccess logs the stage whether it was won or lost, with the sent win in the entry; an event
// stage is logged just for a win.
struct PlayForceStageEndHandler : Handler<PlayForceStageEndHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
    FIELD(int, stage_id);
    FIELD(int, rank_id);
    FIELD(int, win);
    FIELD(int, damage);
    FIELD(int, game_timer);
    FIELD(std::string, stage_key);
    FIELD(int, reward_money);
    FIELD(int, boss_max_hp);
    FIELD(std::string, damage_logs);
    FIELD(std::string, game_log);
    FIELD(std::string, last_adv_sn) = "0";
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(std::string, current_stage);
    FIELD(int, reward_package);
    FIELD(List<Row<t_account_warehouse_char>>, account_warehouse_char_rows);
  };

 private:
  void OnSuccess() override;
};

// A room_id takes the place of the chapter, stage and rank ids, and the end of the fight is
// reported with a room_id too.
struct PlayTeamStageStartHandler : Handler<PlayTeamStageStartHandler>, StartedTeamStage {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
  };
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, stage_key);
  };

  void OnSuccess() override;
};

struct PlayTeamStageEndHandler : Handler<PlayTeamStageEndHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, room_id);
    FIELD(int, win);
    FIELD(std::string, stage_key);
    FIELD(std::string, damage_logs);
    FIELD(std::string, game_log);
  };
  // A row type declared just for this handler. The rows go through TakeTeamStageRewards, and the
  // result replaces the reward list of the fight before.
  struct TS_RewardData {
    RECORD(TS_RewardData)
    FIELD(std::string, guid);
    FIELD(int, type);
    FIELD(int, reward_time);
    FIELD(std::string, cid);
    FIELD(int, reward_type);
    FIELD(int, item_id);
    FIELD(int, amount);
    FIELD(int, get_flag);
  };
  struct Response : RewardsResponse {
    RECORD(Response, RewardsResponse)
    FIELD(List<Row<TS_RewardData>>, reward_datas);
  };

 private:
  void OnSuccess() override;
};
