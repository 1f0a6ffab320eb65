#include "peer/GameServer.h"

#include <cstdio>
#include <set>

#include "engine/core/Characters.h"
#include "engine/formats/Digest.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "peer/Players.h"
#include "peer/Rule.h"
#include "peer/Table.h"

namespace peer {

using namespace engine;
using Json::Value;

GameServer::GameServer(const std::string& sample, const std::string& file) : account(sample, file), sample_(sample) {}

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
  if (operation == "GetMultilanguageTable") account.country = request["country_id"].Text(account.country);
  NamePlayersFor(account);
  if (const auto rule = FindRule(operation)) return Follow(rule, operation, request);
  const std::string& written = Written(operation, request);
  // Who keeps the same rows already gets none.
  if (!written.empty() && request["md5"].Text() == Md5(written)) return R"({"err_code":1})";
  return written.empty() ? peer::Answer(SuccessCode(operation)).Text() : written;
}

std::string GameServer::Follow(Rule rule, const std::string& operation, const Value& request) {
  try {
    peer::Answer answer(SuccessCode(operation));
    rule(account, Ask(request), answer);
    if (const auto heroes = account.TakeNewHeroes()) answer.Set(answer.heroes, heroes);
    if (const auto log = account.TakeLog(); !log.empty()) answer.Set("logs", log);
    account.Keep();
    return answer.Text();
  } catch (const Refusal& refusal) {
    account.Undo();
    return peer::Answer(refusal.code()).Text();
  } catch (const std::exception& error) {
    account.Undo();
    complaints.push_back(operation + ": " + error.what());
    std::fprintf(stderr, "%s\n", Printable(complaints.back()).c_str());
    return peer::Answer(-1).Text();
  }
}

const std::string& GameServer::Written(const std::string& operation, const Value& request) {
  if (const auto* const changed = account.Find(operation)) return *changed;
  // Both come from outside, and no other file is anybody's business.
  const std::string name = SafeFileName(operation), country = SafeFileName(account.country);
  const std::string answer = TablesFolder() + "/answers/" + name;
  for (const auto& path : {
           TablesFolder() + "/accounts/" + sample_ + "/" + name + ".json",
           answer + ".json",
           answer + "." + country + ".json",
           answer + "." + std::to_string(request["shop_id"].Int(1)) + ".json",
       }) {
    auto& text = texts_[path];
    // The last line's end is the file's: the game gets none, and its digest knows of none.
    if (text.empty()) text = Trim(ReadText(path).value_or(""));
    if (!text.empty()) return text;
  }
  return texts_[""];
}

}  // namespace peer
