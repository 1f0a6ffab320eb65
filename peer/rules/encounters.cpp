// Encounters beside the road, and the long cellar of a force.
#include "game/data/records/forces.h"
#include "peer/Tables.h"
#include "peer/rules/fights.h"
#include "peer/rules/forces.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

const Table<t_force_stage_reward> kCellarRewards("GetStaticTable_Stage", "force_stage_reward_rows");
const Table<t_force_treasure_data> kTreasures("GetStaticTable_Stage", "force_treasure_data_rows");

constexpr int kDoorsteps = 510, kCellar = 700;

}  // namespace

// ---- Encounters after a fight

namespace {

struct Adventures : LoginAnswer {
  RECORD(Adventures, LoginAnswer)
  static constexpr auto kAnswers = "GetAccountAdventureDataHandler";
  FIELD(Rows<t_account_adventure_record>, record_rows);
};
// Whose doorstep is fought on.
struct Doorstep {
  RECORD(Doorstep)
  FIELD(std::string, record_sn);
};

struct Road {
  RECORD(Road)
  FIELD(int, wins);
};

enum Kind { kTrader = 1, kCave, kTeacher, kStranger, kGuest };

const t_account_adventure_record& Find(Account& account, const std::string& sn) {
  for (const auto& row : account.Get<Adventures>().record_rows) {
    if (row->sn == sn) return *row;
  }
  throw Refusal("ERR_ADVENTURE_GONE", "encounter " + sn);
}
// Caves and teachers wait; all others are gone after their time.
bool IsGone(Account& account, const t_account_adventure_record& record) {
  const bool waits = record.type == kCave || record.type == kTeacher;
  return !waits && account.Now() >= Account::Time(record.disappear_time);
}
void Forget(Account& account, const std::string& sn) {
  std::erase_if(*account.Get<Adventures>().record_rows, [&](const auto& row) { return row->sn == sn; });
  account.Log("del_adv_record", "", sn);
}
t_account_adventure_record Meet(Account& account, const std::string& sn) {
  const auto record = Find(account, sn);
  Forget(account, sn);
  return record;
}

}  // namespace

DAILY(Road) {
  const auto& met = account.Get<Adventures>().record_rows;
  if (met) std::erase_if(*met, [&](const auto& record) { return IsGone(account, *record); });
}

void PostponeEncounters(Account& account, long seconds) {
  for (const auto& record : account.Get<Adventures>().record_rows) {
    record->disappear_time = Account::TimeText(Account::Time(record->disappear_time) + seconds);
  }
}

// Whoever is at the team's level waits for its next one.
static bool CanLearn(Account& account) {
  const int limit = account.HeroLevelLimit();
  return std::ranges::any_of(Self(account, TEAM_TYPE::STAGE_TEAM).heroes,
                             [&](const auto& hero) { return hero->level < limit; });
}

// After every sixth fight that was won somebody stands by the road.
void MeetSomebody(Account& account, Answer& answer) {
  constexpr int kFights = 6, kMinutes = 60, kDay = 86400;
  if (!account.HasLearned(Account::kLastFirstLesson) || ++account.Get<Road>().wins % kFights != 0) return;
  const int level = account.team_level();
  t_account_adventure_record met{};
  met.sn = account.NewSerial();
  met.guid = account.guid();
  do {
    met.group = met.type = account.Draw(kTrader, kGuest + 1);
  } while (met.type == kTeacher && !CanLearn(account));
  met.appear_time = account.Today();
  const auto gives = [&](int item, int amount) { met.exc_item_id = item, met.exc_value = amount; };
  const auto costs = [&](int money) { met.cost_type = Resource("game_money").id, met.cost_value = money; };
  int stays = kDay;
  switch (met.type) {
    case kTrader:
      gives(318, 1);              // a silver key
      costs(1000 + 130 * level);  // more than it sells for
      break;
    case kCave:
      gives(323, 1 + level / 10);  // pages of lessons
      stays = 30 * kMinutes;
      break;
    case kTeacher:
      met.exc_type = Resource("hero_exp").id;
      met.exc_value = 50 * level;
      stays = 60 * kMinutes;
      break;
    case kStranger:
      gives(321, 1);  // buns
      break;
    case kGuest:
      gives(account.Draw(5001, 5033), 5);  // corners of somebody's ticket
      costs(6000 + 200 * level);
      break;
  }
  met.disappear_time = Account::TimeText(account.Now() + stays);
  auto& rows = account.Get<Adventures>().record_rows;
  rows.push_back(MakeRow(met));
  answer.Set("account_adventure_record_rows", std::vector{rows->back()});
}

// Whoever says no only sends them away. What a cave or a teacher has takes its time, and can be doubled with an item of
// theirs or for what that costs.
RULE(ConfirmAdventureRecordHandler) {
  enum { kOnce, kByItem, kByPrice };
  const auto& sn = ask.Text("record_sn");
  if (!ask.Number("confirm", 0, 1)) return Forget(account, sn);
  const auto record = Meet(account, sn);
  Need(record.type != kStranger, "ERR_NOT_ALLOWED");  // he wants to fight first
  Need(!IsGone(account, record), "ERR_ADVENTURE_GONE");
  const int twice = ask.Number("double_reward", kOnce, kByPrice);
  if (record.type == kCave || record.type == kTeacher) {
    Need(account.Now() >= Account::Time(record.disappear_time), "ERR_NOT_OPEN");
    const std::string kind = "adv_type" + std::to_string(record.type);
    const auto& price = kConstants.Get(&t_game_cost_data::_name, kind + "_cost");
    if (twice == kByItem) account.Take(kConstants.Get(&t_game_cost_data::_name, kind + "_item_id")._value, 1);
    if (twice == kByPrice) account.Pay(price._resource.c_str(), price._value);
  } else {
    Need(twice == kOnce, "ERR_NOT_ALLOWED");
    account.Pay(record.cost_type, record.cost_value);
  }
  const int amount = record.exc_value * (twice == kOnce ? 1 : 2);
  if (record.type != kTeacher) return account.Reward(record.exc_type, record.exc_item_id, amount);
  TeachTeam(account, TEAM_TYPE::STAGE_TEAM, amount);
}

// A stranger's fight is as hard as the team is strong.
static const t_stage_data& FightFor(Account& account) {
  const auto stages = kStages.All(&t_stage_data::chapter_id, kDoorsteps);
  const t_stage_data* fitting = stages.at(0);
  for (const auto* stage : stages) {
    if (stage->rank_lv <= account.team_level()) fitting = stage;
  }
  return *fitting;
}

RULE(PlayAdvStageStartHandler) {
  const auto& sn = ask.Text("record_sn");
  if (!ask.Number("confirm", 0, 1)) return Forget(account, sn);
  const auto& record = Find(account, sn);
  Need(record.type == kStranger && !IsGone(account, record), "ERR_ADVENTURE_GONE");
  const auto& stage = FightFor(account);
  account.Get<Doorstep>().record_sn = sn;
  answer.Set("chapter_id", stage.chapter_id);
  answer.Set("stage_id", stage.stage_id);
  answer.Set("rank_id", stage.rank_id);
  answer.Set("stage_key", BeginFight(account, "doorstep"));
}
// Who has begun in time may end it. It pays what any fight does, and what they had in the house.
RULE(PlayAdvStageEndHandler) {
  EndFight(account, "doorstep", ask.Text("stage_key"));
  if (!ask.Number("win", 0, 1)) return;  // he goes on shouting
  const auto record = Meet(account, account.Get<Doorstep>().record_sn);
  PayFight(account, FightFor(account), TEAM_TYPE::STAGE_TEAM, {});
  account.Reward(record.exc_type, record.exc_item_id, record.exc_value);
  ThankForHelp(account);
}

// ---- The long cellar. All members of a force fight the same bosses.

namespace {

struct Cellar {
  RECORD(Cellar)
  FIELD(int, week);
  FIELD(Rows<t_force_stage_progress>, stages);
  FIELD(Rows<t_force_treasure_record>, treasures);
};

// None before the account's force has fought there.
Row<t_force_stage_progress> ProgressIn(Account& account, int stage_id, int rank_id) {
  const int force = MembershipOf(account).force_id;
  for (const auto& row : account.Get<Cellar>().stages) {
    if (row->force_id == force && row->stage_id == stage_id && row->rank_id == rank_id) return row;
  }
  return nullptr;
}
bool HasFallen(Account& account, int stage_id, int rank_id) {
  const auto progress = ProgressIn(account, stage_id, rank_id);
  return progress && progress->win;
}

}  // namespace

RULE(GetForceStageProgressHandler) {
  const auto& cellar = account.Get<Cellar>();
  const int force = ask.Number("force_id");
  Rows<t_force_stage_progress> stages;
  for (const auto& row : cellar.stages) {
    if (row->force_id == force) stages.push_back(row);
  }
  if (!cellar.treasures.empty()) answer.Set("treasure_record", cellar.treasures);
  if (!stages.empty()) answer.Set("stage_progress", stages);
}

RULE(PlayForceStageStartHandler) {
  const auto& stage = AskStage(ask);
  Need(stage.chapter_id == kCellar, "ERR_NOT_ALLOWED");
  Need(stage.stage_id == 1 || HasFallen(account, stage.stage_id - 1, stage.rank_id), "ERR_NOT_OPEN");
  Need(!HasFallen(account, stage.stage_id, stage.rank_id), "ERR_ALREADY_DONE");
  account.Pay("force_stage_play_points", 1);
  answer.Set("stage_key", BeginFight(account, "cellar " + stage.ToString()));
}
// The boss keeps his wounds until he falls.
RULE(PlayForceStageEndHandler) {
  const auto& stage = AskStage(ask);
  EndFight(account, "cellar " + stage.ToString(), ask.Text("stage_key"));
  const int damage = ask.Number("damage");
  CountFight(account, stage, ask.Number("win", 0, 1));
  auto progress = ProgressIn(account, stage.stage_id, stage.rank_id);
  if (!progress) {
    progress = MakeRow(
        t_force_stage_progress{MembershipOf(account).force_id, stage.chapter_id, stage.stage_id, stage.rank_id});
    auto& cellar = account.Get<Cellar>();
    cellar.stages.push_back(progress);
    if (cellar.week == 0) cellar.week = account.Week();  // a fight may last into the next one
  }
  if (progress->boss_max_hp == 0) progress->boss_hp = progress->boss_max_hp = ask.Number("boss_max_hp");
  progress->boss_hp = std::max(0, progress->boss_hp - damage);
  if (progress->boss_hp == 0 || ask.Number("win", 0, 1)) {
    progress->boss_hp = 0;
    progress->win = 1;
    progress->terminator_guid = account.guid();
    progress->terminator_name = account.Get<Life>().username;
  }
  answer.Set("current_stage", stage.ToString());
  for (const auto* band : kCellarRewards.All(&t_force_stage_reward::force_stage_id, stage.stage_id)) {
    if (damage < band->demage_1 || damage > band->demage_2) continue;
    account.Reward(MARKET_COST_TYPE::PACKAGE, band->reward_package_id, 1);
    answer.Set("reward_package", band->reward_package_id);
  }
}

// The code is the package.
RULE(GetForceStageTreasureHandler) {
  const auto& treasure = kTreasures.Get(&t_force_treasure_data::treasure_id, ask.Number("treasure_id"));
  auto& cellar = account.Get<Cellar>();
  Need(HasFallen(account, treasure.condition_stage_id, treasure.condition_rank_id), "ERR_NOT_OPEN");
  for (const auto& taken : cellar.treasures) Need(taken->treasure_id != treasure.treasure_id, "ERR_ALREADY_DONE");
  account.Reward(MARKET_COST_TYPE::PACKAGE, treasure.package_id, 1);
  cellar.treasures.push_back(
      MakeRow(t_force_treasure_record{account.guid(), treasure.treasure_id, treasure.package_id}));
  answer.code = treasure.package_id;
  answer.Set("treasure_record", cellar.treasures);
}

// What the player has won there and not collected.
static void SendTreasures(Account& account, const Cellar& cellar) {
  for (const auto& treasure : kTreasures.rows()) {
    const bool won = std::ranges::any_of(cellar.stages, [&](const auto& stage) {
      return stage->win && stage->stage_id == treasure.condition_stage_id &&
             stage->rank_id == treasure.condition_rank_id;
    });
    const bool taken = std::ranges::any_of(
        cellar.treasures, [&](const auto& other) { return other->treasure_id == treasure.treasure_id; });
    if (won && !taken) DeliverParcel(account, treasure.package_id);
  }
}

// Each week its doors are shut again. Until then the others go down, too, and leave the last blow to the player.
DAILY(Cellar) {
  account.SetAmount("force_stage_play_points", 3);
  auto& cellar = account.Get<Cellar>();
  if (cellar.week != account.Week()) {
    SendTreasures(account, cellar);
    cellar = {};
  }
  for (const auto& boss : cellar.stages) {
    const int least = std::min(boss->boss_hp, boss->boss_max_hp / 10);
    boss->boss_hp = std::max(least, boss->boss_hp - boss->boss_max_hp / 3);
  }
}

}  // namespace peer
