// What the store needs and other folders do not have yet.
#pragma once

#include "game/game.h"

struct t_account_rich_records;

// ---- game/social, game/events, game/tutorial
namespace MailCacheSystem {
inline void DeleteMail(const std::string&) {}
}  // namespace MailCacheSystem
namespace RevengeMailCacheSystem {
inline void DeleteMail(int, const std::string&) {}
}  // namespace RevengeMailCacheSystem
namespace RichDataSystem {
inline OrderedMap<int, int> m_account_rich_mission_value_dict;
inline List<std::string> m_account_rich_mission_records_list;
inline List<int> m_rich_mission_reward_logs_list;
inline Row<t_account_rich_records> m_account_rich_records;
}  // namespace RichDataSystem
namespace TeachingManager {
inline int m_iNowUnlockId = 0;
inline std::set<int> passed;
inline bool IsTeached(int id) { return passed.contains(id); }
inline void Pass(int id) { passed.insert(id); }
inline void SetTutorialMode(bool) {}
inline void Run(int, int, bool) {}
}  // namespace TeachingManager
