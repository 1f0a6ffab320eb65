// Settings: data of the game that people write, by name. The application brings some along, bundles newer ones.
#pragma once

#include "engine/core/Log.h"
#include "engine/formats/Json.h"
#include "engine/formats/Text.h"

namespace engine {

namespace Settings {

std::optional<std::string> Find(const std::string& name);  // as it is written; capitals make no difference
// Takes the place of the old version, unless it is no JSON.
void Replace(const std::string& name, std::string json);
unsigned Changes();  // grows with each

// The same for text files that settings name.
std::optional<std::string> FindText(const std::string& name);
void ReplaceText(const std::string& name, std::string text);

// All who ask have the same object until it is replaced. None, and a line in the log, when there is none or it does not
// fit.
template <class T> Row<T> Get(const std::string& name, Json::Unknown unknown = Json::Unknown::kError) {
  static std::map<std::string, Row<T>> known;
  static unsigned changes = 0;
  if (std::exchange(changes, Changes()) != Changes()) known.clear();
  if (const auto found = known.find(ToLower(name)); found != known.end()) return found->second;
  Row<T>& row = known[ToLower(name)];
  const auto text = Find(name);
  if (!text) LogWarning("there are no settings \"" + name + '"');
  try {
    if (text) row = std::make_shared<T>(ReadJson<T>(*text, unknown));
  } catch (const Json::Error& error) {
    LogError(name + ": " + error.what());
  }
  return row;
}

}  // namespace Settings

// Names another object of the settings, which T::Find finds when it is used: so two may name each other.
template <class T> struct Link {
  std::string name;

  Row<T> get() const { return name.empty() ? nullptr : T::Find(name); }
  T* operator->() const { return get().operator->(); }
  explicit operator bool() const { return get() != nullptr; }

  friend void Read(Json::Reader& in, Link& link) { Json::Read(in, link.name); }
  friend void Write(Json::Writer& out, const Link& link) { Json::Write(out, link.name); }
};

}  // namespace engine
