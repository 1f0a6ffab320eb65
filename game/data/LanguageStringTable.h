// The texts that the application brings along, by id: of screens, tutorials and stories.
#pragma once

#include <unordered_map>

#include "game/app/StringUtility.h"
#include "game/game.h"

struct textInfo {
  std::string text;
  int fontSize = 0;  // 0 keeps the label's own
};
using StringDict = std::unordered_map<std::string, textInfo>;

// A settings asset names one text file per language, of lines "id=text" or "id=text=size".
namespace LanguageStringTableBase {

inline constexpr auto _NOT_FOUND = "<not_found>";
inline constexpr auto _FONT_SIZE_ONLY = "<font_size_only>";  // the label keeps its text

// Fills the map for the current language. It stays as it was when there is no file.
void LoadSettingData(const std::string& settings, StringDict& dict);
void BuildStringTableDictionary(const std::string& text, StringDict& dict);
std::string GetText(const std::string& id, const StringDict& dict);
int GetFontSize(const std::string& id, const StringDict& dict);

}  // namespace LanguageStringTableBase

namespace TeachingStringTable {
inline StringDict m_StringDict;
inline void LoadSettingData() { LanguageStringTableBase::LoadSettingData("TeachingSettings", m_StringDict); }
inline std::string GetText(const std::string& id) { return LanguageStringTableBase::GetText(id, m_StringDict); }
}  // namespace TeachingStringTable

namespace StoryStringTable {
inline StringDict m_StringDict;
inline void LoadSettingData() { LanguageStringTableBase::LoadSettingData("StorySettings", m_StringDict); }
inline std::string GetText(const std::string& id) { return LanguageStringTableBase::GetText(id, m_StringDict); }
}  // namespace StoryStringTable

namespace LanguageStringTable {

inline StringDict m_StringDict;
// Also reads the other two tables and the typeface: all that changes with the language.
void LoadSettingData();
inline void Init() { LoadSettingData(); }
inline std::string GetText(const std::string& id) { return LanguageStringTableBase::GetText(id, m_StringDict); }
// With values for its places: {0}, {1}, …
template <class... Values>
requires(sizeof...(Values) > 0) std::string GetText(const std::string& id, const Values&... values) {
  return StringUtility::StringFormat(GetText(id), values...);
}
inline int GetFontSize(const std::string& id) { return LanguageStringTableBase::GetFontSize(id, m_StringDict); }

}  // namespace LanguageStringTable

// The typeface that a language asks for.
namespace LanguageFontManager {
void LoadFontAsset();
const std::string& GetFont();  // none when the settings have none for it
}  // namespace LanguageFontManager
