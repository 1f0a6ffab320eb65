/*
 * Runs a login board whose cells follow the account's login rows. On waking it hides, and if the
 * schedule opens soon it checks every second until it can show itself; an event can also ask for
 * it. Showing needs an open schedule and at least one account row, so rows are requested first if
 * there are none. A touch on a receivable day sends a confirmation, and the answer rebuilds the
 * rewards from the account rows before the cell is marked as passed.
 */
#include "game/activities/CumlatedLogin.h"

#include "game/activities/CumulativeLoginMgr.h"
#include "game/activities/GameEventDef_activities.h"
#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(CumlatedLogin)

using GameDataSystem::m_account_cumulative_login;
using GameDataSystem::m_cumulative_login_reward;
using GameDataSystem::m_cumulative_login_schedule;

CumlatedReward::CumlatedReward(const t_cumulative_login_reward& reward)
    : LoginReward(reward.reward_type, reward.reward_amount, reward.reward_item_id, reward.reward_cid,
                  reward.reward_icon),
      m_id(reward.reward_id),
      m_day(reward.day),
      m_state(notYet) {
  // Id and day must both match. A day without a row stays notYet, flag 0 makes it receivable, and
  // another flag makes it received.
  for (const auto& came : m_account_cumulative_login) {
    if (came->reward_id == m_id && came->day == m_day) m_state = came->confirm_flag == 0 ? receivable : received;
  }
}

// ---- Coming and going

void CumlatedLogin::Awake() {
  Listen(this, Event::CUMULATED_LOGIN_SHOW, &CumlatedLogin::Show);
  Listen(this, Event::CUMULATED_LOGIN_OFF, [this](GameEvent&) { HideMenu(); });
  HideMenu();
  if (CumulativeLoginMgr::CheckSchedule() != CumulativeLoginMgr::STATE::WAIT_OPEN) return;
  const auto start = TimeTool::DateTimeStringToDateTime(m_cumulative_login_schedule->start_date);
  // With the default of 21600 seconds, a start five hours off is waited for, while one seven hours
  // off leaves the board idle until an event asks for it.
  if (start - AppTime::CurrentDateTime() > std::chrono::seconds(m_countDownStartBySec)) return;
  CallLater(1, &CumlatedLogin::Wait, 1);
}
void CumlatedLogin::Wait() {
  // The repeating call ends on leaving WAIT_OPEN, whatever the new state is; Show then checks that
  // it is OPEN.
  if (CumulativeLoginMgr::CheckSchedule() == CumulativeLoginMgr::STATE::WAIT_OPEN) return;
  CancelCalls(&CumlatedLogin::Wait);
  Show();
}

void CumlatedLogin::Show() {
  if (CumulativeLoginMgr::CheckSchedule() != CumulativeLoginMgr::STATE::OPEN) return;
  if (!m_account_cumulative_login.empty()) return ShowMenu();
  AppNetworkSystem::GetCumulativeLoginData({this, &CumlatedLogin::Response_Data});
}
void CumlatedLogin::Response_Data(const Row<WWWResponse>&, int, const std::string&) {
  if (!m_account_cumulative_login.empty()) ShowMenu();
}

void CumlatedLogin::ShowMenu() {
  Refresh();
  ShowBoard();
  m_confirmPanel->object().SetActive(false);
  GameUISystem::HideMainMenu();
  MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
}
void CumlatedLogin::OnClick_Close() {
  MenuSoundManager::PlaySound("OPEN");
  HideMenu();
  MenuManager::Forget(&object());
}

// ---- The days

void CumlatedLogin::Refresh() {
  m_cumlatedRewards.clear();
  for (const auto& reward : m_cumulative_login_reward) m_cumlatedRewards.emplace_back(*reward);
  const std::size_t count = m_cumlatedRewards.size();
  // Cells beyond the rewards are hidden, and rewards beyond the cells are not drawn.
  for (std::size_t i = 0; i < m_giftGrids.size(); ++i) {
    m_giftGrids[i]->object().SetActive(i < count);
    if (i >= count) continue;
    const auto& reward = m_cumlatedRewards[i];
    m_giftGrids[i]->Refresh(reward,
                            reward.m_state == CumlatedReward::received     ? GiftGridControl::PASSED
                            : reward.m_state == CumlatedReward::receivable ? GiftGridControl::ACCEPTABLE
                                                                           : GiftGridControl::UNACCEPTABLE,
                            i == count - 1);
  }
  // Drops the seconds by cutting at the last colon, so 23:59:59 is shown as 23:59.
  auto end = m_cumulative_login_schedule->end_date.substr(0, m_cumulative_login_schedule->end_date.rfind(':'));
  StringUtility::Replace(end, "-", "/");
  m_datePeriod->SetText(end);
  auto rules = m_cumulative_login_schedule->description;
  StringUtility::Replace(rules, "[br]", "\n");
  m_descriptionUI->SetText(rules);
  m_loginRemindUI->SetText(
      LanguageStringTable::GetText("UI_CUMULATIVE_LOGIN_NEXT", m_account_cumulative_login.size() + 1));
}

void CumlatedLogin::GiftClick(Ref<SceneObject> cell) {
  MenuSoundManager::PlaySound("SELECT2");
  const auto is_it = [&](const auto& other) { return &other->object() == cell.get(); };
  m_currentReward = static_cast<int>(std::ranges::find_if(m_giftGrids, is_it) - m_giftGrids.begin());
  const auto& reward = m_cumlatedRewards[m_currentReward];
  // The place is stored before this check, so ShowConfirmPanel lists the touched day's items even
  // if the day can't be taken.
  if (reward.m_state != CumlatedReward::receivable) return;
  // The place travels with the request, since another touch may change m_currentReward before the
  // answer comes.
  AppNetworkSystem::ConfirmCumulativeLoginReward(
      reward.m_id, reward.m_day, 0,
      {this, [this, place = m_currentReward](const Row<WWWResponse>&, int code, const std::string&) {
         Response_Confirm(place, code);
       }});
}

void CumlatedLogin::Response_Confirm(int place, int code) {
  if (code < 1) return;
  // Rebuilding clears the vector, so the reference below may only be taken afterwards. The rebuilt
  // state must also say received; a good code alone is not enough.
  Refresh();
  const auto& reward = m_cumlatedRewards[place];
  if (reward.m_state != CumlatedReward::received) return;
  m_giftGrids[place]->Pass();
  reward.Show();
}

void CumlatedLogin::ShowConfirmPanel() {
  MenuSoundManager::PlaySound("OPEN");
  m_mainSprite->SetActive(false);
  m_confirmPanel->m_congradulation->SetActive(false);
  m_confirmPanel->AddDataIntoConfirmGrid(m_cumlatedRewards[m_currentReward].m_items);
  m_confirmPanel->ShowConfirmPanel({this, &CumlatedLogin::ShowBoard});
}
