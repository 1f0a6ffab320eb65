/*
 * Turns a failure into one report that goes two ways: at once into a file under the data folder,
 * and through a bounded queue to the server, one post at a time. Reports arrive as text, as a
 * caught exception or as a game event, and all end in the text overload of ShowExceptionMessage,
 * which drops recent repeats. LateUpdate drains the queue once an address is set. Exceptions
 * caught by the engine take a shorter path, as EngineCrashLog only writes them to files.
 */
#include "game/app/AppExceptionManager.h"

#include <fstream>

#include "engine/formats/Text.h"
#include "game/app/AppTime.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"

REGISTER(AppExceptionManager)
REGISTER(EngineCrashLog)

namespace {

// An error that comes back every frame must fill neither the memory nor the device.
constexpr int kHistory = 20;
constexpr std::size_t kMostWaiting = 100;
constexpr int kMostFiles = 50;  // of one category
constexpr float kPause = 2;     // seconds between reports

std::deque<std::string> m_log_history;
std::deque<std::string> m_exception_msg_queue;

// "2024-3-7-9-5-0"
std::string Stamp() {
  auto stamp = TimeTool::DateTimeToString(TimeTool::Now());
  std::ranges::replace_if(
      stamp, [](char c) { return c == ' ' || c == ':'; }, '-');
  return stamp;
}

void LogToFile(const std::string& category, const std::string& stamp, const std::string& text) {
  const auto folder = DataFolder() + "/logs/";
  MakeFolder(folder);
  std::ofstream(folder + category + "_" + stamp + ".txt", std::ios::app) << text << "\r\n";

  auto files = ListFiles(folder);
  // "engine_ex_" does not begin with "ex_", so the two categories are counted and trimmed apart.
  std::erase_if(files, [&](auto& file) { return !file.starts_with(category + "_"); });
  if (std::ssize(files) <= kMostFiles) return;
  std::ranges::stable_sort(files, {}, [&](auto& file) { return LastWriteTime(folder + file); });
  // The list is sorted oldest first, so the cut leaves those to delete: of 53 files it keeps the 3
  // oldest.
  files.resize(files.size() - kMostFiles);
  for (const auto& file : files) DeleteFile(folder + file);
}

}  // namespace

void AppExceptionManager::Awake() {
  Instance = this;
  Listen(this, GameEventDef::CLIENT_EXCEPTION_REPORT, &AppExceptionManager::OnClientExceptionReport, true);
}
void AppExceptionManager::OnDestroy() {
  GameEventManager::removeEventListener(
      GameEventDef::CLIENT_EXCEPTION_REPORT,
      GameEventManager::FGameEventCallbackFunc(this, &AppExceptionManager::OnClientExceptionReport));
}
void AppExceptionManager::OnClientExceptionReport(GameEvent& evt) { ShowExceptionMessage(evt.strData); }

void AppExceptionManager::ShowExceptionMessage(const std::string& text) {
  const auto report = GameGlobalVariables::server_code + "," + GameGlobalVariables::account_guid + "," +
                      std::to_string(GameGlobalVariables::m_svn_revision) + ",\r\n" + text;
  // Kept lines begin with their stamp, so only the ending is compared. A repeat leaves here before
  // it is stored, so it does not renew its place among the last 20.
  if (std::ranges::any_of(m_log_history, [&](auto& line) { return line.ends_with("," + report); })) return;
  LogError(text);
  // When the queue is full the server misses this report, but the history and the file still get
  // it.
  if (m_exception_msg_queue.size() < kMostWaiting) m_exception_msg_queue.push_back(report);
  const auto stamp = Stamp();
  m_log_history.push_back(stamp + "," + report);
  if (m_log_history.size() > kHistory) m_log_history.pop_front();
  LogToFile("ex", stamp, report);
}

void AppExceptionManager::ShowExceptionMessage(std::exception_ptr error) {
  try {
    // Rethrowing is how the type behind the pointer is found again. The pointer must not be null.
    std::rethrow_exception(error);
  } catch (const std::exception& e) {
    ShowExceptionMessage(std::string(e.what()));
  } catch (...) {
    ShowExceptionMessage(std::string("unknown exception"));
  }
}

void AppExceptionManager::LateUpdate() {
  if (m_www.IsWorking() || m_post_url.empty()) return;
  if (m_current_post_msg.empty()) {
    if (m_exception_msg_queue.empty()) return;
    m_current_post_msg = std::move(m_exception_msg_queue.front());
    m_exception_msg_queue.pop_front();
    m_post_timer = 0;
  }
  m_post_timer += Time::real_delta;
  if (m_post_timer < kPause) return;
  m_www.Setup(m_post_url, {});
  // The text is emptied as it is handed over, which lets a later call take the next report.
  m_www.StartWork("msg=" + EscapeUrl(std::exchange(m_current_post_msg, "")));
}

void EngineCrashLog::Start() { AddLogListener({this, &EngineCrashLog::HandleLog}); }
void EngineCrashLog::OnDestroy() { RemoveLogListener({this, &EngineCrashLog::HandleLog}); }
void EngineCrashLog::HandleLog(LogKind kind, const std::string& text) {
  // The growing number keeps two exceptions of the same second in separate files.
  if (kind == LogKind::kException) LogToFile("engine_ex", Stamp() + "-" + std::to_string(++m_sn), text);
}
