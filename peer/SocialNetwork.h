// The stand-in for the social network: a graph of people that answers to paths such as "me/friends". Whoever signs in
// is the same player, with some friends who play and more who don't.
#pragma once

#include <set>
#include <string>

#include "engine/formats/Json.h"

namespace peer {

class SocialNetwork {
 public:
  struct Answer {
    int status = 200;
    std::string type = "application/json";
    std::string text;
  };
  // The address up to "v2.5/", and below it the path. Parameters are those of the address and of the form.
  Answer Ask(const std::string& address, const std::string& path, const engine::Json::Value& parameters);

 private:
  std::set<std::string> requests_{"71_1", "71_2", "71_3"};  // invitations that the player has received
};

}  // namespace peer
