/*
 * Keeps the list of open activities and passes the chosen one to SpecialActivityContent. Opening
 * leads through ShowMenu to Refresh, which builds sorted rows, settles on a choice, marks it and
 * scrolls to it; the server's answer goes through Refresh again. The grid shares its rows with
 * m_ui_data_list, so a changed flag needs only a refresh of the grid, while added or removed rows
 * need FillGrid. Activities that the player has seen are kept by sn in
 * SpecialActiveityChatchSystem.
 */
#include "game/activities/SpecialActivityMgr.h"

#include "engine/core/Time.h"
#include "game/activities/GameEventDef_activities.h"
#include "game/activities/SpecialActivityContent.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/TimeStampManager.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/SpecialActiveityChatchSystem.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(SpecialActivityMgr)

namespace {

bool IsSeen(const std::string& sn) {
  const auto seen = SpecialActiveityChatchSystem::GetSNs();
  return std::ranges::find(seen, sn) != seen.end();
}
// Adds without looking for duplicates: callers either ask IsSeen first or know that the list is
// empty.
void MarkSeen(const std::string& sn) {
  auto seen = SpecialActiveityChatchSystem::GetSNs();
  seen.push_back(sn);
  SpecialActiveityChatchSystem::WriteSNs(seen);
}

constexpr int kInView = 5;  // activities in the list without scrolling

}  // namespace

void SpecialActivityMgr::Awake() {
  m_gridSelection->OnSetValue = {this, &SpecialActivityMgr::RefreshSelection};
  Listen(this, Event::SHOW_SPEC_ACTIVITY, &SpecialActivityMgr::Listener_Show);
  Listen(this, Event::HIDE_SPEC_ACTIVITY, &SpecialActivityMgr::HideMenu);
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::CLICK_ACTIVITY_1,
                                            {this, &SpecialActivityMgr::OnClick_Selection_1_Tutorial});
}
void SpecialActivityMgr::Start() {
  AppNetworkSystem::CheckAccountActivityRecords();
  // The listeners from Awake are in place by now, and one of them switches the object on again.
  object().SetActive(false);
}
// A later ShowMenu that comes without a target then starts with the first activity.
void SpecialActivityMgr::OnDisable() { m_show_target_schedule_sn.clear(); }

// ---- Coming and going

// A screen that opens on top of this one only needs it to be there.
void SpecialActivityMgr::Listener_Show(GameEvent& evt) {
  if (!evt.strData.empty()) return object().SetActive(true);
  // Here strLog carries the sn to open with. If no row in the list has it, Refresh takes the first
  // one.
  m_show_target_schedule_sn = evt.strLog;
  ShowMenu();
}

void SpecialActivityMgr::ShowMenu() {
  MenuManager::AddToPopupMenuList(&object(), true);
  // Active before Refresh, since LoadTexBanner does nothing while its object is inactive.
  object().SetActive(true);
  Refresh();  // what is known already
  constexpr int kFresh = 10;
  if (TimeStampManager::CheckTimePass("get_activity_schedule", kFresh)) {
    // The answer calls Refresh once more. The choice survives that, because
    // m_show_target_schedule_sn holds it.
    AppNetworkSystem::GetActivityScheduleTable(1, {this, &SpecialActivityMgr::Response_GetActivityScheduleTable});
  }
}

// Whoever hears of it may lead home, which closes all screens.
void SpecialActivityMgr::HideMenu() {
  if (!object().activeSelf()) return;
  // Switched off before the event goes out: if a listener closes all screens and so comes back
  // here, the check above ends the second call.
  object().SetActive(false);
  dispatchEvent(Event::SPEC_ACTIVITY_TURN_OFF);
}
void SpecialActivityMgr::OnClick_Close() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  HideMenu();
  MenuManager::Forget(&object());
}

// ---- The list

void SpecialActivityMgr::Refresh() {
  BuildList();
  if (m_ui_data_list.empty()) return m_specialActivityContent->Close();
  const auto is_wanted = [this](const auto& entry) { return entry->m_schedule->sn == m_show_target_schedule_sn; };
  const auto chosen =
      std::ranges::any_of(m_ui_data_list, is_wanted) ? m_show_target_schedule_sn : m_ui_data_list[0]->m_schedule->sn;
  // Whoever is here for the first time has seen the one that is shown.
  if (SpecialActiveityChatchSystem::GetSNs().empty()) {
    MarkSeen(chosen);
    BuildList();
  }
  m_show_target_schedule_sn = chosen;  // also when the list comes anew
  // The rows are fresh and none is selected yet. OnSelectActivity sets the flag that ShowChosen
  // looks for, so it goes first.
  OnSelectActivity(chosen);
  ShowChosen();
}

void SpecialActivityMgr::BuildList() {
  m_ui_data_list.clear();
  for (const auto& schedule : GameDataSystem::m_activity_schedule_data) {
    if (!GameDataSystem::IsActivityOpen(schedule)) continue;
    m_ui_data_list.push_back(MakeRow(
        UISASelectionData{schedule, GameDataSystem::CheckActivityRedBall(schedule->sn), !IsSeen(schedule->sn)}));
  }
  // Stable, so activities with equal Order keep the sequence of the schedule data.
  std::ranges::stable_sort(m_ui_data_list, {}, [](const auto& entry) { return entry->Order(); });
  FillGrid();
}

void SpecialActivityMgr::FillGrid() {
  m_gridSelection->GetListData().assign(m_ui_data_list.begin(), m_ui_data_list.end());
  m_gridSelection->Refresh();
}

void SpecialActivityMgr::RefreshSelection(Ref<SceneObject> cell, const GridEntry& entry) {
  const auto data = entry.As<UISASelectionData>();
  // OnClick_Selection reads the sn back from this name.
  cell->name = data->m_schedule->sn;
  cell->GetComponent<SASelectionInterface>()->Refresh(*data);
}

void SpecialActivityMgr::Refresh_SelectionRedBalls() {
  bool changed = false;
  for (const auto& entry : m_ui_data_list) {
    const bool waits = GameDataSystem::CheckActivityRedBall(entry->m_schedule->sn);
    // The exchange stores the new state and returns the old one. Every row is brought up to date,
    // but the grid is redrawn only if at least one differs. Nothing is sorted again, so rows do
    // not jump.
    changed |= std::exchange(entry->red_ball, waits) != waits;
  }
  if (changed) m_gridSelection->Refresh();
}

// What is spent in one activity may be what another one has waited for.
void SpecialActivityMgr::Update() {
  const bool at_end = m_scrollSelection->amount().y > 0.98f;
  m_selectionArrow->SetActive(m_ui_data_list.size() > kInView && !at_end);
  if (Time::real_now < m_next_look) return;
  m_next_look = Time::real_now + 1;
  Refresh_SelectionRedBalls();
}

// ---- Choosing

void SpecialActivityMgr::OnSelectActivity(const std::string& sn) {
  const auto schedule = Lookup(GameDataSystem::m_activity_schedule_dict, sn);
  // An unknown sn leaves the selection and the content as they are.
  if (!schedule) return;
  for (const auto& entry : m_ui_data_list) entry->select = entry->m_schedule->sn == sn;
  m_gridSelection->Refresh();
  m_specialActivityContent->Refresh(schedule);
}

void SpecialActivityMgr::ShowChosen() {
  m_scrollSelection->ResetPosition();
  const auto chosen = std::ranges::find_if(m_ui_data_list, [](const auto& entry) { return entry->select; });
  const auto place = chosen - m_ui_data_list.begin(), last = std::ssize(m_ui_data_list) - 1;
  // The first five are in view without scrolling. Beyond them the amount is the share of the way
  // down: place 6 of 9 rows gives 6 / 8 = 0.75. A place of 5 or more means that last is at least
  // 5, so the division never meets 0.
  if (place >= kInView) m_scrollSelection->SetAmount({0, static_cast<float>(place) / static_cast<float>(last)});
}

// What has ended leaves the list. All others keep their places, also one that was new: under the finger nothing moves.
void SpecialActivityMgr::OnClick_Selection(Ref<SceneObject> cell) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // A copy, because FillGrid below may give this cell another row and with it another name.
  const auto sn = cell->name;
  if (!IsSeen(sn)) MarkSeen(sn);
  // Clears the mark of the clicked row only; the others keep theirs.
  for (const auto& entry : m_ui_data_list) entry->new_Tip &= entry->m_schedule->sn != sn;
  const auto has_ended = [](const auto& entry) { return !GameDataSystem::IsActivityOpen(entry->m_schedule); };
  if (std::erase_if(m_ui_data_list, has_ended)) FillGrid();
  if (std::ranges::none_of(m_ui_data_list, [&](const auto& entry) { return entry->m_schedule->sn == sn; })) {
    // The target is still the former choice, so Refresh goes back to it if it is open, else to the
    // first.
    return Refresh();  // it had just ended itself
  }
  m_show_target_schedule_sn = sn;  // for the way back from its own screen
  OnSelectActivity(sn);
  m_specialActivityContent->HideSmallUI();
}

void SpecialActivityMgr::OnClick_Selection_1_Tutorial() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // Goes straight to the activity with this sn, without noting it as seen or as the target.
  OnSelectActivity("1");
}
