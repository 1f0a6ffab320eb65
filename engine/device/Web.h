// Transfers over the web, several at once, while the frames go on.
#pragma once

#include <strings.h>

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/object.h"

namespace engine {

struct WithoutCase {
  bool operator()(const std::string& a, const std::string& b) const { return strcasecmp(a.c_str(), b.c_str()) < 0; }
};
using WebHeaders = std::map<std::string, std::string, WithoutCase>;

// What is asked for. With a form it is a POST, else a GET, which also reads file:/// addresses.
struct WebRequest {
  std::string address;
  WebHeaders headers;
  std::optional<std::string> form;  // sent as it is: WriteForm has escaped its values
  int timeout_ms = 0;               // for the whole transfer; 0 waits for as long as it takes
  std::string file;                 // where a download goes, in an existing folder; replaces an older file at the end
  std::int64_t most = 16 << 20;     // bytes that the answer may need; a longer one is an error
};

// "name=value&other=value"
std::string WriteForm(const std::vector<std::pair<std::string, std::string>>& fields);

// What has come so far, and once it is done, the answer.
struct WebAnswer {
  bool done = false;
  std::string error;  // empty when all went well; an HTTP error status is an error, too
  int status = 0;     // 0 when no server has answered
  WebHeaders headers;
  std::string bytes;  // empty when they went into a file
  std::int64_t received = 0;
  std::int64_t total = 0;  // 0 while nobody knows
};

namespace Web {

inline int patience = 15;  // seconds: an answer of which nothing comes for so long has failed

// `done` is called once, by a later Poll, and never after a Cancel.
std::shared_ptr<const WebAnswer> Start(WebRequest request, Callback<const WebAnswer&> done = {});
void Cancel(const std::shared_ptr<const WebAnswer>& answer);

// Moves everything on and hands out what has ended. Each frame calls it.
void Poll();
bool Busy();
// Polls until nothing is under way, at most so long. Tells whether that came true.
bool Wait(double seconds);

}  // namespace Web
}  // namespace engine
