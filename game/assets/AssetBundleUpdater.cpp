/*
 * Keeps a static record of bundle names and digests, compares it with a list from the server and
 * has the difference downloaded. The static start calls leave their arguments in static fields and
 * load a scene, since the object that does the work arrives with it. Awake builds the record if
 * need be; LateUpdate then answers a first-init run, while Start sends other runs through
 * CheckProcess to the download manager and OnFileDone. Both ways end in Finish, which saves
 * pending lines and calls back. Finished bundles enter the record at once, but ab.txt in batches.
 */
#include "game/assets/AssetBundleUpdater.h"

#include <chrono>
#include <fstream>

#include "engine/core/Scenes.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "game/app/AppManager.h"
#include "game/app/AssetBundleLoadingManager.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/assets/MyZarvel.h"
#include "game/assets/StreamingAssetsTool.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_reports.h"

REGISTER(AssetBundleUpdater)
static const bool knows_files =
    (FindBundleFile = AssetBundleUpdater::FindFile, ForgetBundleFile = AssetBundleUpdater::ForgetFile, true);

namespace {

constexpr auto kScene = "AssetBundleUpdater";
constexpr std::string_view kEnding = ".bytes";

std::string CacheFile(const std::string& name) { return GameGlobalVariables::m_ab_cache_folder + "/" + name; }
std::string ListFile() { return CacheFile("ab.txt"); }  // what is there

// Work that takes longer than this lets a frame pass.
class Slice {
  using Clock = std::chrono::steady_clock;

 public:
  explicit Slice(double seconds) : length_(seconds) {}
  // A yes restarts the clock before the caller lets its frame pass, so that frame's time already
  // counts toward the next slice.
  bool IsOver() {
    const auto now = Clock::now();
    if (now - begin_ < length_) return false;
    begin_ = now;
    return true;
  }

 private:
  std::chrono::duration<double> length_;
  Clock::time_point begin_ = Clock::now();
};

// "name,digest;" with blanks and remarks between them. Lists come from outside: a name that is no bundle's, or leads
// out of the cache folder, is none.
std::vector<AssetBundleFileInfo> ReadList(const std::string& text) {
  std::vector<AssetBundleFileInfo> list;
  // A remark, too, ends at a semicolon and not at the line's end. "a.bytes,12;\r\n#old,3;\r\n"
  // yields one entry: the second piece loses its line break to Trim and is dropped for its #, and
  // the blank last piece has too few fields.
  for (const auto& entry : Split(text, ";")) {
    const auto fields = Split(Trim(entry), ",");
    if (fields.size() < 2 || fields[0].starts_with('#')) continue;
    if (IsSafePath(fields[0]) && fields[0].ends_with(kEnding)) list.push_back({fields[0], fields[1]});
  }
  return list;
}
std::string WriteEntry(const AssetBundleFileInfo& info) { return info.m_byte_file + "," + info.m_byte_md5 + ";\r\n"; }

// So the next run fetches them anew.
void RemoveFromList(const std::function<bool(const std::string& name)>& removed) {
  const auto list = ReadText(ListFile());
  if (!list) return;
  std::string kept;
  for (const auto& info : ReadList(*list)) {
    if (!removed(info.m_byte_file)) kept += WriteEntry(info);
  }
  WriteCopy(ListFile(), kept);
}

}  // namespace

// ---- The revision that the record was built for

std::string AssetBundleUpdater::GetClientSvnCacheFn() { return CacheFile("ver.txt"); }
bool AssetBundleUpdater::CheckAppVersionFlag() {
  return ToInt(ReadText(GetClientSvnCacheFn()).value_or("")) < GameGlobalVariables::m_svn_revision;
}
void AssetBundleUpdater::SaveAppVersionToCache() {
  WriteCopy(GetClientSvnCacheFn(), std::to_string(GameGlobalVariables::m_svn_revision));
}
void AssetBundleUpdater::ResetAppVersionFlag() {
  WriteCopy(GetClientSvnCacheFn(), "");
  m_bDictionaryInited = false;
}

// A newer application may not understand them.
void AssetBundleUpdater::CheckAndDeleteOldSettings() {
  if (!CheckAppVersionFlag()) return;
  const std::string folder = "settings/";
  RemoveFromList([&](auto& name) { return name.starts_with(folder); });  // first, in case the game ends meanwhile
  for (const auto& file : ListFiles(CacheFile(folder))) DeleteFile(CacheFile(folder + file));
  ResetAppVersionFlag();
}

// ---- Where bundles are

bool AssetBundleUpdater::CheckAbInfoExists(const std::string& name) {
  return m_asset_bundle_md5_dict.contains(ToLower(Trim(name)));
}

// For "textures/clouds" it looks up "textures/clouds.bytes". The record decides: a cached file
// that is not recorded counts as absent, which is how BuildDownloadList keeps outdated bundles
// from being found. The cache goes before the application's package.
std::optional<std::string> AssetBundleUpdater::FindFile(const std::string& key) {
  const auto name = key + std::string(kEnding);
  if (!CheckAbInfoExists(name)) return std::nullopt;
  const auto cached = AssetBundleDownloadManager::MakeSavePath(name);
  return FileExists(cached) ? cached : StreamingAssetsTool::BuildStreamingAssetFilePath(name, true);
}

void AssetBundleUpdater::ForgetFile(const std::string& key) {
  const auto name = key + std::string(kEnding);
  // Pending lines are written out first. Otherwise a line for this very bundle could be appended
  // after RemoveFromList, and the next run would count on a file that is gone.
  if (const auto updater = instance) updater->SaveAbList();
  DeleteFile(AssetBundleDownloadManager::MakeSavePath(name));
  m_asset_bundle_md5_dict.unordered_erase(name);
  RemoveFromList([&](auto& listed) { return listed == name; });
}

// ---- Runs

void AssetBundleUpdater::StartInit(const _EventCallbackWithResult& done) {
  if (CheckAppVersionFlag()) ResetAppVersionFlag();
  if (m_bDictionaryInited) return;
  StopProcess();
  m_bFirstInitMode = true;
  // Stored after StopProcess, which answers whichever callback it finds: stored earlier, the new
  // caller would get the old run's 0.
  m_update_done_callback = done;
  Scenes::LoadAdditive(kScene);
}

void AssetBundleUpdater::StartCheckAbProcess(int ab_list_id, const _EventCallbackWithResult& done, bool background_mode,
                                             bool double_check_md5) {
  StopProcess();
  m_bFirstInitMode = false;
  m_asset_bundle_list_id = ab_list_id;
  m_update_done_callback = done;
  m_background_mode = background_mode;
  m_double_check_ab_md5 = double_check_md5;
  Scenes::LoadAdditive(kScene);
}

void AssetBundleUpdater::StopProcess() {
  if (!instance) return std::exchange(m_update_done_callback, {})(0);  // its scene may still be on the way
  instance->StopWorking();
  if (const auto updater = instance) updater->Release();  // unless its caller has done so
}

std::string AssetBundleUpdater::FailureText(int code) {
  return StringTable::GetStringByKey(code == kNoRoom ? "DEVICE_IS_FULL" : "AB_DOWNLOAD_FAILED");
}

void AssetBundleUpdater::Release() {
  if (!m_bDictionaryReady) m_bDictionaryInited = false;  // nobody goes on building it
  instance = nullptr;
  object().Destroy();
}

void AssetBundleUpdater::Awake() {
  // Two starts in quick succession load the scene twice, and the later object displaces the
  // earlier. That one is released without Finish, because the stored callback belongs to the
  // latest start by then. If it was still building, its Release lowers m_bDictionaryInited and the
  // test below begins the build anew.
  if (const auto other = instance) other->Release();
  instance = this;
  object().KeepAcrossLoads();
  AppManager::CheckNetworkReachable();
  if (!m_bDictionaryInited) StartRoutine(BuildDictionary());
}

void AssetBundleUpdater::Start() {
  if (!m_bFirstInitMode) StartRoutine(CheckProcess());
}

void AssetBundleUpdater::LateUpdate() {
  if (m_bFirstInitMode && m_bDictionaryReady) {
    m_bFirstInitMode = false;
    Finish(0);
  }
}

void AssetBundleUpdater::StopWorking() {
  m_AssetBundleDownloadMgr->StopWorking();
  Finish(0);
}

// The callback is taken out before it is called, so one request gets one answer even if the call
// leads back here. It comes last because its receiver may release this object.
void AssetBundleUpdater::Finish(int code) {
  const auto done = std::exchange(m_update_done_callback, {});
  SaveAbList();
  m_working = false;
  done(code);
}

// ---- The record

// First what the device has, then what the application brought along and nobody has replaced.
Routine AssetBundleUpdater::BuildDictionary() {
  m_asset_bundle_md5_dict.clear();
  m_bDictionaryReady = false;
  m_bDictionaryInited = true;
  DeleteHalfFiles(GameGlobalVariables::m_ab_cache_folder);
  std::string before;
  // The order settles conflicts, together with the overwrite argument: with "a.bytes" as 5 on the
  // device and 3 in the package, 5 is entered first and 3 is refused. Within the device's list,
  // where lines are appended, the later line wins instead.
  for (const bool persistent : {true, false}) {
    const auto list =
        Web::Start({.address = persistent ? StreamingAssetsTool::FileUrl(ListFile())
                                          : StreamingAssetsTool::BuildStreamingAssetFileUrl("0.txt", true)});
    const auto is_done = [&] { return list->done; };
    co_await Until(is_done);
    // No list in the cache is normal on a first start and gives no warning. A list that fails does
    // not end the build either, or those waiting for m_bDictionaryReady would wait for ever.
    const bool first_start = persistent && !FileExists(ListFile());
    if (!list->error.empty() && !first_start) LogWarning("list of bundles: " + list->error);
    if (persistent) before = list->bytes;
    co_await AddToDictionary(list->bytes, persistent);
  }
  std::string now;
  for (const auto& [name, info] : m_asset_bundle_md5_dict) now += WriteEntry(info);
  if (now != before) WriteCopy(ListFile(), now);
  m_bDictionaryReady = true;
}

Routine AssetBundleUpdater::AddToDictionary(std::string list, bool persistent) {
  Slice slice(0.1);
  for (auto& info : ReadList(list)) {
    info.m_persistent = persistent;
    AddAbInfo(info, persistent);
    if (slice.IsOver()) co_await EndOfFrame();
  }
}

// An entry with the same digest is left as it is, m_persistent included. OnFileDone can still turn
// a package bundle into a cached one, because BuildDownloadList has erased the old entry by then.
void AssetBundleUpdater::AddAbInfo(const AssetBundleFileInfo& info, bool overwrite) {
  auto [known, added] = m_asset_bundle_md5_dict.emplace(info.m_byte_file, info);
  if (!added && overwrite && known->second.m_byte_md5 != info.m_byte_md5) known.value() = info;
}

// ---- What differs from the server's list

Routine AssetBundleUpdater::CheckProcess() {
  m_working = true;
  co_await EndOfFrame();
  while (!m_bDictionaryReady) co_await NextFrame();
  co_await LoadRemoteList();
  // Before the comparison, since bundles found broken leave the record and then count as missing,
  // so this same run can fetch them.
  if (m_double_check_ab_md5) co_await DoubleCheckMd5();
  co_await BuildDownloadList();
  if (!m_working) co_return;
  m_err_cnt > 0 ? Finish(-1) : StartDownload();
}

// The copy of last time is used while its digest is still the server's.
Routine AssetBundleUpdater::LoadRemoteList() {
  const auto id = std::to_string(m_asset_bundle_list_id);
  const auto url = m_AssetBundleDownloadMgr->url_base() + id;
  const auto copy = CacheFile(id + ".z");
  auto answer = Web::Start({.address = url + ".md5"});
  // Captures the variable by reference, so once answer is replaced further down, the same test
  // watches the second request.
  const auto is_done = [&] { return answer->done; };
  co_await Until(is_done);
  if (!answer->error.empty()) LogWarning("digest of list " + id + ": " + answer->error);
  const bool current =
      answer->error.empty() && AssetBundleDownloadManager::CheckAssetBundleFileExists(copy, answer->bytes);
  if (current) {
    ReadRemoteList(ReadFile(copy).value_or(""));
    co_return;
  }
  answer = Web::Start({.address = url + ".z"});
  co_await Until(is_done);
  if (!answer->error.empty()) {
    LogWarning("list " + id + ": " + answer->error);
    ++m_err_cnt;
    co_return;
  }
  // The copy is stored first; ReadRemoteList deletes it again if it cannot be unpacked, as a
  // matching digest would let the damaged list pass next time.
  WriteCopy(copy, answer->bytes);
  ReadRemoteList(answer->bytes);
}

// An empty list is a list, a damaged one is not.
void AssetBundleUpdater::ReadRemoteList(const std::string& packed) {
  const auto text = MyZarvel::TryUnZip(packed);
  if (text) {
    m_remote_list = ReadList(*text);
  } else if (!packed.empty()) {
    ++m_err_cnt;
    DeleteFile(CacheFile(std::to_string(m_asset_bundle_list_id) + ".z"));
  }
}

// Whether the files are still what the record says of them.
Routine AssetBundleUpdater::DoubleCheckMd5() {
  LogInfo("checking the digests of all bundles");
  // A copy, because the loop erases from the record and pauses in between. The name bound below
  // must also outlive the erasing of its entry.
  Entries all;
  for (const auto& [name, info] : m_asset_bundle_md5_dict) all.push_back(info);
  std::set<std::string> broken;
  Slice slice(0.5);
  for (std::size_t i = 0; i < all.size(); ++i) {
    const auto& [name, md5, persistent] = all[i];
    const auto path = AssetBundleDownloadManager::MakeSavePath(name);
    if (persistent && !AssetBundleDownloadManager::CheckAssetBundleFileExists(path, md5)) {
      m_asset_bundle_md5_dict.unordered_erase(name);
      broken.insert(name);
    }
    // The last bundle goes on to Tell whatever the clock says: of 300, i = 299 reports 300 of 300,
    // unless another event went out less than 0.25 seconds before.
    if (!slice.IsOver() && i + 1 < all.size()) continue;
    Tell(GameEventDef::ASSET_BUNDLE_MD5_CHECK, static_cast<int>(i + 1), static_cast<int>(all.size()), 0.25);
    co_await EndOfFrame();
  }
  if (!broken.empty()) RemoveFromList([&](auto& name) { return broken.contains(name); });
}

Routine AssetBundleUpdater::BuildDownloadList() {
  Slice slice(0.5);
  for (const auto& info : m_remote_list) {
    ++m_download_cnt_max;
    const auto known = m_asset_bundle_md5_dict.find(info.m_byte_file);
    if (known != m_asset_bundle_md5_dict.end() && known->second.m_byte_md5 == info.m_byte_md5) {
      ++m_download_cnt;
    } else {
      // The outdated entry goes at once, so FindFile stops offering the old bundle while the new
      // one is fetched. ab.txt keeps its line until a newer one is appended. With 10 listed and 7
      // unchanged, the count stands at 7 of 10 and 3 are left to download.
      m_asset_bundle_md5_dict.unordered_erase(info.m_byte_file);
      m_download_list.push_back(info);
    }
    if (slice.IsOver()) co_await EndOfFrame();
  }
}

// ---- Downloads

void AssetBundleUpdater::StartDownload() {
  // Bundles already there count as successes, or the sum could not reach m_download_cnt_max in
  // OnFileDone.
  m_success_cnt = m_download_cnt;
  if (m_download_list.empty()) return Finish(0);
  m_download_timer = 0;
  Tell(GameEventDef::ASSET_BUNDLE_DOWNLOAD_START, m_download_cnt, m_download_cnt_max, 0);
  m_AssetBundleDownloadMgr->EnqueueTask(m_download_list);
  m_AssetBundleDownloadMgr->SetupDownloadThread(m_background_mode);
  m_AssetBundleDownloadMgr->StartDownloadProcess({this, &AssetBundleUpdater::OnFileDone});
}

void AssetBundleUpdater::OnFileDone(const std::string& name, const std::string& md5, int err_code) {
  if (!m_working) return;
  if (err_code < 0) {
    ++m_err_cnt;
    dispatchEvent(GameEventDef::CLIENT_EXCEPTION_REPORT,
                  {.strData = "Asset Bundle Download Failed! " + Join(", ", name, md5, err_code)});
  } else {
    ++m_success_cnt;
    const AssetBundleFileInfo info{name, md5, true};
    m_pending_lines += WriteEntry(info);
    AddAbInfo(info, true);
  }
  ++m_download_cnt;
  Tell(GameEventDef::ASSET_BUNDLE_DOWNLOAD_END, m_download_cnt, m_download_cnt_max, 0.4);
  const bool last = m_download_cnt == m_download_cnt_max;
  AddDlLog(!last);
  // Failures count as dealt with, so the run comes to an end either way. If the last bundle fails
  // for lack of room the result is -2; a good last one after an earlier failure gives min(0, -1),
  // that is -1.
  if (last) return Finish(m_success_cnt == m_download_cnt_max ? 0 : std::min<int>(err_code, kNotReceived));
  if (err_code < 0 && !m_background_mode) Finish(err_code);
}

void AssetBundleUpdater::SaveAbList() {
  m_save_timer = 0;
  const auto lines = std::exchange(m_pending_lines, "");
  if (lines.empty()) return;
  // Appending is enough, as BuildDictionary lets later lines win. Binary mode keeps the line ends
  // from being changed on Windows, and the flush makes a failed write show in time for the test.
  std::ofstream list(ListFile(), std::ios::app | std::ios::binary);
  if (!(list << lines << std::flush)) LogError("cannot write " + ListFile());
}

// ---- What is told of it

void AssetBundleUpdater::Update() {
  m_save_timer += Time::real_delta;
  if (m_save_timer > 6) SaveAbList();
  if (m_working && m_download_cnt_max > 0) MeasureSpeed();
}

void AssetBundleUpdater::MeasureSpeed() {
  m_download_timer += Time::real_delta;
  m_update_timer += Time::real_delta;
  if (m_update_timer <= 1) return;
  m_update_timer = 0;
  const auto bytes = m_AssetBundleDownloadMgr->m_total_byte_cnt;
  m_speed = static_cast<float>(bytes - std::exchange(m_last_byte_cnt, bytes)) / 1024;
  const float percent = static_cast<float>(m_download_cnt) / static_cast<float>(m_download_cnt_max) * 100;
  if (percent <= 0) return;
  // With 40 of 100 done after 20 seconds this gives 60 * (20 / 40) + 1 = 31; smoothed with an
  // earlier 41 it becomes 36. The added 1 keeps the value above 0, which stands for no forecast
  // yet.
  m_remain_secs = static_cast<int>((100 - percent) * (m_download_timer / percent)) + 1;
  m_smooth_remain_secs = m_smooth_remain_secs == 0 ? m_remain_secs : (m_remain_secs + m_smooth_remain_secs) / 2;
}

// An event that comes too soon is dropped, not put off, and the pause counts from the last event
// of whatever kind. Listeners may thus miss a final count; the end of a run is told by the
// callback.
void AssetBundleUpdater::Tell(EventName event, int count, int total, double pause) {
  if (Time::real_now - m_last_event_time < pause) return;
  m_last_event_time = Time::real_now;
  dispatchEvent(
      event, {.iData = count, .iValue = total, .fData = m_speed, .fValue = static_cast<float>(m_smooth_remain_secs)});
}

void AssetBundleUpdater::AddDlLog(bool check_time) {
  if (!AppNetworkSystem::Instance) return;
  if (check_time) {
    // The first eleven timed reports come at least 10 seconds apart, later ones 30. The closing
    // report skips this test.
    if (Time::real_now - m_dl_log_time < (m_dl_log_cnt > 10 ? 30 : 10)) return;
    m_dl_log_time = Time::real_now;
  }
  ++m_dl_log_cnt;
  AppNetworkSystem::AddDlLog(m_asset_bundle_list_id, m_download_cnt, m_download_cnt_max,
                             static_cast<int>(m_AssetBundleDownloadMgr->m_total_byte_cnt / 1024),
                             static_cast<int>(m_speed), m_remain_secs);
}
