/*
 * Decodes and encodes UTF-8 one code point at a time; what is malformed becomes U+FFFD, and
 * decoding resumes one byte after the bad start.
 */
#include "engine/core/Characters.h"

namespace engine {

char32_t NextCharacter(std::string_view text, std::size_t& at) {
  static constexpr char32_t kSmallest[] = {0, 0x80, 0x800, 0x10000};
  const unsigned char first = text[at++];
  if (first < 0x80) return first;
  const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : 1;
  if (first < 0xc0 || first >= 0xf8 || text.size() - at < static_cast<std::size_t>(more)) return 0xfffd;
  char32_t character = first & (0x3f >> more);
  for (int i = 0; i < more; ++i) {
    const unsigned char next = text[at + i];
    if (next >> 6 != 2) return 0xfffd;
    character = character << 6 | (next & 0x3f);
  }
  // Overlong forms, surrogates (0xd800 to 0xdfff shifted by 11 give 0x1b) and values beyond
  // Unicode are refused.
  if (character < kSmallest[more] || character > 0x10ffff || character >> 11 == 0x1b) return 0xfffd;
  at += more;
  return character;
}

void AddCharacter(std::string& text, char32_t c) {
  if (c < 0x80) {
    text += static_cast<char>(c);
    return;
  }
  const int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
  // For U+00E9 more is 1: 0xff00 >> 2 ends in 0xc0, with 0xe9 >> 6 = 3 that makes 0xc3, and the
  // loop adds 0xa9.
  text += static_cast<char>(0xff00 >> (more + 1) | c >> 6 * more);
  for (int i = more; i-- > 0;) text += static_cast<char>(0x80 | (c >> 6 * i & 0x3f));
}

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
