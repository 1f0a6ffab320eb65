// Letters that the device keeps: a folder for each server and account, and in it a file for each letter.
#pragma once

#include "engine/formats/Json.h"
#include "engine/formats/Text.h"
#include "game/game.h"

class LetterFiles {
 public:
  explicit LetterFiles(std::string kind);  // names the folders
  std::string FolderOf(const std::string& server_code, const std::string& account_guid) const;
  void Open();  // the folder of the account that has logged in, until the return to login

  // A letter is named by numbers, as "12" or "2-12". Anything else is no letter.
  void Write(const std::string& name, const std::string& json) const;
  void Delete(const std::string& name) const;
  void DeleteFolder(const std::string& server_code, const std::string& account_guid) const;

  // All that can be read, the oldest first. What can't be is deleted, so that the server sends it again.
  template <class T> std::vector<Row<T>> Read(const std::function<void(const std::string& name)>& broken) const {
    std::vector<Row<T>> letters;
    for (const auto& name : Names()) {
      try {
        letters.push_back(MakeRow(ReadJson<T>(Text(name))));
      } catch (const Json::Error& error) {
        LogWarning("The letter " + name + " is broken: " + error.what());
        Delete(name);
        broken(name);
      }
    }
    std::ranges::stable_sort(letters, {}, [](const auto& letter) { return ToLong(letter->sn); });
    return letters;
  }

 private:
  std::vector<std::string> Names() const;
  std::string Text(const std::string& name) const;
  std::string Path(const std::string& name) const { return m_folder + "/" + name + ".txt"; }

  std::string m_kind;
  std::string m_folder;  // none before the login
};
