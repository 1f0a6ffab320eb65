/*
 * Makes MD5 digests and Base64 text with OpenSSL, and reads Base64 with a table of its own. The
 * digest of a file is taken from its whole content in memory.
 */
#include "engine/formats/Digest.h"

#include <openssl/evp.h>

#include <array>

#include "engine/formats/File.h"

namespace engine {

std::string Md5Bytes(std::string_view bytes) {
  std::string digest(16, 0);
  EVP_Digest(bytes.data(), bytes.size(), reinterpret_cast<unsigned char*>(digest.data()), nullptr, EVP_md5(), nullptr);
  return digest;
}

std::string Md5(std::string_view bytes) {
  static constexpr auto kHex = "0123456789abcdef";
  std::string text;
  // Unsigned, as bytes from 128 on would otherwise give negative places. 171 gives "ab".
  for (const unsigned char c : Md5Bytes(bytes)) text += {kHex[c / 16], kHex[c % 16]};
  return text;
}

std::optional<std::string> Md5File(const std::string& path) {
  const auto bytes = ReadFile(path);
  return bytes ? std::optional(Md5(*bytes)) : std::nullopt;
}

std::string ToBase64(std::string_view bytes) {
  // Four characters for every three bytes begun, so 4 bytes need 8. The zero that OpenSSL adds
  // falls on the string's own end.
  std::string text((bytes.size() + 2) / 3 * 4, 0);
  EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(bytes.data()),
                  static_cast<int>(bytes.size()));
  return text;
}

// Not OpenSSL's own, which takes "=" anywhere for a zero.
std::optional<std::string> FromBase64(std::string_view text) {
  enum : signed char { kBlank = -1, kPadding = -2, kOther = -3 };
  static constexpr auto kValues = [] {
    std::array<signed char, 256> values;
    values.fill(kOther);
    for (const unsigned char c : std::string_view(" \t\r\n")) values[c] = kBlank;
    values['='] = kPadding;
    signed char value = 0;
    for (const unsigned char c : std::string_view("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/")) {
      values[c] = value++;
    }
    return values;
  }();

  std::string bytes(text.size() / 4 * 3 + 3, 0);
  char* out = bytes.data();
  unsigned bits = 0;
  std::size_t digits = 0, padding = 0;
  for (const unsigned char c : text) {
    const int value = kValues[c];
    if (value == kBlank) continue;
    if (value == kPadding) {
      ++padding;
      continue;
    }
    // After padding only blanks and more padding may follow.
    if (value == kOther || padding) return {};
    // Older digits drift out at the top; only the last 24 bits are used.
    bits = bits << 6 | value;
    if (++digits % 4) continue;
    *out++ = static_cast<char>(bits >> 16);
    *out++ = static_cast<char>(bits >> 8);
    *out++ = static_cast<char>(bits);
  }
  // "TQ==" passes with 2 digits and 2 of padding; "TQ" and "TQ=" do not fill a group of four.
  if (padding > 2 || (digits + padding) % 4) return {};
  // Two digits hold 12 bits, of which the lower 4 are spare; three hold 18, with 2 spare. "TQ=="
  // gives 19 and 16, together 1232, and 1232 >> 4 is 77, an "M".
  if (padding) *out++ = static_cast<char>(bits >> (padding == 1 ? 10 : 4));
  if (padding == 1) *out++ = static_cast<char>(bits >> 2);
  bytes.resize(out - bytes.data());
  return bytes;
}

}  // namespace engine
