// The account log: how the server tells what its answers changed. Each command is a function that enters itself:
//
//   LOG_COMMAND("ar=") { SetAccountResource(log.Number(1), log.Number(2)); }
#pragma once

#include "game/game.h"

// A command as it came: field 0 is its token. Asking for what it lacks ends it, and the next one goes on.
class LogCommand {
 public:
  explicit LogCommand(std::vector<std::string> fields) : fields_(std::move(fields)) {}
  int size() const { return static_cast<int>(fields_.size()); }
  const std::string& Text(int i) const { return fields_.at(static_cast<std::size_t>(i)); }
  int Number(int i) const;
  int NumberOr0(int i) const;

 private:
  std::vector<std::string> fields_;
};

bool EnterLogCommand(const char* token, void (*command)(const LogCommand& log));

#define LOG_COMMAND(token) LOG_COMMAND_IN(token, __COUNTER__)
#define LOG_COMMAND_IN(token, number) LOG_COMMAND_AT(token, number)
#define LOG_COMMAND_AT(token, number)                                                  \
  static void Command##number(const LogCommand& log);                                  \
  static const bool entered_command##number = EnterLogCommand(token, Command##number); \
  static void Command##number([[maybe_unused]] const LogCommand& log)

namespace GameDataSystem {

// Set by commands that change what all screens show; they are told once the whole log is through.
inline bool m_ui_refresh_flag = false;

}  // namespace GameDataSystem
