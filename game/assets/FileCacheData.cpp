/*
 * Works out which files differ between the server's list and the list of what is already in the
 * folder, and hands them out one at a time. One reader parses both lists into maps by name, and
 * the download list is their difference. Both maps must be built before BuildDownloadList compares
 * them. The list on disk is first cut down to entries that still hold, then gains a line for each
 * success.
 */
#include "game/assets/FileCacheData.h"

#include <fstream>

#include "engine/core/Log.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

namespace {

struct Entry {
  std::string name, version;
};

// "name,version,version;": both parts together are the version. A name that leads out of the folder is none.
std::vector<Entry> Read(const std::string& list) {
  std::vector<Entry> entries;
  for (const auto& entry : Split(list, ";")) {
    const auto fields = Split(Trim(entry), ",");
    // "a.png,3,77" gives the name "a.png" and the version "3,77"; an entry with fewer than three
    // fields is skipped.
    if (fields.size() >= 3 && IsSafePath(fields[0])) entries.push_back({fields[0], fields[1] + "," + fields[2]});
  }
  return entries;
}

std::string WriteEntry(const std::string& name, const std::string& version) { return name + "," + version + ";\r\n"; }

}  // namespace

void FileCacheData::BuildServerFilesList() {
  m_server_files_dict.clear();
  for (const auto& [name, version] : Read(m_server_fileinfo)) {
    m_server_files_dict.emplace(name, version);  // the first one of a name counts
    if (const auto slash = name.rfind('/'); slash != std::string::npos) {
      MakeFolder(m_cache_folder + "/" + name.substr(0, slash));
    }
  }
}

void FileCacheData::BuildCachedFilesList() {
  m_cached_files_dict.clear();
  const auto list = ReadText(m_cache_filelist_txt);
  if (!list) return LogWarning("cache file list not exist : " + m_cache_filelist_txt);
  for (const auto& [name, version] : Read(*list)) {
    // Who is listed twice has come twice, and nobody knows what is there now.
    if (!m_cached_files_dict.emplace(name, version).second) m_cached_files_dict.erase(name);
  }
}

void FileCacheData::BuildDownloadList() {
  m_download_list.clear();
  std::string current;
  for (const auto& [name, version] : m_server_files_dict) {
    const auto cached = m_cached_files_dict.find(name);
    if (cached != m_cached_files_dict.end() && cached->second == version) {
      current += WriteEntry(name, version);
    } else {
      m_download_list.push_back(name);
    }
  }
  // Outdated lines have to go before the first download, because OnDownloadDone only appends: an
  // old line left here would make the name appear twice, and BuildCachedFilesList would drop it.
  if (HasDownloadTask() || m_cached_files_dict.empty()) WriteFile(m_cache_filelist_txt, current);
}

bool FileCacheData::StartDownloadTask() {
  m_task_counter = 0;
  return HasDownloadTask();
}

std::optional<std::string> FileCacheData::NextDownloadTask() const {
  return m_task_counter < m_download_list.size() ? std::optional(m_download_list[m_task_counter]) : std::nullopt;
}

void FileCacheData::OnDownloadDone(const std::string& name, bool success) {
  // Failures count too, so the queue moves on instead of asking for the same file for ever. A
  // failed file gets no line in the list, and so the next comparison queues it again.
  ++m_task_counter;
  if (!success) return;
  std::ofstream list(m_cache_filelist_txt, std::ios::app | std::ios::binary);
  if (!(list << WriteEntry(name, Lookup(m_server_files_dict, name)) << std::flush)) {
    LogError("cannot write " + m_cache_filelist_txt);
  }
}
