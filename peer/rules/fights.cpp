// Fights against stages: who may begin one, and what it pays.
#include "peer/rules/fights.h"

#include "engine/formats/Text.h"
#include "game/data/records/social.h"
#include "peer/Players.h"
#include "peer/Tables.h"
#include "peer/rules/forces.h"
#include "peer/rules/letters.h"
#include "peer/rules/missions.h"
#include "peer/rules/tutorial.h"

namespace peer {

namespace {

// The stage tables below are matched on chapter, stage and rank together, apart from the item
// lists, which go by group_id, and the chapter rewards, which go by chapter and rank.
const Table<t_event_stage_data> kEvents("GetEventStageDataHandler", "event_stage_data");
const Table<t_stage_reward_slot> kSlots("GetStaticTable_Stage", "stage_reward_slot");
const Table<t_stage_reward_group_prop> kGroups("GetStaticTable_Stage", "stage_reward_group_prop");
const Table<t_stage_reward_group_prop_rare> kRareGroups("GetStaticTable_Stage", "stage_reward_group_prop_rare");
const Table<t_stage_reward_group_items> kGroupItems("GetStaticTable_Stage", "stage_reward_group_items");
const Table<t_stage_first_clear_reward> kFirstClears("GetStaticTable_Stage", "stage_first_clear_reward");
const Table<t_stage_fullstar_reward_data> kFullStars("GetStaticTable_Stage", "stage_fullstar_reward");
const Table<t_chapter_reward> kChapters("GetStaticTable_Stage", "chapter_reward");
const Table<t_daily_boss_rewards> kBossRewards("GetStaticTable_Stage", "daily_boss_rewards");

// The most stars a fight can report, and what quick play, the full-star reward and the chapter
// reward ask for.
constexpr int kAllStars = 3;
constexpr int kThanks = 5;  // for a supporter, in friend points; a friend gives twice as much

// The fight that is going on. Only its own key ends it, once.
struct Fight {
  RECORD(Fight)
  FIELD(std::string, key);
  // Event and boss fights put "event " or "boss " before the stage's text, so a key from one kind
  // of fight does not end another kind on the same stage.
  FIELD(std::string, stage);
  FIELD(std::vector<int>, drops);  // enemies carry them, so they are drawn before
};

// Who came along to it. There is tea for him once it is won.
struct Supporter {
  // A guid that is empty or "0" means that nobody came along.
  RECORD(Supporter)
  FIELD(std::string, guid);
};

// Gives the rows of a table that belong to this very stage. The list may be empty or hold several,
// so callers loop over it or test it first.
template <class Row> std::vector<const Row*> Of(const Table<Row>& table, const t_stage_data& stage) {
  return table.All(&Row::chapter_id, stage.chapter_id, &Row::stage_id, stage.stage_id, &Row::rank_id, stage.rank_id);
}

// Makes separate draws from the group's items, so one item can come up more than once. A group
// without items adds nothing. The index relies on Draw leaving out its upper bound.
void DropFrom(Account& account, int group_id, int amount, std::vector<int>& drops) {
  const auto items = kGroupItems.All(&t_stage_reward_group_items::group_id, group_id);
  for (int i = 0; i < amount && !items.empty(); ++i) {
    drops.push_back(items[account.Draw(0, static_cast<int>(items.size()))]->item_id);
  }
}

// Each slot takes from one of the stage's groups; rare ones come on top.
std::vector<int> DrawDrops(Account& account, const t_stage_data& stage) {
  std::vector<int> drops;
  const auto groups = Of(kGroups, stage);
  // The group chances are weights against their own sum and need not add up to 100.
  int weights = 0;
  for (const auto* group : groups) weights += group->group_prop;
  for (const auto* slot : Of(kSlots, stage)) {
    // Without weights there is no group to find, and the search below would end past the list.
    // Testing that first also keeps Draw from an empty range.
    if (weights == 0 || !account.Luck(slot->reward_percent)) continue;
    int drawn = account.Draw(0, weights);
    // Takes each weight off the drawn number until it falls below zero. With weights 50, 30 and
    // 20, a draw of 60 becomes 10, then -20, and picks the second group; 0 to 49 pick the first,
    // 80 to 99 the third.
    const auto group = std::ranges::find_if(groups, [&](auto* group) { return (drawn -= group->group_prop) < 0; });
    DropFrom(account, (*group)->group_id, (*group)->item_amount, drops);
  }
  // Here group_prop is a chance by itself, not a weight: every rare group is tried separately, so
  // several can drop in one fight, or none.
  for (const auto* group : Of(kRareGroups, stage)) {
    if (account.Luck(group->group_prop)) DropFrom(account, group->group_id, group->item_amount, drops);
  }
  return drops;
}

// Expects "chapter-stage-rank", such as "3-5-1". With fewer than three parts, at() throws. It
// serves both a stage that has its log already and one that is just being unlocked.
t_account_stage_log& Open(Account& account, const std::string& stage) {
  const auto ids = engine::Split(stage, "-");
  return account.OpenStage(engine::ToInt(ids.at(0)), engine::ToInt(ids.at(1)), engine::ToInt(ids.at(2)));
}

void PayBreath(Account& account, int amount) {
  account.Pay("game_ap", amount);
  constexpr int kSpendBreath = 2;
  HelpForce(account, kSpendBreath, amount);
}

// Events share the plays of all their stages.
bool IsEvent(const t_stage_data& stage) { return stage.chapter_id > 200 && stage.chapter_id < 400; }

// Tests the day's plays but does not count them; CountWin does that later. A stage without a log
// has zero plays. Three event stages with a limit of 2 share 6 plays: after 4 of them, times = 2
// still passes and times = 3 fails.
void CheckPlays(Account& account, const t_stage_data& stage, int times = 1) {
  int plays = 0, limit = stage.play_limit_per_day;
  if (IsEvent(stage)) {
    // Starts again from zero because the loop meets this stage's own limit too, which would
    // otherwise count twice.
    limit = 0;
    for (const auto* other : kStages.All(&t_stage_data::chapter_id, stage.chapter_id)) {
      limit += other->play_limit_per_day;
    }
    for (const auto& log : account.Get<AccountData>().account_stage_logs) {
      if (log->chapter_id == stage.chapter_id) plays += log->play_times_per_day;
    }
  } else if (const auto* const log = account.StageLog(stage.chapter_id, stage.stage_id, stage.rank_id)) {
    plays = log->play_times_per_day;
  }
  Need(plays + times <= limit, "ERR_LIMIT_REACHED");
}

// Lost fights do not come through here, so they use up none of the day's plays. The best star
// count stays: a win with fewer stars, or one that passes none, cannot lower it.
void CountWin(t_account_stage_log& log, int times, int stars = 0) {
  log.play_times += times;
  log.win_times += times;
  log.play_times_per_day += times;
  log.stage_star = std::max(log.stage_star, stars);
}

// The coin and hero lessons are asked for before IsEvent, so they keep their own deeds even if
// their chapters lie in the event range.
Deed DeedOf(const t_stage_data& stage) {
  if (stage.chapter_id == EVENT_STAGE_ID::GOLD_STAGE) return deeds::kWashCoins;
  if (stage.chapter_id == EVENT_STAGE_ID::HERO_EXP_STAGE) return deeds::kAttendClass;
  if (IsEvent(stage)) return deeds::kWinEvent;
  return KindOf(stage.chapter_id) == ChapterKind::Front ? deeds::kWinStage : deeds::kWinOnTheBack;
}

// The name holds the chapter alone, so all stages and ranks of an event chapter rest together.
std::string TimerOf(const t_stage_data& stage) { return "event_stage_" + std::to_string(stage.chapter_id); }

// Events open on their days, and rest between two fights.
void CheckEvent(Account& account, const t_stage_data& stage) {
  const auto& event = kEvents.Get(&t_event_stage_data::chapter_id, stage.chapter_id, &t_event_stage_data::stage_id,
                                  stage.stage_id, &t_event_stage_data::rank_id, stage.rank_id);
  // Sunday is 0 and Saturday 6. Day 0 gives 4, a Thursday; day 3 gives (3 + 4) % 7 = 0, a Sunday.
  const auto today = std::to_string((account.Day() + 4) % 7);  // day 0 was a Thursday
  // The week is a text searched for today's digit, and "-1" stands for every day.
  Need(event.week == "-1" || event.week.find(today) != std::string::npos, "ERR_EVENT_CHANGED");
  Need(account.team_level() >= event.condition_team_level, "ERR_LEVEL_TOO_LOW");
  // PlayEventStageEndHandler sets this timer after a win.
  Need(account.IsOver(TimerOf(stage).c_str()), "ERR_NOT_OPEN");
}

// Must run while win_times is still 0, for it does not look whether the stage was cleared before.
// A stage without a reward row leaves no record either.
void ShowFirstClear(Account& account, const t_stage_data& stage) {
  for (const auto* reward : Of(kFirstClears, stage)) {
    account.Get<AccountData>().account_first_clear_reward_records.push_back(
        MakeRow(t_account_first_clear_reward_records{stage.chapter_id, stage.stage_id, stage.rank_id}));
    account.Log("stage-first-play-log", stage.chapter_id, stage.stage_id, stage.rank_id);
    account.Reward(reward->reward_type1, reward->reward_item_id1, reward->reward_amount1);
    account.Reward(reward->reward_type2, reward->reward_item_id2, reward->reward_amount2);
  }
}

}  // namespace

// A supporter fights along with what he wears at home: nothing.
void SendSupporter(Account& account, const Ask& ask, Answer& answer) {
  const auto& guid = ask.Text("friend_guid");
  const auto& sn = ask.Text("friend_main_char_sn");
  // Stored even if nobody comes, so that a supporter left over from an earlier fight is not
  // thanked for this one.
  account.Get<Supporter>().guid = guid;
  if (guid == "0" || guid.empty()) return;
  Rows<t_account_warehouse_char> heroes;
  for (const auto& hero : Person(account, guid).heroes) {
    if (hero->sn == sn) heroes.push_back(hero);
  }
  // The hero has to be among this person's own, so a serial that belongs to somebody else is
  // refused.
  Need(!heroes.empty(), "ERR_NOT_FOUND");
  answer.Set("m_chars", heroes);
  answer.Set("m_master_data", t_account_master_level{.guid = guid});
}

// Takes the guid out as it reads it, so a second call pays nothing. A friend brings 10 points,
// anybody else 5.
void ThankSupporter(Account& account) {
  const auto guid = std::exchange(account.Get<Supporter>().guid, "");
  if (guid == "0" || guid.empty()) return;
  account.Gain("friend_points", IsFriend(account, guid) ? 2 * kThanks : kThanks);
  Did(account, deeds::kTakeFriend);
}

const t_stage_data& AskStage(const Ask& ask) {
  return kStages.Get(&t_stage_data::chapter_id, ask.Number("chapter_id"), &t_stage_data::stage_id,
                     ask.Number("stage_id"), &t_stage_data::rank_id, ask.Number("rank_id"));
}

// There is room for one fight: beginning another replaces the key, stage and drops of the last,
// whose key then no longer fits.
std::string BeginFight(Account& account, const std::string& stage, const std::vector<int>& drops) {
  auto& fight = account.Get<Fight>();
  fight.key = account.NewSerial();
  fight.stage = stage;
  fight.drops = drops;
  return fight.key;
}
std::vector<int> EndFight(Account& account, const std::string& stage, const std::string& key) {
  // Emptied before the test, so a key that has been used finds nothing to match the next time. The
  // drops leave together with it, which is why the caller gets them back from here.
  const Fight fight = std::exchange(account.Get<Fight>(), {});
  Need(!key.empty() && fight.key == key && fight.stage == stage, "ERR_NOT_ALLOWED");
  return fight.drops;
}

// A win counts towards the day's plays as well as the totals; a loss raises play_times alone. No
// stars are passed on, so the log keeps what it has.
void CountFight(Account& account, const t_stage_data& stage, bool won) {
  auto& log = Open(account, stage.ToString());
  if (won) {
    CountWin(log, 1);
  } else {
    ++log.play_times;
  }
}

// Each hero in the team gets the full amount; it is not split between them. The serial "0" marks
// an empty place, and looking up a hero for it has to be avoided.
void TeachTeam(Account& account, int team_id, int exp) {
  const auto& team = account.Team(team_id);
  for (const auto* sn : {&team.main_sn_1, &team.main_sn_2, &team.main_sn_3, &team.sub_sn_1, &team.sub_sn_2}) {
    if (*sn != "0") account.GainHeroExp(account.Hero(*sn), exp);
  }
}

// Pays for one won fight and counts nothing; the callers keep the log. The drops come from outside
// because a played fight drew them at its start, while a quick one draws them on the spot.
void PayFight(Account& account, const t_stage_data& stage, int team_id, const std::vector<int>& drops) {
  account.Gain("game_money", stage.reward_money);
  account.Gain("game_gold", stage.reward_gold);
  account.Gain("forging_stones", stage.reward_stones);
  account.Gain("hero_exp", stage.reward_hero_exp);
  // The third stage gives 30 points, the fifth 50.
  if (stage.chapter_id == EVENT_STAGE_ID::EVOLUTION_STAGE) account.Gain("evo_points", 10 * stage.stage_id);
  account.GainTeamExp(stage.reward_exp);
  TeachTeam(account, team_id, stage.reward_char_exp);
  account.Log("team-chars+exp", "", stage.reward_char_exp);
  for (const int item : drops) account.Give(item, 1);
}

// ---- The campaign

RULE(PlayStageStartHandler) {
  const auto& stage = AskStage(ask);
  Need(stage.chapter_id < 200, "ERR_NOT_OPEN");
  // Having a log is what makes a campaign stage open; PlayStageEndHandler creates the logs of the
  // stages that follow.
  Need(account.StageLog(stage.chapter_id, stage.stage_id, stage.rank_id), "ERR_NOT_OPEN");
  Need(account.team_level() >= stage.condition_team_level, "ERR_LEVEL_TOO_LOW");
  CheckPlays(account, stage);
  // Comes before the comparison, so that the refilled amount is the one tested.
  account.Refill("game_ap");
  // Nothing is paid yet. The end of the fight takes the cost, and a lost fight costs no breath.
  Need(account.Amount("game_ap") >= stage.cost_ap, "ERR_NOT_ENOUGH");
  // The number is not used here; the call is made for its range. The end of the fight reads the
  // team again.
  ask.Number("team_id", TEAM_TYPE::STAGE_TEAM, TEAM_TYPE::CROSS_ARENA_TEAM_C);
  SendSupporter(account, ask, answer);
  // What drops is settled now. The player is told how many items there are, and the end pays
  // exactly this list.
  const auto drops = DrawDrops(account, stage);
  answer.Set("stage_key", BeginFight(account, stage.ToString(), drops));
  answer.Set("reward_money", stage.reward_money);
  answer.Set("reward_item_cnt", static_cast<int>(drops.size()));
}

RULE(PlayStageEndHandler) {
  const auto& stage = AskStage(ask);
  const auto key = stage.ToString();
  // Comes before the result is looked at, so a lost fight uses up its key too.
  const auto drops = EndFight(account, key, ask.Text("stage_key"));
  auto& log = Open(account, key);
  answer.Set("current_stage", key);
  if (!ask.Number("win", 0, 1)) {
    ++log.play_times;
    return;
  }
  PayBreath(account, stage.cost_ap);
  // Has to be read before CountWin raises it, or no win would be the first.
  if (log.win_times == 0) {
    ShowFirstClear(account, stage);
    WriteAfterChapter(account, stage);
  }
  CountWin(log, 1, ask.Number("stage_star", 0, kAllStars));
  // The best result so far, which can be higher than the one just sent.
  answer.Set("stage_star", log.stage_star);

  std::string opened;
  bool boss_waits = false;
  for (const auto& next : engine::Split(stage.unlock_stages, ",")) {
    const auto ids = engine::Split(next, "-");
    // Passes over entries that are not three ids, such as an empty one, and stages that are open
    // already, so the answer names the new ones alone.
    if (ids.size() != 3 || account.StageLog(engine::ToInt(ids[0]), engine::ToInt(ids[1]), engine::ToInt(ids[2]))) {
      continue;
    }
    // This is the next stage's log and hides the one of the stage just won until the loop turns.
    const auto& log = Open(account, next);
    boss_waits |= kStages
                      .Get(&t_stage_data::chapter_id, log.chapter_id, &t_stage_data::stage_id, log.stage_id,
                           &t_stage_data::rank_id, log.rank_id)
                      .boss_flag > 0;
    opened += (opened.empty() ? "" : ",") + next;
  }
  answer.Set("unlock_stages", opened);
  PayFight(account, stage, ask.Number("team_id", TEAM_TYPE::STAGE_TEAM, TEAM_TYPE::CROSS_ARENA_TEAM_C), drops);
  Did(account, DeedOf(stage));
  if (!boss_waits) MeetSomebody(account, answer);  // nobody stands in the way to him
  ThankSupporter(account);
  // A tutorial_id of 0 means that no lesson goes with this fight.
  if (const int lesson = ask.Number("tutorial_id", 0)) Learn(account, lesson);
  // Stands after the loop that opens stages, so the new ones are already there when features are
  // looked at.
  account.AnnounceFeatures();  // some come with a stage
}

// For not walking. Regulars need none.
static void PayPasses(Account& account, int times) {
  if (!account.Privilege(VIP_TYPE::FREE_QUICKLY_PLAY)) account.Pay("play_stage_ticket", times);
}

// Pays many wins at once without a fight: no key, no supporter and no new stars. The checks on
// stars and plays stand before the first payment.
RULE(PlayStageQuicklyHandler) {
  const auto& stage = AskStage(ask);
  const int times = ask.Number("play_times", 1, 100);
  auto* const log = account.StageLog(stage.chapter_id, stage.stage_id, stage.rank_id);
  Need(log && log->stage_star >= kAllStars, "ERR_NOT_OPEN");
  CheckPlays(account, stage, times);
  PayPasses(account, times);
  // Breath is paid for all rounds together: 10 rounds of a stage that costs 6 take 60.
  PayBreath(account, stage.cost_ap * times);
  const int team_id = ask.Number("team_id", TEAM_TYPE::STAGE_TEAM, TEAM_TYPE::CROSS_ARENA_TEAM_C);
  for (int i = 0; i < times; ++i) {
    account.Log("playstage-quickly-log");
    // Every round draws its own drops, so rounds differ.
    PayFight(account, stage, team_id, DrawDrops(account, stage));
  }
  CountWin(*log, times);
  Did(account, DeedOf(stage), times);
  MeetSomebody(account, answer);
}

RULE(ConfirmStageFullStarRewardHandler) {
  const auto& stage = AskStage(ask);
  auto* const log = account.StageLog(stage.chapter_id, stage.stage_id, stage.rank_id);
  Need(log && log->stage_star >= kAllStars, "ERR_NOT_OPEN");
  // The flag set at the end of this rule makes the reward a single one per stage and rank.
  Need(log->confirm_fullstar_reward == 0, "ERR_ALREADY_DONE");
  const auto rewards = Of(kFullStars, stage);
  Need(!rewards.empty(), "ERR_NOT_FOUND");
  for (const auto* reward : rewards) {
    account.Reward(reward->reward_type, reward->reward_item_id, reward->reward_amount, reward->reward_cid);
  }
  log->confirm_fullstar_reward = 1;
}

RULE(ConfirmChapterRewardHandler) {
  const int chapter_id = ask.Number("chapter_id"), rank = ask.Number("rank_id");
  auto& received = account.Get<AccountData>().account_chapter_reward;
  // A chapter is rewarded once per rank, so both have to match for it to count as received.
  for (const auto& row : received) {
    Need(row->chapter_id != chapter_id || row->rank_id != rank, "ERR_ALREADY_DONE");
  }
  for (const auto* stage : kStages.All(&t_stage_data::chapter_id, chapter_id, &t_stage_data::rank_id, rank)) {
    const auto* const log = account.StageLog(chapter_id, stage->stage_id, rank);
    // One stage without a log or short of three stars holds back the whole chapter at this rank.
    Need(log && log->stage_star >= kAllStars, "ERR_NOT_OPEN");
  }
  const auto& reward = kChapters.Get(&t_chapter_reward::chapter_id, chapter_id, &t_chapter_reward::rank_id, rank);
  account.Reward(reward.reward_resource_type, reward.reward_resource_item_id, reward.reward_resource_value,
                 reward.reward_resource_cid);
  received.push_back(MakeRow(t_account_chapter_reward{account.guid(), chapter_id, rank}));
  // Sends the row just added, not the whole list.
  answer.Set("account_chapter_reward_row", std::vector{received->back()});
}

RULE(CheckGameMoneyHandler) {
  for (const auto* name : {"game_money", "game_gold", "friend_points"}) answer.Set(name, account.Amount(name));
}

// ---- Supporters

// Up to two friends, who take turns, and strangers.
static void SendSupporters(Account& account, Answer& answer) {
  constexpr std::size_t kOffered = 3, kFriends = 2;
  const auto friends = FriendsOf(account);
  Rows<t_account_friends_info> offered;
  for (std::size_t i = 0; i < std::min(kFriends, friends.size()); ++i) {
    // Moves on by two friends a day and wraps round. With five friends, day 0 offers 0 and 1, day
    // 1 offers 2 and 3, day 2 offers 4 and 0. With a single friend the loop runs once, so he is
    // not offered twice; with none it does not run, and nothing is divided by zero.
    offered.push_back(friends[(account.Day() * kFriends + i) % friends.size()]);
  }
  // Fills up to three, starting from another person each day: day 4 starts at number 12. Friends
  // are passed over, so nobody is offered both ways.
  for (int number = account.Day() * 3; offered.size() < kOffered; ++number) {
    const auto stranger = Person(account, number % kPeople);
    if (!IsFriend(account, stranger.guid)) offered.push_back(MakeRow(AsFriend(account, stranger)));
  }
  answer.Set("m_friends", offered);
}
RULE(PlayStageFriendHandler) { SendSupporters(account, answer); }
// Into the first two fights of the lessons always the same hero comes along, so nobody else is offered.
RULE(PlayTutorialFriendHandler) {
  const auto& teacher = ask.Text("other_guid");
  if (teacher != "1" && teacher != "2") return SendSupporters(account, answer);
  auto helper = Person(account, 0);
  // Goes through the people from number 0 until one has this hero in first place. Nothing else
  // ends the loop, so there must be such a person, and each one looked at must have a hero.
  for (int i = 1; helper.heroes[0]->cid != "Char_QVMB0004"; ++i) helper = Person(account, i);
  answer.Set("m_friends", std::vector{AsFriend(account, helper)});
}

// ---- Events

RULE(PlayEventStageStartHandler) {
  const auto& stage = AskStage(ask);
  CheckEvent(account, stage);
  CheckPlays(account, stage);
  SendSupporter(account, ask, answer);
  const auto drops = DrawDrops(account, stage);
  answer.Set("stage_key", BeginFight(account, "event " + stage.ToString(), drops));
  answer.Set("reward_money", stage.reward_money);
  answer.Set("reward_item_cnt", static_cast<int>(drops.size()));
}
RULE(PlayEventStageEndHandler) {
  const auto& stage = AskStage(ask);
  const auto drops = EndFight(account, "event " + stage.ToString(), ask.Text("stage_key"));
  answer.Set("current_stage", stage.ToString());
  // A lost event fight counts nowhere: the log, the day's plays and the timer stay as they were.
  if (!ask.Number("win", 0, 1)) return;
  CountFight(account, stage, true);
  // Events ask for no team; the experience goes to the stage team.
  PayFight(account, stage, TEAM_TYPE::STAGE_TEAM, drops);
  ThankSupporter(account);
  Did(account, DeedOf(stage));
  auto& timer = account.Timer(TimerOf(stage).c_str());
  // Starts the rest that CheckEvent asks about, for the whole chapter.
  timer.timer_value = account.Today();
  answer.Set("timer_data", timer);
  MeetSomebody(account, answer);
}
RULE(PlayEventStageQuicklyHandler) {
  const auto& stage = AskStage(ask);
  Need(account.Privilege(VIP_TYPE::EVENT_STAGE_RAID_VIP), "ERR_LEVEL_TOO_LOW");
  CheckEvent(account, stage);
  CheckPlays(account, stage);
  const auto* const log = account.StageLog(stage.chapter_id, stage.stage_id, stage.rank_id);
  // One win is enough here, where the campaign asks for three stars.
  Need(log && log->win_times > 0, "ERR_NOT_OPEN");
  PayPasses(account, 1);
  PayFight(account, stage, TEAM_TYPE::STAGE_TEAM, DrawDrops(account, stage));
  // Uses up one of the plays the event's stages share. The timer is tested above but not set by a
  // quick win.
  CountFight(account, stage, true);
  Did(account, DeedOf(stage));
  MeetSomebody(account, answer);
}

// ---- The boss of the day

int BossOfToday(Account& account) {
  constexpr int kThursday = 3;  // day 0 was one; Monday has the first boss
  // Runs from 1 on Monday to 7 on Sunday. Day 0, a Thursday, gives 1 + 3 = 4; day 4, a Monday,
  // gives 1 + 7 % 7 = 1.
  return 1 + (account.Day() + kThursday) % 7;
}

RULE(GetEventStageDailyBossDataHandler) {
  const int boss = BossOfToday(account);
  // The boss's number is also his stage_id, and rank 1 is the one shown. Without a log he has not
  // been met today, so the answer is 0.
  const auto* const log = account.StageLog(EVENT_STAGE_ID::DAILY_BOSS_STAGE, boss, 1);
  answer.Set("daily_boss_stage_data", t_event_stage_daily_boss_data{boss, log ? log->play_times_per_day : 0});
}
RULE(PlayDailyBossStartHandler) {
  const auto& stage = AskStage(ask);
  Need(stage.chapter_id == EVENT_STAGE_ID::DAILY_BOSS_STAGE && stage.stage_id == BossOfToday(account),
       "ERR_EVENT_CHANGED");
  CheckPlays(account, stage);
  SendSupporter(account, ask, answer);
  // Has to follow CheckPlays, which would otherwise count this very fight against the limit.
  CountFight(account, stage, true);  // whoever leaves him has met him
  Did(account, deeds::kMeetBoss);
  answer.Set("stage_key", BeginFight(account, "boss " + stage.ToString()));
}
RULE(PlayDailyBossEndHandler) {
  const auto& stage = AskStage(ask);
  // Today's boss is not asked for again, so a fight begun before the day turned can still be
  // ended. A boss fight has no drops, so what comes back is not used.
  EndFight(account, "boss " + stage.ToString(), ask.Text("stage_key"));
  const int damage = ask.Number("demage");
  int& most = account.Get<BossDamage>().today;
  // Keeps the day's highest damage; a weaker fight leaves it alone. The rewards below go by this
  // fight's damage instead.
  most = std::max(most, damage);
  ThankSupporter(account);
  answer.Set("current_stage", stage.ToString());
  for (const auto* band : kBossRewards.All(&t_daily_boss_rewards::boss_stage_id, stage.stage_id)) {
    // Both ends belong to the band: one from 1000 to 4999 pays for 4999 and not for 5000. The
    // search does not stop at the first match, so bands that overlap would each pay.
    if (damage < band->demage_1 || damage > band->demage_2) continue;
    account.Reward(MARKET_COST_TYPE::PACKAGE, band->reward_package_id, 1);
    answer.Set("reward_package", band->reward_package_id);
  }
}

// Gives back the day's plays that CheckPlays counts. Totals, wins and stars stay, so what was
// opened or earned with them is kept.
DAILY(Stages) {
  for (const auto& log : account.Get<AccountData>().account_stage_logs) {
    log->play_times_per_day = log->reset_counter = 0;
  }
  account.Get<BossDamage>().today = 0;
}

}  // namespace peer
