// The Six-Street Fair: sixteen players with three teams each, and two days. Points in the first evening send eight on;
// three bouts at noon leave four; whoever loses twice by lamplight is out. What the clock has passed is decided.
#include <numeric>

#include "game/data/ElementPowerMap.h"
#include "game/data/records/arenas.h"
#include "game/data/records/missions.h"
#include "peer/Players.h"
#include "peer/Tables.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

using Point = t_cross_arena_schedule_match;
using Prize = t_cross_arena_reward_data;
// The rows must be in the order of their dates, since FairOf() keeps the last one that has begun.
const Table<t_cross_arena_schedule_group> kDates("GetStaticTable_CrossArena", "schedule_group");
// Decide() walks these rows by a counter and stops at the first that lies ahead, so they must be
// in the order of time.
const Table<Point> kSchedule("GetStaticTable_CrossArena", "schedule_match");
const Table<Prize> kPrizes("GetStaticTable_CrossArena", "reward_data");
const Table<t_team_level_unlock_data> kFeatures("GetStaticTable_Basic", "team_level_unlock_data");

// The numbers are also those of _match_type in the schedule and match_type in the prizes. The code
// counts on their order as well: it looks for later stages with > and for the one before with - 1.
enum Stage { kPoints = 1, kSemiFinal, kFinal };
// PairAll() needs kPlayers and kThrough to be powers of two, and an odd kTeams keeps a bout from
// ending in a draw.
constexpr int kFeature = 164, kPlayers = 16, kThrough = 8, kFinalists = 4, kTeams = 3, kMembers = 5, kNobody = -1;
constexpr int kServer = 1, kGroup = 1;

// A bout is stored when it is paired and gets its wins later from Fight(). The fifth round of the
// final may have kNobody on both sides; such a bout is never fought.
struct Bout {
  RECORD(Bout)
  FIELD(int, stage);
  FIELD(int, round);
  FIELD(int, match);
  FIELD(int, left);  // players by their numbers
  FIELD(int, right);
  FIELD(std::vector<int>, wins);  // of the left one's teams, 1 or 0 each; empty before
  FIELD(std::string, own_teams);  // the account's, as they fought

  bool fought() const { return !wins.empty(); }
  bool Has(int player) const { return left == player || right == player; }
  // Just the left side's wins are stored. The right side has the rest: 1, 0, 0 gives 1 to the left
  // and 2 to the right.
  int WinsOf(int player) const {
    const int left_wins = static_cast<int>(std::ranges::count(wins, 1));
    return player == left ? left_wins : kTeams - left_wins;
  }
  // Ask after fought() alone: without wins the right side would come out as the winner.
  int winner() const { return WinsOf(left) * 2 > kTeams ? left : right; }
  int loser() const { return winner() == left ? right : left; }
};

// The state of one fair, kept with the account. Nothing runs in the background: FairOf() brings it
// up to date whenever a rule asks. `passed` and `paid` say how far that has got, so that nothing
// is decided or paid twice.
struct Fair {
  RECORD(Fair)
  FIELD(std::string, date) = kDates.rows()[0].cross_arena_date;
  FIELD(Rows<t_account_team>, teams);             // the account's; whoever has signed up is player 0
  FIELD(Rows<t_account_warehouse_char>, heroes);  // as they were then, five to a team: some may have left since
  FIELD(std::vector<Bout>, bouts);
  FIELD(Rows<t_cross_arena_bet_records>, bets);
  FIELD(int, passed);  // points of the schedule
  FIELD(int, paid);    // the last stage that has been paid

  // The copied heroes decide this, not the teams. FindHeroes() therefore has to fill them before
  // anybody asks.
  bool signed_up() const { return !heroes.empty(); }
};

// ---- Who takes part

// They are spread over all rivals, strong and weak.
Player PlayerAt(Account& account, int player) { return Rival(account, player * kRivals / kPlayers); }
// Number 0 is the account once it has signed up. Before that a rival stands there like the others,
// so the fair takes place without the account too.
bool IsMe(const Fair& fair, int player) { return player == 0 && fair.signed_up(); }
std::string GuidOf(Account& account, const Fair& fair, int player) {
  if (player == kNobody) return "0";
  return IsMe(fair, player) ? account.guid() : PlayerAt(account, player).guid;
}
int LowestLevel() { return kFeatures.Get(&t_team_level_unlock_data::unlock_teaching_id, kFeature).team_level; }
// What all rows say of a player.
template <class T> T RowOf(Account& account, const Fair& fair, int player) {
  // T may be any row type with these fields. A row for kNobody gets the group, the server and the
  // guid "0", and the rest stays empty.
  T row{};
  row.group_id = kGroup;
  row.server_code = kServer;
  row.guid = GuidOf(account, fair, player);
  if (player == kNobody) return row;
  const bool me = IsMe(fair, player);
  const auto person = PlayerAt(account, player);
  row.username = me ? account.Get<Life>().username : person.username;
  // A rival below the level that opens the fair is shown at that level.
  row.team_level = me ? account.team_level() : std::max(person.level, LowestLevel());
  row.vip = me ? account.vip() : person.vip;
  return row;
}

// The fight points of the account's five best heroes, of its next five and of those after them.
int PointsOf(Account& account, int team) {
  std::vector<int> points;
  for (const auto& hero : account.Get<Warehouse>().account_warehouse_char_rows) points.push_back(hero->fight_points);
  // Filled up with zeros, so that an account with fewer than fifteen heroes still has three slices
  // of five to add up.
  points.resize(std::max<std::size_t>(points.size(), kTeams * kMembers));
  std::ranges::sort(points, std::greater());
  const auto first = points.begin() + team * kMembers;
  return std::accumulate(first, first + kMembers, 0);
}

// Nobody has raised three teams alike: the others' second and third are what the account's are, a little more or less.
Rows<t_account_warehouse_char> TeamOf(Account& account, const Fair& fair, int player, int team) {
  if (!IsMe(fair, player)) {
    const auto person = PlayerAt(account, player);
    if (team == 0) return person.heroes;
    constexpr int kNextFive = 24;  // other heroes than his first ones, whoever he is
    // Falls from 105 for player 0 to 85 for player 15. Player 7 gets 105 - 9 = 96.
    const int percent = 105 - 20 * player / (kPlayers - 1);
    // Points of 15000 become 11000 here, and the percentage for player 0 then makes them 11550.
    const int in_team = PointsOf(account, team) * 11 / 15;  // where two of five bring a third
    // The seed depends on the rival and the team, so repeated calls agree as long as the account's
    // own points don't change.
    return MakePlayerWith(NumberOf(person.guid) + team * kNextFive, in_team * percent / 100).heroes;
  }
  // The copies lie one after another, five to a team, in the order that TakeTeams() and
  // FindHeroes() put them in.
  const auto first = fair.heroes.begin() + team * kMembers;
  return std::vector(first, first + kMembers);
}
// An entry for each of the fifteen heroes: nine values with commas between them and a semicolon at
// the end. Team and place count from 1.
std::string TeamText(Account& account, const Fair& fair, int player) {
  std::string text;
  for (int team = 0; team < kTeams; ++team) {
    int place = 0;
    for (const auto& hero : TeamOf(account, fair, player, team)) {
      const int element = kHeroes.Get(&t_character_data::cid, hero->cid).element;
      text += Join(",", team + 1, ++place, hero->cid, hero->rank, hero->star, hero->level, hero->strengthen, element,
                   hero->fight_points) +
              ";";
    }
  }
  return text;
}
// Both sides' teams, the given player's first; "0" before they have met.
std::string BoutText(Account& account, const Fair& fair, const Bout& bout, int player) {
  if (!bout.fought()) return "0";
  // The account's teams come from the copy made at the fight, since CA_UpdatTeamHandler may have
  // changed them. The rivals' are worked out again.
  const auto teams = [&](int who) { return IsMe(fair, who) ? bout.own_teams : TeamText(account, fair, who); };
  std::vector<int> wins = bout.wins;
  // The wins are stored as the left side saw them, so 1, 0, 1 becomes 0, 1, 0 for the player on
  // the right.
  if (player == bout.right) std::ranges::for_each(wins, [](int& win) { win = 1 - win; });
  const int other = player == bout.left ? bout.right : bout.left;
  return Join(",", wins[0], wins[1], wins[2]) + ";" + teams(player) + teams(other);
}

// ---- What has been fought

struct Score {
  // `wins` and `losses` count bouts. `teams` counts the single teams that won, also in lost bouts,
  // and breaks ties.
  int player, wins = 0, losses = 0, teams = 0;
};
// Adds up the fought bouts of one stage. Bracket() passes a last round to get the record as it
// stood then; the others take the whole stage.
Score ScoreOf(const Fair& fair, int player, int stage, int last_round = INT_MAX) {
  Score score{player};
  for (const auto& bout : fair.bouts) {
    if (bout.stage != stage || bout.round > last_round || !bout.fought() || !bout.Has(player)) continue;
    ++(bout.winner() == player ? score.wins : score.losses);
    score.teams += bout.WinsOf(player);
  }
  return score;
}
// The reference points into fair.bouts, so it must not be used after Pair() has added another
// bout.
const Bout& Find(const Fair& fair, int stage, int round, int match) {
  for (const auto& bout : fair.bouts) {
    if (bout.stage == stage && bout.round == round && bout.match == match) return bout;
  }
  throw Refusal("ERR_NOT_FOUND");
}
// The next stage's bouts are known at once.
bool IsOver(const Fair& fair, int stage) {
  // The final has no stage after it, so it is over when the whole schedule has passed.
  return fair.passed == std::ssize(kSchedule.rows()) ||
         std::ranges::any_of(fair.bouts, [&](const Bout& bout) { return bout.stage > stage; });
}
int ChampionOf(const Fair& fair) {
  if (!IsOver(fair, kFinal)) return kNobody;
  const auto& again = Find(fair, kFinal, 5, 1);
  // The fifth round is there even if it wasn't needed. Then it stays unfought, and the fourth has
  // decided.
  return (again.fought() ? again : Find(fair, kFinal, 4, 1)).winner();
}

// The best first, of those who have got so far.
std::vector<Score> Ranking(const Fair& fair, int stage) {
  std::vector<Score> scores;
  if (stage == kPoints) {
    for (int player = 0; player < kPlayers; ++player) scores.push_back(ScoreOf(fair, player, stage));
  } else {
    // Starts from the order of the stage before, and the resize cuts off those who didn't get
    // through: sixteen to eight, eight to four.
    for (const auto& before : Ranking(fair, stage - 1)) scores.push_back(ScoreOf(fair, before.player, stage));
    scores.resize(stage == kSemiFinal ? kThrough : kFinalists);
  }
  const int champion = stage == kFinal ? ChampionOf(fair) : kNobody;
  // The sort has to be stable: with equal wins and teams, the place from the stage before decides.
  // The champion needs a key of his own. Whoever loses in the first round of the final, wins the
  // next three and loses the fifth has three wins, as many as the champion who beat him.
  std::ranges::stable_sort(scores, std::greater(), [champion](const Score& score) {
    return std::tuple(score.player == champion, score.wins, score.teams);
  });
  return scores;
}
int PlaceOf(const Fair& fair, int player, int stage) {
  const auto ranking = Ranking(fair, stage);
  const auto found = std::ranges::find(ranking, player, &Score::player);
  // Places count from 1. 0 is for whoever didn't reach the stage.
  return found == ranking.end() ? 0 : static_cast<int>(found - ranking.begin()) + 1;
}

// ---- Who meets whom

void Pair(Fair& fair, int stage, int round, int left, int right) {
  // Numbers the bouts of a round in the order they are paired in. PairForFinal() relies on that
  // when it asks for match 1 or 2.
  int match = 1;
  for (const auto& bout : fair.bouts) match += bout.stage == stage && bout.round == round;
  fair.bouts.push_back({.stage = stage, .round = round, .match = match, .left = left, .right = right});
}
// Everybody meets the one whose place differs by this much, bit by bit.
void PairAll(Fair& fair, int stage, int round, const std::vector<Score>& players, int difference) {
  for (int i = 0; i < std::ssize(players); ++i) {
    // The test keeps a pair from being made from both of its ends. A difference of 1 pairs places
    // 0-1, 2-3 and so on; with sixteen players 15 pairs 0-15, 1-14, 2-13.
    if (const int other = i ^ difference; i < other) Pair(fair, stage, round, players[i].player, players[other].player);
  }
}

// The differences are 1, 2 and 4 in the three rounds, so nobody meets the same opponent twice. The
// ranking of the first stage doesn't change any more, which keeps the places the same from round
// to round.
void PairForSemiFinal(Fair& fair, int round) {
  auto players = Ranking(fair, kPoints);
  players.resize(kThrough);
  PairAll(fair, kSemiFinal, round, players, 1 << (round - 1));
}

// Pairs a round of the final from the results of the earlier ones, which must have been fought. A
// first defeat leads to the losers' side, a second one out. For a round above 5 nothing happens.
void PairForFinal(Fair& fair, int round) {
  // Returns a copy on purpose: Pair() adds to fair.bouts, which may move them and would leave
  // references dangling.
  const auto bout = [&](int of_round, int match) { return Find(fair, kFinal, of_round, match); };
  if (round == 1) {
    const auto four = Ranking(fair, kSemiFinal);
    Pair(fair, kFinal, 1, four[0].player, four[3].player);
    Pair(fair, kFinal, 1, four[1].player, four[2].player);
  } else if (round == 2) {
    const auto first = bout(1, 1), second = bout(1, 2);
    // Match 1 is for those without a defeat and match 2 for those with one. The next two rounds
    // count on this order.
    Pair(fair, kFinal, 2, first.winner(), second.winner());
    Pair(fair, kFinal, 2, first.loser(), second.loser());
  } else if (round == 3) {
    // The loser of match 1 has one defeat now, like the winner of match 2. One of them goes on to
    // meet the unbeaten player.
    Pair(fair, kFinal, 3, bout(2, 1).loser(), bout(2, 2).winner());
  } else if (round == 4) {
    // The unbeaten player has to be on the left: the fifth round is needed exactly when the right
    // side wins this one.
    Pair(fair, kFinal, 4, bout(2, 1).winner(), bout(3, 1).winner());
  } else if (round == 5) {
    const auto last = bout(4, 1);
    const bool again = last.winner() == last.right;  // the other one has lost for the first time
    // The bout is added even without players, so that ChampionOf() finds a fifth round.
    Pair(fair, kFinal, 5, again ? last.left : kNobody, again ? last.right : kNobody);
  }
}

// Each hero is worth more for everybody whom his element beats, as the screen says.
int StrengthAgainst(const Rows<t_account_warehouse_char>& others, const Rows<t_account_warehouse_char>& heroes) {
  const auto element = [](const auto& hero) { return kHeroes.Get(&t_character_data::cid, hero->cid).element; };
  const int bonus = kParameters.Get(&t_game_parameters::main_id, "cross_arena_element_bonus")._value1;
  int points = 0;
  for (const auto& hero : heroes) {
    const auto beaten = std::ranges::count_if(
        others, [&](const auto& other) { return ElementPowerMap::Beats(element(hero), element(other)); });
    // A hero of 1000 points who beats two of the others, at a bonus of 5, counts as 1000 * 110 /
    // 100 = 1100.
    points += hero->fight_points * (100 + bonus * static_cast<int>(beaten)) / 100;
  }
  return points;
}

void Fight(Account& account, const Fair& fair, Bout& bout) {
  // The wins stay empty, so the bout goes on counting as not fought.
  if (bout.left == kNobody) return;
  for (int team = 0; team < kTeams; ++team) {
    const auto left = TeamOf(account, fair, bout.left, team), right = TeamOf(account, fair, bout.right, team);
    // Each side gets 80 to 120 percent, drawn anew for every pair of teams.
    const int luck = account.Draw(80, 121), other_luck = account.Draw(80, 121);
    // A tie goes to the left: 10000 at 90 against 9000 at 100 is won. The comparison is stored as
    // 1 or 0.
    bout.wins.push_back(StrengthAgainst(right, left) * luck >= StrengthAgainst(left, right) * other_luck);
  }
  // Kept for BoutText(), because the teams may be changed after this bout.
  if (fair.signed_up() && bout.Has(0)) bout.own_teams = TeamText(account, fair, 0);
}

bool HasPassed(Account& account, const Fair& fair, const Point& point) {
  const long minutes = (account.Now() - Account::Time(fair.date)) / 60;  // since its first midnight
  // Days count from 0 and minutes from midnight: day 1 and minute 720 is noon of the second day,
  // 2160 minutes after the start.
  return minutes >= point._day_time * 1440L + point._minute_time;
}
bool HasPassed(Account& account, const Fair& fair, const char* tag) {
  return HasPassed(account, fair, kSchedule.Get(&Point::_tag, tag));
}

// Catches up with the clock, one point of the schedule after another. After a long absence whole
// rounds are fought in one call, in their proper order. Called again at the same time it does
// nothing, since `passed` is stored with the fair.
void Decide(Account& account, Fair& fair) {
  const auto& points = kSchedule.rows();
  for (; fair.passed < std::ssize(points) && HasPassed(account, fair, points[fair.passed]); ++fair.passed) {
    const auto& point = points[fair.passed];
    if (point._tag == "sign_up_end") {
      // Nobody has a score yet, so the stable sort leaves the players in the order of their
      // numbers.
      const std::vector<Score> all = Ranking(fair, kPoints);
      // Five opponents for each of the sixteen, 40 bouts in all, and they all count as round 1.
      for (const int difference : {1, 2, 4, 8, 15}) PairAll(fair, kPoints, 1, all, difference);
    }
    const bool decides = point._tag == "pre_match_round_end" || point._tag.ends_with("_result");
    // The loop still counts the point as passed. In the later stages a result needs a round of at
    // least 1.
    if (!decides || (point._match_type != kPoints && point._match_round < 1)) continue;
    // The fights come before the pairing below, which asks for their winners. It also adds bouts,
    // and that must not happen during this loop.
    for (auto& bout : fair.bouts) {
      if (!bout.fought()) Fight(account, fair, bout);
    }
    if (point._match_type == kPoints) PairForSemiFinal(fair, 1);
    if (point._match_type == kSemiFinal) {
      // Three rounds of the semifinal, and then the first of the final.
      point._match_round < 3 ? PairForSemiFinal(fair, point._match_round + 1) : PairForFinal(fair, 1);
    }
    // After the fifth round this asks for a sixth, for which PairForFinal() does nothing.
    if (point._match_type == kFinal) PairForFinal(fair, point._match_round + 1);
  }
}

// ---- What it pays. Who has not asked for it in time gets it by letter.

void Give(Account& account, int mail_tag, const char* resource, int amount, bool late) {
  // An amount of 0 isn't worth a letter, so it takes the direct way even when it is late.
  if (!late || amount == 0) return account.Gain(resource, amount);
  constexpr int kFirstSubject = 25;
  // The number of the subject follows the mail type: CROSS_ARENA_WIN gives 25, the type after it
  // 26.
  Deliver(account,
          {.mail_tag = mail_tag,
           .mail_subject = Join("", "<MAIL_", kFirstSubject + mail_tag - MAIL_TYPE::CROSS_ARENA_WIN, "_SUBJECT>"),
           .extra_type = Resource(resource).id,
           .extra_num = amount});
}

// ---- Bets

int Cost() { return kConstants.Get(&t_game_cost_data::_name, "cross_arena_bet_cost")._value; }

// The stage isn't compared, since bets are taken on the final alone.
bool IsBet(const t_cross_arena_bet_records& bet, const Bout& bout) {
  return bet.round_id == bout.round && bet.match_id == bout.match;
}
// Those of the others: the account's own one must not turn the odds that it was made at.
int BetsOn(const Bout& bout, int side) {
  const int player = side == 1 ? bout.left : bout.right;
  // Gives 20 to 99, fixed by player and round, so the odds shown at the bet are still those at the
  // payment. Player 3 in round 2: (111 + 22) % 80 = 53, which makes 73.
  return 20 + (player * 37 + bout.round * 11) % 80;
}
// The favourite pays less.
void PayBets(Account& account, Fair& fair, bool late = false) {
  for (const auto& bet : fair.bets) {
    const auto& bout = Find(fair, kFinal, bet->round_id, bet->match_id);
    // The order matters: a bout that isn't fought yet must not mark its bet as over. The exchange
    // then lets each bet be settled once.
    if (!bout.fought() || std::exchange(bet->match_over, 1) == 1) continue;
    const int side = bout.winner() == bout.left ? 1 : 2;
    bet->win_bet = bet->get_bonus = bet->pos_id == side;
    // With equal bets the right side is the favourite.
    const int favourite = BetsOn(bout, 1) > BetsOn(bout, 2) ? 1 : 2;
    const int percent = side == favourite ? 120 : 200;
    // A bet of 1000 brings 1200 on the favourite and 2000 on the other side.
    if (bet->win_bet == 1) Give(account, MAIL_TYPE::CROSS_ARENA_BET, "game_money", Cost() * percent / 100, late);
  }
}

// Both sides of each bout of a stage.
template <class T> Rows<T> Bracket(Account& account, const Fair& fair, int stage) {
  Rows<T> rows;
  for (const auto& bout : fair.bouts) {
    if (bout.stage != stage) continue;
    for (const int side : {1, 2}) {
      const int player = side == 1 ? bout.left : bout.right;
      // Counted up to this round, so an early bout shows the record of that time and not the final
      // one.
      const auto score = ScoreOf(fair, player, stage, bout.round);
      auto row = RowOf<T>(account, fair, player);
      row.round_id = bout.round;
      row.match_id = bout.match;
      row.pos_id = side;
      row.win_flag = bout.fought() && bout.winner() == player;
      row.win_times = score.wins;
      row.lose_times = score.losses;
      row.team_data = BoutText(account, fair, bout, player);
      // Compiled just for row types that have a bet_count.
      if constexpr (requires { row.bet_count; }) row.bet_count = player == kNobody ? 0 : BetsOn(bout, side);
      rows.push_back(MakeRow(row));
    }
  }
  return rows;
}

// ---- Prizes

Row<t_cross_arena_match_result> ResultOf(const Fair& fair, int stage) {
  // 0 if the account hasn't signed up, if the stage is still going on or if the account was out
  // before it. The callers get a null row then.
  const int place = fair.signed_up() && IsOver(fair, stage) ? PlaceOf(fair, 0, stage) : 0;
  if (place == 0) return nullptr;
  const auto score = ScoreOf(fair, 0, stage);
  return MakeRow(t_cross_arena_match_result{place, score.wins, score.losses, 3 * score.wins});
}

void Pay(Account& account, const Fair& fair, int stage, bool late) {
  const auto result = ResultOf(fair, stage);
  if (!result) return;
  // Type 1 is paid for each bout won, type 2 once for getting through. Four wins and place 6 in
  // the first stage bring four times the first and the second as well.
  const auto& win = kPrizes.Get(&Prize::match_type, stage, &Prize::reward_type, 1);
  const auto& pass = kPrizes.Get(&Prize::match_type, stage, &Prize::reward_type, 2);
  // In the final just the champion gets through.
  const int through = stage == kPoints ? kThrough : stage == kSemiFinal ? kFinalists : 1;
  const auto pay_wins = [&] {
    Give(account, MAIL_TYPE::CROSS_ARENA_WIN, win._resource.c_str(), win._value * result->win, late);
  };
  // The client shows the first one: what is special about the stage.
  if (stage == kFinal) pay_wins();
  if (result->ranking <= through) {
    Give(account, MAIL_TYPE::CROSS_ARENA_UP, pass._resource.c_str(), pass._value, late);
  }
  if (stage != kFinal) pay_wins();
}

// `paid` is raised before the payment and also for a stage that the account didn't reach, so the
// loop moves on and a stage is dealt with once.
void PayStages(Account& account, Fair& fair, bool late = false) {
  while (fair.paid < kFinal && IsOver(fair, fair.paid + 1)) Pay(account, fair, ++fair.paid, late);
}

// Whoever signed up before copies were kept: the leader stands in for those who have left since.
void FindHeroes(Account& account, Fair& fair) {
  const auto& here = account.Get<Warehouse>().account_warehouse_char_rows;
  for (const auto& team : fair.teams) {
    // The same order as in TakeTeams(), since TeamOf() cuts the heroes into fives by position.
    for (const auto& sn : {team->main_sn_1, team->main_sn_2, team->main_sn_3, team->sub_sn_1, team->sub_sn_2}) {
      const auto hero = std::ranges::find(here, sn, [](const auto& row) { return row->sn; });
      const auto& leader = account.Team(TEAM_TYPE::STAGE_TEAM).main_sn_1;
      fair.heroes.push_back(MakeRow(hero == here.end() ? account.Hero(leader) : **hero));
    }
  }
}

// The last one that has begun.
Fair& FairOf(Account& account) {
  // Every rule of the fair gets its state through here. The order counts: missing heroes are
  // filled in, the stored fair is decided to its end, its prizes and bets are settled, and then it
  // may be replaced.
  auto& fair = account.Get<Fair>();
  if (!fair.signed_up()) FindHeroes(account, fair);
  Decide(account, fair);
  std::string date;
  for (const auto& row : kDates.rows()) {
    if (Account::Time(row.cross_arena_date) <= account.Now()) date = row.cross_arena_date;
  }
  // After its second day nobody asks for his prizes but the champion, whom his own page pays.
  if (account.Now() >= Account::Time(fair.date) + 2 * 86400) {
    if (fair.date != date || !IsMe(fair, ChampionOf(fair))) PayStages(account, fair, true);
    PayBets(account, fair, true);
  }
  if (fair.date == date) return fair;
  // Drops bouts, bets and teams of the old fair, which is why the payments come first.
  fair = {.date = date};
  // The new fair may have begun some time ago, so it has to catch up as well.
  Decide(account, fair);
  return fair;
}

// Checks everything in local lists and stores at the end, so a refused request leaves the former
// teams whole.
void TakeTeams(Account& account, const Ask& ask, Fair& fair) {
  const auto teams = ask.Records<t_account_team>("all_team_data");
  Need(teams.size() == kTeams, "ERR_NOT_ALLOWED");
  std::set<std::string> known;
  Rows<t_account_warehouse_char> heroes;
  for (const auto& team : teams) {
    for (const auto& sn : {team->main_sn_1, team->main_sn_2, team->main_sn_3, team->sub_sn_1, team->sub_sn_2}) {
      heroes.push_back(MakeRow(account.Hero(sn)));
      // A hero may fight in one of the three teams and there in one place.
      Need(known.insert(sn).second, "ERR_NOT_ALLOWED");
    }
  }
  fair.teams = teams;
  fair.heroes = heroes;
}

}  // namespace

// Asking is enough to bring the fair up to date, since FairOf() does that first.
RULE(CA_CheckSignUpHandler) { answer.code = FairOf(account).signed_up(); }

RULE(CA_SignUpHandler) {
  auto& fair = FairOf(account);
  // Open from one point of the schedule to the other. At "sign_up_end" Decide() pairs the players,
  // and number 0 must be settled by then.
  Need(HasPassed(account, fair, "sign_up_start") && !HasPassed(account, fair, "sign_up_end"), "ERR_NOT_OPEN");
  Need(!fair.signed_up(), "ERR_ALREADY_DONE");
  Need(account.team_level() >= LowestLevel(), "ERR_LEVEL_TOO_LOW");
  TakeTeams(account, ask, fair);
}
// Bouts already fought keep the teams they were fought with; those still to come use the new ones.
RULE(CA_UpdatTeamHandler) {
  auto& fair = FairOf(account);
  Need(fair.signed_up(), "ERR_NOT_ALLOWED");
  TakeTeams(account, ask, fair);
}

RULE(CA_GetTeamDataHandler) {
  Rows<t_cross_arena_team> rows;
  const auto& heroes = account.Get<Warehouse>().account_warehouse_char_rows;
  const auto is_here = [&](const std::string& sn) {
    return std::ranges::any_of(heroes, [&](const auto& hero) { return hero->sn == sn; });
  };
  int number = 0;
  for (const auto& team : FairOf(account).teams) {
    ++number;
    int place = 0;
    for (const auto& sn : {team->main_sn_1, team->main_sn_2, team->main_sn_3, team->sub_sn_1, team->sub_sn_2}) {
      // A hero who has left since is shown as "0", though his copy goes on fighting.
      rows.push_back(MakeRow(t_cross_arena_team{.server_code = kServer,
                                                .guid = account.guid(),
                                                .team_id = number,
                                                .order_id = ++place,
                                                .char_sn = is_here(sn) ? sn : "0",
                                                .team_fight_points = team->fight_points}));
    }
  }
  answer.Set("all_team_data", rows);
}

RULE(CA_GetOthersTeamDataHandler) {
  const auto& fair = FairOf(account);
  const auto codes = ask.Numbers("other_server_codes");
  const auto guids = ask.Texts("other_guids");
  std::vector<std::string> texts;
  for (const auto& guid : guids) {
    // Guids are compared one by one, so the account finds itself here too once it has signed up.
    // Whoever isn't among the sixteen is refused.
    int player = 0;
    while (player < kPlayers && GuidOf(account, fair, player) != guid) ++player;
    Need(player < kPlayers, "ERR_NOT_FOUND");
    texts.push_back(TeamText(account, fair, player));
  }
  // Codes and guids go back as they came, in the same order as the texts, so the three lists fit
  // together.
  answer.Set("all_server_codes", codes);
  answer.Set("all_guids", guids);
  answer.Set("all_team_datas", texts);
}

RULE(CA_GetAllMatchRecordsHandler) {
  const auto& fair = FairOf(account);
  Rows<t_cross_arena_records_all_match> rows;
  for (const auto& bout : fair.bouts) {
    // The account takes part as number 0, and without a sign-up that number is a rival, whose
    // bouts don't belong here.
    if (!fair.signed_up() || !bout.fought() || !bout.Has(0)) continue;
    const auto other = RowOf<t_cross_arena_records_pre_match>(account, fair, bout.left == 0 ? bout.right : bout.left);
    rows.push_back(MakeRow(t_cross_arena_records_all_match{.sn = std::to_string(rows.size() + 1),
                                                           .server_code = kServer,
                                                           .guid = account.guid(),
                                                           .opponent_server_code = other.server_code,
                                                           .opponent_guid = other.guid,
                                                           .win_flag = bout.winner() == 0,
                                                           .team_data = BoutText(account, fair, bout, 0),
                                                           .username_a = account.Get<Life>().username,
                                                           .team_level_a = account.team_level(),
                                                           .vip_a = account.vip(),
                                                           .username_b = other.username,
                                                           .team_level_b = other.team_level,
                                                           .vip_b = other.vip}));
  }
  answer.Set("all_match_records", rows);
}

RULE(CA_GetPreMatchRecordsHandler) {
  const auto& fair = FairOf(account);
  Rows<t_cross_arena_records_pre_match> rows;
  auto through = Ranking(fair, kPoints);
  // Until the first stage is over nobody is through, and the list stays empty.
  through.resize(IsOver(fair, kPoints) ? kThrough : 0);
  for (const auto& score : through) {
    auto row = RowOf<t_cross_arena_records_pre_match>(account, fair, score.player);
    row.win = score.wins;
    row.lose = score.losses;
    row.points = 3 * score.wins;
    row.match_over = 1;
    row.team_data = TeamText(account, fair, score.player);
    rows.push_back(MakeRow(row));
  }
  answer.Set("pre_match_records", rows);
}
RULE(CA_GetSemiFinalMatchRecordsHandler) {
  answer.Set("semifinal_match_records",
             Bracket<t_cross_arena_records_semi_final_match>(account, FairOf(account), kSemiFinal));
}
RULE(CA_GetFinalMatchRecordsHandler) {
  answer.Set("final_match_records", Bracket<t_cross_arena_records_final_match>(account, FairOf(account), kFinal));
}

RULE(CA_GetChampionHandler) {
  const auto& fair = FairOf(account);
  const int player = ChampionOf(fair);
  // No champion yet: the answer goes without "now_champion".
  if (player == kNobody) return;
  auto champion = RowOf<t_cross_arena_champion>(account, fair, player);
  for (int team = 0; team < kTeams; ++team)
    champion.total_fight_points += Strength(TeamOf(account, fair, player, team));
  champion.team_data = TeamText(account, fair, player);
  answer.Set("now_champion", champion);
}

RULE(CA_BetHandler) {
  auto& fair = FairOf(account);
  const int round = ask.Number("round_id", 1, 5), match = ask.Number("match_id", 1), side = ask.Number("pos_id", 1, 2);
  const auto& bout = Find(fair, kFinal, round, match);
  // A bout without players, the fifth round that wasn't needed, takes no bets. It would never be
  // settled.
  Need(!bout.fought() && bout.left != kNobody, "ERR_NOT_OPEN");
  // One bet for a bout, whichever side it was on.
  for (const auto& bet : fair.bets) Need(!IsBet(*bet, bout), "ERR_ALREADY_DONE");
  account.Pay("game_money", Cost());
  fair.bets.push_back(MakeRow(t_cross_arena_bet_records{.server_code = kServer,
                                                        .guid = account.guid(),
                                                        .group_id = kGroup,
                                                        .round_id = round,
                                                        .match_id = match,
                                                        .pos_id = side}));
}
RULE(CA_GetBetRecordsHandler) { answer.Set("bet_record_data", FairOf(account).bets); }

// FairOf() has decided the bouts that are due before PayBets() looks at them.
RULE(CA_CheckBetBonusHandler) { PayBets(account, FairOf(account)); }

RULE(CA_CheckMatchRewardHandler) {
  auto& fair = FairOf(account);
  const int paid = fair.paid;
  PayStages(account, fair);
  // 1 if this call has settled a stage and the account takes part, which is not the same as having
  // won something.
  answer.code = fair.paid > paid && fair.signed_up();
  // Results of finished stages are sent at each request, not just when they are paid.
  if (const auto result = ResultOf(fair, kPoints)) answer.Set("pre_match_result", result);
  if (const auto result = ResultOf(fair, kSemiFinal)) answer.Set("semifinal_match_result", result);
  if (const auto result = ResultOf(fair, kFinal)) answer.Set("final_match_result", result);
}

// The call alone does the work: prizes and bets of a fair that is past go out by letter, even if
// its pages are not opened again.
DAILY(Fair) { FairOf(account); }

}  // namespace peer
