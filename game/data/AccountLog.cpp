/*
 * Runs the server's log: entries are split at ";" into commands and at "," into fields, and field
 * 0 picks the function from a register. Commands enter themselves while static objects are
 * initialised, so the register must exist by then. A command that throws is logged and the rest go
 * on, but what it changed before stays changed.
 */
#include "game/data/AccountLog.h"

#include <unordered_map>

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_rewards.h"

namespace {

auto& Commands() {
  // Made on first use, so the order in which the files' statics are initialised does not matter.
  static std::unordered_map<std::string, void (*)(const LogCommand&)> commands;
  return commands;
}

void Apply(const std::string& text) {
  const LogCommand log(Split(text, ","));
  const auto found = Commands().find(log.Text(0));
  // Unknown tokens are passed over silently.
  if (found == Commands().end()) return;
  try {
    found->second(log);
  } catch (const std::exception& error) {
    LogError("Account log, " + text + ": " + error.what());
  }
}

}  // namespace

int LogCommand::Number(int i) const {
  if (const auto number = ParseInt(Text(i))) return *number;
  throw std::invalid_argument("no number in field " + std::to_string(i));
}

int LogCommand::NumberOr0(int i) const { return i < size() ? ToInt(Text(i)) : 0; }

bool EnterLogCommand(const char* token, void (*command)(const LogCommand& log)) {
  const bool entered = Commands().emplace(token, command).second;
  if (!entered) LogError("two account log commands are called " + std::string(token));
  return entered;
}

void GameDataSystem::DbLogProcess(const List<std::string>& logs) {
  if (logs.empty()) return;
  m_ui_refresh_flag = false;
  NewCacheRewardInfoTemp();
  for (const auto& entry : logs) {
    for (const auto& command : Split(entry, ";")) Apply(command);
  }
  if (m_ui_refresh_flag) DispatchGameApUpdate();
}
