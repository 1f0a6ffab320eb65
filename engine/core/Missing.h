// Using what is missing ends the step that did it, never the game, and says what was wanted.
#pragma once

#include <string_view>

namespace engine {

// "UILabel" for engine::UILabel, also where that is only declared.
template <class T> constexpr std::string_view ClassName() {
  std::string_view name = __PRETTY_FUNCTION__;
  name = name.substr(name.find("T = ") + 4);
  name = name.substr(0, name.find_first_of(";]"));
  return name.substr(name.rfind(':') + 1);
}

[[noreturn, gnu::cold]] void ThrowMissing(std::string_view what);

}  // namespace engine
