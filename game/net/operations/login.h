// Logs a player in.
#pragma once

#include "game/net/HandlerBase.h"

struct LoginHandler : Handler<LoginHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, device_id);
    FIELD(std::string, device_info);
    FIELD(std::string, login_json);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, server_code);
    FIELD(std::string, account_code);
    FIELD(std::string, account_guid);
    FIELD(std::string, account_fbid);
    FIELD(std::string, account_username);
    FIELD(int, diff_device_flag);
    FIELD(std::string, debug);
  };
};

struct HelloWorldHandler : Handler<HelloWorldHandler> {
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, device_id);
    FIELD(std::string, device_info);
    FIELD(std::string, login_json);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, server_code);
    FIELD(std::string, server_guid);
    FIELD(std::string, account_code);
    FIELD(std::string, account_guid);
    FIELD(std::string, account_fbid);
    FIELD(std::string, account_username);
    FIELD(int, diff_device_flag);
    FIELD(std::string, debug);
  };
};

struct FbLoginCheckHandler : Handler<FbLoginCheckHandler> {
  static constexpr auto kErrors = Errors::kNoAnswer;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, fb_token);
    FIELD(std::string, my_fb_uid);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, invite_amount);
    FIELD(int, invite_limit);
  };
};

struct FbInviteFriendsHandler : Handler<FbInviteFriendsHandler> {
  static constexpr auto kSuccess = Success::kZero;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, fb_token);
    FIELD(std::string, my_fb_uid);
    FIELD(List<std::string>, ta_fb_uids);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, invite_amount);
  };
};
