/*
 * Turns payloads into enciphered Base64 text and back, under either a default key from the
 * settings or a key made for the session. The keys and the start of the chain are shared state of
 * this file, while the Aes functions get everything as arguments. Init comes first, then
 * SetupSessionMd5Key before the session pair is used.
 */
#include "game/net/AppSecurity.h"

#include <stdexcept>

#include "engine/formats/Cipher.h"
#include "game/net/ServerSetting.h"

using namespace engine;

namespace AppSecurity {

namespace {
std::string default_key, chain_start, session_key;

// Turns an empty result into an exception, so callers of the four functions below never mistake a
// failure for an empty text.
std::string Checked(std::optional<std::string> text) {
  return text ? *std::move(text) : throw std::runtime_error("the payload cipher has no key or no whole text");
}
}  // namespace

void Init() {
  const ServerSetting& setting = ServerSetting::Get();
  default_key = setting.default_key;
  chain_start = setting.chain_start;
  // A session key set before Init is lost, so the session has to be opened after it.
  session_key.clear();
}

void SetupSessionMd5Key(const std::string& a, const std::string& b, const std::string& d) {
  session_key = Aes::SessionKey(a, b, d);
}
void ClearSessionMd5Key() { session_key.clear(); }
const std::string& SessionMd5Key() { return session_key; }

std::string Encrypt_Session(std::string_view data) {
  return Checked(Aes::EncryptRJ256(session_key, chain_start, data));
}
std::string Decrypt_Session(std::string_view data) {
  return Checked(Aes::DecryptRJ256(session_key, chain_start, data));
}
std::string Encrypt_Default(std::string_view data) {
  return Checked(Aes::EncryptRJ256(default_key, chain_start, data));
}
std::string Decrypt_Default(std::string_view data) {
  return Checked(Aes::DecryptRJ256(default_key, chain_start, data));
}

std::string ConvertToBase64(std::string_view input) {
  std::string ascii;
  for (const char c : input) {
    // For "aé" the bytes are 61 C3 A9: 61 is kept, C3 becomes "?", and A9 matches neither test and
    // is dropped, so "a?" is encoded.
    const auto byte = static_cast<unsigned char>(c);
    if (byte < 0x80) ascii += c;
    if (byte >= 0xc0) ascii += '?';  // the first byte of a character
  }
  return ToBase64(ascii);
}
std::string ConvertFromBase64(std::string_view input) { return FromBase64(input).value_or(""); }

}  // namespace AppSecurity

namespace Aes {

std::optional<std::string> EncryptRJ256(std::string_view pkey, std::string_view piv, std::string_view clearText) {
  const auto bytes = Encipher(clearText, pkey, piv);
  return bytes ? std::optional(ToBase64(*bytes)) : std::nullopt;
}

std::optional<std::string> DecryptRJ256(std::string_view pkey, std::string_view piv, std::string_view encryptedText) {
  const auto bytes = FromBase64(encryptedText);
  // Text that is not Base64 and bytes that Decipher refuses both end as nullopt.
  auto clear = bytes ? Decipher(*bytes, pkey, piv) : std::nullopt;
  // Strips zero bytes and line ends from the end, even those that belonged to the text. The length
  // 3 is needed because the literal begins with a zero byte. If nothing else is left, npos + 1
  // wraps to 0 and the whole text is erased.
  if (clear) clear->erase(clear->find_last_not_of(std::string_view("\0\r\n", 3)) + 1);
  return clear;
}

std::string SessionKey(const std::string& a, const std::string& b, const std::string& d) {
  using AppSecurity::ConvertFromBase64;
  // The order of the three parts matters, and a part that is not Base64 counts as empty instead of
  // failing.
  return Md5(ConvertFromBase64(a) + "," + ConvertFromBase64(b) + "," + ConvertFromBase64(d));
}

}  // namespace Aes
