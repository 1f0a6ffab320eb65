/*
 * Follows the bracket symbols in a text with a stack of what is open. Read moves past one symbol
 * and changes the stack, and the getters answer from it for the character that comes next. Strip
 * and Harmless need no state and only ask whether a symbol stands at a place.
 */
#include "engine/ui/Markup.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/formats/Text.h"

namespace engine {
namespace {

constexpr std::string_view kJoiner = "\u2060";  // has no width and allows no line break

// Takes six or eight hex digits and nothing else. Six get full opacity: FFCC00 becomes FFCC00FF,
// thus 1, 0.8, 0 and 1.
std::optional<Colour> ReadColour(std::string_view hex) {
  if (hex.size() != 6 && hex.size() != 8) return {};
  unsigned value = 0;
  const auto [end, error] = std::from_chars(hex.data(), hex.data() + hex.size(), value, 16);
  if (error != std::errc() || end != hex.data() + hex.size()) return {};
  if (hex.size() == 6) value = value << 8 | 0xFF;
  return Colour(value >> 24, value >> 16 & 0xFF, value >> 8 & 0xFF, value & 0xFF) / 255.0f;
}

}  // namespace

// On false, the position and the stack are unchanged and the caller takes the bracket as text. A
// closing symbol with nothing to close is still a symbol and is stepped over.
bool Markup::Read(std::string_view text, std::size_t& at) {
  if (at >= text.size() || text[at] != '[') return false;
  const auto end = text.substr(at, 10).find(']');  // the longest is [RRGGBBAA]
  if (end == text.npos) return false;
  const auto name = text.substr(at + 1, end - 1);
  if (name == "-") {
    if (!open_.empty()) open_.pop_back();
  } else if (name == "b") {
    open_.push_back({Kind::kBold});
  } else if (name == "/b") {
    Close(Kind::kBold);
  } else if (name == "sub") {
    open_.push_back({Kind::kSmall});
  } else if (name == "/sub") {
    Close(Kind::kSmall);
  } else if (const auto colour = ReadColour(name)) {
    open_.push_back({Kind::kColour, *colour});
  } else {
    return false;
  }
  at += end + 1;
  return true;
}

bool Markup::Opened(Kind kind) const {
  return std::any_of(open_.begin(), open_.end(), [&](const Open& open) { return open.kind == kind; });
}

// Removes the innermost one of this kind, even from below others: after "[b][FFCC00]x[/b]" the
// colour stays open.
void Markup::Close(Kind kind) {
  const auto last = std::find_if(open_.rbegin(), open_.rend(), [&](const Open& open) { return open.kind == kind; });
  if (last != open_.rend()) open_.erase(std::next(last).base());
}

std::optional<Colour> Markup::GetColour() const {
  const auto last = std::find_if(open_.rbegin(), open_.rend(), [](auto& open) { return open.kind == Kind::kColour; });
  return last == open_.rend() ? std::nullopt : std::optional(last->colour);
}

// The lookup ignores opacity, which is carried over from the named colour. Letters darker than
// half brightness mean paper.
Colour Markup::Shown(const Colour& named, const Colour& letters) {
  const auto byte = [](float part) { return static_cast<int>(std::lround(part * 255)); };
  const auto found = shades.find(byte(named.r) << 16 | byte(named.g) << 8 | byte(named.b));
  if (found == shades.end()) return named;
  const bool on_paper = 0.3f * letters.r + 0.59f * letters.g + 0.11f * letters.b < 0.5f;
  return Colour(Vec3(on_paper ? found->second.on_paper : found->second.on_dark), named.a);
}

std::string Markup::Strip(std::string_view text) {
  std::string plain;
  for (std::size_t at = 0; at < text.size();) {
    if (!Skip(text, at)) plain += text[at++];
  }
  return plain;
}

std::string Markup::Harmless(std::string_view typed) {
  std::string safe;
  // A name like "b" becomes a symbol where the game puts names in brackets.
  std::size_t start = 0;
  // Tests the whole text as it would stand in brackets, so "b]x" is caught as well as "b".
  if (Skip('[' + std::string(typed) + ']', start)) safe += kJoiner;
  for (const char c : typed) {
    safe += c;
    if (c == '[') safe += kJoiner;
  }
  return safe;
}

}  // namespace engine
