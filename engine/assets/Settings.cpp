#include "engine/assets/Settings.h"

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

namespace engine::Settings {

namespace {
std::map<std::string, std::string> newer;  // by their names in small letters
unsigned changes = 1;
}  // namespace

std::optional<std::string> Find(const std::string& name) {
  if (const auto found = newer.find(ToLower(name)); found != newer.end()) return found->second;
  const auto path = Assets::Path(Assets::Kind::Table, name);
  return path ? ReadText(*path) : std::nullopt;
}

void Replace(const std::string& name, std::string json) {
  try {
    ReadJson<Json::Value>(json);
  } catch (const Json::Error& error) {
    return LogError(name + " stays as it was: " + error.what());
  }
  newer[ToLower(name)] = std::move(json);
  ++changes;
}

unsigned Changes() { return changes; }

}  // namespace engine::Settings
