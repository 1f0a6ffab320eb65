// Digests, and bytes as text.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// 32 lower-case hexadecimal digits.
std::string Md5(std::string_view bytes);
std::string Md5Bytes(std::string_view bytes);                 // the same as 16 bytes
std::optional<std::string> Md5File(const std::string& path);  // none when it cannot be read

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);  // none when it is no Base64; blanks do not matter

}  // namespace engine
