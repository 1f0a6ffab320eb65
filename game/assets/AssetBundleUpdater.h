// Knows which bundles there are, and fetches those that have changed on the content server.
#pragma once

#include "game/app/GameEventDef.h"
#include "game/assets/AssetBundleDownloadManager.h"

// One object does one run: it only builds the record of what is there, or compares it with a list of the server and
// downloads the difference. The record stays for the whole run of the game.
class AssetBundleUpdater : public Component {
  COMPONENT(AssetBundleUpdater, Component)
  FIELD(Ref<AssetBundleDownloadManager>, m_AssetBundleDownloadMgr);
  static inline Ref<AssetBundleUpdater> instance;

  // Results are 0, or an AssetBundleError when something could not be had. Whoever gets one releases the updater.
  using _EventCallbackWithResult = Callback<int>;
  static void StartInit(const _EventCallbackWithResult& done);  // calls nobody when the record is there already
  // In the background, one bundle comes after the other, and a failure stops nothing.
  static void StartCheckAbProcess(int ab_list_id, const _EventCallbackWithResult& done, bool background_mode,
                                  bool double_check_md5);
  // Whether somebody waits for what is fetched.
  static bool IsWaitedFor() { return instance && instance->m_working && !m_background_mode; }
  static void StopProcess();  // the run that is stopped answers 0
  void Release();
  static std::string FailureText(int code);  // what the player is told

  static bool CheckAbInfoExists(const std::string& name);  // "textures/clouds.bytes"
  static std::optional<std::string> FindFile(const std::string& key);
  static void ForgetFile(const std::string& key);
  static void AddAbInfo(const AssetBundleFileInfo& info, bool overwrite);

  // The application's revision for which the record was built. An older one makes it be built anew.
  static bool CheckAppVersionFlag();
  static void SaveAppVersionToCache();
  static void ResetAppVersionFlag();
  static void CheckAndDeleteOldSettings();
  static std::string GetClientSvnCacheFn();

 private:
  using Entries = std::vector<AssetBundleFileInfo>;

  void Awake() override;
  void Start() override;
  void Update() override;
  void LateUpdate() override;

  // ---- The record
  Routine BuildDictionary();
  Routine AddToDictionary(std::string list, bool persistent);

  // ---- A run
  Routine CheckProcess();
  Routine LoadRemoteList();
  void ReadRemoteList(const std::string& packed);
  Routine DoubleCheckMd5();
  Routine BuildDownloadList();
  void StartDownload();
  void OnFileDone(const std::string& name, const std::string& md5, int err_code);
  void StopWorking();
  void Finish(int code);
  void SaveAbList();

  // ---- What is told of it
  void Tell(EventName event, int count, int total, double pause);  // not so soon after the last time
  void MeasureSpeed();
  void AddDlLog(bool check_time);

  static inline auto& m_asset_bundle_md5_dict = *new OrderedMap<std::string, AssetBundleFileInfo>;
  static inline bool m_bDictionaryInited = false;  // has been begun
  static inline bool m_bDictionaryReady = false;

  static inline bool m_bFirstInitMode = false;
  static inline int m_asset_bundle_list_id = 0;
  static inline bool m_background_mode = false;
  static inline bool m_double_check_ab_md5 = false;
  static inline _EventCallbackWithResult m_update_done_callback;

  bool m_working = false;
  Entries m_remote_list;
  Entries m_download_list;
  int m_download_cnt = 0;  // the bundles of the list that are there, or have failed
  int m_download_cnt_max = 0;
  int m_success_cnt = 0;
  int m_err_cnt = 0;
  std::string m_pending_lines;  // of the list on the device
  float m_save_timer = 0;

  double m_last_event_time = -1;
  float m_download_timer = 0;
  float m_update_timer = 0;
  std::int64_t m_last_byte_cnt = 0;
  float m_speed = 0;  // KB in the last second
  int m_remain_secs = 0;
  int m_smooth_remain_secs = 0;
  double m_dl_log_time = 0;
  int m_dl_log_cnt = 0;  // reports so far
};
