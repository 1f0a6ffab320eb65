// Teams, and what their levels bring.
#include "peer/rules/teams.h"

#include "game/data/records/missions.h"
#include "game/data/records/team.h"
#include "peer/Rule.h"
#include "peer/Table.h"
#include "peer/rules/arena.h"
#include "peer/rules/missions.h"

namespace peer {

namespace {

const Table<t_team_level_reward_data> kRewards("GetStaticTable_Basic", "team_level_reward_data_rows");
const Table<t_team_level_package_data> kPackages("GetStaticTable_Basic", "team_level_package_data_rows");

constexpr std::string t_account_team::*kMain[]{&t_account_team::main_sn_1, &t_account_team::main_sn_2,
                                               &t_account_team::main_sn_3};
constexpr std::string t_account_team::*kSupport[]{&t_account_team::sub_sn_1, &t_account_team::sub_sn_2};

// Supporters bring only their skill, but on the road and in the war all five fight.
int FightPoints(Account& account, const t_account_team& team) {
  const bool all_fight = team.team_id == TEAM_TYPE::ESCORT_GUARD_TEAM || team.team_id == TEAM_TYPE::ESCORT_ROB_TEAM ||
                         team.team_id == TEAM_TYPE::FORCE_WAR_TEAM;
  const int from_house = MightFromHouse(account);
  int points = 0;
  for (const auto slot : kMain) {
    if (team.*slot != "0") points += account.Hero(team.*slot).fight_points + from_house;
  }
  for (const auto slot : kSupport) {
    if (team.*slot == "0") continue;
    const auto& hero = account.Hero(team.*slot);
    points += all_fight ? hero.fight_points + from_house : hero.skill_fight_points;
  }
  return points;
}

t_account_team& Save(Account& account, t_account_team team) {
  Need(team.main_sn_1 != "0", "ERR_NOT_ALLOWED");
  std::set<std::string> heroes;
  const auto check = [&](const std::string& sn) {
    if (sn != "0") Need(heroes.insert(account.Hero(sn).sn).second, "ERR_NOT_ALLOWED");
  };
  for (const auto slot : kMain) check(team.*slot);
  for (const auto slot : kSupport) check(team.*slot);
  if (team.team_id < TEAM_TYPE::STAGE_TEAM || team.team_id > TEAM_TYPE::CROSS_ARENA_TEAM_C) {
    throw WrongRequest("there is no team " + std::to_string(team.team_id));
  }
  team.guid = account.guid();
  team.fight_points = FightPoints(account, team);
  return account.Team(team.team_id) = team;
}

// Asks for the team as it was saved, or saves it.
void SaveOrTell(Account& account, const Ask& ask, Answer& answer, int team_id) {
  if (ask.Number("mode", 0, 1) == 1) {
    auto team = ask.Record<t_account_team>("account_team_data");
    team.team_id = team_id;
    Save(account, team);
  }
  answer.code = 1;
  answer.Set("account_new_team", account.Team(team_id));
}

}  // namespace

int MightOf(Account& account, int team_id) { return FightPoints(account, account.Team(team_id)); }
void CountMight(Account& account) { Reach(account, kMight, MightOf(account, TEAM_TYPE::STAGE_TEAM)); }

RULE(AccountTeamHandler) {
  answer.Set("account_new_team", Save(account, ask.Record<t_account_team>("account_team_data")));
  CountMight(account);
}
// Whoever sends his team goes in.
RULE(PVPB_UpdateMyTeam_Handler) {
  t_account_team team("", TEAM_TYPE::PVPB_TEAM);
  team.main_sn_1 = ask.Text("main_sn_1");
  team.main_sn_2 = ask.Text("main_sn_2");
  team.main_sn_3 = ask.Text("main_sn_3");
  team.sub_sn_1 = ask.Text("sub_sn_1");
  team.sub_sn_2 = ask.Text("sub_sn_2");
  team.sub_sk_1 = ask.Number("sub_sk_1");
  team.sub_sk_2 = ask.Number("sub_sk_2");
  answer.Set("account_new_team", Save(account, team));
  EnterDuel(account);
}
RULE(AccountEscortGuardTeamHandler) { SaveOrTell(account, ask, answer, TEAM_TYPE::ESCORT_GUARD_TEAM); }
RULE(AccountEscortRobTeamHandler) { SaveOrTell(account, ask, answer, TEAM_TYPE::ESCORT_ROB_TEAM); }

RULE(UpdateTeamFightPointsHandler) {
  auto& team = account.Team(ask.Number("team_id", TEAM_TYPE::STAGE_TEAM, TEAM_TYPE::CROSS_ARENA_TEAM_C));
  team.fight_points = FightPoints(account, team);
  answer.Set("fight_points", team.fight_points);
}

RULE(ConfirmTeamLevelRewardHandler) {
  const int level = ask.Number("team_level");
  Need(level <= account.team_level(), "ERR_LEVEL_TOO_LOW");
  auto& received = account.Get<AccountData>().account_team_lv_reward_records;
  for (const auto& record : received) Need(record->team_level != level, "ERR_ALREADY_DONE");
  const auto rewards = kRewards.All(&t_team_level_reward_data::team_level, level);
  Need(!rewards.empty(), "ERR_NOT_FOUND");
  for (const auto* reward : rewards) account.Reward(reward->_type, reward->_item_id, reward->_amount);
  received.push_back(MakeRow(t_account_team_lv_reward_records{account.guid(), level, account.Today()}));
  account.Log("confirm_team_level_reward", "", level, account.Today());
}

RULE(BuyTeamLevelPackageHandler) {
  const int level = ask.Number("team_level"), entry = ask.Number("idx");
  Need(level <= account.team_level(), "ERR_LEVEL_TOO_LOW");
  auto& bought = account.Get<AccountData>().account_team_lv_package_records;
  for (const auto& record : bought) Need(record->team_level != level || record->_i != entry, "ERR_ALREADY_DONE");
  const auto& package =
      kPackages.Get(&t_team_level_package_data::team_level, level, &t_team_level_package_data::_i, entry);
  account.Pay(package._cost_type, package._cost_value);
  account.Reward(package._type, package._item_id, package._amount);
  bought.push_back(MakeRow(t_account_team_lv_package_records{account.guid(), level, entry}));
}

}  // namespace peer
