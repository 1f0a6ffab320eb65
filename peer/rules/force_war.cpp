// The forces' war: every evening the account meets people of the other two. Whoever loses lies down until he is given a
// rest, and merit goes to the force.
#include "peer/Tables.h"
#include "peer/rules/forces.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

const Table<t_game_force_data> kForceConstants("GetStaticTable_Stage", "game_force_data_rows");
const Table<t_force_rank_name> kTitles("GetStaticTable_Stage", "force_rank_name_data_rows");
const Table<t_force_resource_cost_data> kPrices("GetStaticTable_Stage", "force_resource_cost_data_rows");
const Table<t_force_battle_ranking_reward> kPrizes("GetStaticTable_Stage", "force_battle_ranking_reward");

enum Order { kStrike = 1, kGetUp, kPush };

constexpr long kOrderTime = 600;
constexpr int kMeritForWin = 60, kMeritForTry = 20, kMeritForStreak = 5;  // the last one for each win before
constexpr int kMostStreak = 10;
constexpr int kChitsForWin = 25, kChitsForTry = 10;
constexpr const char* kPepTalks = "force_inspire";
constexpr const char* kRests = "force_recovery";

struct War {
  RECORD(War)
  FIELD(Rows<t_force_warehouse_char>, heroes);  // who has fought
  FIELD(Rows<t_force_command_records>, orders);
  FIELD(int, inspired);
  FIELD(std::vector<int>, bought);  // pep talks and rests
  FIELD(int, met);                  // people
  FIELD(int, fought);               // the turn of the last fight
  FIELD(std::string, opponent);
  FIELD(std::string, key);  // of the fight that is going on
};

int Constant(const std::string& name) { return kForceConstants.Get(&t_game_force_data::_name, name)._value; }

// It is fought until five minutes before its end, when the counting begins.
void NeedWar(Account& account) {
  constexpr int kCounting = 5;
  const int minute = account.Now() % 86400 / 60;
  MembershipOf(account);
  Need(minute >= Constant("force_battle_start_time") && minute < Constant("force_battle_end_time") - kCounting,
       "ERR_NOT_OPEN");
}

t_force_command_records& OrderOf(Account& account, int force, int order) {
  auto& orders = account.Get<War>().orders;
  for (const auto& row : orders) {
    if (row->force_id == force && row->command_id == order) return *row;
  }
  orders.push_back(MakeRow(t_force_command_records{.force_id = force, .command_id = order}));
  return *orders->back();
}

void Call(Account& account, t_force_command_records& row, long end) {
  const bool holds = !row.limit_time.empty() && Account::Time(row.limit_time) > account.Now();
  row.command_stack = holds ? row.command_stack + 1 : 1;
  ++row.command_times;
  row.limit_time = Account::TimeText(end);
}

// The leaders of each force call out one every ten minutes, in turn.
int TurnOf(Account& account) {
  return static_cast<int>((account.Now() % 86400 - Constant("force_battle_start_time") * 60) / kOrderTime);
}
int FirstTurn(int force, int order) { return (force + order) % 3; }

Rows<t_force_command_records> Orders(Account& account) {
  const int turn = TurnOf(account);
  Rows<t_force_command_records> rows;
  for (int force = 1; force <= 3; ++force) {
    for (const int order : {kStrike, kGetUp, kPush}) {
      auto row = OrderOf(account, force, order);
      const int first = FirstTurn(force, order);
      row.command_times += std::max(turn + 2 - first, 0) / 3;  // before this turn
      if (turn % 3 == first) Call(account, row, (account.Now() / kOrderTime + 1) * kOrderTime);
      rows.push_back(MakeRow(row));
    }
  }
  return rows;
}

// All get up at what their leaders have called out since, but for the last of the three orders.
void HearLeaders(Account& account) {
  auto& war = account.Get<War>();
  const int turn = TurnOf(account);
  const bool push = turn % 3 == FirstTurn(MembershipOf(account).force_id, kPush);
  if (turn - war.fought > push) war.heroes = {};
}

void Remember(Account& account, const t_force_warehouse_char& state) {
  HearLeaders(account);
  account.Get<War>().fought = TurnOf(account);
  auto& heroes = account.Get<War>().heroes;
  const auto known = std::ranges::find(heroes, state.char_sn, [](const auto& row) { return row->char_sn; });
  known == heroes.end() ? heroes.push_back(MakeRow(state)) : void(** known = state);
}

// Out of what there is, else for gold: each one costs more.
void Use(Account& account, const char* resource) {
  if (account.Amount(resource) > 0) return account.Pay(resource, 1);
  auto& bought = account.Get<War>().bought;
  bought.resize(2);
  const int use = ++bought[resource == kRests];
  int price = 0;
  for (const auto* step : kPrices.All(&t_force_resource_cost_data::resource_id, Resource(resource).id)) {
    const bool reached = resource == kRests ? use >= step->use_times : use > step->use_times;
    if (price == 0 || reached) price = step->cost_value;
  }
  account.Pay("game_gold", price);
}

}  // namespace

void EndLeftFight(Account& account) {
  if (std::exchange(account.Get<War>().key, "").empty()) return;
  auto& mine = MembershipOf(account);
  ++mine.fight_times;
  mine.win_times = 0;
  for (const auto& hero : Self(account, TEAM_TYPE::FORCE_WAR_TEAM).heroes) {
    Remember(account, {hero->sn, account.guid(), 0, mine.force_id});
  }
}

// ---- Before a fight

RULE(GVG_GetWarehouseCharData_Handler) {
  EndLeftFight(account);
  HearLeaders(account);
  answer.Set("force_warehouse_chars", account.Get<War>().heroes);
}
RULE(GVG_FightStandbyHandler) {
  NeedWar(account);
  Need(!account.Team(TEAM_TYPE::FORCE_WAR_TEAM).HasNoLeader(), "ERR_NOT_ALLOWED");
}

// Somebody of another force, who has had his fights, too. The first one is weaker, or alike.
RULE(GVG_FightMatchHandler) {
  NeedWar(account);
  auto& war = account.Get<War>();
  const auto next = [&] { return Rival(account, (30 + account.Day() % 10 + 27 * war.met++) % kRivals); };
  auto rival = next();
  while (rival.force == MembershipOf(account).force_id) rival = next();
  war.opponent = rival.guid;
  Rows<t_force_warehouse_char> states;
  for (const auto& hero : rival.heroes) {
    states.push_back(MakeRow(t_force_warehouse_char{hero->sn, rival.guid, -1, rival.force}));
  }
  Rows<t_force_command_records> orders;
  for (const auto& order : Orders(account)) {
    if (order->force_id == rival.force) orders.push_back(order);
  }
  const int talked_up = war.met % 2;
  answer.Set("opponent_guid", rival.guid);
  answer.Set("team_name", rival.username);
  answer.Set("team_level", rival.level);
  answer.Set("force_id", rival.force);
  answer.Set("fight_points", Strength(rival.heroes));
  BringToFight(answer, rival);
  answer.Set("m_force_chars", states);
  answer.Set("m_rank_commands", orders);
  answer.Set("m_commands", std::vector{t_account_force_command_records{rival.guid, talked_up}});
}

RULE(GVG_FightStartHandler) {
  auto& war = account.Get<War>();
  Need(!std::exchange(war.opponent, "").empty(), "ERR_NOT_ALLOWED");  // the next fight is another one's
  answer.Set("stage_key", war.key = "war-" + account.NewSerial());
}

// ---- After it

RULE(GVG_FightResultHandler) {
  auto& war = account.Get<War>();
  Need(!war.key.empty() && ask.Text("stage_key") == war.key, "ERR_NOT_ALLOWED");
  war.key.clear();
  const bool won = ask.Number("win_flag", 0, 1) == 1;
  const auto fought = ask.Texts("char_sns");
  const auto health = ask.Numbers("char_hps"), strikes = ask.Numbers("buff_stack_1s"),
             pushes = ask.Numbers("buff_stack_3s"), talks = ask.Numbers("buff_stack_4s");
  auto& mine = MembershipOf(account);
  for (std::size_t i = 0; i < fought.size(); ++i) {
    account.Hero(fought[i]);
    Remember(account,
             {fought[i], account.guid(), health.at(i), mine.force_id, strikes.at(i), pushes.at(i), talks.at(i)});
  }
  ++mine.fight_times;
  mine.win_times = won ? mine.win_times + 1 : 0;
  mine.total_win_times += won;
  const int streak = won ? std::min(mine.win_times - 1, kMostStreak) : 0;
  const int merit = (won ? kMeritForWin : kMeritForTry) + kMeritForStreak * streak;
  const int chits = won ? kChitsForWin : kChitsForTry;
  GainMerit(account, merit);
  account.Gain("force_points", chits);
  DidInWar(account, kFightInWar);
  if (won) DidInWar(account, kWinInWar);
  account.Log("gvg_fight_reward", "", merit, chits, mine.win_times);
}

// Whoever has fought and sits on the first chair gets a little more.
RULE(GVG_CheckFightTimesRewardHandler) {
  Need(MembershipOf(account).fight_times > 0 && PlaceOf(account) == 1, "ERR_NOT_OPEN");
  Need(!std::exchange(account.Get<Force>().win_times_reward_record, true), "ERR_ALREADY_DONE");
  account.Gain("game_gold", Constant("force_battle_fight_times_bouns"));
}

// ---- Orders, pep talks and rests

RULE(GVG_GetRankCommandRecordsHandler) { answer.Set("records", Orders(account)); }

RULE(GVG_RankCommandHandler) {
  const int order = ask.Number("command_id", kStrike, kPush), place = PlaceOf(account);
  constexpr std::array<std::size_t, 3> kLast{3, 8, 9};  // titles that still give it
  NeedWar(account);
  Need(place > 0 && place <= kTitles.rows().at(kLast[order - 1]).force_rank, "ERR_NOT_ALLOWED");
  Need(order == kStrike || place > kTitles.rows().at(kLast[order - 2]).force_rank, "ERR_NOT_ALLOWED");
  account.Pay("force_points", Constant("force_rank_command_cost_" + std::to_string(order)));
  Call(account, OrderOf(account, MembershipOf(account).force_id, order), account.Now() + kOrderTime);
  if (order != kPush) account.Get<War>().heroes = {};  // all get up
}

RULE(GVG_GetInspireRecordsHandler) {
  answer.Set("records", t_account_force_command_records{account.guid(), account.Get<War>().inspired});
}
RULE(GVG_InspireHandler) {
  auto& war = account.Get<War>();
  Need(war.inspired == 0, "ERR_ALREADY_DONE");
  Use(account, kPepTalks);
  war.inspired = 1;
}

RULE(GVG_UseGoldPelletHandler) {
  auto& heroes = account.Get<War>().heroes;
  const auto& sn = ask.Text("char_sn");
  const auto tired = std::ranges::find(heroes, sn, [](const auto& row) { return row->char_sn; });
  Need(tired != heroes.end(), "ERR_NOT_FOUND");
  Use(account, kRests);
  heroes->erase(tired);
}

RULE(GetAccountForceResourceUseTimesHandler) {
  auto bought = account.Get<War>().bought;
  bought.resize(2);
  answer.Set("data_rows",
             std::vector{t_account_force_resource_use_times{account.guid(), Resource(kPepTalks).id, bought[0]},
                         t_account_force_resource_use_times{account.guid(), Resource(kRests).id, bought[1]}});
}

// ---- What is told on the field

// Somebody wins, all the time.
RULE(GVG_GetBroadcastRecordsHandler) {
  constexpr long kGap = 90, kNews = 4;
  Rows<t_force_event_broadcast_records> lines;
  const long now = account.Now() / kGap;
  for (long i = now - 2; i <= now; ++i) {
    const auto who = Rival(account, static_cast<int>(i * 7 % kRivals));
    const std::string news = who.username + " <WAR_NEWS_" + std::to_string(i % kNews + 1) + ">";
    lines.push_back(MakeRow(
        t_force_event_broadcast_records{std::to_string(i), news, Account::TimeText((i + 10) * kGap), who.force}));
  }
  answer.Set("records", lines);
}

// Whoever has fought yesterday is paid for his place among his people.
DAILY(War) {
  auto& force = account.Get<Force>();
  force.win_times_reward_record = false;
  if (force.force_data) force.force_data->fight_times = 0;
  if (std::exchange(account.Get<War>(), {}).met < 1) return;
  const int place = MembershipOf(account).force_rank;  // as he last saw it
  const auto& prizes = kPrizes.rows();                 // each reaches down to its place
  const auto prize = std::ranges::find_if(prizes, [&](const auto& row) { return place <= row.ranking; });
  if (place < 1 || prize == prizes.end()) return;
  Deliver(account, {.mail_tag = MAIL_TYPE::REWARD_SYSTEM,
                    .mail_subject = "<MAIL_19_SUBJECT>",
                    .extra_type = Resource("force_points").id,
                    .extra_num = prize->force_merit_point});
}

}  // namespace peer
