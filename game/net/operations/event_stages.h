// Event stages, daily bosses and chapter lords.
#pragma once

#include "game/data/records/stages.h"
#include "game/net/HandlerBase.h"

struct GetChapterLordsDataHandler : Handler<GetChapterLordsDataHandler> {
  // One second, set for this handler alone. GetEventStageDataHandler has its own copy of the
  // number, so a change here doesn't reach it.
  static constexpr int kLastAnswerSeconds = 1;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_chapter_lords_records>>, data);
  };

 private:
  void OnSuccess() override;
};

// Asks about one chapter_id and gets just an amount back; OnSuccess stores that amount without the
// chapter it was asked for.
struct GetChapterLordTexHandler : Handler<GetChapterLordTexHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chapter_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, amount);
  };

 private:
  void OnSuccess() override;
};

struct GetEventStageDataHandler : Handler<GetEventStageDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr int kLastAnswerSeconds = 1;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_event_stage_data>>, event_stage_data);
  };

 private:
  void OnSuccess() override;
};

// The row may be missing from the answer, and OnSuccess then changes nothing. It is a single Row,
// where the event stages come as a List.
struct GetEventStageDailyBossDataHandler : Handler<GetEventStageDailyBossDataHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_event_stage_daily_boss_data>, daily_boss_stage_data);
  };

 private:
  void OnSuccess() override;
};
