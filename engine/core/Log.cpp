#include "engine/core/Log.h"

#include <cstdio>
#include <thread>

#include "engine/core/Characters.h"

namespace engine {

namespace {
std::vector<Callback<LogKind, const std::string&>> listeners;
bool telling = false;                                 // a listener that logs is not told of its own lines
const auto main_thread = std::this_thread::get_id();  // listeners belong to it
}  // namespace

void Log(LogKind kind, const std::string& text) {
  static constexpr const char* kNames[] = {"info", "warning", "error", "exception"};
  std::fprintf(stderr, "%s: %s\n", kNames[static_cast<int>(kind)], Printable(text).c_str());
  if (std::this_thread::get_id() != main_thread || std::exchange(telling, true)) return;
  for (const auto& listener : std::vector(listeners)) {
    try {
      listener(kind, text);
    } catch (const std::exception& error) {
      std::fprintf(stderr, "exception: %s, in a listener of the log\n", Printable(error.what()).c_str());
    }
  }
  telling = false;
}

void LogException(std::exception_ptr error, const std::string& where) {
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& e) {
    Log(LogKind::kException, where + ": " + e.what());
  } catch (...) {
    Log(LogKind::kException, where + ": unknown exception");
  }
}

void AddLogListener(Callback<LogKind, const std::string&> listener) {
  if (std::ranges::find(listeners, listener) == listeners.end()) listeners.push_back(std::move(listener));
}

void RemoveLogListener(const Callback<LogKind, const std::string&>& listener) { std::erase(listeners, listener); }

}  // namespace engine
