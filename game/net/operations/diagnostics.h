// For the makers.
#pragma once

#include "game/net/HandlerBase.h"

// Whether both sides encipher alike.
struct PacketTest : Handler<PacketTest> {
  static constexpr auto kErrors = Errors::kNone;
  struct Request : WWWRequest {
    RECORD(Request, WWWRequest)
    FIELD(std::string, data) = "test";
    // Empty until Post fills it. It isn't the enciphered form of data, since Post uses a text of
    // its own.
    FIELD(std::string, encrypted_data);
  };
  struct Response : WWWResponse {
    RECORD(Response, WWWResponse)
    FIELD(std::string, log);
  };
  // Has to set the field before it calls Handler::Post, which takes the callback over.
  void Post(_OnResponseCallback callback) override;
};
