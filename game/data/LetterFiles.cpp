/*
 * Keeps letters as text files, one for each, in a folder named after the kind, the server and the
 * account. Open picks the folder from the current login; without an account there is none, and
 * then nothing is written, deleted or listed. Names feeds the header's Read, which parses the
 * files one by one.
 */
#include "game/data/LetterFiles.h"

#include "engine/formats/File.h"
#include "game/app/GameGlobalVariables.h"

static bool IsName(const std::string& name) {
  // Digits and hyphens alone can't form a path, so a name never leads out of the folder.
  return !name.empty() && name.find_first_not_of("0123456789-") == name.npos;
}

LetterFiles::LetterFiles(std::string kind) : m_kind(std::move(kind)) {}

std::string LetterFiles::FolderOf(const std::string& server_code, const std::string& account_guid) const {
  return GameGlobalVariables::m_ab_cache_folder + "/" + SafeFileName(Join("-", m_kind, server_code, account_guid));
}

void LetterFiles::Open() {
  m_folder.clear();
  if (GameGlobalVariables::account_guid.empty()) return;
  m_folder = FolderOf(GameGlobalVariables::server_code, GameGlobalVariables::account_guid);
  MakeFolder(m_folder);
}

void LetterFiles::Write(const std::string& name, const std::string& json) const {
  if (!m_folder.empty() && IsName(name)) WriteCopy(Path(name), json);
}

void LetterFiles::Delete(const std::string& name) const {
  if (!m_folder.empty() && IsName(name)) DeleteFile(Path(name));
}

void LetterFiles::DeleteFolder(const std::string& server_code, const std::string& account_guid) const {
  engine::DeleteFolder(FolderOf(server_code, account_guid));
}

std::vector<std::string> LetterFiles::Names() const {
  std::vector<std::string> names;
  if (m_folder.empty()) return names;
  for (const auto& file : ListFiles(m_folder)) {
    // Cuts the ending off, so "2-12.txt" becomes "2-12", which Path can turn back into the file.
    if (file.ends_with(".txt")) names.push_back(file.substr(0, file.size() - 4));
  }
  return names;
}

std::string LetterFiles::Text(const std::string& name) const { return ReadText(Path(name)).value_or(""); }
