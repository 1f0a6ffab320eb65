#include "peer/GameServer.h"

#include <chrono>
#include <filesystem>
#include <set>

#include "engine/assets/Assets.h"
#include "engine/formats/Digest.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

namespace peer {

using namespace engine;
using Json::Value;

namespace {

const std::string& Tables() {
  static const std::string folder =
      std::filesystem::path(Assets::Path(Assets::Kind::Table, "ServerSetting").value()).parent_path().parent_path();
  return folder;
}

struct Account {
  const char* guid;
  const char* code;
  const char* username;  // none for a player who has yet to choose one
};
const std::map<std::string, Account> kAccounts{
    {"new", {"100001", "5F2AAA", ""}},
    {"middle", {"100030", "5F2AAZ", "Keeper"}},
    {"full", {"100099", "5F2AZZ", "Everything"}},
};

}  // namespace

const std::map<std::string, GameServer::Rule> GameServer::kRules{
    {"HelloWorldHandler", &GameServer::Hello},
    {"ApplyUsernameHandler", &GameServer::TakeName},
    {"ChangeUsernameHandler", &GameServer::TakeName},
    {"ServerTimeSyncHandler", &GameServer::TimeSync},
    {"CheckChannelTokenLumoHandler", &GameServer::CheckToken},
    {"CheckChannelTokenBrenloHandler", &GameServer::CheckToken},
    {"CheckChannelTokenFacebookHandler", &GameServer::CheckToken},
    {"FbLoginCheckHandler", &GameServer::InviteLimit},
    {"FbInviteFriendsHandler", &GameServer::CountInvitations},
    {"RefreshAccountSession", &GameServer::TimeSync},
};

GameServer::GameServer(const std::string& account) : account_(account) {}

int GameServer::SuccessCode(const std::string& operation) {
  // Where 1 would mean something else, or an error.
  static const std::set<std::string> zero{
      "SessionHandler",
      "HelloWorldHandler",
      "ServerTimeSyncHandler",
      "RefreshAccountSession",
      "CheckGameApHandler",
      "CheckSpellPointsHandler",
      "CheckBlockFightTimeHandler",
      "CheckBloodBooksHandler",
      "CheckGameMoneyHandler",
      "UpdateTeamFightPointsHandler",
      "AccountWareHouseEquipHandler",
      "AccountWareHouseSpellHandler",
      "StrengthenSpellHandler",
      "ChangeMagicPiecesHandler",
      "ChangePieceToCharHandler",
      "ChangePieceToEquipHandler",
      "ChangePieceToSpellHandler",
      "StarUpCharHandler",
      "StarUpEquipHandler",
      "EnchantingEquipHandler",
      "TrainingRoomInHandler",
      "TrainingRoomOutHandler",
      "PVPB_GetOpponentCharData_Handler",
      "PVPB_GetOpponentTeamData_Handler",
      "PVP_AF_GetOpponentCharData_Handler",
      "PVP_AF_StartMatch_Handler",
      "GetArtifactPiecesHandler",
      "FusionArtifactHandler",
      "GVG_GetOpponentTeamData_Handler",
      "CheckAccountLatestMail",
      "CheckAccountLatestRevengeMail",
      "GetAccountForceDataHandler",
      "CA_CheckSignUpHandler",
      "CA_CheckMatchRewardHandler",
  };
  return zero.contains(operation) ? 0 : 1;
}

std::string GameServer::Answer(const std::string& operation, const Value& request) {
  if (operation == "GetMultilanguageTable") country_ = request["country_id"].Text(country_);
  if (const auto rule = kRules.find(operation); rule != kRules.end()) return WriteJson((this->*rule->second)(request));
  const std::string& written = Written(operation, request);
  // Who keeps the same rows already gets none.
  if (!written.empty() && request["md5"].Text() == Md5(written)) return R"({"err_code":1})";
  return written.empty() ? "{\"err_code\":" + std::to_string(SuccessCode(operation)) + "}" : written;
}

const std::string& GameServer::Written(const std::string& operation, const Value& request) {
  const std::string answer = Tables() + "/answers/" + operation;
  for (const auto& path : {
           Tables() + "/accounts/" + account_ + "/" + operation + ".json",
           answer + ".json",
           answer + "." + country_ + ".json",
           answer + "." + std::to_string(request["shop_id"].Int(1)) + ".json",
       }) {
    auto& text = texts_[path];
    // The last line's end is the file's: the game gets none, and its digest knows of none.
    if (text.empty()) text = Trim(ReadText(path).value_or(""));
    if (!text.empty()) return text;
  }
  return texts_[""];
}

// The day on which all sample accounts were made, so that no date has to move.
std::string GameServer::Now() const {
  using namespace std::chrono;
  static const auto start = steady_clock::now();
  const auto passed = duration_cast<seconds>(steady_clock::now() - start) + hours(8);
  const auto day = duration_cast<days>(passed);
  const hh_mm_ss clock(passed - day);
  const auto text = [](auto number) { return std::to_string(number); };
  return "2024-1-" + text(1 + day.count()) + " " + text(clock.hours().count()) + ":" + text(clock.minutes().count()) +
         ":" + text(clock.seconds().count());
}

Value GameServer::Hello(const Value&) {
  const Account& account = kAccounts.at(account_);
  return Value::Members{
      {"err_code", 0},
      {"t", Now()},
      {"server_code", "1"},
      {"server_guid", "1"},
      {"account_code", account.code},
      {"account_guid", account.guid},
      {"account_username", name_.empty() ? account.username : name_},
  };
}
Value GameServer::TakeName(const Value& request) {
  name_ = request["account_username"].Text();
  return Value::Members{{"err_code", 1}};
}

// Those of the stand-in channels say whose they are: "pass.5001".
Value GameServer::CheckToken(const Value& request) {
  const std::string& token = request["channel_token"].Text();
  if (!token.starts_with("pass.")) return Value::Members{{"err_code", -5}};
  return Value::Members{{"err_code", 1}, {"channel_uid", token.substr(5)}};
}

Value GameServer::InviteLimit(const Value&) {
  return Value::Members{{"err_code", 0}, {"invite_amount", invited_}, {"invite_limit", 10}};
}
Value GameServer::CountInvitations(const Value& request) {
  const int count = static_cast<int>(request["ta_fb_uids"].size());
  invited_ += count;
  return Value::Members{{"err_code", 0}, {"invite_amount", count}};
}

Value GameServer::TimeSync(const Value&) { return Value::Members{{"err_code", 0}, {"t", Now()}}; }

}  // namespace peer
