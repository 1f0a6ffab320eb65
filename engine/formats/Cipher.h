// The cipher that the game servers speak: Rijndael with blocks and keys of 32 bytes, chained, the last block filled up
// with zeros. (AES is Rijndael with blocks of 16, so no library helps.)
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Key and start are 32 bytes each; none for any other length.
std::optional<std::string> Encipher(std::string_view bytes, std::string_view key, std::string_view start);
// Keeps the zeros at the end. None also when `bytes` are no whole blocks.
std::optional<std::string> Decipher(std::string_view bytes, std::string_view key, std::string_view start);

}  // namespace engine
