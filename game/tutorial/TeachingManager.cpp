/*
 * Holds the state of the current lesson and runs its steps, each found by lesson id and step id.
 * Run makes a step current, calls the function registered for its beginning, queues what follows
 * if somebody is waited for, and sends TEACHING_SHOW. The mode flag and the current ids are
 * separate: ForceEnd drops only the flag, so the ids go on naming the last step until ForceClear.
 * Starts, parts and passes are reported to the server only while online.
 */
#include "game/tutorial/TeachingManager.h"

#include <queue>

#include "game/app/AppManager.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/data/AccountLog.h"
#include "game/data/GameDataSystem.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/tutorial/GameEventDef_tutorial.h"

namespace TeachingManager {

namespace {

int m_iCurId = 0, m_iCurSubId = 0;
bool m_bTutorialMode = false;
std::map<int, Callback<>> m_TeachingFuncIDList, m_TeachingBeginFuncIDList;
std::queue<TeachingAfterParam> m_AfterParamQueue;
Ref<SceneObject> m_WindowBefore;

Row<TeachingUnit> Find(int id, int sub_id) { return Lookup(StepsOf(id), sub_id); }
// Null when the current ids name no step, so callers have to test it.
Row<TeachingUnit> Current() { return Find(m_iCurId, m_iCurSubId); }

void EndClick(const Row<WWWResponse>&, int, const std::string&) { dispatchEvent(Event::TEACHING_CLICK_END); }

// This constant and the next exist for their initialisers, which register the callbacks while
// statics are set up.
const bool forgets = GameDataSystem::AtClearAccount([] { ForceClear(); });
const bool ends = AppManager::AtBackToLogin({ForceEnd, ForceClear, Close, ClearFuncCache});

LOG_COMMAND("team_level_unlock_teaching") {
  const int id = log.Number(1);
  if (IsTeached(id)) return;
  m_iNowUnlockId = id;
  // Needed before Run, which returns at once while lessons are not enabled.
  SetEnable(true);
  if (!IsTutorialRunning()) Run(id, 1, false);  // else the present lesson goes on
  Pass(id);
}

}  // namespace

void Init() {
  BuildList();
  ClearFuncCache();
  ForceClear();
}

void SetTutorialMode(bool bFlag) { m_bTutorialMode = bFlag; }
bool IsTutorialRunning() { return m_bTutorialMode; }
bool IsLeading() { return m_bTutorialMode || CheckNowShouldBeTeaching() > 0; }

void Run(int iId, int iSubId, bool bCheckPass) {
  if (!IsEnable() || (bCheckPass && IsBehind(iId))) return;
  BuildList();
  // Sent before the lookup: an unknown step still takes the old one off the screen, but leaves the
  // current ids and the mode as they were.
  dispatchEvent(Event::TEACHING_HIDE);
  const auto unit = Find(iId, iSubId);
  if (!unit) return;
  if (iSubId == 1) SendStart(iId);
  SendPart(iId, iSubId);
  // Set before MakeStep and the begin function, so that whatever these call finds the new step as
  // the current one. MakeStep starts out null and must have been set by now.
  m_iCurId = iId;
  m_iCurSubId = iSubId;
  const auto step = MakeStep(unit);
  RunTeachingBeginFuncByID(static_cast<int>(unit->m_PreTeachingFuncID));
  m_bTutorialMode = true;

  // Zero or empty values in a step overwrite nothing, so a target set by an earlier step holds for
  // the later ones too. The skip target changes only as a pair.
  if (unit->m_iNextIdForSkip != 0 && unit->m_iNextSubIdForSkip != 0) {
    m_iNextIdForSkip = unit->m_iNextIdForSkip;
    m_iNextSubIdForSkip = unit->m_iNextSubIdForSkip;
  }
  if (unit->m_iNextSubIdForWait != 0) m_iNextSubIdForWait = unit->m_iNextSubIdForWait;
  if (unit->m_iNextSubIdForWait_StageEnd != 0) m_iNextSubIdForWait_StageEnd = unit->m_iNextSubIdForWait_StageEnd;
  if (!unit->m_strCid.empty()) m_strCid = unit->m_strCid;

  // Without somebody to wait for, this would go to the next one who falls.
  if (step.waited_for) m_AfterParamQueue.push({unit->m_iNextSubId, unit->m_fDelayNextTime});
  dispatchEvent(Event::TEACHING_SHOW, {.gameObj = step.object});
  if (!unit->m_StartSound.empty()) SoundManager::PlayVoice(unit->m_StartSound, 7);
  // Has to be the last thing done, because the inner Run replaces the current ids. It also hides
  // the step just shown.
  if (unit->WaitsForSomebody() && !step.waited_for) Run(iId, unit->m_iNextSubId, false);  // he is gone already
}

void Close() {
  if (IsEnable()) dispatchEvent(Event::TEACHING_HIDE);
}

void StandBackFor(const Ref<SceneObject>& window) { m_WindowBefore = window; }
// Nobody has to take the window back: once it is inactive the answer is false.
bool StandsBack() { return m_WindowBefore && m_WindowBefore->active(); }

void PassOver(const std::string& why) {
  LogError("the lesson " + Join(".", m_iCurId, m_iCurSubId) + " is passed over: " + why);
  LeaveOut(m_iCurId);
  // Drops only the mode flag. The loop below still needs the current ids, so ForceClear would be
  // wrong here.
  ForceEnd();
  Close();
  // What its later steps would have brought out must not stay hidden.
  for (const auto& [sub_id, unit] : StepsOf(m_iCurId)) {
    // Relies on the order of TeachingFuncID: a new function that shows something has to stand
    // between these two to be run here. Steps up to the current one are left out, as Run calls
    // their begin functions itself.
    const bool shows = unit->m_PreTeachingFuncID >= TeachingFuncID::SHOW_AUTO_BTN &&
                       unit->m_PreTeachingFuncID <= TeachingFuncID::SHOW_TEAM_BTN_2;
    if (sub_id > m_iCurSubId && shows) RunTeachingBeginFuncByID(static_cast<int>(unit->m_PreTeachingFuncID));
  }
}

// ---- What has been learnt

int LessonOfStage(int chapter, int stage) {
  using enum TeachingDef;
  // The names run one ahead of the stages: chapter 1, stage 2 belongs to THIRD_STAGE_PLAY.
  static const std::map<std::pair<int, int>, TeachingDef> kLessons{{{1, 1}, SECOND_STAGE_PLAY},
                                                                   {{1, 2}, THIRD_STAGE_PLAY},
                                                                   {{1, 3}, FOURTH_STAGE_PLAY},
                                                                   {{1, 4}, FIFTH_STAGE_PLAY},
                                                                   {{101, 1}, PRE_UNLOCK_EQUIP}};
  return static_cast<int>(Lookup(kLessons, std::pair(chapter, stage)));
}

void SendPass(int iId) {
  if (!IsEnable()) return;
  // Offline there is no answer to wait for, so the lesson is passed on the spot and
  // TEACHING_CLICK_END sent from here. Online that event comes from EndClick, and Pass is not
  // called here.
  if (!IsNetworkOnline()) {
    Pass(iId);
    dispatchEvent(Event::TEACHING_CLICK_END);
    return;
  }
  AppNetworkSystem::UpdateAccountTutorial(iId, 0, &EndClick);
}

// Leaves the mode flag, the skip target and m_strCid alone; to stop a lesson, ForceEnd is needed
// as well.
void ForceClear() {
  ForgetLearnt();
  m_iCurId = m_iCurSubId = 0;
  m_AfterParamQueue = {};
  m_iNextSubIdForWait = m_iNextSubIdForWait_StageEnd = 0;
}

// ---- The step that ran last

int GetCurTeachingId() { return m_iCurId; }
int GetCurTeachingSubId() { return m_iCurSubId; }

int IsReadyRunReturnFromStage(int iId) {
  // Looks at the step numbered one higher, not at m_iNextSubId. With step 2 current, the answer is
  // 3 if step 3 is marked m_ReturnFromStage, else -1.
  const auto next = iId == m_iCurId ? Find(m_iCurId, m_iCurSubId + 1) : nullptr;
  return next && next->m_ReturnFromStage ? next->m_iSubId : -1;
}

void GoOnAfterStage() {
  const int step = IsTutorialRunning() ? IsReadyRunReturnFromStage(m_iCurId) : -1;
  if (step > 0) Run(m_iCurId, step, false);
}

std::string GetCurTeachingTargetGid() {
  const auto unit = Current();
  return unit ? unit->m_strGid : "";
}
std::string GetCurTeachingChangeTargetGid() {
  const auto unit = Current();
  return unit && unit->m_bChangeTarget ? unit->m_strTargetGid : "";
}
Vec3 GetCurTeachingTargetPos() {
  const auto unit = Current();
  return unit ? unit->m_vecPos : Vec3(0);
}

std::optional<TeachingAfterParam> GetAfterParamByQueue() {
  if (m_AfterParamQueue.empty()) return std::nullopt;
  const auto param = m_AfterParamQueue.front();
  // Taken out as it is read, so each queued step is handed out once.
  m_AfterParamQueue.pop();
  return param;
}

// ---- What steps do

void RegisterTeachingFuncByID(int funcID, const Callback<>& func) { m_TeachingFuncIDList[funcID] = func; }
void RegisterTeachingBeginFuncByID(int funcID, const Callback<>& func) { m_TeachingBeginFuncIDList[funcID] = func; }
void RemoveTeachingFuncByID(int funcID) { m_TeachingFuncIDList.erase(funcID); }
void RemoveTeachingBeginFuncByID(int funcID) { m_TeachingBeginFuncIDList.erase(funcID); }
Callback<> GetTeachingFuncByID(int funcID) { return Lookup(m_TeachingFuncIDList, funcID); }
void RunTeachingBeginFuncByID(int funcID) { Lookup(m_TeachingBeginFuncIDList, funcID)(); }

void ClearFuncCache() {
  m_TeachingFuncIDList.clear();
  m_TeachingBeginFuncIDList.clear();
  m_AfterParamQueue = {};  // whoever was waited for has gone with the scene
}

// ---- What the server hears of it

bool IsNetworkOnline() { return AppNetworkSystem::Instance && !GameGlobalVariables::m_bOfflineMode; }
void SendStart(int iId) {
  if (IsNetworkOnline()) AppNetworkSystem::AccountTutorialStart(iId);
}
void SendPart(int iId, int iSub_id) {
  if (IsNetworkOnline()) AppNetworkSystem::AccountTutorialPart(iId, iSub_id);
}

}  // namespace TeachingManager
