// One request to the game server and all that belongs to it, until its answer has been handled. Handlers are used again
// and again, so nothing of a single request is theirs: two quick taps never swap their answers.
#pragma once

#include <optional>

#include "game/net/WWWResponse.h"

namespace engine {
struct WebAnswer;
}
class HandlerBase;

// Drops new presses on widgets while it lives.
class TapGate {
 public:
  TapGate();
  TapGate(const TapGate&) = delete;
  ~TapGate();
};

struct MyWebRequest {
  // Results that no server sends.
  enum { kUnreadable = -9992, kFailed = -9993 };

  Ref<HandlerBase> handler;
  std::shared_ptr<WWWRequest> request;  // a copy
  _OnResponseCallback callback;
  std::optional<TapGate> gate;  // for a request that a tap sends
  std::string inputs;           // its text, where the answer may serve once more

  std::shared_ptr<const WebAnswer> transfer;
  std::optional<std::string> failure;  // of an exchange without an answer: why, or what the server sent instead
  std::string problem;                 // what is wrong with an answer that cannot be read

  Row<WWWResponse> response;
  int err_code = 0;
  std::string err_msg;
};
