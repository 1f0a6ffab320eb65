#include "game/tutorial/TeachingManager.h"

#include <queue>

#include "game/app/AppGameSettings.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/lessons/TeachingUnitUI.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/AppNetworkSystem_journeys.h"

namespace TeachingManager {

namespace {

std::map<int, std::map<int, Row<TeachingUnit>>> m_TeachingList;
std::vector<Row<TeachingUnit>> m_PrimaryList;  // the first step of each lesson, in the order of the settings
Row<TeachingSettings> m_settings;              // that these two were made of

std::vector<int> m_TeachingPass;
std::set<int> m_PassedOver;
int m_iCurId = 0, m_iCurSubId = 0;
bool m_bEnable = true;
bool m_bTutorialMode = false;
bool m_bDirty = true;
int m_iNowShouldBeTeachingId = 0;
std::map<int, Callback<>> m_TeachingFuncIDList, m_TeachingBeginFuncIDList;
std::queue<TeachingAfterParam> m_AfterParamQueue;

// Newer settings may come with a download.
void BuildList() {
  const auto settings = AppGameSettings::GetSettings<TeachingSettings>("TeachingSettings");
  if (!settings || settings == m_settings) return;
  m_settings = settings;
  m_TeachingList.clear();
  m_PrimaryList.clear();
  m_bDirty = true;
  for (const auto& unit : settings->m_teachingUnitList) {
    m_TeachingList[unit->m_iId][unit->m_iSubId] = unit;
    if (unit->m_iSubId == 1) m_PrimaryList.push_back(unit);
  }
}

Row<TeachingUnit> Find(int id, int sub_id) { return Lookup(m_TeachingList, id, sub_id); }
Row<TeachingUnit> Current() { return Find(m_iCurId, m_iCurSubId); }

Row<TeachingUnit> FindPrimary(int id) {
  const auto found = std::ranges::find(m_PrimaryList, id, [](const auto& unit) { return unit->m_iId; });
  return found == m_PrimaryList.end() ? nullptr : *found;
}

bool IsBehind(int id) { return IsTeached(id) || m_PassedOver.contains(id); }

// The earlier one of two that open at the same level. Those without a level come last.
int LowestOf(const std::vector<int>& lessons) {
  const auto level = [](int id) {
    for (const auto& row : GameDataSystem::m_team_level_unlock_data) {
      if (row->unlock_teaching_id == id) return std::min(row->team_level, 999);
    }
    return 999;
  };
  return *std::ranges::min_element(lessons, {}, level);
}

int ChooseNext() {
  if (m_PrimaryList.empty()) return -1;
  if (m_TeachingPass.empty() && m_PassedOver.empty()) return static_cast<int>(TeachingDef::FIRST_STAGE_PLAY);
  std::vector<int> lessons;
  for (const auto& unit : m_PrimaryList) {
    if (!IsBehind(unit->m_iId) && unit->m_iPreId > 0 && IsBehind(unit->m_iPreId)) lessons.push_back(unit->m_iId);
  }
  if (lessons.empty()) return -1;
  // Those of the back of the map go first, but for its fight: who has lost it learns other things meanwhile.
  constexpr int kFight = static_cast<int>(TeachingDef::PRE_UNLOCK_EQUIP);
  const auto back = std::ranges::find_if(lessons, [](int id) { return id > 1000 && id != kFight; });
  if (back == lessons.end()) return LowestOf(lessons);
  if (lessons.size() > 1 && m_iNowUnlockId == 0) m_iNowUnlockId = *back;
  return *back;
}

void EndClick(const Row<WWWResponse>&, int, const std::string&) { dispatchEvent(Event::TEACHING_CLICK_END); }

const bool forgets = GameDataSystem::AtClearAccount([] { ForceClear(); });

}  // namespace

void Init() {
  BuildList();
  ClearFuncCache();
  ForceClear();
}

void SetEnable(bool bEnable) { m_bEnable = bEnable; }
bool IsEnable() { return m_bEnable; }
void SetTutorialMode(bool bFlag) { m_bTutorialMode = bFlag; }
bool IsTutorialRunning() { return m_bTutorialMode; }

void Run(int iId, int iSubId, bool bCheckPass) {
  if (!m_bEnable || (bCheckPass && IsBehind(iId))) return;
  BuildList();
  dispatchEvent(Event::TEACHING_HIDE);
  const auto unit = Find(iId, iSubId);
  if (!unit) return;
  if (iSubId == 1) SendStart(iId);
  SendPart(iId, iSubId);
  m_iCurId = iId;
  m_iCurSubId = iSubId;
  const auto step = TeachingUnitUI::Make(unit);
  RunTeachingBeginFuncByID(static_cast<int>(unit->m_PreTeachingFuncID));
  m_bTutorialMode = true;

  if (unit->m_iNextIdForSkip != 0 && unit->m_iNextSubIdForSkip != 0) {
    m_iNextIdForSkip = unit->m_iNextIdForSkip;
    m_iNextSubIdForSkip = unit->m_iNextSubIdForSkip;
  }
  if (unit->m_iNextSubIdForWait != 0) m_iNextSubIdForWait = unit->m_iNextSubIdForWait;
  if (unit->m_iNextSubIdForWait_StageEnd != 0) m_iNextSubIdForWait_StageEnd = unit->m_iNextSubIdForWait_StageEnd;
  if (!unit->m_strCid.empty()) m_strCid = unit->m_strCid;

  // Without somebody to wait for, this would go to the next one who falls.
  if (step->IsWaitedFor()) m_AfterParamQueue.push({unit->m_iNextSubId, unit->m_fDelayNextTime});
  dispatchEvent(Event::TEACHING_SHOW, {.gameObj = &step->object()});
  if (!unit->m_StartSound.empty()) SoundManager::PlayVoice(unit->m_StartSound, 7);
  if (unit->WaitsForSomebody() && !step->IsWaitedFor()) Run(iId, unit->m_iNextSubId, false);  // he is gone already
}

void Close() {
  if (m_bEnable) dispatchEvent(Event::TEACHING_HIDE);
}

void PassOver(const std::string& why) {
  LogError("the lesson " + Join(".", m_iCurId, m_iCurSubId) + " is passed over: " + why);
  m_PassedOver.insert(m_iCurId);
  m_bDirty = true;
  ForceEnd();
  Close();
  // What its later steps would have brought out must not stay hidden.
  for (const auto& [sub_id, unit] : Lookup(m_TeachingList, m_iCurId)) {
    const bool shows = unit->m_PreTeachingFuncID >= TeachingFuncID::SHOW_AUTO_BTN &&
                       unit->m_PreTeachingFuncID <= TeachingFuncID::SHOW_TEAM_BTN_2;
    if (sub_id > m_iCurSubId && shows) RunTeachingBeginFuncByID(static_cast<int>(unit->m_PreTeachingFuncID));
  }
}

// ---- What has been learnt

void Pass(int iId) {
  m_bDirty = true;
  while (iId > 0 && !IsTeached(iId)) {
    m_TeachingPass.push_back(iId);
    const auto unit = FindPrimary(iId);
    iId = unit ? unit->m_iPreId : 0;
  }
}

void SendPass(int iId) {
  if (!m_bEnable) return;
  if (!IsNetworkOnline()) {
    Pass(iId);
    dispatchEvent(Event::TEACHING_CLICK_END);
    return;
  }
  AppNetworkSystem::UpdateAccountTutorial(iId, 0, &EndClick);
}

bool IsTeached(int iId) { return std::ranges::find(m_TeachingPass, iId) != m_TeachingPass.end(); }

void ForceClear() {
  m_TeachingPass.clear();
  m_PassedOver.clear();
  m_AfterParamQueue = {};
  m_iNowUnlockId = m_iNextSubIdForWait = m_iNextSubIdForWait_StageEnd = 0;
  m_bDirty = true;
}

int CheckNowShouldBeTeaching() {
  if (!m_bEnable) return -1;
  if (m_bDirty) {
    BuildList();
    m_iNowShouldBeTeachingId = ChooseNext();
    m_bDirty = false;
  }
  return m_iNowShouldBeTeachingId;
}

// ---- The step that ran last

int GetCurTeachingId() { return m_iCurId; }
int GetCurTeachingSubId() { return m_iCurSubId; }
bool IsReadyRun(int iId, int iSubId) { return iSubId > 1 && iId == m_iCurId && iSubId == m_iCurSubId + 1; }

int IsReadyRunReturnFromStage(int iId) {
  const auto next = iId == m_iCurId ? Find(m_iCurId, m_iCurSubId + 1) : nullptr;
  return next && next->m_ReturnFromStage ? next->m_iSubId : -1;
}

void GoOnAfterStage() {
  const int step = IsTutorialRunning() ? IsReadyRunReturnFromStage(m_iCurId) : -1;
  if (step > 0) Run(m_iCurId, step, false);
}

int GetNextTeachingSubId() {
  const auto unit = Current();
  return unit ? unit->m_iNextSubId : 0;
}
float GetNextTeachingDelayTime() {
  const auto unit = Current();
  return unit ? unit->m_fDelayNextTime : 0;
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
