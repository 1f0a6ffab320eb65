#include "game/data/MultilanguageManager.h"

#include <unordered_map>

#include "engine/scenes/SceneLoader.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/operations/static_tables.h"

namespace MultilanguageManager {

namespace {
std::unordered_map<std::string, std::string> m_dict;

void SetLanguage(const std::string& country_id) {
  GameGlobalVariables::m_currentLanguageId = country_id;
  SceneLoader::chinese = country_id == "tw";
}

// As if the server had just sent them.
void UseKeptTexts(const std::string& country_id) {
  GetMultilanguageTable::Request request;
  request.country_id = country_id;
  const auto text = AppNetworkSystem::GetPacketFromCache(GetMultilanguageTable().form.cache_name(request));
  if (!text) return;
  try {
    const auto kept = ReadJson<GetMultilanguageTable::Response>(*text);
    SetupCountrySet(kept.multi_language_country_set);
    BuildLanguageDictionary(country_id, kept.multi_language_table);
  } catch (const Json::Error& error) {
    LogWarning(std::string("texts from an older client: ") + error.what());
  }
}

Callback<> m_callback;  // of the last switch

void OnGetMultilanguageTableCallback(const Row<WWWResponse>&, int, const std::string&) {
  LanguageStringTable::LoadSettingData();
  GameDataSystem::BuildAnnounceByCountry(GameGlobalVariables::m_currentLanguageId);
  m_callback();
}

}  // namespace

std::string InitLanguage(const std::string& default_country_id) {
  const auto chosen = AppPlayerPrefsFile::GetString("LANGUAGE");
  SetLanguage(!chosen.empty() ? chosen : SceneLoader::chinese ? "tw" : default_country_id);
  return GameGlobalVariables::m_currentLanguageId;
}

void SwitchLanguage(const std::string& country_id, bool offline, Callback<> callback) {
  SetLanguage(country_id);
  m_callback = std::move(callback);
  if (!offline) return AppNetworkSystem::GetMultilanguageTable(country_id, &OnGetMultilanguageTableCallback);
  UseKeptTexts(country_id);
  OnGetMultilanguageTableCallback(nullptr, 0, "");
}

void SetupCountrySet(const List<Row<t_multi_language_country_set>>& rows) {
  if (rows.empty()) return;
  s_country_set.clear();
  for (const auto& row : rows) s_country_set.insert(row->_c);
}

void BuildLanguageDictionary(const std::string& country_id, const List<Row<t_multi_language_table>>& rows) {
  if (!rows || country_id.empty()) return;
  if (country_id != s_country_id && !s_country_set.contains(country_id)) return;  // old texts are better than none
  s_country_id = country_id;
  m_dict.clear();
  for (const auto& row : rows) {
    if (row->_c == s_country_id) m_dict[row->_id] = row->_val;
  }
}

std::string GetStringValue(const std::string& text) {
  if (text.find('<') == text.npos) return text;
  const auto found = m_dict.find(text);
  return found == m_dict.end() ? text : found->second;
}

std::string ConvertText(const std::string& text) {
  std::string result;
  for (std::size_t at = 0; at < text.size();) {
    const auto begin = std::min(text.find('<', at), text.size());
    result += text.substr(at, begin - at);
    // "a<b<c>" has one id: it begins at the last "<" before its end.
    const auto end = text.find_first_of("<>", begin + 1);
    if (end == text.npos || text[end] == '<') {
      at = std::min(end, text.size());
      result += text.substr(begin, at - begin);
    } else {
      at = end + 1;
      result += GetStringValue(text.substr(begin, at - begin));
    }
  }
  return result;
}

}  // namespace MultilanguageManager
