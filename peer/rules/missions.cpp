/*
 * Counts what a player does and pays him for it, through missions of the day, achievements and the
 * tasks of the first weeks. Deeds come in through Did, which adds them to a lasting counter, to
 * the records of today and to the help for his force; the reward handlers later read the same
 * counters and records. Both are created when they are first looked up, so callers need not
 * prepare them. A handler checks that the goal is reached, refuses what is marked as paid, and
 * leaves such a mark itself. The daily run empties the missions, while the counters stay.
 */
#include "peer/rules/missions.h"

#include "game/data/records/shops.h"
#include "peer/Rule.h"
#include "peer/Tables.h"
#include "peer/rules/forces.h"
#include "peer/rules/letters.h"

namespace peer {

namespace {

const Table<t_daily_mission_data> kMissions("GetDailyMissionDataHandler", "daily_mission_data");
const Table<t_achievement_rewards> kAchievements("GetAchievementData_Handler", "achievement_rewards");
const Table<t_newbie_mission_list> kFirstWeek("GetNewbieMissionDataHandler", "newbie_mission_list");
const Table<t_newbie_mission_group_def> kFirstWeekGroups("GetNewbieMissionDataHandler", "newbie_mission_group_def");

enum MissionType { kMeal = 2, kForRegulars = 100 };
constexpr int kMonthlyCard = 0;  // else it is the number of a privilege

struct Missions : LoginAnswer {
  RECORD(Missions, LoginAnswer)
  static constexpr auto kAnswers = "GetDailyMissionRecordsHandler";
  FIELD(Rows<t_daily_mission_record>, daily_mission_records);
};

// How much of it regulars get each day: presents of the monthly card, then by their level.
int Granted(Account& account, int privilege) {
  // Becomes 1 with the card and 0 without it.
  if (privilege == kMonthlyCard) return account.HasMonthlyCard();
  // Who sweeps for free needs no tickets.
  if (privilege == VIP_TYPE::PLAY_STAGE_TICKET && account.Privilege(VIP_TYPE::FREE_QUICKLY_PLAY)) return 0;
  int most = 0;
  for (const auto* use : kPrivileges.All(&t_vip_unlock_data::vip_type, privilege)) {
    // The best level reached counts, not the sum. With a count of 2 from level 1 and of 5 from
    // level 3, a player of level 4 gets 5.
    if (account.vip() >= use->vip_level) most = std::max(most, use->count);
  }
  return most;
}

// Gives the records of the day, adding those that are still missing. After the daily run has
// emptied the list, the first call builds it again, so other methods should come through here
// rather than read the list themselves.
Rows<t_daily_mission_record>& MissionsOfToday(Account& account) {
  auto& records = account.Get<Missions>().daily_mission_records;
  for (const auto& mission : kMissions.rows()) {  // some come with a new version, in the middle of a day
    const bool known = std::ranges::any_of(records, [&](const auto& record) {
      return record->mission_type == mission.mission_type && record->order == mission.order;
    });
    if (known) continue;
    // No deed is counted for a meal, so it starts with 1; its hours are checked when the reward is
    // asked for.
    const int begun = mission.mission_type == kMeal ? 1 : 0;
    records.push_back(
        MakeRow(t_daily_mission_record{mission.mission_type, mission.order, begun, mission.condition, 0}));
  }
  for (const auto& record : records) {
    // Worked out at each call, since the player's level or card may change during the day. With
    // nothing granted the value is -1, which is below even a condition of 0.
    if (record->mission_type == kForRegulars) record->cur_value = Granted(account, record->order) > 0 ? 1 : -1;
  }
  return records;
}

// Finds a lasting counter by its id, or adds it with 0. Even a mere question through Counted may
// therefore add a row.
t_account_warehouse_achievement& Counter(Account& account, int id) {
  auto& counters = account.Get<AccountData>().achievement_values;
  for (const auto& counter : counters) {
    if (counter->a_id == id) return *counter;
  }
  counters.push_back(MakeRow(t_account_warehouse_achievement{account.guid(), id, 0}));
  return *counters->back();
}

}  // namespace

// The entry for whatever a player has done. A deed may lack a counter, and then just the missions
// and the force hear of it.
void Did(Account& account, Deed deed, int times) {
  if (deed.counter > 0) {
    Counter(account, deed.counter).a_value += times;
    account.Log("+ach-v", deed.counter, times);
  }
  int done = 0;
  for (const auto& record : MissionsOfToday(account)) {
    // One type may have several missions with different goals, told apart by their order, and the
    // deed counts for each of them. The value kept for the log is that of the last.
    if (record->mission_type == deed.mission) done = record->cur_value += times;
  }
  // Stays 0 when no mission of today has this type, and then there is nothing to log.
  if (done > 0) account.Log("update-daily-mission", deed.mission, "", done);
  HelpForce(account, deed.mission, times);
}

int Counted(Account& account, int counter) { return Counter(account, counter).a_value; }
// "ach-v=" would be lost on a game that has no such counter yet.
void SetCounter(Account& account, int counter, int value) {
  // Stores the new value and keeps the old one, because the log takes differences: going from 30
  // to 12 is written as -18.
  const int before = std::exchange(Counter(account, counter).a_value, value);
  account.Log("+ach-v", counter, value - before);
}

// For counters that hold a highest value rather than a sum. From 7 to 10 it reports 3 more through
// Did; an equal or lower value changes nothing.
void Reach(Account& account, int id, int value) {
  auto& counter = Counter(account, id);
  if (value > counter.a_value) Did(account, {0, id}, value - counter.a_value);
}

// ---- The day's missions

RULE(GetDailyMissionRecordsHandler) { answer.Set("daily_mission_records", MissionsOfToday(account)); }

// Meals are served at their hours.
RULE(GetDailyMissionRewardHandler) {
  const int type = ask.Number("mission_type"), order = ask.Number("mission_order");
  const auto& mission = kMissions.Get(&t_daily_mission_data::mission_type, type, &t_daily_mission_data::order, order);
  // Cuts off the date and the space behind it. Times are compared as text, which works as long as
  // hours have two digits: "09:00:00" comes before "12:30:00". The start belongs to the meal, the
  // end does not.
  const std::string time = account.Today().substr(11);
  Need(type != kMeal || (time >= mission.start_time && time < mission.end_time), "ERR_NOT_OPEN");
  Need(account.team_level() >= mission.team_lv_limit, "ERR_LEVEL_TOO_LOW");
  // Going through MissionsOfToday makes sure that there is a record to check and mark, even if the
  // player has not asked for the list today.
  for (const auto& record : MissionsOfToday(account)) {
    if (record->mission_type != type || record->order != order) continue;
    Need(record->cur_value >= record->condition, "ERR_NOT_OPEN");
    // Tests and marks in one step: the first request finds 0 and leaves 1, which the second one
    // then finds.
    Need(std::exchange(record->flag, 1) == 0, "ERR_ALREADY_DONE");
  }
  // For regulars the order is the number of a privilege, and the amount follows from their level.
  // The monthly card shares the type but takes its amount from the table.
  const bool by_level = type == kForRegulars && order != kMonthlyCard;
  account.Reward(mission.reward_type_1, 0, by_level ? Granted(account, order) : mission.reward_amount_1);
  account.Reward(mission.reward_type_2, 0, mission.reward_amount_2);
}

DAILY(Missions) { account.Get<Missions>().daily_mission_records = {}; }

// ---- Achievements

RULE(GetAccountAchievementValues_Handler) {
  const auto& data = account.Get<AccountData>();
  answer.Set("achievement_records", data.achievement_records);
  answer.Set("achievement_values", data.achievement_values);
}

// Tells whether the stage with the highest number in a chapter has been won at this rank. A log
// alone is not enough, as a stage can be open without a victory.
static bool HasWonLastStage(Account& account, int chapter, int rank) {
  int last = 0;
  for (const auto* stage : kStages.All(&t_stage_data::chapter_id, chapter, &t_stage_data::rank_id, rank)) {
    last = std::max(last, stage->stage_id);
  }
  const auto* const log = account.StageLog(chapter, last, rank);
  return log && log->win_times > 0;
}

// What no counter tells is looked up.
static bool HasReached(Account& account, int group, int order, int condition) {
  enum {
    kChapter = 2,
    kTeamLevel = 5,
    kHeroes = 8,
    kFriends = 9,
    kHeroesOfRank = 10,
    kThreeStars = 13,
    kEquipStars = 16
  };
  const auto& house = account.Get<Warehouse>();
  const auto& heroes = house.account_warehouse_char_rows;
  switch (group) {
    case kChapter:
      // Here the order is the chapter and the condition is the rank at which it has to be won.
      return HasWonLastStage(account, order, condition);
    case kTeamLevel:
      return account.team_level() >= condition;
    case kHeroes:
      return static_cast<int>(heroes.size()) >= condition;
    case kFriends:
      return CountFriends(account) >= condition;
    case kHeroesOfRank:
      // Here the order is the rank of the heroes and the condition is how many of them are needed.
      // Heroes of a higher rank do not count.
      return std::ranges::count(heroes, order, [](const auto& hero) { return hero->rank; }) >= condition;
    case kThreeStars:
      return std::ranges::any_of(account.Get<AccountData>().account_stage_logs,
                                 [](const auto& log) { return log->stage_star >= 3; });
    case kEquipStars:
      // The three lists are taken by pointer, so that they are not copied just to be looked
      // through.
      return std::ranges::any_of(
          std::array{&house.account_warehouse_equip_weapon_rows, &house.account_warehouse_equip_armor_rows,
                     &house.account_warehouse_equip_acc_rows},
          [&](const auto* shelf) {
            return std::ranges::any_of(*shelf, [&](const auto& equip) { return equip->star >= condition; });
          });
    default:
      // For other groups the group number is also the id of the counter. A new group that is
      // simply counted needs no case here.
      return Counter(account, group).a_value >= condition;
  }
}

RULE(ConfirmGetRewardFromAchievement_Handler) {
  const int group = ask.Number("achieve_group"), order = ask.Number("achieve_order");
  const int condition = ask.Number("achieve_condition"), value = ask.Number("achieve_value");
  // The numbers are still those of the request, so a made-up condition of 0 could pass. The search
  // in the table below refuses it, as the four numbers have to match a row there.
  Need(HasReached(account, group, order, condition), "ERR_NOT_OPEN");
  auto& records = account.Get<AccountData>().achievement_records;
  for (const auto& record : records) {
    const bool same = record->achieve_group == group && record->achieve_order == order &&
                      record->achieve_condition == condition && record->achieve_value == value;
    Need(!same, "ERR_ALREADY_DONE");
  }
  using Reward = t_achievement_rewards;
  const auto rewards = kAchievements.All(&Reward::achieve_group, group, &Reward::achieve_order, order,
                                         &Reward::achieve_condition, condition, &Reward::achieve_value, value);
  Need(!rewards.empty(), "ERR_NOT_FOUND");
  // Several rows may share the same four numbers; each is paid, while one record is kept for them
  // together.
  for (const auto* reward : rewards) {
    account.Reward(reward->reward_type, reward->reward_item_id, reward->reward_amount, reward->reward_cid);
  }
  records.push_back(MakeRow(t_achievement_records{account.guid(), group, order, condition, value}));
  answer.heroes = "reward_char_rows";
}

// ---- The first weeks

RULE(ConfirmNewbieMissionRewardHandler) {
  enum { kChapters = 1, kArenaPlace = 12 };
  using Mission = t_newbie_mission_list;
  const int group = ask.Number("mission_group"), order = ask.Number("mission_order");
  const int condition = ask.Number("mission_condition");
  const auto& mission = kFirstWeek.Get(&Mission::mission_group, group, &Mission::mission_order, order,
                                       &Mission::mission_condition, condition);
  const auto& counted = kFirstWeekGroups.Get(&t_newbie_mission_group_def::group_id, group);
  const int value = Counter(account, counted.achievement_type).a_value;
  // A place in the arena is better the smaller it is, and 0 means that there is none yet. For a
  // condition of 10, place 5 is enough and place 12 is not. For chapters, order and condition are
  // chapter and rank, as with achievements.
  const bool reached = mission.mission_type == kChapters     ? HasWonLastStage(account, order, condition)
                       : mission.mission_type == kArenaPlace ? value > 0 && value <= condition
                                                             : value >= condition;
  Need(reached, "ERR_NOT_OPEN");
  auto& records = account.Get<AccountData>().account_newbie_mission_records;
  for (const auto& record : records) {
    const bool same = record->mission_group == group && record->mission_order == order;
    Need(!same || record->mission_condition != condition, "ERR_ALREADY_DONE");
  }
  account.Reward(MARKET_COST_TYPE::PACKAGE, mission.reward_package_id, 1);
  records.push_back(MakeRow(t_account_newbie_mission_records{account.guid(), group, order, condition}));
  // Sends the new record alone, not the whole list.
  answer.Set("account_newbie_mission_records", std::vector{records->back()});
}

RULE(GetAccountResourceHandler) {
  answer.Set("account_warehouse_resources", account.Get<AccountData>().account_warehouse_resources);
}

}  // namespace peer
