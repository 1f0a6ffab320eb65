// What the way between login, lobby and fight needs and other folders do not have yet.
#pragma once

#include <string>

// ---- game/social
namespace MailCacheSystem {
inline void DeleteMailFolder(const std::string&, const std::string&) {}
inline void SetupAccountMail() {}
}  // namespace MailCacheSystem
namespace RevengeMailCacheSystem {
inline void DeleteMailFolder(const std::string&, const std::string&) {}
inline void SetupAccountMail() {}
}  // namespace RevengeMailCacheSystem
