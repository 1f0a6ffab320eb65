/*
 * Looks in what was handed in at run time before it reads the file that Assets::Path names. Tables
 * and plain texts have a map each, keyed in small letters. Only a new table raises the counter by
 * which Get in the header notices that its parsed objects are stale.
 */
#include "engine/assets/Settings.h"

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

namespace engine::Settings {

namespace {
std::map<std::string, std::string> newer, newer_texts;  // by their names in small letters
unsigned changes = 1;
}  // namespace

static std::optional<std::string> Find(const std::string& name, Assets::Kind kind,
                                       const std::map<std::string, std::string>& newer) {
  if (const auto found = newer.find(ToLower(name)); found != newer.end()) return found->second;
  const auto path = Assets::Path(kind, name);
  return path ? ReadText(*path) : std::nullopt;
}

std::optional<std::string> Find(const std::string& name) { return Find(name, Assets::Kind::Table, newer); }
std::optional<std::string> FindText(const std::string& name) { return Find(name, Assets::Kind::Text, newer_texts); }
void ReplaceText(const std::string& name, std::string text) { newer_texts[ToLower(name)] = std::move(text); }

void Replace(const std::string& name, std::string json) {
  try {
    // Parsed only as a test, the result is dropped. On an error neither the old text nor the
    // counter changes.
    ReadJson<Json::Value>(json);
  } catch (const Json::Error& error) {
    return LogError(name + " stays as it was: " + error.what());
  }
  newer[ToLower(name)] = std::move(json);
  ++changes;
}

unsigned Changes() { return changes; }

}  // namespace engine::Settings
