// What the parts of the game tell each other about. Each declares its own events in a GameEventDef_….h: EVENT(GAME_WIN);
#pragma once

#include <compare>
#include <string_view>

// Content, too, knows an event by its name.
struct EventName {
  std::string_view text;
  friend auto operator<=>(const EventName&, const EventName&) = default;
};

namespace GameEventDef {
inline constexpr EventName UNDEFINED;
EventName Declare(const char* name);
}  // namespace GameEventDef

namespace Event = GameEventDef;

#define EVENT(name) inline const EventName name = Declare(#name)
