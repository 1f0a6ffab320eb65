/*
 * Runs the monthly login board from three sets of rows: the presents, the account's signed days
 * and the prices of making up missed ones. An event leads to Show, which opens the board at once
 * or asks the server first. Opening draws the presents, then lays the account's days over them and
 * derives the counters and buttons. Free and paid signing share one request and one answer
 * handler, which reads the account rows again and stamps the day's cell. The paid path relies on
 * the counters from the last refresh for its day and price.
 */
#include "game/activities/CumulativeLoginMgr.h"

#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/UITools.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/TwoDigits.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/inventory/ItemHint.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"

REGISTER(CumulativeLoginMgr)

using GameDataSystem::m_account_cumulative_login;
using GameDataSystem::m_cumulative_login_paid;
using GameDataSystem::m_cumulative_login_reward;
using GameDataSystem::m_cumulative_login_schedule;

namespace {

// A day lasts until five in the morning.
std::chrono::year_month_day GameDay(DateTime time) {
  // Taking off five hours before rounding down moves the border of the day: 04:59 on the 2nd still
  // counts as the 1st, and 05:00 as the 2nd.
  return std::chrono::year_month_day(std::chrono::floor<std::chrono::days>(time - std::chrono::hours(5)));
}

// Whether the server has told of today.
bool KnowsToday() {
  const auto today = GameDay(AppTime::CurrentDateTime());
  return std::ranges::any_of(m_account_cumulative_login, [&](const auto& row) {
    const auto came = TimeTool::FindDateTime(row->login_date);
    // A row whose login date can't be read counts as no match.
    return came && GameDay(*came) == today;
  });
}

// Of a day's present on the board; -1 when it has none.
int PlaceOf(int day) {
  const auto found = std::ranges::find(m_cumulative_login_reward, day, [](const auto& row) { return row->day; });
  return found == m_cumulative_login_reward.end() ? -1 : static_cast<int>(found - m_cumulative_login_reward.begin());
}

}  // namespace

// ---- Coming and going

CumulativeLoginMgr::STATE CumulativeLoginMgr::CheckSchedule() {
  using enum STATE;
  if (!m_cumulative_login_schedule) return NONE;
  const auto now = AppTime::CurrentDateTime();
  const auto start = TimeTool::FindDateTime(m_cumulative_login_schedule->start_date);
  const auto end = TimeTool::FindDateTime(m_cumulative_login_schedule->end_date);
  // Both limits belong to the open time. A start that can't be read counts as past, and an end
  // that can't be read doesn't close the board.
  return start && now < *start ? WAIT_OPEN : end && now > *end ? CLOSE : OPEN;
}

void CumulativeLoginMgr::Awake() {
  Listen(this, Event::CUMULATED_LOGIN_SHOW, &CumulativeLoginMgr::Show);
  object().SetActive(false);
}

// A new day and a new month are the server's to tell.
void CumulativeLoginMgr::Show() {
  m_requestScheduleTimes = 0;
  const auto state = CheckSchedule();
  if (state == STATE::OPEN && KnowsToday()) return ShowMenu();
  // A closed schedule is asked about too, because the answer may bring the next one. NONE and
  // WAIT_OPEN send nothing.
  if (state == STATE::OPEN || state == STATE::CLOSE) Request();
}
void CumulativeLoginMgr::Request() {
  ++m_requestScheduleTimes;
  AppNetworkSystem::GetCumulativeLoginData({this, &CumulativeLoginMgr::Response_Data});
}
void CumulativeLoginMgr::Response_Data(const Row<WWWResponse>&, int, const std::string&) {
  constexpr int kMostRequests = 3;
  const auto state = CheckSchedule();
  if (state == STATE::OPEN) return ShowMenu();
  // Show has sent the first request, so at most two more follow here. The limit keeps a schedule
  // that stays closed from causing endless requests.
  if (state == STATE::CLOSE && m_requestScheduleTimes < kMostRequests) Request();
}

// Needs a schedule, as its description is read without a check. Show and Response_Data come here
// only in the OPEN state, which rules out a null one.
void CumulativeLoginMgr::ShowMenu() {
  Refresh_DailyReward();
  descriptionHint->SetActive(false);
  tipWindow->SetActive(false);
  auto rules = m_cumulative_login_schedule->description;
  StringUtility::Replace(rules, "[br]", "\n");
  UITools::GetComponentInChild<UILabel>(descriptionHint, "Label - Text")->SetText(rules);
  GameUISystem::HideMainMenu();
  MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
  scrollViewReward->ResetPosition();
}

void CumulativeLoginMgr::HideMenu() {
  // A board that is already hidden sends no turn-off event, so hiding it twice announces it once.
  if (!object().activeSelf()) return;
  object().SetActive(false);
  dispatchEvent(Event::CUMULATED_LOGIN_TURN_OFF);
}
void CumulativeLoginMgr::OnClick_Close() {
  MenuSoundManager::PlaySound("OPEN");
  HideMenu();
  MenuManager::Forget(&object());
}

void CumulativeLoginMgr::OnClick_ShowDescription() {
  MenuSoundManager::PlaySound("OPEN");
  descriptionHint->SetActive(true);
}

// ---- The days

CumulativeLoginMgr::UIDailyReward::UIDailyReward(const Ref<SceneObject>& cell)
    : UIReward(cell),
      spriteVip(UITools::GetComponentInChild<UISprite>(cell, "Sprite - Vip")),
      labelVip(UITools::GetComponentInChild<UILabel>(cell, "Label - Vip")) {}

void CumulativeLoginMgr::UIDailyReward::Refresh(const t_cumulative_login_reward& reward) {
  SetPlain("daypresent_pad_nor");
  m_spriteDay->SetSprite("day_word_" + TwoDigits(reward.day));
  const int vip = GameDataSystem::CheckCumulateLoginVipLevelByDay(reward.day);
  // A negative level means that the day has no bonus; the label's text is still set but stays
  // invisible.
  spriteVip->SetAlpha(vip < 0 ? 0 : 1);
  labelVip->SetAlpha(vip < 0 ? 0 : 1);
  labelVip->SetText(LanguageStringTable::GetText("UI_VIP_DOUBLE", vip));
  m_itemInfoUnit->Refresh(reward.reward_type, reward.reward_item_id, reward.reward_amount, reward.reward_cid);
}
void CumulativeLoginMgr::UIDailyReward::SetWaiting() {
  SetPlain("daypresent_pad_nor");
  OnSelect(true);
}

void CumulativeLoginMgr::Refresh_DailyReward() {
  const int count = static_cast<int>(m_cumulative_login_reward.size());
  for (int i = 0; i < count; ++i) {
    const auto& reward = *m_cumulative_login_reward[i];
    const auto cell = GridCells::At(gridReward, i);
    // Cells are visited in rising order, so a new entry lands exactly at index i. Entries are kept
    // for later refreshes, and the list may be longer than the current count.
    if (i == std::ssize(m_reward_list)) m_reward_list.emplace_back(cell);
    m_reward_list[i].Refresh(reward);
    // What explains the present reads its day there.
    cell->name = Join("-", TwoDigits(reward.day), reward.reward_type, reward.reward_amount, reward.reward_item_id);
  }
  GridCells::End(gridReward, count);
  // The light around a day is no part of the list.
  const Vec4 seen = scrollViewReward->panel()->region();
  const float height = gridReward->m_cellHeight * static_cast<float>(gridReward->lines());
  scrollViewReward->SetBounds({seen.x, seen.y + (seen.w - height) / 2}, {seen.z, height});
  Refresh_AccountDailyReward();
}

void CumulativeLoginMgr::Refresh_AccountDailyReward() {
  enum { kWaiting, kTaken, kMadeUp };
  // The results of the last refresh are cleared first, since the loop only adds to them or raises
  // them.
  m_can_confirm_day = -1;
  m_reconfirm_times = m_last_record_day = 0;
  int taken = 0;
  for (const auto& row : m_account_cumulative_login) {
    const bool waits = row->confirm_flag <= kWaiting;
    m_last_record_day = std::max(m_last_record_day, row->day);
    // If several days wait, the last such row wins, and OnClick_Signing confirms that one.
    if (waits) m_can_confirm_day = row->day;
    // Days made up for gold count as taken too, and once more in m_reconfirm_times.
    taken += !waits;
    m_reconfirm_times += row->confirm_flag == kMadeUp;
    const int place = PlaceOf(row->day);
    // A row for a day without a present still counts in the totals but changes no cell. The cells
    // must already exist, so Refresh_DailyReward fills the list before calling this.
    if (place >= 0) waits ? m_reward_list[place].SetWaiting() : m_reward_list[place].SetTaken();
  }
  Refresh_Counters(taken);
}

// Only days of this month can have been missed, only so many of them can be signed, and each needs a present.
void CumulativeLoginMgr::Refresh_Counters(int taken) {
  const auto size = [](const auto& rows) { return static_cast<int>(rows.size()); };
  const int signed_days = size(m_account_cumulative_login);
  const int today = static_cast<int>(static_cast<unsigned>(GameDay(AppTime::CurrentDateTime()).day()));
  // With 5 prices of which 1 is used, the 10th of the month, 7 account rows and 28 presents, this
  // is the least of 4, 3 and 21, so 3 days are left. A waiting day has a row and so isn't counted
  // as missed.
  const int left = std::min({size(m_cumulative_login_paid) - m_reconfirm_times, today - signed_days,
                             size(m_cumulative_login_reward) - signed_days});
  labelLoginTimes->SetText(LanguageStringTable::GetText("UI_CUMULATIVE_SIGN_TIMES", taken, std::max(left, 0)));
  btnSignIn->SetActive(m_can_confirm_day > 0);
  btnSignCost->SetActive(left > 0);
}

void CumulativeLoginMgr::OnClick_Reward(Ref<SceneObject> cell) {
  // The cell's place among its siblings serves as the index of the present, so the grid must keep
  // the order of the rows.
  const auto& reward = *m_cumulative_login_reward[cell->siblingIndex()];
  ShowItemHint(cell, reward.reward_type, reward.reward_item_id, reward.reward_amount, ItemHint::kInTheMiddle);
}

// ---- Signing

void CumulativeLoginMgr::OnClick_Signing() {
  if (m_can_confirm_day < 1) return;
  AppNetworkSystem::ConfirmCumulativeLoginReward(m_cumulative_login_schedule->reward_id, m_can_confirm_day, 0,
                                                 {this, &CumulativeLoginMgr::Response_ConfirmReward});
}

void CumulativeLoginMgr::OnClick_OpenTip() {
  int vip = 0, team_level = 0;
  // The check also fills in the levels for the message; a team level below 1 picks the other text.
  if (!GameDataSystem::GetVipUnlockByType(VIP_TYPE::CUMULATE_LOGIN_RESIGN, vip, team_level)) {
    const auto text = StringTable::GetStringByKey(team_level < 1 ? "VIP_TEXT_UNLOCK_2" : "VIP_TEXT_UNLOCK_3");
    return ShowMessageBox(StringUtility::StringFormat(text, vip, team_level));
  }
  MenuSoundManager::PlaySound("SELECT2");
  // The day offered is the one after the highest recorded day: with rows up to day 7 it is day 8.
  if (const int place = PlaceOf(m_last_record_day + 1); place >= 0) {
    // The wrapper is temporary, but what it sets stays on the ResignItem object in the scene.
    UIDailyReward cell(ResignItem);
    cell.Refresh(*m_cumulative_login_reward[place]);
    cell.SetWaiting();
  }
  // The number of days already made up picks the price, so after two of them entry 2 applies.
  // Refresh_Counters shows the button only while such an entry is left.
  label_signCost_one->SetText(Number(m_cumulative_login_paid[m_reconfirm_times]->cost));
  tipWindow->SetActive(true);
}
void CumulativeLoginMgr::OnClick_CloseTip() {
  MenuSoundManager::PlaySound("SELECT2");
  tipWindow->SetActive(false);
}

void CumulativeLoginMgr::OnClick_ConfirmRewardByGold() {
  const int place = PlaceOf(m_last_record_day + 1);
  if (place < 0) return;
  // Gold equal to the price is enough. With less, the board closes before the notice is sent and
  // no request goes out.
  if (GameDataSystem::game_gold() < m_cumulative_login_paid[m_reconfirm_times]->cost) {
    OnClick_Close();
    return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  }
  const auto& reward = *m_cumulative_login_reward[place];
  // The 1 marks signing for gold; OnClick_Signing passes 0 there.
  AppNetworkSystem::ConfirmCumulativeLoginReward(reward.reward_id, reward.day, 1,
                                                 {this, &CumulativeLoginMgr::Response_ConfirmReward});
}

// The code is the day.
void CumulativeLoginMgr::Response_ConfirmReward(const Row<WWWResponse>&, int day, const std::string&) {
  // The tip closes on failure as well, before the answer is judged.
  if (tipWindow->activeSelf()) OnClick_CloseTip();
  if (day < 1) return;
  // The cells take their looks from the account rows first, and the stamp comes on top of that.
  Refresh_AccountDailyReward();
  const int place = PlaceOf(day);
  if (place < 0) return;
  const auto& reward = *m_cumulative_login_reward[place];
  RewardUIManager::ShowGift(reward.reward_type, reward.reward_item_id);
  m_reward_list[place].Stamp();
}
