// An account from a file may have been written when the tables asked for less.
#include <set>

#include "peer/Account.h"
#include "peer/Tables.h"
#include "peer/rules/missions.h"
#include "peer/rules/tutorial.h"

namespace peer {

namespace {

const Table<t_team_level_data> kTeamLevels("GetStaticTable_Basic", "team_level_data");
const Table<t_master_level_data> kMasterLevels("GetStaticTable_Basic", "master_level_data_rows");
const Table<t_vip_def> kRegulars("GetStaticTable_Basic", "vip_def_rows");
const Table<t_exp_data> kHeroLevels("GetStaticTable_Character", "exp_data_rows");
const Table<t_team_level_unlock_data> kFeatures("GetStaticTable_Basic", "team_level_unlock_data");

// What some answers of the login tell beside the account's own.
constexpr std::pair<const char*, const char*> kOfTheHouse[]{
    {"GetAccountDailyGiftHandler", "m_list"},
    {"GetCumulativeLoginDataHandler", "schedule"},
    {"GetCumulativeLoginDataHandler", "reward_rows"},
    {"GetCumulativeLoginDataHandler", "paid_rows"},
    {"GetOnlineRewardDataHandler", "online_reward_def"},
    {"GetOnlineRewardDataHandler", "online_reward_data"},
    {"CheckUpdateRewardHandler", "update_reward_data"},
};

}  // namespace

// Gifts are today's. Whoever has reached a level has what it takes, and nobody has less room than who begins today.
void Account::KeepUpWithTables() {
  for (const auto& [operation, member] : kOfTheHouse) {
    const auto kept = texts_.find(operation);
    if (kept == texts_.end()) continue;
    auto answer = ReadJson<Json::Value>(kept->second);
    answer.Set(member, ReadTable(operation, member));
    kept->second = WriteJson(answer);
  }

  auto& team = *Get<AccountData>().account_level;
  team.team_exp = std::max(team.team_exp, kTeamLevels.Get(&t_team_level_data::team_level, team.team_level).team_exp);
  auto& master = *Get<AccountData>().account_master_level;
  if (const auto* level = kMasterLevels.Find(&t_master_level_data::lv, master.lv)) master.exp = level->add_exp;
  constexpr int kLongAgo = 5;  // in team levels: since then he has found a feature without its lesson
  static const std::set<int> kAfterTheBack{102, 106, 114, 134, 1002, 1004};  // wait for its first fight
  const auto* const back = StageLog(101, 1, 1);
  const bool back_won = back && back->win_times > 0;
  for (const auto& feature : kFeatures.rows()) {
    const int lesson = feature.unlock_teaching_id;
    const bool waits = kAfterTheBack.contains(lesson) && !back_won;
    if (!waits && feature.team_level + kLongAgo <= team.team_level) Learn(*this, lesson);
  }
  Account today(sample_);
  const int earned = kRegulars.Get(&t_vip_def::vip_level, team.vip).vip_exp;
  const int counted = Counted(*this, deeds::kEarnGold.counter);
  const int more = Amount("game_gold") - today.Amount("game_gold");  // than it began with
  SetCounter(*this, deeds::kEarnGold.counter, std::max({counted, earned, more}));

  constexpr int kFinds = 21;  // were once counted with the guests, and the golden ticket would come at the wrong draw
  if (Counted(*this, kFinds) > 0) SetCounter(*this, kFinds, 0);

  auto& house = Get<Warehouse>();
  for (const auto* shelf : {&house.account_warehouse_equip_weapon_rows, &house.account_warehouse_equip_armor_rows,
                            &house.account_warehouse_equip_acc_rows}) {
    for (const auto& equip : *shelf) equip->star = std::max(equip->star, 1);
  }
  for (const auto* shelf : {&house.account_warehouse_equip_weapon_rows, &house.account_warehouse_equip_armor_rows,
                            &house.account_warehouse_equip_acc_rows, &house.account_warehouse_equip_artifact_rows}) {
    for (const auto& equip : *shelf) Weigh(*equip);
  }
  for (const auto& hero : house.account_warehouse_char_rows) {
    const auto* level = kHeroLevels.Find(&t_exp_data::rank, hero->rank, &t_exp_data::level, hero->level);
    if (level) hero->add_exp = std::max(hero->add_exp, level->add_exp);
    Measure(*hero);  // with what he wears
  }

  CountGold(0);  // whoever has earned enough is a regular, also when nobody counted it then
  // As a regular of the same level.
  SetCounter(today, deeds::kEarnGold.counter, Counted(*this, deeds::kEarnGold.counter));
  today.CountGold(0);
  for (const char* room : {"game_ap_max", "spell_points_max", "blood_books_max", "equip_cnt_max"}) {
    SetAmount(room, std::max(Amount(room), today.Amount(room)));
  }
  TakeLog();  // the login tells
}

}  // namespace peer
