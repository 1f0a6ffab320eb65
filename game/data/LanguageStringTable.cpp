/*
 * Fills the text tables and picks the typeface for the current language. A settings asset lists
 * one entry per country; OfLanguage finds the right one, and the text file that it names is split
 * into ids, texts and font sizes. Labels of scenes get their words through a hook that is set when
 * the program starts and loads the screen texts itself if they are not there yet.
 */
#include "game/data/LanguageStringTable.h"

#include "engine/assets/Settings.h"
#include "engine/formats/Text.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/scenes/SceneReader.h"
#include "game/app/GameGlobalVariables.h"

namespace {

// What a settings asset has for the current language. A country without an entry does not get the default one's.
std::string OfLanguage(const std::string& settings, const char* list, const char* field) {
  const auto found = Settings::Get<Json::Value>(settings);
  const Json::Value asset = found ? *found : Json::Value();
  const auto& current = GameGlobalVariables::m_currentLanguageId;
  // The chosen language goes first, then "tw" if the scene loader is set to Chinese, and only then
  // the default of the asset.
  const std::string country = !current.empty()       ? current
                              : SceneLoader::chinese ? "tw"
                                                     : asset["m_defaultCountryId"].Text();
  for (const auto& file : asset[list].list()) {
    if (file["m_countryId"].Text() == country) return file[field].Text();
  }
  LogWarning(settings + " has nothing for \"" + country + "\"");
  return "";
}

std::string font;

// Screens that come before the settings have the texts that the application brought along.
std::string WordsOfLabel(const std::string& id) {
  auto& texts = LanguageStringTable::m_StringDict;
  // Loads only while the table is empty. A later full load clears it and fills it anew, so nothing
  // of this early state remains.
  if (texts.empty()) LanguageStringTableBase::LoadSettingData("LanguageSettings", texts);
  return LanguageStringTable::GetText(id);
}
// The comma expression sets the hook during static initialisation; the constant exists only to
// have it run.
const bool entered = (SceneReader::words = WordsOfLabel, true);

}  // namespace

void LanguageStringTableBase::LoadSettingData(const std::string& settings, StringDict& dict) {
  const auto name = OfLanguage(settings, "m_languageTextAssets", "m_textAsset");
  if (const auto text = Settings::FindText(name)) BuildStringTableDictionary(*text, dict);
}

void LanguageStringTableBase::BuildStringTableDictionary(const std::string& text, StringDict& dict) {
  // Cleared first, so that ids missing in the new language do not keep the words of the old one.
  dict.clear();
  for (const auto& line : Split(text, "\n")) {
    const auto parts = Split(line, "=");
    if (parts.size() < 2 || parts[0].empty() || parts[1].empty()) continue;
    // "ok=Start=24" gives the text "Start" in size 24, "ok=Start" gives size 0, and "ok=" is
    // skipped. A text cannot contain "=" itself, since what follows is read as the size. If an id
    // comes twice, the later line stays.
    dict[parts[0]] = {parts[1], parts.size() > 2 ? ToInt(parts[2]) : 0};
  }
}

std::string LanguageStringTableBase::GetText(const std::string& id, const StringDict& dict) {
  const auto found = dict.find(id);
  // An unknown id gives the marker and not an empty text, so callers that test for a missing text
  // must compare with _NOT_FOUND.
  return found == dict.end() ? _NOT_FOUND : found->second.text;
}

int LanguageStringTableBase::GetFontSize(const std::string& id, const StringDict& dict) {
  const auto found = dict.find(id);
  return found == dict.end() ? 0 : found->second.fontSize;
}

void LanguageStringTable::LoadSettingData() {
  LanguageFontManager::LoadFontAsset();
  TeachingStringTable::LoadSettingData();
  StoryStringTable::LoadSettingData();
  LanguageStringTableBase::LoadSettingData("LanguageSettings", m_StringDict);
}

void LanguageFontManager::LoadFontAsset() { font = OfLanguage("LanguageFontSettings", "m_fontAssets", "m_font"); }
const std::string& LanguageFontManager::GetFont() { return font; }
