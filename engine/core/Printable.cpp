#include "engine/core/Printable.h"

#include "engine/formats/Text.h"

namespace engine {

std::string Printable(std::string_view text) {
  std::string shown;
  for (std::size_t at = 0; at < text.size();) {
    const char32_t c = NextCharacter(text, at);
    const bool control = (c < ' ' && c != '\n' && c != '\t') || (c >= 0x7f && c < 0xa0);
    AddCharacter(shown, control ? U'\ufffd' : c);
  }
  return shown;
}

}  // namespace engine
