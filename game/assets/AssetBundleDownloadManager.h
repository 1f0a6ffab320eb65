// Downloads bundles, two at a time.
#pragma once

#include <deque>
#include <future>

#include "engine/device/Web.h"
#include "game/game.h"

// Why a bundle could not be had.
enum AssetBundleError {
  kNotReceived = -1,
  kNoRoom = -2,  // on the device
};

struct AssetBundleFileInfo {
  std::string m_byte_file;  // "textures/clouds.bytes"
  std::string m_byte_md5;
  bool m_persistent = false;  // lies in the cache folder, not in the application's package
};

// One bundle on its way. The old file stays until the new one is there, whole and with the right digest.
class AssetBundleDownloadTask {
 public:
  explicit AssetBundleDownloadTask(const AssetBundleFileInfo& info) : m_info(info) {}
  AssetBundleDownloadTask(const AssetBundleDownloadTask&) = delete;
  ~AssetBundleDownloadTask() { Web::Cancel(m_webClient); }
  void Start(const std::string& url_base);  // does nothing more when the right file is there already
  bool CheckProgress();                     // true when it is done

  const AssetBundleFileInfo m_info;
  int m_err_code = 0;
  std::int64_t m_byte_cnt = 0;

 private:
  static int Store(const AssetBundleFileInfo& info, const std::string& bytes);

  std::shared_ptr<const WebAnswer> m_webClient;
  std::future<int> m_storing;  // which may wait for a slow disk
};

// Works on one task at a time.
class AssetBundleDownloadComponent : public Component {
  COMPONENT(AssetBundleDownloadComponent, Component)
  void AddTask(const AssetBundleFileInfo& info) { m_queue.push_back(info); }
  std::size_t TaskCnt() const { return m_queue.size(); }  // without the current one

 private:
  void Update() override;
  std::deque<AssetBundleFileInfo> m_queue;
  std::unique_ptr<AssetBundleDownloadTask> m_task;
};

class AssetBundleDownloadManager : public Component {
  COMPONENT(AssetBundleDownloadManager, Component)
  static inline Ref<AssetBundleDownloadManager> instance;
  using _ABDownloadEventCallbackFunc = Callback<const std::string&, const std::string&, int>;  // name, digest, error

  void EnqueueTask(const std::vector<AssetBundleFileInfo>& list);
  void SetupDownloadThread(bool background_mode) { m_background_mode = background_mode; }
  void StartDownloadProcess(const _ABDownloadEventCallbackFunc& done);  // called for each bundle
  void StopWorking() { m_working = false; }
  void OnAbDownloadTaskDone(const AssetBundleDownloadTask& task);
  const std::string& url_base() const { return m_url_base; }
  std::int64_t m_total_byte_cnt = 0;  // of finished tasks

  static std::string MakeSavePath(const std::string& name);
  static bool CheckAssetBundleFileExists(const std::string& path, const std::string& md5);

 private:
  void Awake() override;
  void NextDownloadTask();

  std::string m_url_base;
  std::deque<AssetBundleFileInfo> m_download_queue;
  std::vector<Ref<AssetBundleDownloadComponent>> m_download_component_list;
  bool m_background_mode = false;
  bool m_working = false;
  _ABDownloadEventCallbackFunc m_download_done_callback;
};
