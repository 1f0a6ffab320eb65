/*
 * Chooses the language and brings in its texts. SwitchLanguage sets the language first, then takes
 * the texts from the server or from the packet kept on the device. Both ways end in
 * OnGetMultilanguageTableCallback, which reloads what depends on them before it calls the caller
 * back.
 */
#include "game/net/MultilanguageManager_switch.h"

#include "engine/scenes/SceneLoader.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/operations/static_tables.h"

namespace MultilanguageManager {

namespace {

void SetLanguage(const std::string& country_id) {
  GameGlobalVariables::m_currentLanguageId = country_id;
  SceneLoader::chinese = country_id == "tw";
  StringTable::Init();
}

// As if the server had just sent them.
void UseKeptTexts(const std::string& country_id) {
  GetMultilanguageTable::Request request;
  request.country_id = country_id;
  // The name of the kept packet depends on the country, so country_id must be filled in before
  // this.
  const auto text = AppNetworkSystem::GetPacketFromCache(GetMultilanguageTable().form.cache_name(request));
  if (!text) return;
  try {
    const auto kept = ReadJson<GetMultilanguageTable::Response>(*text);
    SetupCountrySet(kept.multi_language_country_set);
    BuildLanguageDictionary(country_id, kept.multi_language_table);
  } catch (const Json::Error& error) {
    // Kept texts that cannot be read are only logged, and the switch still runs to its end.
    LogWarning(std::string("texts from an older client: ") + error.what());
  }
}

// The function that receives the answer is a plain one and cannot carry the callback itself. There
// is one place for it, so a switch should end before the next begins.
Callback<> m_callback;  // of the last switch

void OnGetMultilanguageTableCallback(const Row<WWWResponse>&, int, const std::string&) {
  // The result is not looked at: after a failure, too, the tables are reloaded and the caller goes
  // on.
  LanguageStringTable::LoadSettingData();
  GameDataSystem::BuildAnnounceByCountry(GameGlobalVariables::m_currentLanguageId);
  m_callback();
}

}  // namespace

std::string InitLanguage(const std::string& default_country_id) {
  const auto chosen = AppPlayerPrefsFile::GetString("LANGUAGE");
  // A saved choice wins, then "tw" if the scene loader is already set to Chinese, then the
  // default.
  SetLanguage(!chosen.empty() ? chosen : SceneLoader::chinese ? "tw" : default_country_id);
  return GameGlobalVariables::m_currentLanguageId;
}

void SwitchLanguage(const std::string& country_id, bool offline, Callback<> callback) {
  // Must come before the texts, because the callback builds the announcements for the current
  // language.
  SetLanguage(country_id);
  m_callback = std::move(callback);
  if (!offline) return AppNetworkSystem::GetMultilanguageTable(country_id, &OnGetMultilanguageTableCallback);
  UseKeptTexts(country_id);
  OnGetMultilanguageTableCallback(nullptr, 0, "");
}

}  // namespace MultilanguageManager
