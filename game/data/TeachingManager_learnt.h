// Which lessons there are, which ones the account has learnt, and which one is next.
#pragma once

#include "game/data/records/TeachingUnit.h"

namespace TeachingManager {

inline int m_iNowUnlockId = 0;  // the lesson that the new team level has opened

void SetEnable(bool bEnable);
bool IsEnable();

void BuildList();  // newer settings may come with a download
const std::map<int, Row<TeachingUnit>>& StepsOf(int lesson);

void Pass(int iId);  // with all that comes before it
bool IsTeached(int iId);
void LeaveOut(int lesson);  // until the next start
bool IsBehind(int id);      // learnt or left out
void ForgetLearnt();
int CheckNowShouldBeTeaching();  // the next lesson, or -1

inline void Pass(TeachingDef id) { Pass(static_cast<int>(id)); }
inline bool IsTeached(TeachingDef id) { return IsTeached(static_cast<int>(id)); }

}  // namespace TeachingManager
