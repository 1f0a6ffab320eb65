// What the way between login, lobby and fight needs and other folders do not have yet.
#pragma once

#include "game/data/records/activities.h"

// ---- game/social
namespace MailCacheSystem {
inline void DeleteMailFolder(const std::string&, const std::string&) {}
inline void SetupAccountMail() {}
}  // namespace MailCacheSystem
namespace RevengeMailCacheSystem {
inline void DeleteMailFolder(const std::string&, const std::string&) {}
inline void SetupAccountMail() {}
}  // namespace RevengeMailCacheSystem

inline List<Row<t_activity_condition>> GetActivityCondition(const std::string&) { return {}; }
inline List<Row<t_activity_reward_data>> GetActivityReward(int) { return {}; }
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
