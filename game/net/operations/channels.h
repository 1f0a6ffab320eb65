// Asks the game server whether a login channel's token holds.
#pragma once

#include "game/net/HandlerBase.h"

struct CheckChannelTokenLumoHandler : Handler<CheckChannelTokenLumoHandler> {
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_token);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, channel_uid);
  };
};

struct CheckChannelTokenFennHandler : Handler<CheckChannelTokenFennHandler> {
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_token);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, accountId);
    FIELD(std::string, creator);
    FIELD(std::string, nickName);
  };
};

struct CheckChannelTokenYurnHandler : Handler<CheckChannelTokenYurnHandler> {
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_uid);
    FIELD(std::string, channel_token);
  };
};

struct CheckChannelTokenDunmereHandler : Handler<CheckChannelTokenDunmereHandler> {
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_token);
    FIELD(std::string, channel_uid);
    FIELD(std::string, ip);
    FIELD(std::string, ref_code);
    FIELD(int, is_sandbox);
    FIELD(int, local_test);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, channel_uid);
    FIELD(std::string, ref_code);
  };
};

struct CheckChannelTokenFacebookHandler : Handler<CheckChannelTokenFacebookHandler> {
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_uid);
    FIELD(std::string, channel_token);
    FIELD(int, local_test);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, channel_uid);
    FIELD(std::string, channel_uname);
  };
};

struct CheckChannelTokenBrenloHandler : Handler<CheckChannelTokenBrenloHandler> {
  static constexpr auto kSuccess = Success::kOne;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(int, channel_id);
    FIELD(std::string, channel_token);
    FIELD(int, brenlo_channel_id);
    FIELD(int, local_test);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, channel_uid);
    FIELD(int, user_type);
    FIELD(int, adult);
  };
};
