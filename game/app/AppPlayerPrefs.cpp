/*
 * Keeps settings as "key,value" lines in text files, one for the application and one for each
 * account. Init reads a file into a map, SetString changes the map and marks it dirty, and
 * SaveFile writes the whole map back if it is dirty. SetAccount has to come before
 * AccountPrefsFile::Init, which names the file after the current key.
 */
#include "game/app/AppPlayerPrefs.h"

#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "engine/formats/File.h"
#include "engine/formats/Safekeeping.h"
#include "game/app/GameGlobalVariables.h"

namespace {
constexpr auto kNobody = "0";
std::string Path(const std::string& name) { return DataFolder() + "/AppPlayerPrefs/" + name; }
}  // namespace

void AppPlayerPrefs::SetAccount(const std::string& account) {
  m_Account = account;
  m_AccountKey = GameGlobalVariables::account_code.empty() ? kNobody : GameGlobalVariables::account_code;
}

void AppPlayerPrefs::Reset() {
  m_ServerGuid = m_Account = "";
  m_AccountKey = kNobody;
}

void AppPlayerPrefs::Save() {
  AppPlayerPrefsFile::SaveFile();
  AccountPrefsFile::SaveFile();
}

void PreferenceTable::Init() {
  m_dict.clear();
  // Entered before the file is read, so a line with the same key replaces it. If there is no text
  // to read, this entry leaves the table dirty and the next save creates the file.
  SetString(AppPlayerPrefs::m_AccountKey, AppPlayerPrefs::m_Account);
  const auto path = Path(m_CacheFileName);
  auto text = ReadText(path);
  if (!text) return static_cast<void>(SetAside(path));
  // A "\r\n" becomes two breaks; the empty line between them has no comma, so ReadData skips it.
  std::ranges::replace(*text, '\r', '\n');
  for (const auto& line : Split(*text, "\n")) ReadData(line);
  m_dirty = false;
}

void PreferenceTable::ReadData(const std::string& line) {
  const auto comma = line.find(',');
  if (comma != line.npos) SetString(Trim(line.substr(0, comma)), line.substr(comma + 1));
}

void PreferenceTable::SetString(const std::string& key, const std::string& value) {
  if (key.empty()) return;
  auto line = Trim(value);
  std::ranges::replace_if(
      line, [](char c) { return c == '\n' || c == '\r'; }, ' ');  // or the rest would be lost
  // A new key counts as a change even when its value is empty.
  const auto [kept, added] = m_dict.try_emplace(key);
  if (!added && kept->second == line) return;
  kept->second = std::move(line);
  m_dirty = true;
}

std::string PreferenceTable::GetString(const std::string& key, const std::string& default_value) const {
  const auto found = m_dict.find(key);
  return found == m_dict.end() ? default_value : found->second;
}

bool PreferenceTable::SaveFile() {
  if (!m_dirty) return true;
  std::string text;
  for (const auto& [key, value] : m_dict) text += key + "," + value + "\n";
  m_dirty = !WriteFile(Path(m_CacheFileName), text);
  return !m_dirty;
}

PreferenceTable& AppPlayerPrefsFile::Table() {
  static PreferenceTable table{std::string(kNobody) + ".txt"};
  return table;
}

void AppPlayerPrefsFile::Init() {
  SaveFile();  // the login reads it again, with changes that may still wait
  Table().Init();
  // Writes only when Init got no text, because a file that was read leaves the table not dirty.
  SaveFile();
}

std::string AppPlayerPrefsFile::ToZipBase(const std::string& str_source) { return ToBase64(Gzip(str_source)); }
std::string AppPlayerPrefsFile::FromZipBase(const std::string& base64) {
  return Gunzip(FromBase64(base64).value_or("")).value_or("");
}

PreferenceTable& AccountPrefsFile::Table() {
  static PreferenceTable table;
  return AppPlayerPrefs::m_AccountKey == kNobody ? AppPlayerPrefsFile::Table() : table;
}

void AccountPrefsFile::Init() {
  // Must come before the new file name is set, or the last account's unsaved values would go into
  // the next account's file.
  SaveFile();  // what belongs to the last account
  Table().m_CacheFileName = SafeFileName(AppPlayerPrefs::m_AccountKey) + ".txt";
  Table().Init();
}
