// Opens a session with the game server and keeps it and the clock alive.
#pragma once

#include "game/net/HandlerBase.h"

struct SessionHandler : Handler<SessionHandler> {
  static constexpr auto kSuccess = Success::kZero;
  static constexpr bool kSecret = true;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, a);  // the application's revision, in Base64
    FIELD(std::string, b);  // the device's id, in Base64
    FIELD(std::string, c);  // the platform
    FIELD(std::string, d);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, a);  // the session's id, in Base64
    FIELD(std::string, b);  // its second value, in Base64
    FIELD(std::string, c);
    FIELD(std::string, d);  // its third value, in Base64
    FIELD(std::string, e);
    FIELD(std::string, f);
    FIELD(std::string, g);
    FIELD(std::string, package_url);   // of a newer application
    FIELD(std::string, package_size);  // in MB
  };
  void Post(_OnResponseCallback callback) override;
  void HandleResponse() override;
};

struct ServerTimeSyncHandler : Handler<ServerTimeSyncHandler> {
  void HandleResponse() override;
};

struct RefreshAccountSession : Handler<RefreshAccountSession> {
  void HandleResponse() override;
};
