// What the account has done: purchases, stages, teams.
#include "peer/Account.h"
#include "peer/Tables.h"

namespace peer {

const t_vip_unlock_data* Account::Privilege(int kind, int use) {
  const auto* const row = kPrivileges.Find(&t_vip_unlock_data::vip_type, kind, &t_vip_unlock_data::count, use);
  const bool earned = row && (vip() >= row->vip_level || (row->team_level > 0 && team_level() >= row->team_level));
  return earned ? row : nullptr;
}

t_market_record_data& Account::Purchase(int shop_id, int shop_item_id) {
  auto& records = Get<Purchases>().market_shop_records;
  for (const auto& record : records) {
    if (record->shop_id == shop_id && record->shop_item_id == shop_item_id) return *record;
  }
  records.push_back(MakeRow(t_market_record_data{shop_id, shop_item_id, 0}));
  return *records->back();
}
void Account::CountPurchase(int shop_id, int shop_item_id, int amount) {
  auto& record = Purchase(shop_id, shop_item_id);
  record.shop_counter += amount;
  Log("shop_rec", guid(), shop_id, shop_item_id, record.shop_counter);
}

bool Account::HasLearned(int tutorial_id) {
  return std::ranges::any_of(Get<AccountData>().account_tutorial_logs,
                             [&](const auto& log) { return log->tutorial_id == tutorial_id && log->pass_state == 1; });
}

void Account::AddLesson(int tutorial_id) {
  Get<AccountData>().account_tutorial_logs.push_back(
      MakeRow(t_account_tutorial_logs{guid(), tutorial_id, 1, 99, Today()}));
}

t_account_stage_log* Account::StageLog(int chapter_id, int stage_id, int rank_id) {
  for (const auto& log : Get<AccountData>().account_stage_logs) {
    if (log->chapter_id == chapter_id && log->stage_id == stage_id && log->rank_id == rank_id) return log.get();
  }
  return nullptr;
}

t_account_stage_log& Account::OpenStage(int chapter_id, int stage_id, int rank_id) {
  if (auto* const log = StageLog(chapter_id, stage_id, rank_id)) return *log;
  auto& logs = Get<AccountData>().account_stage_logs;
  logs.push_back(MakeRow(t_account_stage_log{guid(), chapter_id, stage_id, rank_id}));
  return *logs->back();
}

t_account_team& Account::Team(int team_id) {
  auto& teams = Get<Warehouse>().account_team_rows;
  for (const auto& team : teams) {
    if (team->team_id == team_id) return *team;
  }
  teams.push_back(MakeRow(t_account_team(guid(), team_id)));
  return *teams->back();
}

}  // namespace peer
