// Chat, announcements and rankings.
#pragma once

#include "game/data/records/account.h"
#include "game/data/records/arenas.h"
#include "game/data/records/social.h"
#include "game/net/HandlerBase.h"

// Declares no Request, as the question has no fields of its own.
struct GetAnnounceListHandler : Handler<GetAnnounceListHandler> {
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_announce_list>>, announce_list);
  };
  void OnSuccess() override;
};

// The answer keeps my_data apart from all_data, and the two go to different setup functions,
// my_data first.
struct GetLeaderInfoHandler : Handler<GetLeaderInfoHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(List<std::string>, guid_sns);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(Row<t_account_leader_info>, my_data);
    FIELD(List<Row<t_account_leader_info>>, all_data);
  };
  void OnSuccess() override;
};

struct RefreshMarqueeHandler : Handler<RefreshMarqueeHandler> {
  // Handler gets the struct itself as its template argument, which lets it read constants and
  // nested types such as this one from the derived side.
  static constexpr auto kErrors = Errors::kNoAnswer;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::int64_t, sn);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_marquee>>, rows);
  };

 private:
  // Private, yet still reached, since the base class calls it as a virtual.
  void OnSuccess() override;
};

// The request has no channel field. The channel id is added on this side, when OnSuccess builds
// the messages from the list.
struct GetSystemMarqueeListHandler : Handler<GetSystemMarqueeListHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr auto kSuccess = Success::kZeroOrOne;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, md5);
    FIELD(int, tag);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_system_marquee>>, system_marquee_list);
  };

 private:
  void OnSuccess() override;
};

struct GetRankingDataHandler : Handler<GetRankingDataHandler> {
  static constexpr int kLastAnswerSeconds = 1;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, table_id);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(List<Row<t_ranking_groupdata>>, top10);
    // May be null. OnSuccess then stores a row with ranking -1 in its place, so readers of
    // m_ranking_mydata needn't tell the two cases apart.
    FIELD(Row<t_ranking_mydata>, mydata);
  };

 private:
  void OnSuccess() override;
};

struct ChatroomGetMessageHandler : Handler<ChatroomGetMessageHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chatroom_id);
    FIELD(int, client_sys_sn);
    FIELD(int, client_msg_sn);
    FIELD(int, get_latest);
  };
  // messages_json is a list of strings packed into one string, so it is parsed a second time after
  // the answer itself has been read.
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, messages_json);
    // Stored only when messages_json has something in it.
    FIELD(int, latest_sys_sn);
    FIELD(int, latest_msg_sn);
    FIELD(int, pastest_msg_sn);
  };
  void OnSuccess() override;
};

struct ChatroomAddMessageHandler : Handler<ChatroomAddMessageHandler> {
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, chatroom_id);
    FIELD(int, client_msg_sn);
    FIELD(std::string, message);
    FIELD(std::string, receiver_name);
  };
  // messages_json, latest_msg_sn and pastest_msg_sn must keep the same names as in
  // ChatroomGetMessageHandler, because TakeMessages is a template that reads them by name from
  // both. The LogsResponse part is left to Handler::OnSuccess.
  struct Response : LogsResponse {
    RECORD(Response, LogsResponse)
    FIELD(std::string, messages_json);
    FIELD(int, latest_msg_sn);
    FIELD(int, pastest_msg_sn);
  };
  void OnSuccess() override;
};
