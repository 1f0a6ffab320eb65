/*
 * Writes numeric ids as short base-32 codes and reads them back, and joins a server's code and an
 * account's with a dash. Text that is no valid id or code gives an empty string, not an exception.
 */
#include "game/net/AccountCode.h"

#include "engine/formats/Text.h"

using namespace engine;

namespace AccountCode {

// Digits and letters that nobody takes for one another.
static constexpr std::string_view m_ConvertString = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";

std::string ConvertGuidToCode(const std::string& guid) {
  const auto id = ParseLong(guid);
  if (!id || *id < 0) return "";
  std::string code;
  auto rest = *id;
  // Digits come out last first, so each goes to the front: 1024 gives 2, then 22, then 322. The do
  // loop makes id 0 a 2 instead of nothing.
  do {
    code.insert(code.begin(), m_ConvertString[rest % 32]);
    rest /= 32;
  } while (rest > 0);
  return code;
}

std::string ConvertCodeToGuid(const std::string& code) {
  if (code.empty()) return "";
  std::uint64_t id = 0;
  for (const char c : Trim(code)) {
    // Small letters are accepted too.
    const auto value = m_ConvertString.find(static_cast<char>(std::toupper(static_cast<unsigned char>(c))));
    if (value == std::string_view::npos) return "";  // a slip of the finger
    id = id * 32 + value;
  }
  return std::to_string(static_cast<std::int64_t>(id));
}

std::string ConvertAccountGuidToCode(const std::string& server_guid, const std::string& account_guid) {
  return ConvertGuidToCode(server_guid) + "-" + ConvertGuidToCode(account_guid);
}

int ConvertAccountCodeToGuid(const std::string& account_code, std::string& server_guid, std::string& account_guid) {
  const auto parts = Split(account_code, "-");
  server_guid = parts.size() == 2 ? ConvertCodeToGuid(parts[0]) : "";
  // A lone part is the account's, and server_guid is then empty.
  account_guid = parts.size() <= 2 ? ConvertCodeToGuid(parts.back()) : "";
  return static_cast<int>(parts.size());
}

}  // namespace AccountCode
