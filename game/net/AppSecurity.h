// The payload cipher of the game server, whose key each session agrees on, and digests under the names the game uses.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/formats/Digest.h"

namespace AppSecurity {

// Takes the default key and the start of the chain from the settings.
void Init();

// From the answer that opens a session.
void SetupSessionMd5Key(const std::string& a, const std::string& b, const std::string& d);
void ClearSessionMd5Key();
const std::string& SessionMd5Key();

// These throw when there is no key, or nothing that it could have enciphered.
std::string Encrypt_Session(std::string_view data);
std::string Decrypt_Session(std::string_view data);
std::string Encrypt_Default(std::string_view data);
std::string Decrypt_Default(std::string_view data);

std::string ConvertToBase64(std::string_view input);    // what is no ASCII becomes "?"
std::string ConvertFromBase64(std::string_view input);  // empty when it is none

}  // namespace AppSecurity

namespace TvSecurity {
inline std::string Md5Sum(std::string_view text) { return engine::Md5(text); }
inline std::string Md5Sum_Bytes(std::string_view text) { return engine::Md5Bytes(text); }
inline std::optional<std::string> Md5Sum_File(const std::string& path) { return engine::Md5File(path); }
}  // namespace TvSecurity

// The same without any state, for the server's side, too: blocks of 32 bytes, in Base64.
namespace Aes {
std::optional<std::string> EncryptRJ256(std::string_view pkey, std::string_view piv, std::string_view clearText);
std::optional<std::string> DecryptRJ256(std::string_view pkey, std::string_view piv, std::string_view encryptedText);
std::string SessionKey(const std::string& a, const std::string& b, const std::string& d);
}  // namespace Aes
