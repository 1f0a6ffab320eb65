// Small settings that the device keeps: one table for the application and one for each account.
#pragma once

#include <map>

#include "engine/formats/Text.h"
#include "game/game.h"

// Whose settings they are.
namespace AppPlayerPrefs {

inline std::string m_ServerGuid;
inline std::string m_Account;
inline std::string m_AccountKey = "0";  // names the account's file; "0" before the first login

void SetAccount(const std::string& account);  // the key becomes the account's code
void Reset();
void Save();  // both tables

}  // namespace AppPlayerPrefs

struct PreferenceTable {
  std::string m_CacheFileName;
  std::map<std::string, std::string> m_dict;
  bool m_dirty = false;

  void Init();
  void ReadData(const std::string& line);  // "key,value"; the value may have commas
  void SetString(const std::string& key, const std::string& value);
  std::string GetString(const std::string& key, const std::string& default_value) const;
  bool SaveFile();
};

// Changes stay in memory until the next SaveFile, which writes the file when there are any. When it fails, the next one
// tries again.
template <class File> class PreferenceFile {
 public:
  static bool IsDirty() { return File::Table().m_dirty; }
  static bool SaveFile() { return File::Table().SaveFile(); }

  static bool HasKey(const std::string& key) { return File::Table().m_dict.contains(key); }
  // Blanks around a value are not kept, and an empty key is none.
  static void SetString(const std::string& key, const std::string& value) { File::Table().SetString(key, value); }
  static std::string GetString(const std::string& key, const std::string& defaultValue = "") {
    return File::Table().GetString(key, defaultValue);
  }
  // A text that is no number is 0, not the default.
  static void SetInt(const std::string& key, int value) { SetString(key, ToText(value)); }
  static int GetInt(const std::string& key, int default_value = 0) {
    const auto text = GetString(key);
    return text.empty() ? default_value : ToInt(text);
  }
  static void SetFloat(const std::string& key, float value) { SetString(key, ToText(value)); }
  static float GetFloat(const std::string& key, float default_value = 0) {
    const auto text = GetString(key);
    return text.empty() ? default_value : ToFloat(text);
  }
};

class AppPlayerPrefsFile : public PreferenceFile<AppPlayerPrefsFile> {
 public:
  static void Init();
  static PreferenceTable& Table();

  static std::string ToZipBase(const std::string& str_source);
  static std::string FromZipBase(const std::string& base64);
};

// Before the first login there is no account: then this is the application's table.
class AccountPrefsFile : public PreferenceFile<AccountPrefsFile> {
 public:
  static void Init();
  static PreferenceTable& Table();
};
