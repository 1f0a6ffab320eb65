// What the game tells the people who look after it.
#pragma once

#include <exception>
#include <string>

#include "engine/core/object.h"

namespace engine {

enum class LogKind { kInfo, kWarning, kError, kException };

// One line on the standard error stream, and a call of everybody who listens.
void Log(LogKind kind, const std::string& text);
inline void LogInfo(const std::string& text) { Log(LogKind::kInfo, text); }
inline void LogWarning(const std::string& text) { Log(LogKind::kWarning, text); }
inline void LogError(const std::string& text) { Log(LogKind::kError, text); }

// For what came out of a call into the game: its message, as an exception.
void LogException(std::exception_ptr error, const std::string& where);

void AddLogListener(Callback<LogKind, const std::string&> listener);
void RemoveLogListener(const Callback<LogKind, const std::string&>& listener);

}  // namespace engine
