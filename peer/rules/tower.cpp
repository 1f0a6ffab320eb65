// The tower: thirty floors, each with a guard and perhaps a keeper, who was the fastest to beat him. Bruises stay.
#include "peer/rules/tower.h"

#include "peer/Tables.h"
#include "peer/rules/missions.h"

namespace peer {

namespace {

const Table<t_pvp_c_stage_data> kFloors("PVPC_GetStageDef_Handler", "stage_data");

constexpr int kFirstGuard = 500, kFirstKeeper = 343;
constexpr int kQuickPlayEnd = 2;  // so many floors below the best one

struct Tower : LoginAnswer {
  RECORD(Tower, LoginAnswer)
  static constexpr auto kAnswers = "PVPC_GetData_Handler";
  FIELD(Rows<t_pvp_c_stage_records>, stage_records);  // only the last one
  FIELD(Rows<t_pvp_c_warehouse_char>, opponent_warehouse_chars);
  FIELD(Rows<t_pvp_c_tower_keeper>, tower_keepers);
};

struct Climb {
  RECORD(Climb)
  FIELD(Rows<t_pvp_c_warehouse_char>, heroes);  // who has fought
  FIELD(std::string, key);                      // of the floor that is looked at
  FIELD(int, chest);                            // the floor whose chest waits
};

const t_pvp_c_stage_data& FloorRow(int floor) { return kFloors.Get(&t_pvp_c_stage_data::pvpc_stage_id, floor); }
int Top() { return static_cast<int>(kFloors.rows().size()); }

std::string GuardName(const Account& account, int floor) {
  const auto number = std::to_string(floor);
  return account.country == "tw" ? "第" + number + "層看門的" : "Guard of floor " + number;
}
// He works there, and is as strong as the floor's row tells.
Player Guard(const Account& account, int floor) {
  auto guard = MakePlayerWith(kFirstGuard + floor, FloorRow(floor).team_fight_points);
  guard.username = GuardName(account, floor);
  return guard;
}

// The higher a floor, the stronger is who keeps it. He has been there, or will be.
Player KeeperOf(Account& account, int floor) { return Person(account, kFirstKeeper + Top() - floor); }

void GoTo(Account& account, int floor) {
  auto& tower = account.Get<Tower>();
  const auto guard = Guard(account, floor);
  t_pvp_c_stage_records record{.guid = account.guid(),
                               .username = guard.username,
                               .stage_id = floor,
                               .opponent_guid = guard.guid,
                               .main_sn_1 = guard.team.main_sn_1,
                               .main_sn_2 = guard.team.main_sn_2,
                               .main_sn_3 = guard.team.main_sn_3,
                               .sub_sn_1 = guard.team.sub_sn_1,
                               .sub_sn_2 = guard.team.sub_sn_2,
                               .opponent_team_fight_points = guard.team.fight_points};
  if (floor > 1 && !tower.stage_records.empty()) record.team_rage_points = tower.stage_records[0]->team_rage_points;
  tower.stage_records = std::vector{MakeRow(record)};
  tower.opponent_warehouse_chars = {};
}

t_pvp_c_stage_records& Now(Account& account) {
  auto& tower = account.Get<Tower>();
  if (tower.stage_records.empty() || tower.stage_records[0]->opponent_guid.empty()) {
    GoTo(account, tower.stage_records.empty() ? 1 : std::max(tower.stage_records[0]->stage_id, 1));
  }
  auto& record = *tower.stage_records[0];
  record.username = GuardName(account, record.stage_id);  // the player may read another language since
  return record;
}

void Show(Answer& answer, const Player& player) {
  answer.Set("guid", player.guid);
  answer.Set("fight_points", player.team.fight_points);
  answer.Set("m_master_data", t_account_master_level{.guid = player.guid});
  Bring(answer, player);
}

void Pay(Account& account, int floor) {
  account.Gain("game_money", FloorRow(floor).reward_money);
  account.Gain("pvp_c_money", FloorRow(floor).pvp_c_money);
  Did(account, deeds::kClearFloor);
}

// The better the chest, the better the key in it. One that was left standing is brought along with the next.
void OpenChest(Account& account) {
  constexpr int kCopperKey = 317;
  if (const int floor = std::exchange(account.Get<Climb>().chest, 0)) {
    account.Give(kCopperKey + FloorRow(floor).chest_rank - 1, 1);
  }
}

// Only those who have fought are told; the others are as before.
void Remember(Rows<t_pvp_c_warehouse_char>& heroes, const Rows<t_pvp_c_warehouse_char>& fought) {
  for (const auto& hero : fought) {
    const auto known = std::ranges::find(heroes, hero->char_sn, [](const auto& row) { return row->char_sn; });
    known == heroes.end() ? heroes.push_back(hero) : void(*known = hero);
  }
}

}  // namespace

int FloorOf(const Player& player) {
  return static_cast<int>(std::ranges::count_if(
      kFloors.rows(), [&](const auto& floor) { return floor.team_fight_points <= player.team.fight_points; }));
}

// The stronger a team, the faster it is: who was the fastest is beaten when somebody else has grown.
const Rows<t_pvp_c_tower_keeper>& KeepersOf(Account& account) {
  constexpr int kSeconds = 60;  // of who is just strong enough
  auto& keepers = account.Get<Tower>().tower_keepers;
  while (std::ssize(keepers) < Top()) keepers.push_back(nullptr);
  for (int floor = 1; floor <= Top(); ++floor) {
    auto& keeper = keepers[floor - 1];
    const auto other = KeeperOf(account, floor);
    const int seconds = kSeconds * FloorRow(floor).team_fight_points / other.team.fight_points;
    const bool has_been_there = seconds <= kSeconds;
    if (keeper && keeper->guid == account.guid() && (!has_been_there || keeper->clear_time <= seconds)) {
      keeper->username = account.Get<Life>().username;
      continue;
    }
    keeper = MakeRow(t_pvp_c_tower_keeper{.pvpc_stage_id = floor});
    if (!has_been_there) continue;
    keeper->guid = other.guid;
    keeper->username = other.username;
    keeper->cid = other.heroes[0]->cid;
    keeper->clear_time = seconds;
  }
  return keepers;
}

RULE(PVPC_GetData_Handler) {
  Now(account);
  const auto& tower = account.Get<Tower>();
  answer.Set("stage_records", tower.stage_records);
  answer.Set("opponent_warehouse_chars", tower.opponent_warehouse_chars);
  answer.Set("tower_keepers", KeepersOf(account));
}

RULE(PVPC_GetOpponentCharData_Handler) {
  const int floor = ask.Number("stage_id", 1, Now(account).stage_id);
  Show(answer, Guard(account, floor));
}

RULE(PVPC_GetKeeperData_Handler) {
  const int floor = ask.Number("pvpc_stage_id", 1, Top());
  const auto& keeper = *KeepersOf(account)[floor - 1];
  Need(ask.Text("keeper_guid") == keeper.guid, "ERR_NOT_FOUND");
  const bool own = keeper.guid == account.guid();
  Show(answer, own ? Self(account, TEAM_TYPE::PVPC_TEAM) : KeeperOf(account, floor));
}

RULE(PVPC_GetMyWarehouseCharData_Handler) { answer.Set("pvp_c_player_warehouse_chars", account.Get<Climb>().heroes); }
RULE(PVPC_UpdateMyTeam_Handler) { Need(ask.Number("stage_id") == Now(account).stage_id, "ERR_NOT_ALLOWED"); }

RULE(PVPC_StartMatch_Handler) {
  const auto& record = Now(account);
  Need(ask.Number("stage_id") == record.stage_id && record.win != 1, "ERR_NOT_ALLOWED");
  answer.Set("stage_key", account.Get<Climb>().key = "tower-" + account.NewSerial());
}

RULE(PVPC_SaveFightResult_Handler) {
  auto& climb = account.Get<Climb>();
  auto& record = Now(account);
  const int floor = record.stage_id;
  Need(!climb.key.empty() && ask.Text("stage_key") == climb.key && ask.Number("stage_id") == floor, "ERR_NOT_ALLOWED");
  climb.key.clear();
  Remember(climb.heroes, ask.Records<t_pvp_c_warehouse_char>("pvpc_my_team_char_data"));
  record.team_rage_points = ask.Number("my_team_rage_points");
  record.opponent_rage_points = ask.Number("opponent_team_rage_points");
  auto& tower = account.Get<Tower>();
  Remember(tower.opponent_warehouse_chars, ask.Records<t_pvp_c_warehouse_char>("pvpc_opponent_team_char_data"));
  if (ask.Number("win", -1, 1) != 1) return answer.Set("keeper", 0);

  auto& keeper = *KeepersOf(account)[floor - 1];
  const int seconds = ask.Number("game_time");
  const bool fastest = keeper.cid.empty() || seconds < keeper.clear_time;
  const bool is_new = fastest && keeper.guid != account.guid();
  if (fastest) {
    const auto& leader = account.Hero(account.Team(TEAM_TYPE::PVPC_TEAM).main_sn_1);
    keeper = {floor, account.guid(), account.Get<Life>().username, leader.cid, seconds};
  }
  if (is_new) account.Reward(MARKET_COST_TYPE::PACKAGE, FloorRow(floor).keeper_reward, 1);
  Pay(account, floor);
  Reach(account, kBestFloor, floor);
  OpenChest(account);
  climb.chest = floor;
  record.win = 1;
  if (floor < Top()) GoTo(account, floor + 1);
  answer.Set("keeper", is_new ? 1 : 0);
}

RULE(PVPC_GetReward_Handler) {
  const int chest = account.Get<Climb>().chest;
  Need(chest != 0 && ask.Number("stage_id") == chest, "ERR_ALREADY_DONE");
  OpenChest(account);
  answer.code = 1;
}

RULE(PVPC_ReviveChar_Handler) {
  const auto sn = ask.Text("revive_char_sn");
  auto& heroes = account.Get<Climb>().heroes;
  const auto dead =
      std::ranges::find_if(heroes, [&](const auto& row) { return row->char_sn == sn && row->char_hp < 1; });
  Need(dead != heroes.end(), "ERR_NOT_FOUND");
  account.Pay("revive_points", 1);
  account.CountPurchase(11, VIP_TYPE::PVPC_REVIVE_CNT, 1);
  heroes->erase(dead);
  answer.Set("revive_char_sn", sn);
}

RULE(PVPC_ResetData_Handler) {
  account.Pay("pvpc_reset_points", 1);
  OpenChest(account);
  account.Get<Climb>() = {};
  GoTo(account, 1);
}

RULE(PVPC_QuickPlay_Handler) {
  const int from = Now(account).stage_id, end = Counted(account, kBestFloor) - kQuickPlayEnd;
  Need(from < end, "ERR_NOT_ALLOWED");
  const auto cost = [](const char* name) { return kConstants.Get(&t_game_cost_data::_name, name)._value; };
  account.Pay("game_gold", cost("tower_basic_cost_gold") + (end - from) * cost("tower_layer_cost_gold"));
  for (int floor = from; floor < end; ++floor) Pay(account, floor);
  GoTo(account, end);
  answer.Set("stage_records", account.Get<Tower>().stage_records);
  answer.Set("opponent_warehouse_chars", account.Get<Tower>().opponent_warehouse_chars);
}

// A fresh start leads back to the first floor: who stands there finds his heroes rested without one.
DAILY(Tower) {
  account.SetAmount("pvpc_reset_points", std::max(account.Amount("pvpc_reset_points"), 1));
  for (const auto& floor : account.Get<Tower>().stage_records) {
    if (floor->stage_id == 1) account.Get<Climb>().heroes = {};
  }
}

}  // namespace peer
