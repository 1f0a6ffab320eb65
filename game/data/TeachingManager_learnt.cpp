/*
 * Works out which lesson comes next, from the lessons in the settings and those the account has
 * learnt or left out. Changes to either mark the cached answer as stale, and
 * CheckNowShouldBeTeaching then refreshes the lists and chooses again when it is next asked.
 * Learnt and left-out lessons are kept apart: both open the lessons that follow, but only the
 * learnt ones count for IsTeached.
 */
#include "game/data/TeachingManager_learnt.h"

#include "engine/assets/Settings.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"

namespace TeachingManager {

namespace {

std::map<int, std::map<int, Row<TeachingUnit>>> m_TeachingList;
std::vector<Row<TeachingUnit>> m_PrimaryList;  // the first step of each lesson, in the order of the settings
Row<TeachingSettings> m_settings;              // that these two were made of

std::vector<int> m_TeachingPass;
std::set<int> m_PassedOver;
bool m_bEnable = true;
// Starts true so that the first check builds the lists and chooses.
bool m_bDirty = true;
int m_iNowShouldBeTeachingId = 0;

Row<TeachingUnit> FindPrimary(int id) {
  const auto found = std::ranges::find(m_PrimaryList, id, [](const auto& unit) { return unit->m_iId; });
  return found == m_PrimaryList.end() ? nullptr : *found;
}

// The earlier one of two that open at the same level. Those without a level come last.
int LowestOf(const std::vector<int>& lessons) {
  const auto level = [](int id) {
    for (const auto& row : GameDataSystem::m_team_level_unlock_data) {
      if (row->unlock_teaching_id == id) return std::min(row->team_level, 999);
    }
    return 999;
  };
  // On a tie min_element keeps the first, so the order of the settings decides. The list must not
  // be empty, which ChooseNext checks beforehand.
  return *std::ranges::min_element(lessons, {}, level);
}

int ChooseNext() {
  if (m_PrimaryList.empty()) return -1;
  if (m_TeachingPass.empty() && m_PassedOver.empty()) return static_cast<int>(TeachingDef::FIRST_STAGE_PLAY);
  std::vector<int> lessons;
  for (const auto& unit : m_PrimaryList) {
    const int id = unit->m_iId, before = unit->m_iPreId;
    // A lesson with m_iPreId 0 is never offered here, even when it has not been learnt.
    if (!IsBehind(id) && before > 0 && IsBehind(before)) lessons.push_back(id);
  }
  if (lessons.empty()) return -1;
  const auto back = std::ranges::find_if(lessons, [](int id) { return id > 1000; });  // of the back of the map
  if (back == lessons.end()) return LowestOf(lessons);
  if (lessons.size() > 1 && m_iNowUnlockId == 0) m_iNowUnlockId = *back;
  return *back;
}

}  // namespace

void BuildList() {
  const auto settings = Settings::Get<TeachingSettings>("TeachingSettings");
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

// An unknown lesson gets an empty entry. The reference lasts until BuildList clears the map for
// new settings.
const std::map<int, Row<TeachingUnit>>& StepsOf(int lesson) { return m_TeachingList[lesson]; }

void SetEnable(bool bEnable) { m_bEnable = bEnable; }
bool IsEnable() { return m_bEnable; }

void Pass(int iId) {
  m_bDirty = true;
  // With 5 after 3 and 3 after 0, Pass(5) records 5, then 3. A lesson already learnt ends the
  // walk, so a circular chain ends too. Before the lists are built, only iId itself is recorded.
  while (iId > 0 && !IsTeached(iId)) {
    m_TeachingPass.push_back(iId);
    const auto unit = FindPrimary(iId);
    iId = unit ? unit->m_iPreId : 0;
  }
}

bool IsTeached(int iId) { return std::ranges::find(m_TeachingPass, iId) != m_TeachingPass.end(); }
bool IsBehind(int id) { return IsTeached(id) || m_PassedOver.contains(id); }

void LeaveOut(int lesson) {
  m_PassedOver.insert(lesson);
  m_bDirty = true;
}

void ForgetLearnt() {
  m_TeachingPass.clear();
  m_PassedOver.clear();
  m_iNowUnlockId = 0;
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

}  // namespace TeachingManager
