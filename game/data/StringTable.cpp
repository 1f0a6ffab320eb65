/*
 * Finds messages in two steps, from code to key and from key to message, so that either can be the
 * start. Init loads the application's own messages for the language, and the Build functions add
 * entries or overwrite them. ConvertErrorCode uses the same maps to word a failed answer.
 */
#include "game/data/StringTable.h"

#include <unordered_map>

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/MultilanguageManager.h"

namespace StringTable {

namespace {

std::unordered_map<int, std::string> m_StringKeyMap;        // by code
std::unordered_map<std::string, std::string> m_StringDict;  // by key

template <class Map> void Put(Map& map, const typename Map::key_type& key, const std::string& value, bool overwrite) {
  if (overwrite) {
    map[key] = value;
  } else {
    map.emplace(key, value);
  }
}

}  // namespace

void Init() {
  const bool chinese = GameGlobalVariables::m_currentLanguageId == "tw";
  const auto path = Assets::Path(Assets::Kind::Text, chinese ? "messages.tw" : "messages.uk");
  const auto text = path ? ReadText(*path) : std::nullopt;
  // Returning before the maps are cleared keeps the messages of an earlier load when the file
  // can't be read.
  if (!text) return LogWarning("the messages are missing");
  m_StringKeyMap.clear();
  m_StringDict.clear();
  for (const auto& line : Split(*text, "\n")) {
    const auto parts = Split(line, "=");  // code=key=message
    const auto code = ParseInt(parts[0]);
    // The line "12=HELLO=Hi" ties 12 to HELLO and HELLO to Hi. With "12=HELLO" only the code is
    // stored, since empty messages are refused below. Lines without a number or a key are skipped.
    if (parts.size() < 2 || !code || parts[1].empty()) continue;
    // Nothing is overwritten here, so the first line with a code or key counts.
    BuildStringCodeKeyMsg(*code, parts[1], parts.size() > 2 ? parts[2] : "", false);
  }
}

void BuildStringKeyMap(int code, const std::string& key, bool overwrite) {
  if (!key.empty()) Put(m_StringKeyMap, code, key, overwrite);
}
void BuildStringMsgMap(const std::string& key, const std::string& message, bool overwrite) {
  if (!key.empty() && !message.empty()) Put(m_StringDict, key, message, overwrite);
}
void BuildStringCodeKeyMsg(int code, const std::string& key, const std::string& message, bool overwrite) {
  BuildStringKeyMap(code, key, overwrite);
  BuildStringMsgMap(key, message, overwrite);
}

std::string GetStringKey(int code) {
  const auto found = m_StringKeyMap.find(code);
  return found == m_StringKeyMap.end() ? "ERROR" : found->second;
}
std::string GetStringByKey(const std::string& key) {
  const auto found = m_StringDict.find(key);
  return found == m_StringDict.end() ? "UNDEFINED" : found->second;
}
// An unknown code turns into the key "ERROR", which gives "UNDEFINED" unless a message has that
// very key.
std::string GetStringByCode(int code) { return GetStringByKey(GetStringKey(code)); }

std::string ConvertErrorCode(int err_code, const std::string& err_msg) {
  std::string text = "error";
  if (!err_msg.empty()) {
    text = MultilanguageManager::GetStringValue(err_msg);
  } else if (m_StringKeyMap.contains(err_code)) {
    text = GetStringByCode(err_code);
  }
  // With debug codes shown, an unknown code 42 without a message reads "error (42)".
  if (GameGlobalVariables::show_debug_code >= 1) text += " (" + std::to_string(err_code) + ")";
  return text;
}

}  // namespace StringTable
