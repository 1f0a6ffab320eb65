// Colours and weights inside a text: "[FFCC00]gold[-]", "[FFCC0080]half seen[-]", "[b]bold[/b]", "[sub]small[/sub]".
// They nest, and what is no symbol is text. [-] ends what was opened last, bold and small print too.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

// What the symbols up to some place in a text have opened.
class Markup {
 public:
  // Steps over one symbol and follows it; false when there is none at this place.
  bool Read(std::string_view text, std::size_t& at);

  bool Bold() const { return Opened(Kind::kBold); }
  bool Small() const { return Opened(Kind::kSmall); }
  std::optional<Colour> GetColour() const;

  // What stands for a colour that texts name: on paper, where letters are dark, and on dark grounds.
  struct Shades {
    Colour on_paper, on_dark;
  };
  static inline std::map<int, Shades> shades;  // by its RRGGBB; the game says them once
  static Colour Shown(const Colour& named, const Colour& letters);

  // Steps over one symbol. Typing a text out: skip all symbols, then take one character.
  static bool Skip(std::string_view text, std::size_t& at) { return Markup().Read(text, at); }
  static std::string Strip(std::string_view text);
  // For what players typed, before it goes into any text: looks the same, and none of it is a symbol.
  static std::string Harmless(std::string_view typed);

 private:
  enum class Kind { kColour, kBold, kSmall };
  struct Open {
    Kind kind;
    Colour colour{1};
  };
  bool Opened(Kind kind) const;
  void Close(Kind kind);
  std::vector<Open> open_;
};

}  // namespace engine
