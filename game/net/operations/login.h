// Logs a player in.
#pragma once

#include "game/net/HandlerBase.h"

// Declares the exchanges that log a player in, with the records that describe the player and the
// device. LoginHandler and HelloWorldHandler both send device_id, device_info and login_json as
// plain strings, so a record must be turned into text before it goes into a request.
// HelloWorldHandler starts from a LoginData and handles its answer in an override, while
// LoginHandler adds only settings and fields to its base. The last two handlers send fb_token and
// my_fb_uid and are answered with invite counts.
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

// What servers are told of the device.
struct ClientSystemInfo {
  RECORD(ClientSystemInfo)
  FIELD(std::string, platform);
  FIELD(std::string, deviceName);
  FIELD(std::string, deviceModel);
  FIELD(std::string, operatingSystem);
  // Counts and sizes are strings here and in the fields below. Parse them before comparing: as
  // text, "512" sorts after "4096".
  FIELD(std::string, processorCount);
  FIELD(std::string, systemMemorySize);  // MB
  FIELD(std::string, graphicsDeviceName);
  FIELD(std::string, graphicsDeviceVendor);
  FIELD(std::string, graphicsDeviceVersion);
  FIELD(std::string, graphicsShaderLevel);
  FIELD(std::string, graphicsMemorySize);
  FIELD(std::string, screenWidth);  // pixels
  FIELD(std::string, screenHeight);

  static ClientSystemInfo CollectSystemInfo();
};

// Who wants to come in, and how. Made with the chosen server and the present time.
struct LoginData {
  RECORD(LoginData)
  LoginData();
  FIELD(std::string, svn_revision);
  FIELD(std::string, server_code);
  FIELD(std::string, account_email);
  FIELD(std::string, account_passwd_md5);
  FIELD(std::string, account_username);  // of a new account
  FIELD(std::string, channel_id) = "0";
  FIELD(std::string, channel_token);  // the device's identifier when it is all that there is
  FIELD(std::string, accountId);
  FIELD(std::string, creator);
  FIELD(std::string, nickName);
  // `register` is a reserved word in C++ and can't name a member, so the member is is_new and the
  // other name is given as a string.
  FIELD_NAMED("register", is_new, bool) = false;
  FIELD(bool, gm) = false;
  FIELD(std::string, t);
  FIELD(std::string, persistentDataPath);
};

struct HelloWorldHandler : Handler<HelloWorldHandler> {
  static constexpr bool kSecret = true;
  // Returns nothing, so a caller that needs the outcome has to pass a callback. The data is taken
  // by const reference and the caller's record stays as it was.
  void Login(const LoginData& data, _OnResponseCallback callback);
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, device_id);
    FIELD(std::string, device_info);
    FIELD(std::string, login_json);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, server_code);
    // The one field that LoginHandler's answer doesn't have.
    FIELD(std::string, server_guid);
    FIELD(std::string, account_code);
    FIELD(std::string, account_guid);
    FIELD(std::string, account_fbid);
    FIELD(std::string, account_username);
    FIELD(int, diff_device_flag);
    FIELD(std::string, debug);
  };

 private:
  // Takes the place of the base's handling of an answer, so what the base does there happens only
  // if the override calls it.
  void HandleResponse() override;
  void TakeIdentity();
};

struct FbLoginCheckHandler : Handler<FbLoginCheckHandler> {
  static constexpr auto kErrors = Errors::kNone;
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
  static constexpr auto kErrors = Errors::kNone;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, fb_token);
    FIELD(std::string, my_fb_uid);
    // One request can name several uids, but the answer holds a single invite_amount and no result
    // for each uid.
    FIELD(List<std::string>, ta_fb_uids);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(int, invite_amount);
  };
};
