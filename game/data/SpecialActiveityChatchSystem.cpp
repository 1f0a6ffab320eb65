/*
 * Keeps a JSON list of serials in a file for each server and account. Both functions build the
 * path from the current globals, so the server and the account have to be known before either is
 * called.
 */
#include "game/data/SpecialActiveityChatchSystem.h"

#include "engine/formats/File.h"
#include "engine/formats/Json.h"
#include "engine/formats/Text.h"
#include "game/app/GameGlobalVariables.h"

namespace SpecialActiveityChatchSystem {

namespace {

std::string GetSpecialActivityCacheFileName() {
  using namespace GameGlobalVariables;
  return m_ab_cache_folder + "/S-Activity/" + SafeFileName(Join("-", server_code, account_guid)) + ".txt";
}

}  // namespace

List<std::string> GetSNs() try {
  const auto text = ReadText(GetSpecialActivityCacheFileName());
  // A missing or empty file gives null, while broken JSON is logged and not thrown at the caller.
  return text && !text->empty() ? ReadJson<List<std::string>>(*text) : nullptr;
} catch (const Json::Error& error) {
  LogWarning(Join("", "The list of seen activities is broken: ", error.what()));
  return {};
}

void WriteSNs(const List<std::string>& sns) {
  if (sns) WriteFile(GetSpecialActivityCacheFileName(), WriteJson(sns));
}

}  // namespace SpecialActiveityChatchSystem
