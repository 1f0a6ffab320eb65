#include "peer/SocialNetwork.h"

#include <vector>

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

namespace peer {

using namespace engine;
using Json::Value;

namespace {

constexpr auto kPlayer = "5001";
constexpr int kPageSize = 10;  // pages of the network, not of the game

const std::vector<const char*> kFriends{"Old Salt", "Two Left Boots", "Half Past Late"};
const std::vector<const char*> kStrangers{
    "Quiet Goose", "Far Bowl",   "Loud Broom",   "Bent Spoon",    "Deep Crumb", "Late Ferry",   "Wet Match",
    "Small Storm", "Odd Sock",   "Paper Crane",  "Slow Arrow",    "Cold Tea",   "Lost Button",  "Blunt Needle",
    "High Stool",  "Round Door", "Sleepy Heron", "Tall Umbrella", "Brass Duck", "Borrowed Hat", "Third Oar"};
const std::vector<const char*> kPortraits{"QVMC0105", "QVMB0002", "QVMC0108", "QVMC0106",
                                          "QVMB0005", "QVMC0107", "QVMB0007", "QVMB0010"};

// Ids of people who don't play are long, and others for each game.
std::string LongId(int i) { return "AVl" + std::string(60, 'x') + std::to_string(i); }

Value Page(Value::List data, const std::string& next) {
  Value page = Value::Members{{"data", std::move(data)}};
  if (!next.empty()) page.Set("paging", Value::Members{{"next", next}});
  return page;
}

Value Me(const std::string& fields) {
  if (!fields.starts_with("friends")) {
    return Value::Members{{"id", kPlayer}, {"name", "Ferry Keeper"}, {"email", "keeper@example.com"}};
  }
  Value::List friends;
  for (const char* name : kFriends) {
    friends.push_back(Value::Members{{"id", "60" + std::to_string(friends.size())}, {"name", name}});
  }
  return Value::Members{{"friends", Page(friends, "")}};
}

}  // namespace

SocialNetwork::Answer SocialNetwork::Ask(const std::string& address, const std::string& path, const Value& parameters) {
  const auto text = [](const Value& answer) { return Answer{.text = WriteJson(answer)}; };
  const auto& after = parameters["after"].Text();
  if (path == "login") {
    return text(Value::Members{{"access_token", std::string("pass.") + kPlayer}, {"user_id", kPlayer}});
  }
  // Pictures are for everybody.
  if (path.starts_with("portraits/")) {
    const auto portrait = kPortraits[ToInt(path.substr(10)) % kPortraits.size()];
    const auto file = Assets::Path(Assets::Kind::Texture, portrait);
    return {.type = "image/png", .text = file ? ReadFile(*file).value_or("") : ""};
  }
  if (parameters["access_token"].Text().empty()) {
    return {.status = 400, .text = R"({"error":{"message":"An access token is required."}})"};
  }
  if (path.ends_with("/picture")) {
    return text(Value::Members{{"data", Value::Members{{"url", address + "portraits/" + path.substr(0, 1)}}}});
  }
  if (parameters["method"].Text() == "delete") return text(Value::Members{{"success", requests_.erase(path) > 0}});
  if (path == "me") return text(Me(parameters["fields"].Text()));
  if (path == "me/apprequests" && parameters.Find("to")) {
    return text(Value::Members{{"request", "72"}, {"to", parameters["to"]}});
  }
  if (path == "me/apprequests") {
    const auto next = after.empty() ? requests_.begin() : requests_.upper_bound(after);
    if (next == requests_.end()) return text(Page(Value::List(), ""));
    return text(Page({Value::Members{{"id", *next}}}, address + "me/apprequests?after=" + *next));
  }
  if (path == "me/invitable_friends") {
    const int count = static_cast<int>(kStrangers.size());
    const int first = std::clamp(ToInt(after), 0, count);
    const int end = std::min(first + kPageSize, count);
    Value::List people;
    for (int i = first; i < end; ++i) {
      const Value picture = Value::Members{{"url", address + "portraits/" + std::to_string(i)}};
      people.push_back(
          Value::Members{{"id", LongId(i)}, {"name", kStrangers[i]}, {"picture", Value::Members{{"data", picture}}}});
    }
    return text(Page(people, end < count ? address + "me/invitable_friends?after=" + std::to_string(end) : ""));
  }
  return text(Value::Members{{"success", true}});  // what is only counted
}

}  // namespace peer
