// Letters that the device keeps: none yet.
#pragma once

#include <string>

namespace MailCacheSystem {
inline void DeleteMail(const std::string&) {}
inline void DeleteMailFolder(const std::string&, const std::string&) {}
inline void SetupAccountMail() {}
}  // namespace MailCacheSystem
