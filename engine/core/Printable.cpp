#include "engine/core/Printable.h"

namespace engine {

std::string Printable(std::string_view text) {
  std::string shown;
  for (std::size_t at = 0; at < text.size(); ++at) {
    const auto byte = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0; };
    const bool control = (byte(at) < ' ' && text[at] != '\n' && text[at] != '\t') || byte(at) == 0x7f;
    const bool long_control = byte(at) == 0xc2 && byte(at + 1) >= 0x80 && byte(at + 1) < 0xa0;
    if (long_control) ++at;
    if (control || long_control) {
      shown += "\ufffd";
    } else {
      shown += text[at];
    }
  }
  return shown;
}

}  // namespace engine
