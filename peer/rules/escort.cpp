// The freight road: carts to guard, and carts of other players to stop for a tenth of what they carry.
#include "game/data/records/forces.h"
#include "peer/Players.h"
#include "peer/Tables.h"
#include "peer/rules/revenge.h"
#include "peer/rules/teams.h"

namespace peer {

namespace {

// The goods of a cart depend on its id and on the level of the team that brings it in or robs it.
const Table<t_escort_cart_data> kCarts("GetStaticTable_Stage", "escort_cart_data_rows");
const Table<t_escort_augur_data> kFortunes("GetStaticTable_Stage", "escort_augur_data_rows");
const Table<t_escort_guard_event_data> kEvents("GetStaticTable_Stage", "escort_guard_event_data_rows");
const Table<t_escort_guard_result_data> kResults("GetStaticTable_Stage", "escort_guard_result_data_rows");
const Table<t_escort_cart_refresh_data> kChances("GetEscortGuardRefreshDataHandler", "refresh_data");

constexpr int kPaths = 3;
constexpr int kEventsOnTheWay = 3;
constexpr int kBandits = 5;

// As the messages about a guarded cart tell of those who want it.
struct Robbers {
  RECORD(Robbers)
  FIELD(std::string, guid);
  FIELD(int, match_result);  // below 0 they have lost
  FIELD(std::string, name);
  FIELD(int, fight_points);
  FIELD(std::string, main_sn_1);
  FIELD(std::string, main_sn_2);
  FIELD(std::string, main_sn_3);
  FIELD(std::string, sub_sn_1);
  FIELD(std::string, sub_sn_2);
  FIELD(Rows<t_account_warehouse_char>, m_chars);
};

// What one of the three paths offers. It outlives the visit and is emptied when its cart arrives.
struct Road {
  RECORD(Road)
  FIELD(int, cart);   // that waits there, or is on its way; 0 before somebody asks
  FIELD(int, swaps);  // since then
  FIELD(long, hour);  // in which it came
  FIELD(Rows<t_account_escort_guard_event_logs>, events);
};
// One cart can be under way at a time, on `path`. `fortune` belongs to the preparation and moves
// to `luck` at the start, so a new one can be drawn while the old one still counts.
struct Freight {
  RECORD(Freight)
  FIELD(std::vector<Road>, roads) = std::vector<Road>(kPaths);
  FIELD(int, fortune);  // drawn for the next cart
  FIELD(int, luck);     // the fortune of the one that is on its way
  FIELD(int, path);     // where that is; 0: none is
  // Share of the goods that will arrive. It starts at 100, events change it, and robberies are
  // taken off at the end.
  FIELD(int, percent);
  // 1 if the last fight was lost, else 0.
  FIELD(int, robbed);
};
// The cart of another player that this account has in sight. It stays until it is robbed,
// exchanged or, if it came free, until a new hour.
struct HoldUp {
  RECORD(HoldUp)
  FIELD(std::string, guid);  // whose cart; empty before somebody asks
  FIELD(int, cart);
  FIELD(int, fortune);
  // Set when the attack has been started; without it EndEscortRobHandler takes no result.
  FIELD(bool, fights);
  // Bought with gold, so a new hour doesn't replace it.
  FIELD(bool, paid);
  FIELD(long, hour);  // in which it came by
};

// Tables of chances have a range out of ten thousand in each row.
template <class T> const T& Drawn(Account& account, const std::vector<const T*>& rows) {
  // The lot is 1 to 10000. The rows must come with rising weight_up: at 6000, 9000 and 10000 a lot
  // of 7500 gives the second. The last row catches a lot beyond the end, so there must be at least
  // one row.
  const int lot = account.Draw(1, 10001);
  const auto drawn = std::ranges::find_if(rows, [lot](const T* row) { return lot <= row->weight_up; });
  return drawn == rows.end() ? *rows.back() : **drawn;
}
constexpr int kBestCart = 3;
// Chances change with the number of swaps. Beyond the last refresh_order its rows go on being
// used.
int DrawCart(Account& account, int swaps) {
  const int order = std::min(swaps + 1, kChances.rows().back().refresh_order);
  return Drawn(account, kChances.All(&t_escort_cart_refresh_data::refresh_order, order)).cart_id;
}
// Carts come with the hour. Whoever has paid for his keeps it.
long HourOf(Account& account) { return account.Now() / 3600; }
int DrawFortune(Account& account) { return Drawn(account, kFortunes.All()).augur_id; }

// The first one is a present; another one costs one of the free ones, or gold.
void PayForAnother(Account& account, const char* free) {
  constexpr int kGold = 20;
  // Whether the point is free is decided by the amount before paying; at 0 it costs gold.
  account.Amount(free) > 0 ? account.Pay(free, 1) : account.Pay("game_gold", kGold);
}
// `fortune` is the caller's stored field, for a guarded cart or a robbed one. 0 means none has
// been drawn. Asking again without cost_gold gives the same one, so asking is no way to a better
// one.
int Fortune(Account& account, const Ask& ask, int& fortune) {
  const bool another = ask.Number("cost_gold", 0, 1) == 1;
  if (another) PayForAnother(account, "escort_augur_points");
  if (another || fortune == 0) fortune = DrawFortune(account);
  return fortune;
}

// Path numbers count from 1 in requests and from 0 in the vector.
Road& RoadOf(Account& account, const Ask& ask) {
  return account.Get<Freight>().roads.at(ask.Number("path_id", 1, kPaths) - 1);
}
// Guards the rules that need a moving cart: path 0 and a path other than the one under way are
// both refused.
Freight& Underway(Account& account, const Ask& ask) {
  auto& freight = account.Get<Freight>();
  Need(freight.path != 0 && freight.path == ask.Number("path_id"), "ERR_NOT_ALLOWED");
  return freight;
}
void ShowSwaps(Account& account, Answer& answer) {
  Rows<t_account_escort_guard_cart_refresh_records> counts;
  for (int path = 1; path <= kPaths; ++path) {
    // Capped as in DrawCart(): with a last refresh_order of 5, nine swaps are shown as 4.
    const int swaps = std::min(account.Get<Freight>().roads[path - 1].swaps, kChances.rows().back().refresh_order - 1);
    counts.push_back(MakeRow(t_account_escort_guard_cart_refresh_records{account.guid(), path, swaps}));
  }
  answer.Set("refresh_counts", counts);
}

// Good luck sends weaker ones.
Row<Robbers> MakeRobbers(const Player& player, int fortune) {
  constexpr std::array kPercent{100, 85, 93};  // "Great luck" is 1, "Fair luck" is 2
  // The fortune is the index. 0, for none, and fortunes from 3 on leave the strength at 100
  // percent; with 1 a strength of 2000 becomes 1700.
  const int percent = fortune < std::ssize(kPercent) ? kPercent[fortune] : 100;
  const auto& team = player.team;
  return MakeRow(Robbers{player.guid, 0, player.username, Strength(player.heroes) * percent / 100, team.main_sn_1,
                         team.main_sn_2, team.main_sn_3, team.sub_sn_1, team.sub_sn_2, player.heroes});
}

void GainGoods(Account& account, int cart, int percent) {
  const auto& row = kCarts.Get(&t_escort_cart_data::id, cart, &t_escort_cart_data::lv, account.team_level());
  // Rounded up, so a tenth of 55 is 6. A share below 0 counts as 0.
  const auto part = [percent](int all) { return (all * std::max(percent, 0) + 99) / 100; };
  account.Gain("game_money", part(row.money));
  account.Gain("hero_exp", part(row.hero_exp));
  account.Gain("escort_points", part(row.escort_point));
}

}  // namespace

// ---- Guarding

RULE(SelectEscortGuardPathHandler) {
  auto& road = RoadOf(account, ask);
  const long hour = HourOf(account);
  // The hour is stored in any case, but a cart that was swapped for stays. A new road has hour 0
  // and so gets its first cart here.
  if (std::exchange(road.hour, hour) != hour && road.swaps == 0) road.cart = DrawCart(account, 0);
  account.Get<Freight>().path = 0;  // whoever is here has left the cart that was on its way
  answer.code = road.cart;
}
RULE(GetEscortGuardRefreshCountsHandler) { ShowSwaps(account, answer); }
RULE(RefreshEscortGuardCartHandler) {
  auto& road = RoadOf(account, ask);
  // A path that nobody has looked at has no cart to swap.
  Need(road.cart != 0, "ERR_NOT_ALLOWED");
  Need(road.cart != kBestCart, "ERR_BEST_CART");
  PayForAnother(account, "escort_guard_cart_points");
  // DrawCart() gets the count from before the increment, so the first swap still draws from the
  // first refresh_order, as the original cart did.
  answer.code = road.cart = DrawCart(account, road.swaps++);
  ShowSwaps(account, answer);
}
RULE(RefreshEscortGuardAugurHandler) {
  // Called for its check of path_id alone; the fortune is common to all paths.
  RoadOf(account, ask);
  answer.code = Fortune(account, ask, account.Get<Freight>().fortune);
}

// The same ones until they have been met.
RULE(GetEscortGuardEventHandler) {
  const int path = ask.Number("path_id", 1, kPaths);
  auto& events = RoadOf(account, ask).events;
  // Starts after the events that are already there, so a second request adds nothing.
  for (int i = std::ssize(events); i < kEventsOnTheWay; ++i) {
    // The row is copied. Draw() leaves out its upper bound, which makes the size a fitting limit.
    const auto any = [&](const auto& table) { return table.rows()[account.Draw(0, std::ssize(table.rows()))]; };
    int event = any(kEvents).event_id;
    while (i > 0 && events[i - 1]->event_id == event) event = any(kEvents).event_id;  // never twice in a row
    events.push_back(
        MakeRow(t_account_escort_guard_event_logs{account.guid(), path, i + 1, event, any(kResults).result_id}));
  }
  Rows<Robbers> bandits;
  const int fortune = account.Get<Freight>().fortune;
  for (int i = 0; i < kBandits; ++i) {
    // Spreads the bandits evenly over the rivals and shifts them daily: with 100 rivals, day 7
    // gives 7, 27, 47, 67 and 87. Within a day they stay the same.
    bandits.push_back(MakeRobbers(Rival(account, (account.Day() + i * kRivals / kBandits) % kRivals), fortune));
  }
  answer.Set("data_rows", events);
  answer.Set("escort_rob_team_datas", bandits);
}
RULE(StartEscortGuardHandler) {
  Need(RoadOf(account, ask).cart != 0 && account.Team(TEAM_TYPE::ESCORT_GUARD_TEAM).main_sn_1 != "0",
       "ERR_NOT_ALLOWED");
  account.Pay("escort_guard_points", 1);
  auto& freight = account.Get<Freight>();
  freight.path = ask.Number("path_id");
  freight.percent = 100;
  // Clearing the fortune makes the next request for one draw anew, without a fee.
  freight.luck = std::exchange(freight.fortune, 0);
  freight.robbed = 0;
  for (const auto& event : RoadOf(account, ask).events) event->end_flag = 0;  // a run that was given up has met some
  answer.code = 1;
}
RULE(EscortGuardEventHandler) {
  auto& freight = Underway(account, ask);
  auto& event = *RoadOf(account, ask).events[ask.Number("event_sn", 1, kEventsOnTheWay) - 1];
  // Marks the event as met and refuses it the second time, in one step.
  Need(std::exchange(event.end_flag, 1) == 0, "ERR_ALREADY_DONE");
  const auto& result = kResults.Get(&t_escort_guard_result_data::result_id, event.result_id);
  constexpr int kGoods = 34;
  // Goods change the share that arrives, downwards too if the value is negative. Other rewards are
  // given at once, and a value of 0 or less gives nothing.
  if (result.reward_type == kGoods)
    freight.percent += result.reward_value;
  else if (result.reward_value > 0)
    account.Gain(result.reward_type, result.reward_value);
  answer.code = 1;
}
// From the first portal on, a player has tried it.
RULE(GetEscortGuardFightHandler) {
  auto& freight = Underway(account, ask);
  // Day and path fix the rival, so trying again meets the same one.
  const auto robber = Rival(account, (account.Day() + 7 * freight.path) % kRivals);
  const auto team = MakeRobbers(robber, freight.luck);
  // An equal strength is enough to hold the cart. `won` is from the robber's side.
  const bool won = team->fight_points > MightOf(account, TEAM_TYPE::ESCORT_GUARD_TEAM);
  team->match_result = won ? 1 : -1;
  // The message goes out when the cart passes from held to lost, so further defeats don't repeat
  // it.
  if (won && freight.robbed == 0) TellOfRobbery(account, robber);
  // The last fight counts: a later victory wins the goods back.
  freight.robbed = won ? 1 : 0;
  answer.code = 1;
  answer.Set("robed_count", freight.robbed);
  answer.Set("escort_rob_team_datas", Rows<Robbers>(std::vector{team}));
}
RULE(EndEscortGuardHandler) {
  auto& freight = Underway(account, ask);
  // Ten points for each robbery: a cart at 120 that lost to the player and to two bandits brings
  // 120 - 30 = 90 percent.
  const int taken = 10 * freight.robbed + 10 * ask.Number("npc_robed_count", 0, kBandits);
  GainGoods(account, RoadOf(account, ask).cart, freight.percent - taken);
  // Must follow GainGoods(), which needs the cart. The hour goes back to 0 as well, so the next
  // visit draws a new cart.
  RoadOf(account, ask) = {};
  freight.path = 0;
  answer.code = 1;
}

// ---- Robbing

RULE(RefreshEscortRobCartHandler) {
  auto& robbery = account.Get<HoldUp>();
  const bool another = ask.Number("cost_gold", 0, 1) == 1;
  // Asked before PayForAnother(), which may use up the last free point and make a free exchange
  // look like a bought one.
  const bool pays = another && account.Amount("escort_rob_cart_points") < 1;
  if (another) PayForAnother(account, "escort_rob_cart_points");
  const long hour = HourOf(account);
  if (another || (robbery.hour != hour && !robbery.paid)) {
    robbery.paid = pays;
    robbery.hour = hour;
    robbery.fights = false;  // a hold-up that was left is over
    // Remembered so that the loop can insist on a different driver. It needs at least two rivals
    // to end.
    const auto last = robbery.guid;
    do robbery.guid = Rival(account, account.Draw(0, kRivals)).guid;
    while (robbery.guid == last);
    robbery.cart = DrawCart(account, 0);
  }
  const auto driver = Rival(account, robbery.guid);
  // The last value comes from the driver's own number and runs from 1 to the number of fortunes,
  // so the same driver keeps it: 7 with three fortunes gives 2.
  account.Log("escort-robed-data", driver.guid, 0, robbery.cart, Strength(driver.heroes), "", driver.heroes[0]->cid,
              NumberOf(driver.guid) % std::ssize(kFortunes.rows()) + 1);
  answer.code = 1;
  answer.Set("now_player_name", driver.username);
}

// The request has to name the driver in sight. The test for an empty guid keeps an empty request
// from matching a hold-up that hasn't begun.
static HoldUp& HoldUpOf(Account& account, const std::string& guid) {
  auto& robbery = account.Get<HoldUp>();
  Need(!robbery.guid.empty() && robbery.guid == guid, "ERR_NOT_ALLOWED");
  return robbery;
}
RULE(RefreshEscortRobAugurHandler) {
  answer.code = Fortune(account, ask, HoldUpOf(account, ask.Text("guard_guid")).fortune);
}
RULE(StartEscortRobHandler) {
  HoldUpOf(account, ask.Text("guard_guid")).fights = true;
  account.Pay("escort_rob_points", 1);
  answer.code = 1;
}
RULE(GetEscortRobedTeamHandler) {
  const auto driver = Rival(account, HoldUpOf(account, ask.Text("robed_guid")).guid);
  answer.Set("opponent_guid", driver.guid);
  BringToFight(answer, driver);
}
RULE(EndEscortRobHandler) {
  auto& robbery = HoldUpOf(account, ask.Text("guard_guid"));
  // Just -3 and 3 pass the next line. The sign tells who won.
  const int result = ask.Number("win_times", -3, 3);
  if (std::abs(result) != 3) throw WrongRequest("nobody has won three duels");
  Need(robbery.fights, "ERR_NOT_ALLOWED");
  // The tenth is taken from the goods for the robber's level, not the driver's.
  if (result > 0) GainGoods(account, robbery.cart, 10);
  // Clears the flag too, so a result counts once, and sets the hour to 0, so the next request
  // finds a new cart.
  robbery = {};
  answer.code = 1;
}

DAILY(Escort) {
  // Fills up to the amount and adds nothing beyond it: 0 becomes 2, while 5 stays 5.
  const auto refill = [&](const char* name, int amount) {
    account.SetAmount(name, std::max(account.Amount(name), amount));
  };
  refill("escort_guard_points", 2);
  refill("escort_rob_points", 3);
  refill("escort_guard_cart_points", 1);
  refill("escort_rob_cart_points", 1);
  refill("escort_augur_points", 1);
}

}  // namespace peer
