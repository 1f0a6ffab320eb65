#pragma once

#include <string>
#include <string_view>

namespace engine {

// A text from anywhere for a terminal, which obeys control characters: only line ends and tabs stay.
std::string Printable(std::string_view text);

}  // namespace engine
