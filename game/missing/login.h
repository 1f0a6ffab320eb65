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

// ---- the channels
namespace DevLumoSDK {
inline void GetAppConfig() {}
inline void Login() {}
}  // namespace DevLumoSDK
namespace DevBrenloSDKTools {
inline void BrenloInitial() {}
inline void BrenloLogin() {}
}  // namespace DevBrenloSDKTools
namespace DevFacebookTools {
inline void Login() {}
}  // namespace DevFacebookTools

// ---- game/battle
namespace SpellSystem {
inline bool m_spell_dict_dirty = false;
inline void Clear() {}
}  // namespace SpellSystem
namespace StageLoadingMenu {
inline void Release() {}
}  // namespace StageLoadingMenu
namespace StageLoadingSystem {
inline void Release() {}
}  // namespace StageLoadingSystem
