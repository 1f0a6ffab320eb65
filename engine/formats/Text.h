// What texts and numbers need. Texts are UTF-8 and may come from anywhere: a byte that belongs to no character reads as
// U+FFFD, and nothing here throws.
#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/Characters.h"

namespace engine {

// Numbers to texts: 1250, 1250.5, 1.5E+07. A float shows at most 7 digits, a double 15.
std::string ToText(float number);
std::string ToText(double number);
std::string ToText(std::integral auto number) { return std::to_string(number); }

// Texts to numbers, with blanks around them and a sign. "12a" and what is too large are none.
std::optional<int> ParseInt(std::string_view text);
std::optional<std::int64_t> ParseLong(std::string_view text);
std::optional<float> ParseFloat(std::string_view text);
inline int ToInt(std::string_view text) { return ParseInt(text).value_or(0); }
inline std::int64_t ToLong(std::string_view text) { return ParseLong(text).value_or(0); }
inline float ToFloat(std::string_view text) { return ParseFloat(text).value_or(0); }

// The nearest whole number, halves to the even one: 2.5 is 2. What no int holds becomes the nearest one.
int RoundToInt(double number);
// The same, cut toward zero.
int CutToInt(double number);

// What goes into a placeholder: any number or text.
struct FormatValue {
  FormatValue(std::integral auto number) : value(static_cast<std::int64_t>(number)) {}
  FormatValue(float number) : value(number) {}
  FormatValue(double number) : value(number) {}
  FormatValue(std::convertible_to<std::string_view> auto const& text) : value(std::string(std::string_view(text))) {}

  std::variant<std::int64_t, float, double, std::string> value;
};

struct Formatted {
  std::string text;    // up to the placeholder that did not fit
  std::string misfit;  // what was wrong with it; empty when all went well
};

// Fills "{0}", "{1:00}", "{0,5}", "{0:N0}", "{0:0.##}". Doubled braces stand for one.
Formatted Format(std::string_view format, std::span<const FormatValue> values);
template <std::convertible_to<FormatValue>... Values>
Formatted Format(std::string_view format, const Values&... values) {
  const std::array<FormatValue, sizeof...(Values)> list{values...};
  return Format(format, std::span<const FormatValue>(list));
}

// The order of names in all lists: blanks and punctuation, digits, letters without case, the rest. For stable sorts.
bool NameLess(std::string_view a, std::string_view b);

std::string Trim(std::string_view text);
std::string ToLower(std::string_view text);
std::vector<std::string> Split(std::string_view text, std::string_view separator);  // keeps empty pieces

// Lengths that rules count are UTF-16 units: most characters are one, emoji two.
int Length(std::string_view text);
// The beginning, at most `length` long and without half a character.
std::string Cut(std::string_view text, int length);

// A file name for a text from a server or player. Letters, digits, "-" and "_" stay, and two texts never share a name.
std::string SafeFileName(std::string_view text);
// Whether a path from outside stays inside the folder that it is looked for in.
bool IsSafePath(std::string_view path);
// Whether this is an http or https address that may be opened.
bool IsWebAddress(std::string_view address);
std::string EscapeUrl(std::string_view text);

}  // namespace engine
