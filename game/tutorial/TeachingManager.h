// Lessons are to come: none runs, and none was passed but those that the server tells of.
#pragma once

#include <set>

#include "game/game.h"
#include "game/tutorial/TeachingDef.h"

namespace TeachingManager {

inline int m_iNowUnlockId = 0;
inline int m_iNextIdForSkip = 0, m_iNextSubIdForSkip = 0;  // where a skipped lesson goes on
inline std::string m_strCid;                               // the hero of this lesson
inline std::set<int> passed;
inline bool running = false;
inline std::map<int, Callback<>> functions, begin_functions;

inline bool IsTeached(int id) { return passed.contains(id); }
inline bool IsTeached(TeachingDef id) { return IsTeached(static_cast<int>(id)); }
inline void Pass(int id) { passed.insert(id); }
inline void SendPass(int) {}
inline int m_iNextSubIdForWait_StageEnd = 0;  // the step that waits for the end of the fight
inline void SetTutorialMode(bool) {}
inline void SetEnable(bool) {}
inline bool IsEnable() { return false; }
inline void Run(int, int, bool) {}
inline void ForceBegin() {}
inline void ForceEnd() {}
inline void ForceClear() {}
inline void Close() {}
inline void ClearFuncCache() {}
inline bool IsTutorialRunning() { return running; }
inline int CheckNowShouldBeTeaching() { return -1; }
inline std::string GetCurTeachingChangeTargetGid() { return ""; }
inline std::string GetCurTeachingTargetGid() { return ""; }
inline Vec3 GetCurTeachingTargetPos() { return Vec3(0); }
inline int GetCurTeachingId() { return -1; }
inline int GetCurTeachingSubId() { return -1; }
inline int IsReadyRunReturnFromStage(int) { return -1; }

inline void RegisterTeachingFuncByID(int id, const Callback<>& function) { functions[id] = function; }
inline void RegisterTeachingBeginFuncByID(int id, const Callback<>& function) { begin_functions[id] = function; }
inline void RegisterTeachingFuncByID(TeachingFuncID id, const Callback<>& function) {
  RegisterTeachingFuncByID(static_cast<int>(id), function);
}
inline void RegisterTeachingBeginFuncByID(TeachingFuncID id, const Callback<>& function) {
  RegisterTeachingBeginFuncByID(static_cast<int>(id), function);
}
inline void RemoveTeachingFuncByID(int id) { functions.erase(id); }
inline void RemoveTeachingBeginFuncByID(int id) { begin_functions.erase(id); }

}  // namespace TeachingManager
