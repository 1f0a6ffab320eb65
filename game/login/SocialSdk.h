// The social network's own kit: who is signed in there, its windows, and questions to its graph of people.
#pragma once

#include "engine/device/Web.h"
#include "engine/formats/Json.h"
#include "game/game.h"

namespace SocialSdk {

struct Result {
  std::string error;  // empty when all went well
  std::string text;   // as it came
  Json::Value answer;
};
using Done = Callback<const Result&>;

struct AccessToken {
  std::string user_id;
  std::string text;  // a secret
};

void Init();
bool IsInitialized();
bool IsLoggedIn();
const AccessToken& CurrentAccessToken();  // empty texts before the login
// What goes with a request to this address: the token, if it's one of the network. Addresses are written down on the
// way, headers are not.
WebHeaders Headers(const std::string& address);

// Windows. This machine has none of them: the network takes the device for the player, and requests for confirmed.
void LogInWithReadPermissions(const std::vector<std::string>& permissions, const Done& done);
void AppRequest(const std::string& title, const std::string& message, const std::vector<std::string>& to,
                const std::vector<std::string>& excluded_ids, const Done& done);
// A page that the player's friends get to see.
struct Post {
  std::string link, name, caption, description, picture;
};
void FeedShare(const Post& post);

// Everything hangs on paths such as "me/friends" below this address.
std::string GraphHost();  // "https://..."
std::string ApiUrl();
void Get(const std::string& path, const Done& done);
void Delete(const std::string& path);

void LogAppEvent(const std::string& name, const std::map<std::string, std::string>& parameters);

}  // namespace SocialSdk
