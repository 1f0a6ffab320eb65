/*
 * Parses and prints numbers, fills format strings and trims, compares, splits and escapes UTF-8
 * text, without regard to the user's locale. Format copies plain text and gives each placeholder
 * to Fill, which finds the value and pads it. Show picks the layout, ReadPattern parses it and
 * Fixed does the rounding on decimal digits. A failure on this way is an empty optional, which
 * Format turns into a misfit. Where characters matter, loops go through NextCharacter, which moves
 * the position on.
 */
#include "engine/formats/Text.h"

#include <algorithm>
#include <charconv>
#include <clocale>
#include <cmath>
#include <cwctype>
#include <limits>

#include "engine/formats/Digest.h"

namespace engine {

namespace {

bool IsDigit(char32_t c) { return c >= '0' && c <= '9'; }
char32_t Lower(char32_t c) { return c >= 'A' && c <= 'Z' ? c + ('a' - 'A') : c; }
bool IsLetter(char32_t c) { return Lower(c) >= 'a' && Lower(c) <= 'z'; }
bool IsControl(unsigned char c) { return c < ' ' || c == 0x7f; }

bool IsBlank(char32_t c) {
  return c == ' ' || (c >= '\t' && c <= '\r') || c == 0x85 || c == 0xa0 || c == 0x1680 ||
         (c >= 0x2000 && c <= 0x200a) || c == 0x2028 || c == 0x2029 || c == 0x202f || c == 0x205f || c == 0x3000;
}

std::string_view WithoutBlanks(std::string_view text) {
  // Both begin at the end of the text, so one of nothing but blanks comes out empty. In " ab " the
  // first letter sets begin to 1, and the last leaves end at 3.
  std::size_t begin = text.size(), end = begin;
  for (std::size_t at = 0; at < text.size();) {
    const auto start = at;
    if (IsBlank(NextCharacter(text, at))) continue;
    begin = std::min(begin, start);
    end = at;
  }
  return text.substr(begin, end - begin);
}

template <class T> std::optional<T> Parse(std::string_view text) {
  text = WithoutBlanks(text);
  // from_chars takes no plus sign, so one is removed. "+-5" keeps its plus and is refused, where
  // it would otherwise read as -5.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  T number{};
  const auto end = text.data() + text.size();
  const auto [stop, error] = std::from_chars(text.data(), end, number);
  if (error != std::errc() || stop != end) return {};
  if constexpr (std::floating_point<T>) {
    // from_chars also accepts "inf" and "nan", which are no numbers here.
    if (!std::isfinite(number)) return {};
  }
  return number;
}

template <class T> std::string General(T number, int digits) {
  if (number == 0) return "0";  // also minus zero
  if (std::isnan(number)) return "NaN";
  if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
  char text[32];
  const auto end = std::to_chars(text, std::end(text), number, std::chars_format::general, digits).ptr;
  std::replace(text, end, 'e', 'E');
  return {text, end};
}

// How a number is laid out: digits before the point, at least and at most so many after it.
struct Pattern {
  std::size_t whole = 0, least = 0, most = 0;
  bool grouped = false;
};

// "D2", "N0", "F1", or zeros and "#" for digits: "00", "0,0", "0.##".
std::optional<Pattern> ReadPattern(std::string_view text, bool is_whole) {
  if (const char kind = static_cast<char>(Lower(text[0])); IsLetter(kind)) {
    // Without a count, D means at least one digit and the others two after the point.
    const auto digits = text.size() > 1 ? ParseInt(text.substr(1)) : kind == 'd' ? 1 : 2;
    if (!digits || *digits < 0 || *digits > 99) return {};
    const std::size_t count = *digits;
    if (kind == 'd' && is_whole) return Pattern{.whole = std::max<std::size_t>(count, 1)};
    if (kind == 'n' || kind == 'f') return Pattern{1, count, count, kind == 'n'};
    return {};
  }
  Pattern pattern;
  bool after_point = false;
  for (const char c : text) {
    if (c == '.' && !after_point) {
      after_point = true;
    } else if (c == ',' && !after_point) {
      pattern.grouped = true;
    } else if (c != '0' && c != '#') {
      return {};
    } else if (after_point) {
      ++pattern.most;
      // The last zero decides how many places are always shown: "0.0#" has least 1 and most 2.
      if (c == '0') pattern.least = pattern.most;
    } else if (c == '0' || pattern.whole) {
      // A "#" counts only behind a zero: "#0" asks for one digit, "0,0" for two, with groups.
      ++pattern.whole;
    }
  }
  return pattern;
}

// Rounds the decimal digits that the number shows, halves up, and not its binary value: 0.125 is 0.13, and 1.005f is
// 1.01.
template <class T> std::string Fixed(T number, const Pattern& pattern) {
  std::string digits;  // 0.DIGITS times ten to the `point`
  int point = 0;
  if constexpr (std::integral<T>) {
    digits = std::to_string(number);
    // The sign is cut from the text instead of negating the number, because the lowest integer has
    // no positive counterpart.
    if (number < 0) digits.erase(0, 1);
    point = static_cast<int>(digits.size());
  } else {
    if (!std::isfinite(number)) return ToText(number);
    char text[32];
    const auto end = std::to_chars(text, std::end(text), std::abs(number), std::chars_format::scientific,
                                   std::numeric_limits<T>::digits10)
                         .ptr;
    const auto exponent = std::find(text, end, 'e');
    // Removes the point of the scientific form: 12.5 is 1.25e+01, which leaves the digits 125 and
    // zeros, and a point of 2.
    digits.assign(text, exponent).erase(1, 1);
    point = ToInt({exponent + 1, end}) + 1;
  }
  // Zero has no digits of its own. Only the padding below shows it, so "0.00" gives 0.00 and "#"
  // an empty text.
  if (number == 0) digits.clear(), point = 0;

  // `keep` is how many digits survive. For 0.001 with one place it is -1, so not even the first
  // digit can round up.
  if (const auto keep = point + static_cast<int>(pattern.most); keep < 0) {
    digits.clear();
  } else if (keep < static_cast<int>(digits.size())) {
    const bool up = digits[keep] >= '5';
    digits.resize(keep);
    while (up && !digits.empty() && digits.back() == '9') digits.pop_back();
    // All digits were nines, or none was kept, so the carry makes a new first digit. 9.99 with one
    // place becomes "1" with the point at 2, which is 10.0.
    if (up && digits.empty()) {
      digits = "1";
      ++point;
    } else if (up) {
      ++digits.back();
    }
  }
  // Tested after rounding, so that -0.04 with one place is 0.0 and not -0.0.
  const bool negative = number < 0 && digits.find_first_not_of('0') != std::string::npos;

  // A negative point stands for zeros behind it: 0.05 has the digit 5 and point -1, which becomes
  // "05" and 0.
  if (point < 0) digits.insert(0, -point, '0'), point = 0;
  digits.resize(std::max(digits.size(), point + pattern.most), '0');
  std::string whole = digits.substr(0, point), rest = digits.substr(point, pattern.most);
  while (rest.size() > pattern.least && rest.back() == '0') rest.pop_back();
  if (whole.size() < pattern.whole) whole.insert(0, pattern.whole - whole.size(), '0');
  // Goes from the right, so that a comma does not shift the places still to come: 1234567 gets one
  // at 4, then at 1. The index is signed because short numbers start below zero.
  for (auto at = static_cast<int>(whole.size()) - 3; pattern.grouped && at > 0; at -= 3) whole.insert(at, 1, ',');
  return (negative ? "-" : "") + whole + (rest.empty() ? "" : "." + rest);
}

std::optional<std::string> Show(const FormatValue& value, std::string_view pattern_text) {
  return std::visit(
      [&]<class T>(const T& content) -> std::optional<std::string> {
        if constexpr (std::same_as<T, std::string>) {
          return content;
        } else {
          if (pattern_text.empty()) return ToText(content);
          const auto pattern = ReadPattern(pattern_text, std::integral<T>);
          return pattern ? std::optional(Fixed(content, *pattern)) : std::nullopt;
        }
      },
      value.value);
}

// A placeholder without its braces: an index, then perhaps ",width" and ":pattern".
std::optional<std::string> Fill(std::string_view placeholder, std::span<const FormatValue> values) {
  const auto colon = std::min(placeholder.find(':'), placeholder.size());
  // A comma behind the colon belongs to the pattern, as in "0:0,0". In "0,8:F1" the width is 8.
  const auto comma = std::min(placeholder.find(','), colon);
  const auto index = ParseInt(placeholder.substr(0, comma));
  const auto width = comma < colon ? ParseInt(placeholder.substr(comma + 1, colon - comma - 1)) : 0;
  if (!index || *index < 0 || *index >= std::ssize(values) || !width || *width < -999 || *width > 999) return {};
  auto text = Show(values[*index], placeholder.substr(std::min(colon + 1, placeholder.size())));
  if (!text) return {};
  const int missing = std::abs(*width) - Length(*text);
  // A positive width puts the blanks in front, a negative one behind: "ab" with -5 gets three at
  // its end.
  if (missing > 0) text->insert(*width < 0 ? text->size() : 0, missing, ' ');
  return text;
}

std::string Escape(std::string_view text, std::string_view kept) {
  static constexpr auto kHex = "0123456789ABCDEF";
  std::string escaped;
  for (const unsigned char c : text) {
    if (IsDigit(c) || IsLetter(c) || kept.find(c) != kept.npos) {
      escaped += c;
    } else {
      // Works on bytes, so a character beyond ASCII becomes several groups: é is %C3%A9.
      escaped += {'%', kHex[c / 16], kHex[c % 16]};
    }
  }
  return escaped;
}

}  // namespace

// Seven digits hide what the binary form adds: 0.1f shows as 0.1.
std::string ToText(float number) { return General(number, 7); }
std::string ToText(double number) { return General(number, 15); }

std::optional<int> ParseInt(std::string_view text) { return Parse<int>(text); }
std::optional<std::int64_t> ParseLong(std::string_view text) { return Parse<std::int64_t>(text); }
std::optional<float> ParseFloat(std::string_view text) { return Parse<float>(text); }

int CutToInt(double number) {
  using Limits = std::numeric_limits<int>;
  // A cast of NaN or of a number beyond int is undefined, so both are caught before it. 3e9 gives
  // 2147483647, and -2.7 gives -2.
  return std::isnan(number) ? 0 : static_cast<int>(std::clamp<double>(number, Limits::min(), Limits::max()));
}

// In the usual rounding mode halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
int RoundToInt(double number) { return CutToInt(std::nearbyint(number)); }

Formatted Format(std::string_view format, std::span<const FormatValue> values) {
  Formatted result;
  for (std::size_t at = 0; at < format.size();) {
    const char c = format[at++];
    if (c != '{' && c != '}') {
      result.text += c;
    } else if (at < format.size() && format[at] == c) {
      result.text += c;
      ++at;
    } else {
      const auto end = format.find('}', at);
      if (c == '}' || end == format.npos) {
        // `at` is already behind the brace, hence the 1. The text made so far stays in the result.
        result.misfit = "a single brace at " + std::to_string(at - 1);
        break;
      }
      const auto placeholder = format.substr(at, end - at);
      const auto text = Fill(placeholder, values);
      if (!text) {
        result.misfit = "no value fits {" + std::string(placeholder) + "}";
        break;
      }
      result.text += *text;
      at = end + 1;
    }
  }
  return result;
}

bool NameLess(std::string_view a, std::string_view b) {
  const auto place = [](char32_t c) {
    // Punctuation and blanks come first, then digits, Latin letters and all the rest. Digits count
    // one by one, so "item10" comes before "item2".
    const int group = IsDigit(c) ? 1 : IsLetter(c) ? 2 : c < 0x80 || IsBlank(c) ? 0 : 3;
    return std::pair(group, Lower(c));
  };
  for (std::size_t i = 0, j = 0; j < b.size();) {
    // A name that is the beginning of the other is less. Names that differ only in the case of
    // ASCII letters are equal, and neither is less.
    if (i == a.size()) return true;
    const auto x = place(NextCharacter(a, i)), y = place(NextCharacter(b, j));
    if (x != y) return x < y;
  }
  return false;
}

std::string Trim(std::string_view text) { return std::string(WithoutBlanks(text)); }

std::string ToLower(std::string_view text) {
  // Always there, and the same for every player.
  static const locale_t kNeutral = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  std::string lower;
  lower.reserve(text.size());
  for (std::size_t at = 0; at < text.size();) {
    const auto c = NextCharacter(text, at);
    AddCharacter(lower, c < 0x80 || !kNeutral ? Lower(c) : towlower_l(c, kNeutral));
  }
  return lower;
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
  std::vector<std::string> pieces;
  // An empty separator would be found forever, so the text then stays whole. There is always at
  // least one piece: "a,,b" gives three, the middle one empty.
  for (auto end = text.find(separator); end != text.npos && !separator.empty(); end = text.find(separator)) {
    pieces.emplace_back(text.substr(0, end));
    text.remove_prefix(end + separator.size());
  }
  pieces.emplace_back(text);
  return pieces;
}

int Length(std::string_view text) {
  int length = 0;
  // Counts UTF-16 units, in which characters above 0xffff take two.
  for (std::size_t at = 0; at < text.size();) length += NextCharacter(text, at) > 0xffff ? 2 : 1;
  return length;
}

std::string Cut(std::string_view text, int length) {
  std::size_t end = 0;
  // `end` moves on only after a character has fitted, so none is cut in half. One that takes two
  // units is dropped when only one is left.
  for (std::size_t at = 0; at < text.size(); end = at) {
    length -= NextCharacter(text, at) > 0xffff ? 2 : 1;
    if (length < 0) break;
  }
  return std::string(text.substr(0, end));
}

std::string SafeFileName(std::string_view text) {
  if (text.empty()) return "%";  // never the folder itself
  auto name = Escape(text, "-_");
  // Each escaped byte takes three characters, so 67 of them already pass the limit and the name
  // becomes a digest.
  return name.size() <= 200 ? name : "%" + Md5(text);  // file systems end at 255
}

bool IsSafePath(std::string_view path) {
  return !path.empty() && path[0] != '/' && path.find("..") == path.npos && path.find('\\') == path.npos &&
         std::ranges::none_of(path, IsControl);
}

bool IsWebAddress(std::string_view address) {
  const auto start = ToLower(address.substr(0, 8));
  const std::size_t host = start == "https://" ? 8 : 7;
  if (host >= address.size() || (host == 7 && !start.starts_with("http://"))) return false;
  const unsigned char first = address[host];
  return (IsDigit(first) || IsLetter(first) || first == '[' || first >= 0x80) &&
         std::ranges::none_of(address, [](unsigned char c) { return c == ' ' || IsControl(c); });
}

std::string EscapeUrl(std::string_view text) { return Escape(text, "-_.!~*'()"); }

}  // namespace engine
