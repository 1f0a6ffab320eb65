/*
 * Stores the tables of activities and decides from them which ones the player may see. The Build
 * functions index rows by schedule, step or type, and the texts must be loaded before types and
 * schedules, which replace their text keys while they are stored. IsActivityOpen gathers the
 * player's values for CheckActivityValid, which compares them with the schedule and, for most
 * types, also needs the account's records. Those records and the conditions together tell when an
 * activity is finished.
 */
#include "game/data/GameDataSystem_activities.h"

#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/SpecialActiveityChatchSystem.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

// ---- Tables

void BuildActivityDescription(const std::string& countryId, const List<Row<t_activity_description>>& rows) {
  own::m_activity_description_dict.clear();
  for (const auto& row : rows) {
    // The table holds rows for several countries; without this check AddOnce could keep the text
    // of another one.
    if (row->_c == countryId) AddOnce(own::m_activity_description_dict, row->_id, row);
  }
}

void BuildActivityType(const List<Row<t_activity_type>>& rows) {
  // These two are forgotten at login like the table itself, so they are filled again along with
  // it.
  own::m_activity_type_to_achievement_id = {{ACTIVITY_ID::LIMITED_FIGHT_POINTS, 47}};
  own::m_activity_type_single_condition = {ACTIVITY_ID::BUY_GOLD_SINGLE_1, ACTIVITY_ID::BUY_GOLD_SINGLE_2,
                                           ACTIVITY_ID::SPEND_GOLD_SINGLE_1, ACTIVITY_ID::SPEND_GOLD_SINGLE_2};
  own::m_activity_type_dict.clear();
  for (const auto& row : rows) {
    // The text overwrites the key in the row itself. If the same row comes through again, its text
    // is looked up as a key, and where no such key exists it stays as it is.
    row->title = GetActivityTitle(row->title);
    row->description = GetActivityDescription(row->description);
    own::m_activity_type_dict[row->id] = row;
  }
}

void BuildActivitySchedule(const List<Row<t_activity_schedule>>& rows) {
  own::m_activity_schedule_dict.clear();
  if (!rows) return;
  own::m_activity_schedule_data = rows;
  for (const auto& row : rows) {
    row->title = GetActivityTitle(row->title);
    row->description = GetActivityDescription(row->description);
    own::m_activity_schedule_dict[row->sn] = row;
  }
  own::m_activity_schedule_read_sn = SpecialActiveityChatchSystem::GetSNs();
}

void BuildActivityCondition(const List<Row<t_activity_condition>>& rows) {
  own::m_activity_condition_dict.clear();
  // A second row for the same schedule and order replaces the first.
  for (const auto& row : rows) own::m_activity_condition_dict[row->schedule_sn][row->order] = row;
}

// Rewards are grouped under schedule and step in one key: schedule "12" with step 3 becomes
// "12-3". GetActivityReward cuts the key at the first dash, so a schedule's sn must not contain
// one.
void BuildActivityRewardData(const List<Row<t_activity_reward_data>>& rows) {
  own::m_activity_reward_data_dict.clear();
  for (const auto& row : rows)
    own::m_activity_reward_data_dict[Join("-", row->schedule_sn, row->c_order)].push_back(row);
}

void AddAccountActivityRecords(const List<Row<t_account_activity_records>>& rows) {
  // Nothing is cleared here: an answer may bring just some steps, and each row replaces the older
  // record of its own step while the others stay.
  for (const auto& row : rows) own::m_account_activity_records_dict[row->schedule_sn][row->c_order] = row;
}

void BuildTreasureBowlData(const List<Row<t_treasure_bowl_data>>& rows) {
  if (!rows) return;
  own::m_treasure_bowl_data.clear();
  own::m_treasure_bowl_max_draw_times = 0;
  for (const auto& row : rows) {
    // The first row names the bowl, and later rows or builds do not change it until the sn is
    // empty again.
    if (m_treasure_bowl_sn.empty()) own::m_treasure_bowl_sn = row->schedule_sn;
    own::m_treasure_bowl_data[row->schedule_sn][row->order].push_back(row);
    // The highest order is the number of draws: orders 1, 2, 2 and 3 give 3.
    own::m_treasure_bowl_max_draw_times = std::max(m_treasure_bowl_max_draw_times, row->order);
  }
}

// ---- Questions

std::string GetActivityTitle(const std::string& key) {
  const auto text = Lookup(m_activity_description_dict, key);
  return text ? text->_val : key;
}
std::string GetActivityDescription(const std::string& key) {
  const auto text = Lookup(m_activity_description_dict, key);
  return text ? text->_des : key;
}

List<Row<t_activity_condition>> GetActivityCondition(const std::string& schedule_sn) {
  const auto found = m_activity_condition_dict.find(schedule_sn);
  if (found == m_activity_condition_dict.end()) return {};
  return Values(found->second);
}
List<Row<t_account_activity_records>> GetActivityAccountRecords(const std::string& schedule_sn) {
  const auto found = m_account_activity_records_dict.find(schedule_sn);
  if (found == m_account_activity_records_dict.end()) return {};
  return Values(found->second);
}

List<Row<t_activity_reward_data>> GetActivityReward(int activity_id) {
  std::vector<Row<t_activity_reward_data>> rewards;
  for (const auto& [key, rows] : m_activity_reward_data_dict) {
    // From "12-3" this takes "12". The schedule then tells the type of activity, which the reward
    // rows are not asked for.
    const auto schedule_sn = key.substr(0, key.find('-'));
    for (const auto& schedule : m_activity_schedule_data) {
      if (schedule->type_id == activity_id && schedule->sn == schedule_sn) {
        rewards.insert(rewards.end(), rows.begin(), rows.end());
      }
    }
  }
  return rewards;
}

Row<t_activity_type> TryGetActivityTypeData(const std::string& schedule_sn) {
  const auto schedule = Lookup(m_activity_schedule_dict, schedule_sn);
  // Null both for an unknown schedule and for a schedule whose type is unknown.
  return schedule ? Lookup(m_activity_type_dict, schedule->type_id) : nullptr;
}

// ---- Which activities are open

// Who has no date of registration counts as new.
bool IsActivityOpen(const Row<t_activity_schedule>& schedule) {
  const auto now = AppTime::CurrentDateTime();
  // The same moment serves as now and as the substitute for a missing registration, so a player
  // without a date passes just those registration windows that are open now. The account's info
  // must have arrived before this is called.
  return CheckActivityValid(schedule, now, team_level(), add_vip_exp(),
                            TimeTool::FindDateTime(m_account_info->register_time).value_or(now));
}

bool CheckActivityValid(const Row<t_activity_schedule>& schedule, DateTime nowDate, int team_level, int add_gold,
                        DateTime registerTime) {
  // These conditions hold for all types: the schedule is switched on, today and the day of
  // registration lie in their windows, and gold and team level reach their minimum. Reaching it
  // exactly is enough.
  if (schedule->state != 1 || !CheckActivityValidDate(schedule->start_date, schedule->end_date, nowDate) ||
      !CheckActivityValidDate(schedule->start_register_time, schedule->end_register_time, registerTime) ||
      add_gold < schedule->start_gold || team_level < schedule->start_team_level) {
    return false;
  }
  const auto type = Lookup(m_activity_type_dict, schedule->type_id);
  if (!type) {
    LogWarning("未定義的活動類型...");
    return false;
  }
  // The upper limits are for texts alone: the server closes the others by sending no records of them.
  if (type->type == 0) return add_gold <= schedule->end_gold && team_level <= schedule->end_team_level;
  // Types 1 to 5 are open only if records of the schedule are there, so AddAccountActivityRecords
  // has to run before this question is asked.
  if (type->type < 1 || type->type > 5 || !m_account_activity_records_dict.contains(schedule->sn)) return false;
  // These three end for a player once all steps are received, even if their dates still run. Other
  // activities stay open until their time is over.
  switch (schedule->type_id) {
    case ACTIVITY_ID::LOGIN_MISSION_PERMANENT:
    case ACTIVITY_ID::FUND:
    case ACTIVITY_ID::LEVEL_UP_FUND:
      return !IsFinishedActivityByReceivedCnt(schedule->sn);
  }
  return true;
}

bool CheckActivityValidDate(const std::string& start_date, const std::string& end_date, DateTime nowDate) {
  // A missing date limits nothing.
  const auto start = TimeTool::FindDateTime(start_date), end = TimeTool::FindDateTime(end_date);
  // Both ends belong to the window, so an activity is still open at the very moment of its end
  // date.
  return (!start || *start <= nowDate) && (!end || nowDate <= *end);
}

std::optional<DateTime> FindActivityEnd(const std::string& start_date, const std::string& end_date) {
  constexpr int kForever = 5;  // years
  const auto start = TimeTool::FindDateTime(start_date), end = TimeTool::FindDateTime(end_date);
  const auto year = [](DateTime date) {
    // A calendar date can only be made from whole days, so the time of day is cut off first.
    return static_cast<int>(std::chrono::year_month_day(std::chrono::floor<std::chrono::days>(date)).year());
  };
  // Calendar years are compared, not the exact length: from 2020 to 2024 the difference is 4 and
  // the end is returned, from 2020 to 2025 it is 5 and there is none. A missing start or end gives
  // none as well.
  return start && end && year(*end) - year(*start) < kForever ? end : std::nullopt;
}

bool IsFinishedActivityByReceivedCnt(const std::string& schedule_sn) {
  const auto received = std::ranges::count_if(GetActivityAccountRecords(schedule_sn),
                                              [](const auto& record) { return record->flag > 0; });
  // With three conditions, two received records are not enough. A schedule without conditions
  // counts as finished at once, since 0 >= 0, so the conditions must be loaded first.
  return received >= std::ssize(GetActivityCondition(schedule_sn));
}

}  // namespace GameDataSystem
