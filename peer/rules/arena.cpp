// The ranked arena: 41 places, the account on one of them. Whoever beats somebody better takes his place.
#include "peer/rules/arena.h"

#include "engine/formats/Text.h"
#include "game/data/records/arenas.h"
#include "peer/Table.h"
#include "peer/rules/letters.h"
#include "peer/rules/missions.h"
#include "peer/rules/teams.h"

namespace peer {

namespace {

// Keeps the account's place in a ranking where the rivals have no stored places: each one's place
// follows from his number and from where the account stands. A fight goes in steps: rivals are
// offered, one is challenged and gets a key, and the result is taken against that key. The state
// of this is one Standing record, shared by the handlers, the functions for other topics and the
// daily payment. When the account's place changes, rivals move too, so the offered places are
// dropped.
const Table<t_pvpb_rewards> kPrizes("PVPB_GetRewardList_Handler", "rewards");

constexpr int kPlaces = kRivals + 1;
constexpr int kSeconds = 30;   // until there can be other rivals
constexpr int kApplause = 30;  // for a win; a third of it for a try

// Places count from 1, the best, to kPlaces, so a smaller number is better and a new account
// starts last.
struct Standing {
  RECORD(Standing)
  FIELD(int, place) = kPlaces;
  FIELD(int, best) = kPlaces;
  FIELD(int, fights);
  FIELD(int, fights_paid);  // that were over when the last evening paid
  FIELD(int, streak);
  FIELD(std::string, last_fight);
  FIELD(std::vector<int>, offered);  // places
  FIELD(std::string, offered_at);
  FIELD(std::string, key);  // of the last challenge
  FIELD(bool, in_duel);     // that it has led to
  FIELD(std::string, opponent);
  FIELD(bool, avenges);            // a letter
  FIELD(std::string, avenged_on);  // he may be fought though he was not offered
};

// The others stand by their numbers, around the account.
int NumberAt(const Standing& mine, int place) { return place < mine.place ? place - 1 : place - 2; }
// The way back from NumberAt; the two must be changed together. With the account on 10, number 8
// stands on 9 and number 9 on 11: the account's own place is jumped over.
int PlaceOf(Account& account, const std::string& guid) {
  const int number = NumberOf(guid) - NumberOf(Rival(account, 0).guid);
  return number + 1 < account.Get<Standing>().place ? number + 1 : number + 2;
}

t_pvpb_groupdata Line(const Player& player, int place) {
  const auto& leader = *player.heroes[0];
  return {.guid = player.guid,
          .team_lv = std::to_string(player.level),
          .fight_points = std::to_string(player.team.fight_points),
          .main_sn_1 = leader.sn,
          .username = player.username,
          .cid = leader.cid,
          .rank = std::to_string(leader.rank),
          .star = std::to_string(leader.star),
          .level = std::to_string(leader.level),
          .strengthen = std::to_string(leader.strengthen),
          .force_id = std::to_string(player.force),
          .pvp_ranking = std::to_string(place)};
}

Rows<t_pvpb_groupdata> Lines(Account& account, int from, int end) {
  const auto& mine = account.Get<Standing>();
  Rows<t_pvpb_groupdata> lines;
  for (int place = std::max(from, 1); place < std::min(end, kPlaces + 1); ++place) {
    const bool own = place == mine.place;
    // NumberAt would name a rival even for the account's own place, so that one is told apart
    // first.
    const auto player = own ? Self(account, TEAM_TYPE::PVPB_TEAM) : Rival(account, NumberAt(mine, place));
    lines.push_back(MakeRow(Line(player, place)));
  }
  return lines;
}

// Three near the account's place; better ones, as long as there are any.
void Offer(Account& account, Standing& mine) {
  // From place 41 this gives 28 to 33, from place 5 it gives 2 to 7, from place 1 it gives 1 to 6.
  // Without the account's own place at least five are left for the three that are needed.
  const int best = std::max(1, mine.place - std::max(3, mine.place / 3)), worst = std::min(kPlaces, best + 5);
  std::vector<int> near;
  for (int place = best; place <= worst; ++place) {
    if (place != mine.place) near.push_back(place);
  }
  std::ranges::shuffle(near, account.chance);
  near.resize(3);
  mine.offered = near;
  mine.offered_at = account.Today();
}

// The applause for it. A revenge counts for nothing but the place.
int EndDuel(Account& account, bool won) {
  auto& mine = account.Get<Standing>();
  // Without a key no second result is taken for this duel.
  mine.key.clear();
  mine.in_duel = false;
  // An empty purse pays nothing here instead of stopping the end of the duel.
  account.Pay("pvp_ap", std::min(account.Amount("pvp_ap"), 1));
  if (mine.avenges) {
    mine.avenged_on.clear();
  } else {
    ++mine.fights;
    mine.streak = won ? mine.streak + 1 : 0;
  }
  // PlaceOf reckons from the account's present place, so it has to be asked before that changes.
  // Beating somebody who stands lower moves nobody.
  if (const int place = PlaceOf(account, mine.opponent); won && place < mine.place) {
    mine.place = place;
    // The list holds places, and those between the old and the new one have changed hands.
    mine.offered.clear();
  }
  constexpr int kBestPlace = 49;
  if (mine.place < mine.best) SetCounter(account, kBestPlace, mine.best = mine.place);
  const int applause = mine.avenges ? 0 : won ? kApplause : kApplause / 3;
  account.Gain("arena_coin", applause);
  Did(account, deeds::kFightInArena);
  if (won) Did(account, deeds::kWinInArena);
  return applause;
}

}  // namespace

// The winner is the rival right behind, and he is looked up before the place changes. From 10,
// number 9 on place 11 wins, the account falls to 11, 12 or 13, and by NumberAt number 9 then
// stands on 10.
std::optional<Player> LosePlace(Account& account) {
  auto& mine = account.Get<Standing>();
  if (mine.place == kPlaces) return std::nullopt;
  const auto winner = Rival(account, NumberAt(mine, mine.place + 1));
  mine.place = std::min(kPlaces, mine.place + account.Draw(1, 4));  // others use the moment
  mine.offered.clear();
  return winner;
}
void EnterDuel(Account& account) {
  auto& mine = account.Get<Standing>();
  mine.in_duel = !mine.key.empty();
}
// EndDuel clears the mark, so calling this again costs nothing more.
void EndLeftDuel(Account& account) {
  if (account.Get<Standing>().in_duel) EndDuel(account, false);
}
void ExpectRevenge(Account& account, const std::string& guid) { account.Get<Standing>().avenged_on = guid; }

RULE(PVPB_GetMyData_Handler) {
  const auto& mine = account.Get<Standing>();
  const auto& team = account.Team(TEAM_TYPE::PVPB_TEAM);
  // An arena team without a leader has no hero to show, so the leader of the stage team stands in.
  const auto& leader = account.Hero((team.HasNoLeader() ? account.Team(TEAM_TYPE::STAGE_TEAM) : team).main_sn_1);
  answer.Set("pvp_group", 1);
  answer.Set("data", t_pvpb_mydata{.guid = account.guid(),
                                   .pvp_group = 1,
                                   .match_counter = mine.fights,
                                   .win_in_a_row = mine.streak,
                                   .pvp_ranking = mine.place,
                                   .best_pvp_ranking = mine.best,
                                   .team_lv = account.team_level(),
                                   .fight_points = MightOf(account, TEAM_TYPE::PVPB_TEAM),
                                   .main_sn_1 = team.main_sn_1,
                                   .username = account.Get<Life>().username,
                                   .cid = leader.cid,
                                   .level = std::to_string(leader.level),
                                   .group_user_cnt = kPlaces});
  answer.Set("match_time", mine.last_fight);
}

RULE(PVPB_GetGroupData_Handler) {
  const int place = account.Get<Standing>().place;
  answer.Set("top10", Lines(account, 1, 11));
  answer.Set("up10", Lines(account, place - 10, place));
  answer.Set("down10", Lines(account, place + 1, place + 11));
}

RULE(PVPB_GetMyOpponent_Handler) {
  auto& mine = account.Get<Standing>();
  // The same three stay until the client asks for others or the account's place changes.
  if (ask.Number("refresh", 0, 1) == 1 || mine.offered.empty()) Offer(account, mine);
  Rows<t_pvpb_groupdata> rivals;
  for (const int place : mine.offered) rivals.push_back(MakeRow(Line(Rival(account, NumberAt(mine, place)), place)));
  answer.Set("refresh_timer_interval", kSeconds);
  answer.Set("match_opponents", t_pvpb_match_opponent{.guid = account.guid(),
                                                      .refresh_time = mine.offered_at,
                                                      .opponent_guid_1 = rivals[0]->guid,
                                                      .opponent_guid_2 = rivals[1]->guid,
                                                      .opponent_guid_3 = rivals[2]->guid});
  answer.Set("match_opponents_data", rivals);
}

RULE(PVPB_GetOpponentTeamData_Handler) {
  const auto& guid = ask.Text("guid");
  Bring(answer, guid == account.guid() ? Self(account, TEAM_TYPE::PVPB_TEAM) : Rival(account, guid));
}

RULE(PVPB_GetOpponentCharData_Handler) {
  auto& mine = account.Get<Standing>();
  const auto& guid = ask.Text("opponent_guid");
  const auto rival = Rival(account, guid);
  const bool offered = std::ranges::find(mine.offered, PlaceOf(account, guid)) != mine.offered.end();
  Need(offered || mine.avenged_on == guid, "ERR_NOT_ALLOWED");
  // Only looked at here: EndDuel takes the point, whether the duel is won, lost or left.
  Need(account.Amount("pvp_ap") > 0, "ERR_NOT_ENOUGH");
  // A new challenge replaces the key of the one before, whose result is then refused. Leaving
  // counts as a defeat only after EnterDuel.
  mine.key = "arena-" + account.NewSerial();
  mine.in_duel = false;
  mine.opponent = guid;
  mine.avenges = ask.Text("revenge") != "0";
  answer.code = 0;
  answer.Set("stage_key", mine.key);
  BringToFight(answer, rival);
}

RULE(PVPB_SaveMatchResult_Handler) {
  auto& mine = account.Get<Standing>();
  // The result must belong to the last challenge. EndDuel empties the key, so the same result is
  // refused the second time, and the check for an empty key keeps a request without one from
  // matching.
  Need(!mine.key.empty() && ask.Text("stage_key") == mine.key && ask.Text("opponent_guid") == mine.opponent,
       "ERR_NOT_ALLOWED");
  const int applause = EndDuel(account, ask.Number("match_result", -1, 1) == 1);
  answer.code = 1;
  answer.Set("match_time", mine.last_fight = account.Today());
  answer.Set("match_logs", Join(",", account.guid(), mine.opponent, applause, mine.fights, mine.streak, mine.place));
}

// The evening has paid for the place of whoever has fought for it.
DAILY(Arena) {
  // Points above the maximum are kept, and fewer are filled up to it.
  account.SetAmount("pvp_ap", std::max(account.Amount("pvp_ap"), account.Amount("pvp_ap_max")));
  auto& mine = account.Get<Standing>();
  // The count is compared and stored in one step: with 7 fights paid and 7 fought nothing is sent;
  // with 8 fought the prize goes out and 8 is stored. Revenges do not raise the count.
  if (std::exchange(mine.fights_paid, mine.fights) == mine.fights) return;
  for (const auto& band : kPrizes.rows()) {
    if (mine.place < engine::ToInt(band.place_1) || mine.place > engine::ToInt(band.place_2)) continue;
    Deliver(account, {.mail_tag = MAIL_TYPE::REWARD_PVPB,
                      .mail_subject = "<MAIL_17_SUBJECT>",
                      .package_id = engine::ToInt(band.reward_package_id)});
  }
}

}  // namespace peer
