#include "engine/device/Credentials.h"

#include <map>

#include "engine/formats/Digest.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

namespace engine::Credentials {

namespace {

std::string Path() { return DataFolder() + "/credentials"; }

// A line per key, both parts in Base64: so they may hold anything.
std::map<std::string, std::string> Load() {
  std::map<std::string, std::string> secrets;
  for (const auto& line : Split(ReadFile(Path()).value_or(""), "\n")) {
    const auto parts = Split(line, " ");
    if (parts.size() != 2) continue;
    const auto key = FromBase64(parts[0]), secret = FromBase64(parts[1]);
    if (key && secret) secrets[*key] = *secret;
  }
  return secrets;
}

bool Save(const std::map<std::string, std::string>& secrets) {
  std::string lines;
  for (const auto& [key, secret] : secrets) lines += ToBase64(key) + " " + ToBase64(secret) + "\n";
  return WriteFile(Path(), lines, Readers::kOwner);
}

}  // namespace

bool Has(const std::string& key) { return Load().contains(key); }

std::optional<std::string> Get(const std::string& key) {
  const auto secrets = Load();
  const auto found = secrets.find(key);
  return found == secrets.end() ? std::nullopt : std::optional(found->second);
}

bool Set(const std::string& key, const std::string& secret) {
  auto secrets = Load();
  secrets[key] = secret;
  return Save(secrets);
}

bool Remove(const std::string& key) {
  auto secrets = Load();
  return secrets.erase(key) == 0 || Save(secrets);
}

}  // namespace engine::Credentials
