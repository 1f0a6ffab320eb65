/*
 * Stores what the server says about sign-in days, the month's calendar, rewards for new versions
 * and rewards for staying online. Fetching replaces the stored data, while confirming a reward
 * changes only what the answer or the request names. Descriptions arrive as keys and are turned
 * into text before they are stored. Handlers that pay out run the inherited OnSuccess first and
 * then update their records.
 */
#include "game/net/operations/gifts.h"

#include "game/data/GameDataSystem_activities.h"
#include "game/data/MultilanguageManager.h"
#include "game/net/AppNetworkSystem.h"

ENTER_HANDLER(174, GetAccountDailyGiftHandler)
ENTER_HANDLER(175, ConfirmAccountDailyGiftHandler)
ENTER_HANDLER(176, GetCumulativeLoginDataHandler)
ENTER_HANDLER(177, ConfirmCumulativeLoginRewardHandler)
ENTER_HANDLER(191, GetOnlineRewardDataHandler)
ENTER_HANDLER(192, ConfirmOnlineRewardHandler)
ENTER_HANDLER(278, CheckUpdateRewardHandler)
ENTER_HANDLER(279, UpdateRewardPreorderHandler)
ENTER_HANDLER(280, UpdateRewardReceiveHandler)

using namespace GameDataSystem;

// ---- The board of the days on which the player signs in

void GetAccountDailyGiftHandler::OnSuccess() {
  // The text is written into the rows of the answer, which are the ones stored below. Each row may
  // pass here only once, since the second time its text would be looked up as a key.
  for (const auto& gift : response().m_list) {
    gift->reward_description = MultilanguageManager::GetStringValue(gift->reward_description);
  }
  // The two lists are kept separately: if one is missing from the answer, the stored one stays
  // while the other is still replaced.
  if (response().m_list) own::m_daily_gift_def = response().m_list;
  if (response().m_data) own::m_account_daily_gift_data = response().m_data;
}

// The board asks for its new days itself when the server has begun another one.
void ConfirmAccountDailyGiftHandler::HandleResponse() {
  constexpr int kNewBoard = -6935;
  // This code skips the inherited handling, so the callback alone runs and no day is marked as
  // confirmed.
  if (m_current->err_code == kNewBoard) return ExecuteCallback();
  Handler::HandleResponse();
}
void ConfirmAccountDailyGiftHandler::OnSuccess() {
  Handler::OnSuccess();
  if (sent().gift_id <= 0) {  // all days that were missed
    if (response().account_daily_gift) own::m_account_daily_gift_data = response().account_daily_gift;
    return;
  }
  // For one day the answer's list is not used; the stored row is marked in place. A gift_id of 5
  // marks the first row whose daily_gift_id is 5, and if there is none, nothing changes.
  const auto day =
      std::ranges::find(m_account_daily_gift_data, sent().gift_id, [](const auto& row) { return row->daily_gift_id; });
  if (day != m_account_daily_gift_data.end()) (*day)->reward_confirm_flag = 1;
}

// ---- The month's calendar

static void AddCumulativeLogins(const List<Row<t_account_cumulative_login>>& rows) {
  // Reward 3 in month 7 on day 12 gets the key 3-7-12. The dashes matter: without them reward 1,
  // month 11, day 2 and reward 11, month 1, day 2 would both be 1112. A row whose key is already
  // there replaces the old one.
  for (const auto& row : rows)
    own::m_account_cumulative_login_dict[Join("-", row->reward_id, row->month, row->day)] = row;
}

void GetCumulativeLoginDataHandler::OnSuccess() {
  const auto& schedule = response().schedule;
  // The schedule may be null when no calendar is running, and is then stored as null.
  if (schedule) schedule->description = MultilanguageManager::GetStringValue(schedule->description);
  own::m_cumulative_login_schedule = schedule;
  own::m_cumulative_login_reward = response().reward_rows;
  own::m_cumulative_login_paid = response().paid_rows;
  own::m_account_cumulative_login = response().account_cumulative_login;
  // Cleared here because AddCumulativeLogins only adds or replaces; days of an earlier calendar
  // would otherwise remain.
  own::m_account_cumulative_login_dict.clear();
  AddCumulativeLogins(response().account_cumulative_login);
}

void ConfirmCumulativeLoginRewardHandler::OnSuccess() {
  Handler::OnSuccess();
  AddCumulativeLogins(response().account_cumulative_login);
  // The list is rebuilt from the merged dictionary. With two days known and a third in the answer
  // it gets three rows; if the answer repeats a known day, it stays at two.
  own::m_account_cumulative_login = std::vector<Row<t_account_cumulative_login>>();
  for (const auto& [key, row] : m_account_cumulative_login_dict) own::m_account_cumulative_login.push_back(row);
}

// ---- For new versions of the game

void CheckUpdateRewardHandler::OnSuccess() {
  own::m_update_reward_data = response().update_reward_data;
  own::m_update_reward_schedule = response().update_reward_schedule;
  own::m_update_reward_preorder_record = response().update_reward_preorder_record;
  own::m_update_reward_receive_record = response().update_reward_receive_record;
}
void UpdateRewardPreorderHandler::OnSuccess() {
  own::m_update_reward_preorder_record = response().update_reward_preorder_record;
}
void UpdateRewardReceiveHandler::OnSuccess() {
  Handler::OnSuccess();
  own::m_update_reward_receive_record = response().update_reward_receive_record;
}

// ---- For staying

void GetOnlineRewardDataHandler::OnSuccess() {
  // All three are emptied before the Add calls fill them. Confirming a reward calls the last Add
  // without clearing, so there new records join those already held.
  own::m_online_reward_schedule_dict.clear();
  own::m_online_reward_data_dict.clear();
  own::m_account_online_reward_data_dict.clear();
  AddOnlineRewardDef(response().online_reward_def);
  AddOnlineRewardData(response().online_reward_data);
  AddAccountOnlineRewardRecords(response().records_rows);
}

void ConfirmOnlineRewardHandler::OnSuccess() {
  Handler::OnSuccess();
  AddAccountOnlineRewardRecords(response().records_rows);
}
