// The stand-in for the real game server. It keeps one account: an operation has a rule (peer/rules), or answers with
// the account's rows, with what was written down for all players, or with its bare success.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "peer/Rule.h"

namespace peer {

class GameServer {
 public:
  // A sample account of content/tables/accounts, kept in a file. Without one it is gone at the end.
  explicit GameServer(const std::string& sample, const std::string& file = "");

  // The operation is a class name, such as "SessionHandler". A full answer as JSON text.
  std::string Answer(const std::string& operation, const engine::Json::Value& request);

  // What is right for every operation without rows or rules of its own.
  static int SuccessCode(const std::string& operation);

  Account account;
  std::vector<std::string> complaints;  // about requests that no client may send

 private:
  std::string Follow(Rule rule, const std::string& operation, const engine::Json::Value& request);
  // Rows of this account or for all players; empty when there are none.
  const std::string& Written(const std::string& operation, const engine::Json::Value& request);

  const std::string sample_;
  std::map<std::string, std::string> texts_;  // by file, as they were read
};

}  // namespace peer
