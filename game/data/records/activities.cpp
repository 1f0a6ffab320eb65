/*
 * Writes a sign-in gift, or the account's state of one, as a single comma-separated text.
 */
#include "game/data/records/activities.h"

// Leaves out reward_icon and sign_cost.
std::string t_daily_gift_def::ToString() const {
  return Join(",", gift_id, reward_description, reward_resource_type, reward_resource_amount, reward_resource_item_id,
              reward_resource_cid, reward_resource_rank, vip_bonus_level, vip_bonus_amount, date);
}

std::string t_account_daily_gift::ToString() const {
  return Join(",", guid, daily_gift_id, reward_date, reward_confirm_flag);
}
