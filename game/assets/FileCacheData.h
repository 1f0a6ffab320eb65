// Keeps a folder of files in step with a server's list: tells what has to be downloaded, and remembers what has come.
// Whoever uses it does the downloads.
#pragma once

#include "game/game.h"

class FileCacheData {
 public:
  std::string m_cache_folder;
  std::string m_cached_info_fname;  // the list of what has come, in that folder

  // In this order.
  void init() { m_cache_filelist_txt = m_cache_folder + "/" + m_cached_info_fname; }
  void setup_server_info(const std::string& text) { m_server_fileinfo = text; }
  void BuildServerFilesList();
  void BuildCachedFilesList();
  void BuildDownloadList();
  bool StartDownloadTask();                             // false when all is there
  std::optional<std::string> NextDownloadTask() const;  // the same one until it is reported
  void OnDownloadDone(const std::string& name, bool success);

  void clear_server_info() { m_server_fileinfo.clear(); }
  bool HasDownloadTask() const { return !m_download_list.empty(); }

 private:
  using Versions = OrderedMap<std::string, std::string>;  // by file name
  std::string m_cache_filelist_txt;
  std::string m_server_fileinfo;
  Versions m_server_files_dict;
  Versions m_cached_files_dict;
  std::vector<std::string> m_download_list;
  std::size_t m_task_counter = 0;  // reported so far
};
