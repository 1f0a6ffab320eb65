// The lessons: which ones the player has passed, which comes next, and which step of it is shown now. Screens of the
// whole game register what the steps press or show.
#pragma once

#include <map>

#include "game/data/TeachingManager_learnt.h"
#include "game/game.h"

// What happens once somebody marked has fallen or begun a spell.
struct TeachingAfterParam {
  int m_iNextSubId = 0;
  float m_iNextDelayTime = 0;
};

namespace TeachingManager {

inline int m_iNextSubIdForWait = 0;           // the step that waits for the reward window
inline int m_iNextSubIdForWait_StageEnd = 0;  // and the one that waits for the end of the fight
inline int m_iNextIdForSkip = 0;              // where a skipped lesson goes on
inline int m_iNextSubIdForSkip = 0;
inline std::string m_strCid;  // the hero of this lesson

void Init();  // nothing has been passed
// While a lesson has the player's attention. That says nothing of a step on the screen.
void SetTutorialMode(bool bFlag);
inline void ForceBegin() { SetTutorialMode(true); }
inline void ForceEnd() { SetTutorialMode(false); }
bool IsTutorialRunning();
bool IsLeading();  // or one is due

// A step on the screen, still hidden. The screens enter how it is made.
struct ShownStep {
  Ref<SceneObject> object;
  bool waited_for = false;  // somebody in the fight brings the next step
};
inline ShownStep (*MakeStep)(const Row<TeachingUnit>& unit) = nullptr;

// Shows a step in place of the one before.
void Run(int iId, int iSubId, bool bCheckPass);
void Close();
// While this window is open no step is seen: first the player looks at what he has got.
void StandBackFor(const Ref<SceneObject>& window);
bool StandsBack();
// The lesson cannot be given now: it comes again after the next start, and those behind it need not wait.
void PassOver(const std::string& why);

// ---- What has been learnt: see also TeachingManager_learnt.h
int LessonOfStage(int chapter, int stage);  // in whose course it is fought for the first time, or 0
void SendPass(int iId);
void ForceClear();
inline void Run(TeachingDef id, int sub_id, bool check_pass) { Run(static_cast<int>(id), sub_id, check_pass); }
inline void SendPass(TeachingDef id) { SendPass(static_cast<int>(id)); }

// ---- The step that ran last
int GetCurTeachingId();
int GetCurTeachingSubId();
int IsReadyRunReturnFromStage(int iId);  // the step that goes on after a fight, or -1
void GoOnAfterStage();                   // runs it, if a lesson waits for that
std::string GetCurTeachingTargetGid();
std::string GetCurTeachingChangeTargetGid();
Vec3 GetCurTeachingTargetPos();
std::optional<TeachingAfterParam> GetAfterParamByQueue();  // first in, first out

// ---- What steps do, by TeachingFuncID: at their click, and when they begin
void RegisterTeachingFuncByID(int funcID, const Callback<>& func);
void RegisterTeachingBeginFuncByID(int funcID, const Callback<>& func);
void RemoveTeachingFuncByID(int funcID);
void RemoveTeachingBeginFuncByID(int funcID);
Callback<> GetTeachingFuncByID(int funcID);
void RunTeachingBeginFuncByID(int funcID);
void ClearFuncCache();
inline void RegisterTeachingFuncByID(TeachingFuncID id, const Callback<>& function) {
  RegisterTeachingFuncByID(static_cast<int>(id), function);
}
inline void RegisterTeachingBeginFuncByID(TeachingFuncID id, const Callback<>& function) {
  RegisterTeachingBeginFuncByID(static_cast<int>(id), function);
}

// ---- What the server hears of it
void SendStart(int iId);
void SendPart(int iId, int iSub_id);
bool IsNetworkOnline();

}  // namespace TeachingManager
