/*
 * Finds the next step of a schedule for the account, decides its state and counts down to it.
 * Refresh chooses the step and passes the state to SetState, which adjusts everything visible. In
 * COUNTER, Update calls CountDown until no whole second is left, and the unit turns to CAN_RECEIVE
 * by itself.
 */
#include "game/activities/OnlineRewardUnit.h"

#include "game/cards/UIRedBall.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

REGISTER(OnlineRewardUnit)

void OnlineRewardUnit::Refresh(int type, const t_online_reward_schedule& schedule,
                               const Row<t_account_online_reward_data>& account) {
  const auto last = account ? account->GetData(account->maxOrder) : nullptr;
  // The step after the highest one on record: with maxOrder 2, step 3 is shown. Without a record
  // or a further step the unit hides, and reward() must not be called, as it dereferences this
  // row.
  m_curr_reward_def = last ? schedule.GetData(account->maxOrder + 1) : nullptr;
  if (!m_curr_reward_def) return SetState(STATE::NONE);
  const bool first_gift = type == kFirstGift;
  spriteIcon->SetSprite(first_gift ? "IconMarketingEvent04" : "IconMarketingEvent05");
  labelDes->SetText(first_gift ? LanguageStringTable::GetText("MAINMENU_BUTTON_08_首充")
                               : m_curr_reward_def->description);
  SetState(first_gift ? StateOfFirstGift() : StateAfter(last->received_date));
  // Counting at once fills the label without a second's delay, and turns a wait that is already
  // over into CAN_RECEIVE.
  if (m_curr_state == STATE::COUNTER) CountDown();
}

OnlineRewardUnit::STATE OnlineRewardUnit::StateOfFirstGift() const {
  // Only the first step is offered; once the account's record reaches order 1, the button goes
  // away.
  if (m_curr_reward_def->order > 1) return STATE::NONE;
  return GameDataSystem::add_vip_exp() > 0 ? STATE::CAN_RECEIVE : STATE::CANT_RECEIVE;
}

// Without a start date the step is always on.
OnlineRewardUnit::STATE OnlineRewardUnit::StateAfter(const std::string& last_received_date) {
  // If the date can't be read, the wait starts now.
  const auto received = TimeTool::FindDateTime(last_received_date).value_or(AppTime::CurrentDateTime());
  const auto start = TimeTool::FindDateTime(m_curr_reward_def->start_date);
  const auto end = TimeTool::FindDateTime(m_curr_reward_def->end_date);
  if (start && received < *start) return STATE::WAIT_OPEN;
  if (start && end && received > *end) return STATE::NONE;
  // A step with an online_time of 30 after a receipt at 10:00 is ready at 10:30.
  m_recive_date = received + std::chrono::minutes(m_curr_reward_def->online_time);
  return STATE::COUNTER;
}

void OnlineRewardUnit::SetState(STATE state) {
  m_curr_state = state;
  object().SetActive(state != STATE::NONE);
  node->SetActive(state != STATE::NONE && state != STATE::WAIT_OPEN);
  m_badge->SetCount(state == STATE::CAN_RECEIVE);
  const bool counted = state == STATE::CAN_RECEIVE && !IsFirstGift();
  labelTime->SetText(counted ? StringTable::GetStringByKey("UI_ONLINE_REWARD_RECEIVE") : "");
}

void OnlineRewardUnit::Update() {
  if (m_curr_state == STATE::COUNTER && Time::real_now - m_lastRefreshTime >= 1) CountDown();
}
void OnlineRewardUnit::CountDown() {
  m_lastRefreshTime = Time::real_now;
  const auto left = std::chrono::floor<std::chrono::seconds>(m_recive_date - AppTime::CurrentDateTime());
  // The rest is rounded down, so 0.9 seconds count as 0 and the reward is ready.
  if (left.count() < 1) return SetState(STATE::CAN_RECEIVE);
  m_curr_counter_time = TimeTool::TotalSecondsToTimeString(static_cast<int>(left.count() % 86400));
  labelTime->SetText(m_curr_counter_time);
}
