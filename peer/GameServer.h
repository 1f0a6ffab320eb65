// The stand-in for the real game server: every operation has an answer, one account is kept in memory, and there are
// rules only where a screen would make no sense without them.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/formats/Json.h"

namespace peer {

class GameServer {
 public:
  // A sample account of content/tables/accounts.
  explicit GameServer(const std::string& account);

  // The operation is a class name, such as "SessionHandler". A full answer as JSON text.
  std::string Answer(const std::string& operation, const engine::Json::Value& request);

  // What is right for every operation without rows or rules of its own.
  static int SuccessCode(const std::string& operation);

 private:
  using Rule = engine::Json::Value (GameServer::*)(const engine::Json::Value& request);
  static const std::map<std::string, Rule> kRules;

  // ---- Session
  engine::Json::Value Hello(const engine::Json::Value& request);
  engine::Json::Value TakeName(const engine::Json::Value& request);
  engine::Json::Value TimeSync(const engine::Json::Value& request);
  engine::Json::Value CheckToken(const engine::Json::Value& request);
  engine::Json::Value InviteLimit(const engine::Json::Value& request);
  engine::Json::Value CountInvitations(const engine::Json::Value& request);

  // Rows that were written down, for this account or for all; empty when there are none.
  const std::string& Written(const std::string& operation, const engine::Json::Value& request);
  std::string Now() const;

  std::string account_;
  std::string name_;  // that the player has chosen here
  int invited_ = 0;  // friends on the social network, today
  std::string country_ = "uk";
  std::map<std::string, std::string> texts_;  // by file, as they were read
};

}  // namespace peer
