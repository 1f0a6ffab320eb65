// What the client reports.
#pragma once

#include "game/net/HandlerBase.h"

// Sends the same three fields as SendClientLogHandler but differs in kErrors, so the two can't be
// swapped freely.
struct AddAccountInputLog : Handler<AddAccountInputLog> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, log_type);
    FIELD(int, log_cnt);
    FIELD(std::string, log_msg);
  };
};

struct SendClientLogHandler : Handler<SendClientLogHandler> {
  static constexpr auto kErrors = Errors::kNone;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, log_type);
    FIELD(int, log_cnt);
    FIELD(std::string, log_msg);
  };
};

// Sets no kErrors, so what the base class provides applies, unlike for the other three reports
// here.
struct SendQAHandler : Handler<SendQAHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(int, server_id);
    FIELD(std::string, qa_content);
    FIELD(int, version);
  };
};

// log_time travels as text and the six values after it as ints, so the caller has to format the
// time before posting.
struct AddDlLogHandler : Handler<AddDlLogHandler> {
  static constexpr auto kErrors = Errors::kNone;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, log_time);
    FIELD(int, dl_type);
    FIELD(int, dl_cnt);
    FIELD(int, dl_cnt_max);
    FIELD(int, dl_kb);
    FIELD(int, dl_speed);
    FIELD(int, dl_remain_secs);
  };
};
