// The three forces: who belongs to them, who sits in front, and what is on their boards.
#include "peer/rules/forces.h"

#include "peer/Tables.h"
#include "peer/rules/letters.h"
#include "peer/rules/teams.h"

namespace peer {

namespace {

const Table<t_force_mission_data> kChores("GetStaticTable_Stage", "force_mission_data_rows");
const Table<t_game_force_data> kForceConstants("GetStaticTable_Stage", "game_force_data_rows");
const Table<t_market_shop_data> kGoods("GetMarketShopDataHandler", "market_shop_rows");

constexpr int kForces = 3;
constexpr int kMembers = 24;      // of each, besides the account
constexpr int kFirstMember = 60;  // they take turns
constexpr int kLeaders = 3;
constexpr int kWarMission = 3;  // a type of chores
constexpr long kHour = 3600;
// Longer than the six hours the others need, so a chore is done before its time is over even if
// the account never helps.
constexpr long kChoreTime = 8 * kHour;
constexpr long kOthersNeed = 6 * kHour;  // to do it without the account

int Constant(const std::string& name) { return kForceConstants.Get(&t_game_force_data::_name, name)._value; }

// What the account has done for others today.
struct ForceManners {
  RECORD(ForceManners)
  FIELD(std::vector<std::string>, worshipped);
  FIELD(std::vector<int>, greetings);
};

// A chore keeps only when it began and what the account added. The others' share is worked out
// from the clock in DoneOf, so nothing has to run in between.
struct Chore {
  RECORD(Chore)
  FIELD(int, mission);
  FIELD(int, release_type);  // 1: there is always one; 2: a leader has put it up
  FIELD(int, rank) = 1;
  FIELD(long, since);
  FIELD(int, helped);  // by the account
  FIELD(bool, paid);
};
// The two lists end differently: chores go by their own clock and when the account changes force,
// while in_war goes at the daily turn.
struct ForceBoard {
  RECORD(ForceBoard)
  FIELD(std::vector<Chore>, chores);
  FIELD(Rows<t_account_force_mission_records>, in_war);
};

// Forces count from 1 and places from 0. Force 2 at place 1 is 60 + 3 * 1 + 2 - 1 = 64. PlaceOf
// and MeritOf turn this around, so they must change along with it.
int NumberAt(int force, int place) { return kFirstMember + kForces * place + force - 1; }

// Puts the account into a force, unless that force leads the standing. The check comes before
// anything is changed. The membership row is built anew, so merit, fights and wins start over.
void Join(Account& account, int force) {
  for (const auto& standing : StandingOfForces(account)) {
    Need(standing->force_id != force || standing->ranking > 1, "ERR_LIMIT_REACHED");  // there is no chair left
  }
  auto& mine = account.Get<Force>().force_data;
  // Read before the row is replaced, as the highest merit is the one figure that outlives a change
  // of force.
  const int highest = mine ? mine->max_force_feat_point : 0;
  mine = MakeRow(t_account_force{
      .guid = account.guid(), .force_id = force, .max_force_feat_point = highest, .join_time = account.Today()});
  // These chores belonged to the force that is left. The war missions in in_war stay as they are.
  account.Get<ForceBoard>().chores.clear();
}

const t_force_mission_data& MissionOf(const Chore& chore) {
  return kChores.Get(&t_force_mission_data::id, chore.mission);
}
// The others' work grows evenly with time, and the account's help is added on top. With 30 wanted,
// 2 hours gone and 5 helped, it is 5 + 30 * 7200 / 21600 = 15. The result stops at what is wanted,
// so helped itself may run past it.
int DoneOf(Account& account, const Chore& chore) {
  const int wanted = MissionOf(chore).target_amount;
  const long time = std::min(account.Now() - chore.since, kChoreTime);
  return static_cast<int>(std::min<long>(wanted, chore.helped + wanted * time / kOthersNeed));
}

// The next one of the house's own follows when the last one's time is over.
std::vector<Chore>& ChoresOf(Account& account) {
  // Tidies the board before handing it out, so callers see the chores as of now. It may erase and
  // append, so no reference to a chore may be kept across a call.
  auto& chores = account.Get<ForceBoard>().chores;
  const auto own = kChores.All(&t_force_mission_data::type, 1);
  // A chore whose time is over but which is not paid yet has to stay, or CheckForceMissionHandler
  // could no longer pay it.
  std::erase_if(chores, [&](const Chore& chore) { return account.Now() - chore.since >= kChoreTime && chore.paid; });
  // Being paid does not matter here: a chore finished early still holds its place until its eight
  // hours are over, so the house can't be made to hand out the next one sooner.
  const bool standing = std::ranges::any_of(
      chores, [&](const Chore& chore) { return chore.release_type == 1 && account.Now() - chore.since < kChoreTime; });
  if (!standing) {
    // The clock picks the chore: in turn 7, with 5 rows of type 1, it is the one at index 2. The
    // table needs at least one such row, as the turn is divided by their number.
    const long turn = account.Now() / kChoreTime;
    chores.push_back({.mission = own.at(turn % own.size())->id, .release_type = 1, .since = account.Now()});
  }
  return chores;
}

// The package is the same for any rank; the rank only travels along in the letter.
void Thank(Account& account, const t_force_mission_data& mission, int rank = 1) {
  Deliver(account, {.mail_tag = MAIL_TYPE::REWARD_FORCE_MISSION,
                    .mail_subject = "<MAIL_19_SUBJECT>",
                    .extra_rank = rank,
                    .package_id = mission.reward_package_id});
}

// Finds the row of this kind or starts one at zero, with the wanted amount copied from the table.
// There is thus one row for a kind, and callers may count on the reference they get.
t_account_force_mission_records& WarMission(Account& account, int kind) {
  auto& missions = account.Get<ForceBoard>().in_war;
  for (const auto& mission : missions) {
    if (mission->mission_type == kind) return *mission;
  }
  const auto& wanted = kChores.Get(&t_force_mission_data::type, kWarMission, &t_force_mission_data::target_type, kind);
  missions.push_back(MakeRow(t_account_force_mission_records{account.guid(), kind, 0, wanted.target_amount}));
  return *missions->back();
}

}  // namespace

// ---- What other topics ask

int PercentOf(int rank) { return rank > 1 ? Constant("force_mission_rank_" + std::to_string(rank) + "_bouns") : 100; }

// Doubles as the check that the account has a force: no row and a force_id of 0 are both refused.
// Callers use the result without looking again.
t_account_force& MembershipOf(Account& account) {
  const auto& force = account.Get<Force>().force_data;
  Need(force && force->force_id > 0, "ERR_NOT_ALLOWED");
  return *force;
}

// For those who may ask without a force: they get 0, where MembershipOf would refuse.
int OwnMerit(Account& account) {
  const auto& force = account.Get<Force>().force_data;
  return force ? force->force_feat_point : 0;
}
// Merit gained here also lifts the whole force, since StandingOfForces adds the account's merit to
// its sum.
void GainMerit(Account& account, int merit) {
  auto& mine = MembershipOf(account);
  mine.force_feat_point += merit;
  mine.max_force_feat_point = std::max(mine.max_force_feat_point, mine.force_feat_point);
  account.Log("+feat_point", merit);
}

// The first ones work hardest.
int MeritOf(Account& account, const Player& player) {
  constexpr int kAll = kForces * kMembers, kDays = 50;  // until it has doubled
  // The place among the people of all three forces, from 0 to 71. The first has 8 * 72 * 72 / 9 =
  // 4608 on day 0 and 9216 on day 50. Anybody outside that range has no merit.
  const int place = NumberOf(player.guid) - kFirstMember;
  if (place < 0 || place >= kAll) return 0;
  return 8 * (kAll - place) * (kAll - place) / 9 * (kDays + DaysOfTown(account)) / kDays;
}
Player Member(Account& account, int force) { return Person(account, NumberAt(force, account.Draw(0, kMembers))); }

// Number 67 belongs to force 2 and sits at (67 - 60) / 3 + 1 = 3, or at 4 if the account is of the
// same force and has at least as much merit. At a tie the account goes first, just as in the other
// PlaceOf.
int PlaceOf(Account& account, const Player& player) {
  const int merit = MeritOf(account, player);
  if (merit == 0) return 0;
  const auto& mine = account.Get<Force>().force_data;
  const bool behind = mine && mine->force_id == player.force && mine->force_feat_point >= merit;
  return (NumberOf(player.guid) - kFirstMember) / kForces + 1 + behind;
}
// Counts from the top until somebody has no more merit than the account. That works because merit
// falls from place to place. The result is 1 to 25.
int PlaceOf(Account& account) {
  const auto& mine = MembershipOf(account);
  const int merit = mine.force_feat_point;
  int place = 1;
  while (place <= kMembers && MeritOf(account, Person(account, NumberAt(mine.force_id, place - 1))) > merit) ++place;
  // Without merit there is no place: 0 keeps the account off the list of members and away from
  // what leaders may do.
  return merit > 0 ? place : 0;
}

// The others come already sorted by merit, so the account is only put in where PlaceOf says, and
// there are 24 rows or 25.
Rows<t_force_ranking> MembersOf(Account& account) {
  const auto& mine = MembershipOf(account);
  Rows<t_force_ranking> members;
  for (int i = 0; i < kMembers; ++i) {
    const auto player = Person(account, NumberAt(mine.force_id, i));
    members.push_back(MakeRow(t_force_ranking{.guid = player.guid,
                                              .cid = player.heroes[0]->cid,
                                              .vip = player.vip,
                                              .team_level = player.level,
                                              .fight_points = player.team.fight_points,
                                              .force_feat_point = MeritOf(account, player),
                                              .username = player.username}));
  }
  // Place 25 puts the account right behind the last of the 24, which is still a valid spot to
  // insert at.
  if (const int place = PlaceOf(account)) {
    const auto& team = account.Team(TEAM_TYPE::STAGE_TEAM);
    members->insert(members->begin() + place - 1,
                    MakeRow(t_force_ranking{.guid = account.guid(),
                                            .cid = account.Hero(team.main_sn_1).cid,
                                            .vip = account.vip(),
                                            .team_level = account.team_level(),
                                            .fight_points = MightOf(account, TEAM_TYPE::STAGE_TEAM),
                                            .force_feat_point = mine.force_feat_point,
                                            .username = account.Get<Life>().username}));
  }
  int place = 0;
  // Numbered only now, because the account has moved those behind it down by one.
  for (const auto& member : members) member->force_rank = ++place;
  return members;
}

// On each day another one does most, minute by minute while the war goes on.
Rows<t_force_battle_ranking> StandingOfForces(Account& account) {
  // What a force earns in one day's war. The forces swap these around, so over three days each
  // gets 2700 and none of them runs away with it.
  constexpr std::array kMerits{1300, 900, 500};
  constexpr int kBefore = 42000, kMeritOfFight = 50;
  const int start = Constant("force_battle_start_time"), end = Constant("force_battle_end_time");
  constexpr int kMorning = 5 * 60;  // until then it is still the day of the last war
  // Minutes run from 300 to 1739 here. Two in the morning becomes 1560, which lies past the end of
  // the war and counts it as fully fought, where a plain 120 would count as not begun.
  const int minute = (account.Now() / 60 - kMorning) % 1440 + kMorning;
  // Stays 0 before the war and at its full length afterwards, so today's merit grows only in
  // between.
  const int fought = std::clamp(minute, start, end) - start;
  const int today = DaysOfTown(account);
  Rows<t_force_battle_ranking> forces;
  const auto& mine = account.Get<Force>().force_data;
  for (int id = 1; id <= kForces; ++id) {
    int merit = kBefore + (mine && mine->force_id == id ? mine->force_feat_point : 0);
    // Past days count in full. Starting at -1 keeps the index from going below 0 for force 1. On
    // day 0 that force has 42000 + 1300 = 43300 before the war and 43300 + 900 / 2 = 43750 halfway
    // through.
    for (int day = -1; day < today; ++day) merit += kMerits[(id + day) % kForces];
    merit += kMerits[(id + today) % kForces] * fought / (end - start);
    const t_force_battle_ranking force{id, merit, merit / kMeritOfFight};
    forces.push_back(MakeRow(force));
  }
  // Most merit first, and at a tie the lower id. Join, ForceJoinHandler and
  // CheckForceBalanceHandler rely on this order for who leads and who is last.
  std::ranges::stable_sort(*forces, std::greater(), [](const auto& force) { return force->total_force_feat_point; });
  int ranking = 0;
  for (const auto& force : forces) force->ranking = ++ranking;
  return forces;
}

// May be called whether or not the account has a force; without one nothing happens.
void HelpForce(Account& account, int kind, int times) {
  const auto& force = account.Get<Force>().force_data;
  if (!force || force->force_id == 0) return;
  // Goes through the board as it is, without ChoresOf, so helping does not start a new chore. One
  // deed counts for each running chore of its kind.
  for (auto& chore : account.Get<ForceBoard>().chores) {
    if (MissionOf(chore).target_type == kind && account.Now() - chore.since < kChoreTime) chore.helped += times;
  }
}

// The number of the deed is the target_type of the mission. The count is not capped, so whoever
// reads it compares with >=.
void DidInWar(Account& account, WarDeed deed) { ++WarMission(account, deed).cur_value; }

// ---- Membership

RULE(GetAccountForceDataHandler) {
  auto& force = account.Get<Force>();
  if (!force.force_data || force.force_data->force_id == 0) return;  // 0: none
  // Has to come first: a fight that was left counts as lost and breaks the winning streak, and the
  // answer below should show that already.
  EndLeftFight(account);
  auto& mine = *force.force_data;
  // The place is stored, not only shown: the daily prize of the war goes by the force_rank that
  // was last written here.
  mine.force_rank = mine.force_battle_ranking = PlaceOf(account);
  mine.max_force_feat_point = std::max(mine.max_force_feat_point, mine.force_feat_point);
  answer.code = 1;
  answer.Set("force_data", mine);
  answer.Set("win_times_reward_record", force.win_times_reward_record);
  answer.Set("ranking_reward_record", force.ranking_reward_record);
}

// The one that comes last has a present for newcomers.
RULE(ForceJoinHandler) {
  const int force = ask.Number("force_id", 1, kForces);
  const auto& mine = account.Get<Force>().force_data;
  Need(!mine || mine->force_id == 0, "ERR_ALREADY_DONE");
  const bool last = StandingOfForces(account)->back()->force_id == force;
  Join(account, force);
  if (!last) return;
  Deliver(account, {.mail_tag = MAIL_TYPE::REWARD_FORCE_MISSION,
                    .mail_subject = "<MAIL_19_SUBJECT>",
                    .extra_type = MARKET_COST_TYPE::GOLD,
                    .extra_num = 100});
}

RULE(ForceDefectionHandler) {
  const int force = ask.Number("force_id", 1, kForces);
  // Somebody without a force is refused by MembershipOf and has to join instead.
  Need(MembershipOf(account).force_id != force, "ERR_ALREADY_DONE");
  account.Pay("force_defect_point", 1);
  Join(account, force);
}

RULE(ForceBuyDefectionPointHandler) {
  constexpr int kFarewells = 12;
  account.Pay("game_gold", kGoods.Get(&t_market_shop_data::shop_id, kFarewells).shop_item_cost_value);
  account.Gain("force_defect_point", 1);
}

// Names the force in front, the same one that Join refuses.
RULE(CheckForceBalanceHandler) { account.Log("block-force-id", StandingOfForces(account)->front()->force_id); }

// ---- Rankings

RULE(GetForceBattleRankingHandler) { answer.Set("data_rows", StandingOfForces(account)); }
RULE(GetForceRankingHandler) { answer.Set("data_rows", MembersOf(account)); }
RULE(GetForceTopRankingHandler) {
  constexpr std::size_t kWithOffices = 18;
  auto members = MembersOf(account);
  // The smaller number is taken because a resize beyond the list would add empty rows.
  members->resize(std::min(members.size(), kWithOffices));
  answer.Set("data_rows", members);
}

RULE(GVG_GetOpponentTeamData_Handler) {
  const auto& guid = ask.Text("guid");
  // The account is not one of the numbered people, so its own team is put together by Self.
  if (guid == account.guid()) return Bring(answer, Self(account, TEAM_TYPE::STAGE_TEAM));
  Bring(answer, Person(account, guid));
}

// ---- Manners

RULE(GetForceWorshipRecordHandler) {
  Rows<t_account_force_worship_record> rows = std::vector<Row<t_account_force_worship_record>>();
  for (const auto& guid : account.Get<ForceManners>().worshipped) {
    rows.push_back(MakeRow(t_account_force_worship_record{account.guid(), guid, 1}));
  }
  answer.Set("data_rows", rows);
}
RULE(ForceWorshipHandler) {
  // The rank points into the list of this moment, in which the account may sit, too. Held by
  // value, as the list is gone after this line.
  const auto leader = MembersOf(account)[ask.Number("worship_rank", 1, kLeaders) - 1];
  const bool deep = ask.Number("worship_type", 0, 1) == 1;
  Need(leader->guid != account.guid(), "ERR_NOT_ALLOWED");
  auto& done = account.Get<ForceManners>().worshipped;
  // Remembered by guid and not by rank, so the same leader can't be worshipped twice a day after a
  // change of places.
  Need(std::ranges::find(done, leader->guid) == done.end(), "ERR_ALREADY_DONE");
  done.push_back(leader->guid);
  if (deep) account.Pay("game_gold", Constant("force_worship_rank_2_cost"));
  account.Gain("game_ap", Constant(deep ? "force_worship_rank_2_ap" : "force_worship_ap"));
  if (deep) account.Gain("force_inspire", Constant("force_worship_rank_2_drum"));
}

RULE(GetForceGreetingsRecordHandler) {
  Rows<t_account_force_greetings_record> rows = std::vector<Row<t_account_force_greetings_record>>();
  for (const int kind : account.Get<ForceManners>().greetings) {
    rows.push_back(MakeRow(t_account_force_greetings_record{account.guid(), kind, 1}));
  }
  answer.Set("data_rows", rows);
}
// Each kind works once a day. The first is free, the second costs money and the third gold, and
// GainMerit refuses whoever has no force.
RULE(ForceGreetingsHandler) {
  enum { kHello = 1, kTea, kRound };
  const int kind = ask.Number("greetings_rank", kHello, kRound);
  auto& done = account.Get<ForceManners>().greetings;
  Need(std::ranges::find(done, kind) == done.end(), "ERR_ALREADY_DONE");
  done.push_back(kind);
  if (kind == kTea) account.Pay("game_money", Constant("force_greetings_2_cost"));
  if (kind == kRound) account.Pay("game_gold", Constant("force_greetings_3_cost"));
  GainMerit(account, Constant("force_greetings_" + std::to_string(kind) + "_merit"));
}

// War missions that are done but not collected are paid by letter before the list is emptied. A
// flag of 1 means that GetAccountForceMissionRewardHandler has paid already. The chores are left
// alone, as they end by their own clock.
DAILY(Forces) {
  account.Get<ForceManners>() = {};
  auto& missions = account.Get<ForceBoard>().in_war;
  for (const auto& mine : missions) {
    if (mine->cur_value < mine->condition || mine->flag == 1) continue;
    const auto& mission =
        kChores.Get(&t_force_mission_data::type, kWarMission, &t_force_mission_data::target_type, mine->mission_type);
    Thank(account, mission);
  }
  missions = {};
}

// ---- The board

RULE(GetCustomForceMissionListHandler) {
  Rows<t_force_mission_data> missions;
  for (const auto& mission : kChores.rows()) {
    if (mission.type != kWarMission) missions.push_back(MakeRow(mission));
  }
  answer.Set("mission_ids", missions);
}

RULE(GetForceMissionRecordsHandler) {
  Rows<t_force_mission_records> rows = std::vector<Row<t_force_mission_records>>();
  const auto& force = account.Get<Force>().force_data;
  // Without a force the list stays empty, and ChoresOf is not asked, so no chore begins.
  if (force && force->force_id > 0) {
    for (const auto& chore : ChoresOf(account)) {
      if (account.Now() - chore.since >= kChoreTime) continue;  // it only waits to be paid
      const auto& mission = MissionOf(chore);
      rows.push_back(MakeRow(t_force_mission_records{.force_id = force->force_id,
                                                     .release_type = chore.release_type,
                                                     .mission_id = chore.mission,
                                                     .mission_type = mission.type,
                                                     .mission_rank = chore.rank,
                                                     .cur_value = DoneOf(account, chore),
                                                     .condition = mission.target_amount,
                                                     .limit_time = Account::TimeText(chore.since + kChoreTime)}));
    }
  }
  answer.Set("data_rows", rows);
}

// The first three decide. One at a time.
RULE(ReleaseCustomForceMissionHandler) {
  const int rank = ask.Number("mission_rank", 1, 3);
  const auto& mission = kChores.Get(&t_force_mission_data::id, ask.Number("mission_id"));
  const int place = PlaceOf(account);
  Need(mission.type != kWarMission && place > 0 && place <= kLeaders, "ERR_NOT_ALLOWED");
  auto& chores = ChoresOf(account);
  for (const auto& chore : chores) {
    const bool runs = account.Now() - chore.since < kChoreTime;
    // A running chore of a leader blocks any other. The house's own blocks only the same mission,
    // so the board never runs one mission twice at a time.
    Need(!runs || (chore.release_type == 1 && chore.mission != mission.id), "ERR_ALREADY_DONE");
  }
  if (rank > 1) account.Pay("game_money", Constant("force_mission_rank_" + std::to_string(rank) + "_cost"));
  chores.push_back({.mission = mission.id, .release_type = 2, .rank = rank, .since = account.Now()});
}

// What is done is paid by letter.
RULE(CheckForceMissionHandler) {
  const auto& force = account.Get<Force>().force_data;
  if (!force || force->force_id == 0) return;
  for (auto& chore : ChoresOf(account)) {
    const auto& mission = MissionOf(chore);
    // Chores whose time is over are looked at as well. By then the others alone have done enough,
    // so one that nobody collected is still paid at the next check.
    if (chore.paid || DoneOf(account, chore) < mission.target_amount) continue;
    // Marked, not erased: until its time is over the chore stays on the board and keeps its place.
    chore.paid = true;
    Thank(account, mission, chore.rank);
  }
}

// ---- The war's own missions

RULE(GetAccountForceMissionRecordsHandler) {
  // Makes the missing rows, so missions that nobody has worked on yet are shown at zero.
  for (const auto* mission : kChores.All(&t_force_mission_data::type, kWarMission)) {
    WarMission(account, mission->target_type);
  }
  answer.Set("data_rows", account.Get<ForceBoard>().in_war);
}
RULE(GetAccountForceMissionRewardHandler) {
  const int kind = ask.Number("mission_type");
  auto& mine = WarMission(account, kind);
  Need(mine.cur_value >= mine.condition, "ERR_NOT_OPEN");
  // The flag is set only after the check above has passed, so asking too early does not use up the
  // reward. It also keeps the daily turn from paying again.
  Need(std::exchange(mine.flag, 1) == 0, "ERR_ALREADY_DONE");
  const auto& mission = kChores.Get(&t_force_mission_data::type, kWarMission, &t_force_mission_data::target_type, kind);
  account.Reward(MARKET_COST_TYPE::PACKAGE, mission.reward_package_id, 1);
}

}  // namespace peer
