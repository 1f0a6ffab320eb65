/*
 * Shows the parcels of five days of buying gold and the rewards of the chosen day. The show event
 * stores the schedule and its kind before ShowMenu, as all lookups and the claim depend on them.
 * CheckPayState reads the records, draws all days and chooses one through RefreshItem; a tap on a
 * day chooses another. A confirmed claim draws everything again and returns to the day that was
 * claimed.
 */
#include "game/activities/ActivityDailyPayManager.h"

#include "engine/formats/Text.h"
#include "game/activities/GameEventDef_activities.h"
#include "game/app/AppTime.h"
#include "game/app/MenuSoundManager.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(ActivityDailyPayManager)

using LanguageStringTable::GetText;

constexpr int kDays = 5;  // the sixth reward comes after them

static auto RewardsOf(const std::string& schedule, int order) {
  return Lookup(GameDataSystem::m_activity_reward_data_dict, Join("-", schedule, order));
}

// A day whose gold has reached what its step asks for.
static ActivityDailyPayManager::GiftType StateOf(const Row<t_account_activity_records>& record,
                                                 const Row<t_activity_condition>& condition) {
  using enum ActivityDailyPayManager::GiftType;
  // No record means closed. A missing condition asks for 0. With a condition of 100, a value of 99
  // is closed, and 100 is waiting, or opened if the flag is 1.
  if (!record || record->c_value < (condition ? condition->condition : 0)) return NORECEIVE_GIFT;
  return record->flag == 1 ? ALREADY_GET_GIFT : RECEIVE_GIFT;
}

void ActivityDailyPayManager::Awake() {
  Listen(this, Event::SHOW_ACTIVITY_DAILYPAY, [this](GameEvent& evt) {
    m_schedule = evt.strData;
    m_type = evt.iData;
    ShowMenu();
  });
  Listen(this, Event::HIDE_ACTIVITY_DAILYPAY, &ActivityDailyPayManager::HideMenu);
}

void ActivityDailyPayManager::ShowMenu() {
  // Asked before the page is switched on, so that showing it again while it is open does not list
  // it twice.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object(), true);
  object().SetActive(true);
  m_imageBackGround->Load("dailypay_bg");
  CheckPayState();
  RefreshLastItem();
}
void ActivityDailyPayManager::OnClick_Mask() {
  HideMenu();
  MenuManager::Forget(&object());
}

// ---- The days

// The next day begins at midnight after the last one on which gold was bought.
void ActivityDailyPayManager::CheckPayState() {
  const auto records = Lookup(GameDataSystem::m_account_activity_records_dict, m_schedule);
  const auto conditions = GameDataSystem::GetActivityCondition(m_schedule);
  const auto first = conditions.empty() ? nullptr : conditions[0];  // speaks for all parcels
  const auto now = AppTime::CurrentDateTime();
  // With no day paid this stays at today, and the player is at day 1.
  auto last = now;
  int paid = 0, taken = 0, last_day = 1;
  for (int day = 1; day <= kDays; ++day) {
    const auto record = Lookup(records, day);
    const auto state = StateOf(record, first);
    ShowBox(day - 1, state, StateOf(Lookup(records, day + 1), first) != GiftType::NORECEIVE_GIFT);
    // Closed days are passed over, so last_day and last end up with the highest paid day even if
    // one before it is missing.
    if (state == GiftType::NORECEIVE_GIFT) continue;
    ++paid;
    taken += state == GiftType::ALREADY_GET_GIFT;
    last_day = day;
    // A time that cannot be read counts as now, so it does not open the next day early.
    last = TimeTool::FindDateTime(record->buy_time).value_or(now);
  }
  // Whole dates are compared, not 24 hours: gold bought at 23:59 lets the next day begin two
  // minutes later.
  const auto date = [](DateTime time) { return std::chrono::floor<std::chrono::days>(time); };
  // With day 2 paid yesterday the player is at day 3, with day 2 paid today still at day 2. After
  // the fifth day this can become 6, hence the limit in the call of RefreshItem below.
  m_recordEnterCurrentDay = last_day + (date(last) < date(now) ? 1 : 0);
  // The last line leads to the final reward, so it goes by all five days being paid and replaces
  // what ShowBox set from a sixth day's record.
  m_lightLine.back()->SetActive(paid == kDays);
  m_darkLine.back()->SetActive(paid < kDays);
  m_labelLastDayText->SetText(GetText("ACTIVITY_DAILYPAY_LASTDAY", kDays - paid));
  m_labelLastDayText->object().SetActive(paid < kDays);
  m_lastTakeOutImage->SetActive(taken == kDays);
  RefreshItem(std::min(kDays, m_recordEnterCurrentDay));
}

// The day counts from 0 here, while records and rewards count from 1. The lists of the scene need
// an entry for each of the five days, or at() throws.
void ActivityDailyPayManager::ShowBox(std::size_t day, GiftType state, bool paid_next) {
  m_box.at(day)->SetActive(state == GiftType::NORECEIVE_GIFT);
  m_todayBox.at(day)->SetActive(state == GiftType::RECEIVE_GIFT);
  m_openBox.at(day)->SetActive(state == GiftType::ALREADY_GET_GIFT);
  m_lightLine.at(day)->SetActive(paid_next);
  m_darkLine.at(day)->SetActive(!paid_next);
}

// ---- What they bring

void ActivityDailyPayManager::RefreshItem(int day) {
  m_currentDay = day;
  const auto rewards = RewardsOf(m_schedule, day);
  // Slots without a reward are hidden; rewards beyond the number of slots are not shown.
  for (std::size_t i = 0; i < m_Item.size(); ++i) {
    m_Item[i]->object().SetActive(i < rewards.size());
    if (i < rewards.size()) m_Item[i]->Refresh(rewards[i]->_type, rewards[i]->_item_id, rewards[i]->_amount);
  }
  m_labelTitleText->SetText(day == m_recordEnterCurrentDay ? GetText("ACTIVITY_DAILYPAY_TITLE")
                                                           : GetText("ACTIVITY_DAILYPAY_TITLE_COUNT", day));
  const auto state = StateOf(Lookup(GameDataSystem::m_account_activity_records_dict, m_schedule, day),
                             Lookup(GameDataSystem::m_activity_condition_dict, m_schedule, day));
  m_takeOutImage->SetActive(state == GiftType::ALREADY_GET_GIFT);
  m_buttonObj->SetActive(state == GiftType::RECEIVE_GIFT);
}

void ActivityDailyPayManager::RefreshLastItem() {
  // There is one slot for the final reward, so of several rows the last one stays visible.
  for (const auto& reward : RewardsOf(m_schedule, kDays + 1)) {
    m_lastItem->Refresh(reward->_type, reward->_item_id, reward->_amount);
  }
}

void ActivityDailyPayManager::OnClick_Gift(Ref<SceneObject> day) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  RefreshItem(ToInt(day->name));
}

void ActivityDailyPayManager::OnClick_Button() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  AppNetworkSystem::ConfirmActivityReward(m_schedule, m_type, m_currentDay, 0,
                                          {this, &ActivityDailyPayManager::Response_ConfirmReward});
}
void ActivityDailyPayManager::Response_ConfirmReward(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 1) return;
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
  // CheckPayState chooses a day itself and overwrites m_currentDay. Without this copy, claiming
  // day 2 while being at day 4 would jump to day 4.
  const int day = m_currentDay;
  CheckPayState();
  RefreshItem(day);
}
