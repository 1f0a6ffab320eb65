/*
 * Tracks the missions of an account's first days: which are open, which are reached and when the
 * whole event is over. Rewards taken and reward packages have to be loaded before the missions are
 * built, as each mission looks both up by then. Check sets the condition flag from stages won or
 * from achievement counters, and the queries read it for the days open so far. Once the event is
 * found over for good, a global flag stops further checks.
 */
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

// The flag belongs to one account. If it outlived a change of account, the next one would count as
// finished at once.
const bool cleared_over = AtClearAccount([] { GameGlobalVariables::m_bNewbieMissionOver = false; });

std::string NewbieKey(const auto& row) {
  return Join("-", row->mission_group, row->mission_order, row->mission_condition);
}

// Here mission_order holds the chapter. Chapters of kind Back are asked for the stage in
// mission_condition, the others through HasWonLastStage.
bool CheckAccountStageState(const t_newbie_mission_list& mission) {
  const int chapter = mission.mission_order;
  if (KindOf(chapter) == ChapterKind::Back) return HasWonStage(chapter, mission.mission_condition, 1);
  return HasWonLastStage(chapter, mission.mission_condition);
}

bool CheckAchievementState(t_newbie_mission_list& mission) {
  const int value = GetAccountAchievementValue(GetNewbieMissionValueByType(mission.mission_type));
  mission.m_current_achieve_value = value;
  // A place is better the smaller it is, and 0 means no place yet. With a condition of 10, place 3
  // passes, while 11 and 0 fail; for other types the value has to be at least the condition.
  const bool place_in_ranking = mission.mission_type == 12;
  return place_in_ranking ? value != 0 && value <= mission.mission_condition : value >= mission.mission_condition;
}

// Whether it is reached and its reward not taken.
void Check(t_newbie_mission_list& mission) {
  if (GameGlobalVariables::m_bNewbieMissionOver) return;
  const int type = mission.mission_type;
  // Missions of these types keep the flag they have.
  if (type < 1 || type > 21 || type == 19) return;
  // Types 1 and 10 go by stages won and leave m_current_achieve_value alone.
  const bool reached = type == 1 || type == 10 ? CheckAccountStageState(mission) : CheckAchievementState(mission);
  // Set anew each time, so unlike most achievement flags it can also go down.
  mission.m_condition_flag = reached && !mission.m_already_got_rewards;
}

// A missing date is now.
DateTime StartTime() {
  return TimeTool::FindDateTime(m_account_info->newbie_mission_start_time).value_or(AppTime::CurrentDateTime());
}

}  // namespace

void BuildNewbieMissionData(const List<Row<t_newbie_mission_list>>& rows) {
  own::m_account_newbie_mission_list.clear();
  own::m_newbie_mission_group_list.clear();
  own::m_dict_newbie_mission_rewards.clear();
  for (const auto& mission : rows) {
    const auto key = NewbieKey(mission);
    mission->mission_description = MultilanguageManager::GetStringValue(mission->mission_description);
    mission->m_current_achieve_value = 0;
    mission->m_condition_flag = mission->m_show_flag = false;
    // One record under the key is enough, however many there are.
    mission->m_already_got_rewards = m_account_newbie_reward_list_dict.contains(key);
    own::m_account_newbie_mission_list.emplace(key, mission);
    own::m_newbie_mission_group_list[mission->mission_group].push_back(mission);
    if (const auto rewards = Lookup(m_package_reward_dict, mission->reward_package_id)) {
      own::m_dict_newbie_mission_rewards.emplace(key, rewards);
    } else {
      // The mission itself stays in the lists, only without an entry for its rewards.
      LogInfo(std::to_string(mission->reward_package_id) + " is incorrect package id...");
    }
  }
}

void BuildNewbieMissionGroupDef(const List<Row<t_newbie_mission_group_def>>& rows) {
  own::m_newbie_mission_def_dict.clear();
  own::m_newbie_mission_value_dict.clear();
  for (const auto& group : rows) {
    group->group_description = MultilanguageManager::GetStringValue(group->group_description);
    own::m_newbie_mission_def_dict.emplace(group->group_id, group);
    // Links a mission type to its achievement counter. RefreshAccountNewbieMissionStatus walks
    // this map, so it passes over missions whose type has no group here.
    own::m_newbie_mission_value_dict.emplace(group->mission_type, group->achievement_type);
  }
}

void BuildAccountNewbieRewardRecords(const List<Row<t_account_newbie_mission_records>>& rows) {
  own::m_account_newbie_reward_list_dict.clear();
  for (const auto& record : rows) AddAccountNewbieRewardRecord(record);
}

// Does not touch a mission that is already built; RefreshNewbieMissionState marks that one.
void AddAccountNewbieRewardRecord(const Row<t_account_newbie_mission_records>& record) {
  own::m_account_newbie_reward_list_dict[NewbieKey(record)].push_back(record);
}

// The condition flag stays up until the next Check, which is why CheckNewbieMissionRewardState
// tests both flags.
void RefreshNewbieMissionState(int group, int order, int condition) {
  const auto mission = Lookup(m_account_newbie_mission_list, Join("-", group, order, condition));
  if (mission) mission->m_already_got_rewards = true;
}

void RefreshAccountNewbieMissionStatus() {
  for (const auto& [type, counter] : m_newbie_mission_value_dict) RefreshAccountNewbieMissionStatus_ByType(type);
}

void RefreshAccountNewbieMissionStatus_ByType(int mission_type) {
  for (const auto& [key, mission] : m_account_newbie_mission_list) {
    if (mission->mission_type == mission_type) Check(*mission);
  }
}

// Here day is compared with day_id itself, which counts from 1, not from 0 as
// GetNewbieMissionCurrentDay does. Several missions share a group, so each group is added once, in
// the order its first mission appears.
List<Row<t_newbie_mission_group_def>> GetNewbieMissionGroupByDay(int day) {
  std::vector<Row<t_newbie_mission_group_def>> groups;
  for (const auto& [key, mission] : m_account_newbie_mission_list) {
    const auto group = mission->day_id == day ? Lookup(m_newbie_mission_def_dict, mission->mission_group) : nullptr;
    if (group && std::find(groups.begin(), groups.end(), group) == groups.end()) groups.push_back(group);
  }
  return groups;
}

List<Row<t_newbie_mission_list>> GetAllNewbieMissionListByDay() {
  if (m_account_newbie_mission_list.empty()) {
    LogWarning(" account newbie mission list data is null... ");
    return {};
  }
  auto missions = Values(m_account_newbie_mission_list);
  // On current day 0 the missions with day_id 1 are open, on day 2 those up to 3. Only the copied
  // list shrinks, but its rows are the shared ones.
  std::erase_if(missions,
                [day = GetNewbieMissionCurrentDay()](const auto& mission) { return mission->day_id > day + 1; });
  return missions;
}

bool CheckNewbieMissionRedBall() {
  return std::ranges::any_of(GetAllNewbieMissionListByDay(), &t_newbie_mission_list::m_condition_flag);
}

int GetNewbieMissionRedBallCount() {
  if (GameGlobalVariables::m_bNewbieMissionOver) return 0;
  int count = 0;
  for (const auto& mission : GetAllNewbieMissionListByDay()) {
    // Brings the flag up to date before counting, whereas CheckNewbieMissionRedBall goes by the
    // last check.
    Check(*mission);
    count += mission->m_condition_flag;
  }
  return count;
}

int GetNewbieMissionCurrentDay() {
  if (!m_account_info) return 0;
  constexpr std::chrono::hours kDayBegins(5);
  // Days change at 5:00. A start on Tuesday at 3:00 moves back to Monday 22:00, is cut to Monday
  // and becomes Monday 5:00, so Tuesday 6:00, 25 hours later, is already day 1.
  const auto first_day = std::chrono::floor<std::chrono::days>(StartTime() - kDayBegins) + kDayBegins;
  return static_cast<int>(
      std::chrono::duration_cast<std::chrono::days>(AppTime::CurrentDateTime() - first_day).count());
}

DateTime GetNewbieMissionEndTime() {
  if (!m_account_info) return AppTime::CurrentDateTime();
  // Counts from the exact start and not from 5:00, so the end falls on the hour at which the
  // account began.
  return StartTime() + std::chrono::days(GameConstant("newbie_mission_end_day", 15));
}

bool CheckNewbieMissionTimeLegal() {
  return AppTime::CurrentTime() < TimeTool::DateTimeToLong(GetNewbieMissionEndTime());
}

bool CheckNewbieMissionRewardState() {
  return std::ranges::any_of(GetAllNewbieMissionListByDay(), [](const auto& mission) {
    return mission->m_condition_flag && !mission->m_already_got_rewards;
  });
}

bool CheckNewbieMissionOver() {
  auto& over_for_good = GameGlobalVariables::m_bNewbieMissionOver;
  if (over_for_good) return true;
  const bool over = !CheckNewbieMissionTimeLegal() && !CheckNewbieMissionRewardState();
  // Without account info the end is now, and an empty list has no reward waiting, so over can be
  // true while data are still loading. That answer is returned but not kept.
  over_for_good = over && m_account_info && !m_account_newbie_mission_list.empty();  // else not all is known yet
  return over;
}

}  // namespace GameDataSystem
