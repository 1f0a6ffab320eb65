// Texts are UTF-8: this reads and writes them character by character.
#pragma once

#include <string>
#include <string_view>

namespace engine {

// The character that starts at `at`, which moves on to the next one.
char32_t NextCharacter(std::string_view text, std::size_t& at);
void AddCharacter(std::string& text, char32_t character);

// A text from anywhere for a terminal, which obeys control characters: only line ends and tabs stay.
std::string Printable(std::string_view text);

}  // namespace engine
