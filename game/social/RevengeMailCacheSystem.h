// Letters of revenge that the device keeps: none yet.
#pragma once

#include <string>

namespace RevengeMailCacheSystem {
inline void DeleteMail(int, const std::string&) {}
inline void DeleteMailFolder(const std::string&, const std::string&) {}
inline void SetupAccountMail() {}
}  // namespace RevengeMailCacheSystem
