// What travels with every request to the game server and with every answer.
#pragma once

#include "game/game.h"

struct WWWRequest {
  RECORD(WWWRequest)
  FIELD(std::string, account_guid);  // the account that it is made for
};

struct WWWResponse {
  RECORD(WWWResponse)
  virtual ~WWWResponse() = default;
  FIELD(int, err_code) = 0;     // below 0 a failure; some operations give 1 a meaning of its own
  FIELD(std::string, err_msg);  // chooses the text that is shown, together with the code
  FIELD(std::string, t);        // the server's time now
};

// The answer of most operations that change the account: lines that GameDataSystem replays.
struct LogsResponse : WWWResponse {
  RECORD(LogsResponse, WWWResponse)
  FIELD(List<std::string>, logs);
};

// Its lines begin a new capture of rewards, so that a screen can show what exactly this answer brought in.
struct RewardsResponse : LogsResponse {
  RECORD(RewardsResponse, LogsResponse)
};

// The answer, or none when there is none that can be read, with its code and message. Called once for each post.
using _OnResponseCallback = Callback<const Row<WWWResponse>&, int, const std::string&>;
