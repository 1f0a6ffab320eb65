// Currencies, levels, VIP and purchases.
#include "game/data/AccountLog.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"

namespace GameDataSystem {

LOG_COMMAND("ar=") {
  SetAccountResource(log.Number(1), log.Number(2));
  m_ui_refresh_flag = true;
}

LOG_COMMAND("ar+") {
  // Both numbers are read before anything changes, so a bad field leaves the account and the
  // reward cache alone.
  const int id = log.Number(1), amount = log.Number(2);
  AddAccountResource(id, amount);
  CacheRewardLogs_AddAccountResource(id, amount);
  m_ui_refresh_flag = true;
}

LOG_COMMAND("ar-") {
  // Spending is not entered in the reward cache.
  AddAccountResource(log.Number(1), -log.Number(2));
  m_ui_refresh_flag = true;
}

LOG_COMMAND("team_exp=") {
  const int exp = log.Number(2), level = log.Number(3);
  // Taken before team_exp is overwritten: from 100 to 150 the reward cache gets 50.
  const int gained = exp - team_exp();
  m_account_level->team_exp = exp;
  m_account_level->team_level = level;
  CacheRewardLogs_AddAccountResource("team_exp", gained);
}

// Enters the experience in the reward cache and changes no hero itself.
LOG_COMMAND("team-chars+exp") { CacheRewardLogs_AddAccountResource("team_char_exp", log.Number(2)); }

LOG_COMMAND("+vip_level") {
  m_ui_refresh_flag = true;
  UpdateVipLevel(log.Number(2));
}
// The level is in field 1 here but in field 2 for "+vip_level", and no refresh is asked for.
LOG_COMMAND("setup-vip") { UpdateVipLevel(log.Number(1)); }

LOG_COMMAND("+add_in_monthly") {
  // Replaces the whole card; CheckVipDailyMission comes after it, once the new dates are in place.
  own::m_account_monthly_card_data = Json::Value::Members{{"package_id", log.Number(1)},
                                                          {"buy_date", log.Text(2)},
                                                          {"valid_date", log.Text(3)},
                                                          {"last_receive_date", log.Text(4)}};
  CheckVipDailyMission();
}

LOG_COMMAND("+equip_cnt_max") { AddAccountResource("equip_cnt_max", log.Number(1)); }
LOG_COMMAND("+feat_point") { own::m_feat_point_reward = log.Number(1); }

LOG_COMMAND("+master_exp") {
  const auto& master = m_account_master_level;
  // Experience for another guid, or without a master row, is dropped.
  if (master && master->guid == log.Text(1)) master->add_exp += log.Number(2);
}

LOG_COMMAND("+buy_vip_package_records") { AddAccountBuyVipRecord(log.Number(1), log.Number(2)); }

LOG_COMMAND("shop_rec") {
  // A short record is skipped without the error that a missing field would log.
  if (log.size() < 5) return;
  AddMarketShopDataRecord(MakeRow(t_market_record_data{log.Number(2), log.Number(3), log.Number(4)}));
}

LOG_COMMAND("add_buy_money_record") {
  own::m_account_buy_money_records.push_back(
      MakeRow(t_account_buy_money_records{log.Text(1), log.Number(2), log.Number(3), log.Number(4), log.Number(5)}));
}

}  // namespace GameDataSystem
