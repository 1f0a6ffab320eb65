/*
 * Downloads asset bundles into the cache folder, checks each against its digest and reports them
 * one by one. The manager holds the common queue and gives tasks to two worker components, each of
 * which runs one task at a time from its Update. A task first receives, then stores beside the
 * main loop, and is polled through CheckProgress. Each finished task comes back to
 * OnAbDownloadTaskDone, which tells the caller and fetches the next, so the chain keeps itself
 * going.
 */
#include "game/assets/AssetBundleDownloadManager.h"

#include <filesystem>

#include "engine/core/Beside.h"
#include "engine/formats/Archive.h"
#include "engine/formats/Digest.h"
#include "engine/formats/File.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/StreamingAssetsTool.h"
#include "game/net/AppNetworkSystem_servers.h"

REGISTER(AssetBundleDownloadComponent)
REGISTER(AssetBundleDownloadManager)

// Some file systems have no "@".
static std::string FileName(std::string name) {
  // Used for both the address and the save path, so the two agree: "ui@main" becomes "ui_main".
  std::ranges::replace(name, '@', '_');
  return name;
}

// ---- One bundle

void AssetBundleDownloadTask::Start(const std::string& url_base) {
  const auto path = AssetBundleDownloadManager::MakeSavePath(m_info.m_byte_file);
  // A file with the right digest is not fetched again. No client is started, and CheckProgress is
  // done at its first call.
  if (AssetBundleDownloadManager::CheckAssetBundleFileExists(path, m_info.m_byte_md5)) return;
  m_webClient = Web::Start({.address = url_base + FileName(m_info.m_byte_file), .most = kMostUnpacked});
}

// Returns false while there is still something to wait for. Taking the client out of its member
// moves the task from receiving to storing; get() then empties the future, so the result is
// collected once.
bool AssetBundleDownloadTask::CheckProgress() {
  if (m_webClient) {
    if (!m_webClient->done) return false;
    const auto answer = std::exchange(m_webClient, nullptr);
    m_byte_cnt = answer->received;
    if (!answer->error.empty()) {
      LogWarning(m_info.m_byte_file + ": " + answer->error);
      m_err_code = kNotReceived;
      return true;
    }
    // The work gets its own copy of the info and a share in the answer, so it does not depend on
    // the task's members.
    m_storing = Beside::Start([info = m_info, answer] { return Store(info, answer->bytes); });
    return false;
  }
  if (!m_storing.valid()) return true;
  if (m_storing.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return false;
  m_err_code = m_storing.get();
  return true;
}

// The digest is checked before anything is written, so a damaged download does not overwrite the
// file in the cache.
int AssetBundleDownloadTask::Store(const AssetBundleFileInfo& info, const std::string& bytes) {
  if (Md5(bytes) != info.m_byte_md5) {
    LogWarning(info.m_byte_file + ": wrong digest");
    return kNotReceived;
  }
  const auto path = AssetBundleDownloadManager::MakeSavePath(info.m_byte_file);
  std::error_code none;
  if (std::filesystem::is_directory(path, none)) DeleteFolder(path);  // it would keep the file out for ever
  return WriteCopy(path, bytes) ? 0 : kNoRoom;
}

void AssetBundleDownloadComponent::Update() {
  const auto manager = AssetBundleDownloadManager::instance;
  if (!m_task) {
    if (m_queue.empty()) return;
    m_task = std::make_unique<AssetBundleDownloadTask>(m_queue.front());
    m_queue.pop_front();
    m_task->Start(manager->url_base());
  }
  if (!m_task->CheckProgress()) return;
  // The task is moved out before the manager hears of it, so a new one handed over during that
  // call finds this worker without a current task.
  const auto done = std::move(m_task);
  manager->OnAbDownloadTaskDone(*done);
}

// ---- All of them

void AssetBundleDownloadManager::Awake() {
  instance = this;
  m_url_base = AppNetworkSystem::GetCDN(StreamingAssetsTool::kPlatform);
  for (int i = 0; i < 2; ++i)
    m_download_component_list.push_back(object().AddComponent<AssetBundleDownloadComponent>());
}

std::string AssetBundleDownloadManager::MakeSavePath(const std::string& name) {
  return GameGlobalVariables::m_ab_cache_folder + "/" + FileName(name);
}

bool AssetBundleDownloadManager::CheckAssetBundleFileExists(const std::string& path, const std::string& md5) {
  // An empty digest never matches, so such a file counts as missing.
  return !md5.empty() && Md5File(path) == md5;
}

void AssetBundleDownloadManager::EnqueueTask(const std::vector<AssetBundleFileInfo>& list) {
  m_download_queue.insert(m_download_queue.end(), list.begin(), list.end());
}

void AssetBundleDownloadManager::StartDownloadProcess(const _ABDownloadEventCallbackFunc& done) {
  m_download_done_callback = done;
  // Nothing to do is reported at once, with empty names and code 0.
  if (m_download_queue.empty()) return done("", "", 0);
  m_total_byte_cnt = 0;
  m_working = true;
  NextDownloadTask();
  // Each call starts one chain of tasks. In the foreground two chains run side by side, in the
  // background only one.
  if (!m_background_mode) NextDownloadTask();
}

void AssetBundleDownloadManager::NextDownloadTask() {
  if (m_download_queue.empty() || !m_working) return;
  const auto& workers = m_download_component_list;
  // The worker with fewer tasks gets the next one, and on a tie it is the second. The background
  // uses the first alone.
  const bool first = m_background_mode || workers[0]->TaskCnt() < workers[1]->TaskCnt();
  workers[first ? 0 : 1]->AddTask(m_download_queue.front());
  m_download_queue.pop_front();
}

void AssetBundleDownloadManager::OnAbDownloadTaskDone(const AssetBundleDownloadTask& task) {
  // Bytes are counted even after the work was stopped, but nothing is reported any more.
  m_total_byte_cnt += task.m_byte_cnt;
  if (!m_working) return;
  m_download_done_callback(task.m_info.m_byte_file, task.m_info.m_byte_md5, task.m_err_code);
  // A code below 0 ends this chain in the foreground, while the background goes on with the next
  // file. The callback has run by now, so if it has stopped the work, NextDownloadTask starts
  // nothing.
  if (task.m_err_code >= 0 || m_background_mode) NextDownloadTask();
}
