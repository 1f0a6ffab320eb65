/*
 * Runs the popup that holds today's missions and the errands page beside them. Events open, close
 * and refill it, and ShowPage switches lights, page and title together. Opening sends
 * REFRESH_DAILY_MISSION, which this class hears itself, so SetDailyMissionList rebuilds the list
 * from the mission and record tables. The grid gets the sorted rows, and SetUIDailyMissionData
 * hands one row to each cell it is called for.
 */
#include "game/missions/DailyMissionMenuManager.h"

#include "game/app/MessageBox.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lobby/MainMenuBottomBarMgr.h"
#include "game/missions/DailyMissionInterface.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/missions/TabButtonControl.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(DailyMissionMenuManager)

enum Page { kMissionPage, kErrandPage = 2 };

void DailyMissionMenuManager::Awake() {
  m_gridDailyMission->OnSetValue = {this, &DailyMissionMenuManager::SetUIDailyMissionData};
  Listen(this, Event::DAILY_MISSION_SHOW, [this](GameEvent& event) {
    ShowMenu();
    // The menu opens on the missions first, so if the errands are still locked the player gets the
    // message and stays on that page.
    if (event.iData != 0) OnClickXiaTravel();
  });
  Listen(this, Event::DAILY_MISSION_HIDE, [this](GameEvent&) { HideMenu(); });
  Listen(this, Event::REFRESH_DAILY_MISSION, &DailyMissionMenuManager::SetDailyMissionList);
  Listen(this, Event::XIA_TRAVEL_MAIN_SHOW, [this](GameEvent&) { m_ObjBackground->SetActive(false); });
  Listen(this, Event::XIA_TRAVEL_MAIN_HIDE, [this](GameEvent&) { m_ObjBackground->SetActive(true); });
  Listen(this, Event::XIA_TRAVEL_CALL_XIA_SHOW, [this](GameEvent&) { OnClickXiaTravel(); });
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_DAILY_GO_TO_STAGE,
                                            {this, &DailyMissionMenuManager::OnClick_GoToStage_Tutorial});
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::OPEN_XIATRAVEL_MENU,
                                            {this, &DailyMissionMenuManager::OnClickXiaTravel_Tutorial});
}

void DailyMissionMenuManager::ShowMenu() {
  // Joins the popup list only when it comes from hidden; showing an open menu again just resets
  // its page and data.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
  m_ObjBackground->SetActive(true);
  ShowPage(kMissionPage, "DAILYMISSION_08_DAILY_MISSION_TITLE");
  dispatchEvent(Event::REFRESH_DAILY_MISSION);
  const bool errands = GameDataSystem::CheckFunctionOpenFlag(TabButtonControl::kErrands);
  m_BtnObjXia->SetActive(errands);
  if (errands) dispatchEvent(Event::XIA_TRAVEL_MISSION_REFRESH_DATA);
}
void DailyMissionMenuManager::HideMenu() {
  dispatchEvent(Event::REFRESH_DAILY_MISSION);
  object().SetActive(false);
}

void DailyMissionMenuManager::ShowPage(int page, const char* title) {
  // A page number is also a place in m_BtnLight, which is why errands are 2: place 1 belongs to
  // achievements, which have no page here.
  for (int i = 0; i < std::ssize(m_BtnLight); ++i) m_BtnLight[i]->SetActive(i == page);
  m_ObjDaily->SetActive(page == kMissionPage);
  m_ObjXia->SetActive(page == kErrandPage);
  m_Title->SetText(LanguageStringTable::GetText(title));
}

void DailyMissionMenuManager::OnClickXiaTravel() {
  const int level = GameDataSystem::LevelOf(TabButtonControl::kErrands);
  if (GameDataSystem::team_level() < level) {
    return ShowMessageBox(LanguageStringTable::GetText("EVENTSTAGE_05_TEAMLEVEL_LOCK", level));
  }
  ShowPage(kErrandPage, "DAILYMISSION_09_XIA_TITLE");
  dispatchEvent(Event::XIA_TRAVEL_MISSION_SHOW);
}

void DailyMissionMenuManager::OnClick_GoToStage_Tutorial() {
  constexpr int kMap = 16;
  // Closes only if the jump worked. The event is used instead of HideMenu because TabController
  // listens to it too and turns itself off.
  if (GameUISystem::GoToUI(kMap)) dispatchEvent(Event::DAILY_MISSION_HIDE);
}

// Of a row of missions one is shown at a time, and of those to come only the next.
void DailyMissionMenuManager::SetDailyMissionList() {
  using namespace GameDataSystem;
  std::vector<Row<DailyMissionGridData>> missions;
  std::set<std::string> to_be_done;  // the next mission of the same type waits for these
  int upcoming = 4;
  for (const auto& [key, mission] : m_daily_mission_data_dict) {
    const auto record = Lookup(m_daily_mission_record_dict, key);
    // The record is tested before its flag is read. Missions with flag 1 leave here without
    // entering to_be_done, which frees the next one in the row.
    if (!OpensToday(*mission) || !record || record->flag == 1) continue;
    const bool done = record->cur_value >= record->condition;
    // A finished mission stays listed even when its screen can't be reached, so its reward can
    // still be taken. A negative goto_ui skips the check.
    if (!done && mission->goto_ui >= 0 && !GameUISystem::CheckGoToCondition(mission->goto_ui, false)) continue;
    const int type = mission->mission_type;
    const bool in_turn = type != MISSION_TYPE::AP && type != MISSION_TYPE::VIP_DAILY_REWARD && mission->order >= 2;
    // Order 3 of type 5 looks for "5-2". If that is still waiting, "5-3" is added as well, so
    // order 4 is held back in turn. The set knows only missions the loop has already passed, so a
    // row has to be met in ascending order.
    if (in_turn && to_be_done.contains(Join("-", type, mission->order - 1))) {
      to_be_done.insert(key);
      continue;
    }
    if (team_level() < mission->team_lv_limit) continue;
    if (mission->reward_amount_1 < 1 && mission->reward_amount_2 < 1) continue;
    const int window = GetDailyMissionWindow(*mission);
    // A window of 1 drops the mission. With -1 the order must be below upcoming, which then falls
    // to that order: of 1, 2 and 3 met in turn, 1 passes as it is below 4, and 2 and 3 fail
    // against 1.
    if (window == 1 || (window == -1 && mission->order >= upcoming)) continue;
    if (window == -1) upcoming = mission->order;
    to_be_done.insert(key);
    missions.push_back(MakeRow(DailyMissionGridData{mission, record}));
  }
  const bool lesson = TeachingManager::IsTutorialRunning();
  std::ranges::stable_sort(missions, {}, [lesson](const auto& entry) {
    const auto& mission = *entry->mission_data;
    const bool first = lesson && mission.mission_type == MISSION_TYPE::STAGE;
    // False sorts before true, hence the negations: stage missions lead during a tutorial, then
    // rewards that can be taken now, then the table's own order.
    return std::tuple(!first, !entry->CanReceive(), mission.display, mission.mission_type, mission.order);
  });
  m_gridDailyMission->GetListData().assign(missions.begin(), missions.end());
  m_gridDailyMission->Refresh();
}

void DailyMissionMenuManager::SetUIDailyMissionData(Ref<SceneObject> cell, const GridEntry& entry) {
  // The type asked for here must be the one SetDailyMissionList puts into the grid.
  const auto data = entry.As<DailyMissionGridData>();
  cell->name = Join("-", "Mission", data->mission_data->mission_type, data->mission_data->order);
  cell->GetComponent<DailyMissionInterface>()->Refresh(data);
}
