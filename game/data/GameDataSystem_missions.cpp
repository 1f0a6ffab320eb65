/*
 * Builds the daily missions with the account's progress, and tells which are open, how many remain
 * and whether a reward is waiting. BuildDailyMissionData comes first, as it clears both maps and
 * gives each mission a starting record, which BuildDailyMissionRecord then overwrites with the
 * account's own. CheckVipDailyMission belongs after both, or its changes to the records would be
 * lost. The list of records is a copy of the map's rows and is made anew whenever a record is
 * added or replaced.
 */
#include "game/data/GameDataSystem_missions.h"

#include "game/app/GameEventManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/GameUISystem_conditions.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

namespace {

// Missions and their records share this key, which is how one finds the other.
std::string MissionKey(const auto& row) { return Join("-", row->mission_type, row->order); }

// In server time; nothing when the text is no time of day.
std::optional<std::int64_t> Today(const std::string& time) {
  try {
    return TimeTool::DateTimeToLong(TimeTool::DateTimeStringToDateTime(time, AppTime::CurrentDateTime()));
  } catch (const std::exception&) {
    return {};
  }
}

bool IsOpenAtThisTime(const t_daily_mission_data& mission) { return GetDailyMissionWindow(mission) == 0; }

// Whether the team is far enough for it, and gets something.
bool IsWorthDoing(const t_daily_mission_data& mission) {
  return team_level() >= mission.team_lv_limit && (mission.reward_amount_1 > 0 || mission.reward_amount_2 > 0);
}

}  // namespace

bool OpensToday(const t_daily_mission_data& mission) {
  // Days count from 0 for Sunday, and weekData holds the characters of open_day, so "135" means
  // Monday, Wednesday and Friday.
  const std::chrono::weekday today(std::chrono::floor<std::chrono::days>(AppTime::CurrentDateTime()));
  return mission.weekData.contains(std::to_string(today.c_encoding()));
}

// Returns -1 before the start, 0 while open and 1 from the end on. An unreadable start falls back
// to now and an unreadable end to a second later, so neither closes the mission.
int GetDailyMissionWindow(const t_daily_mission_data& mission) {
  const auto now = AppTime::CurrentTime();
  if (now < Today(mission.start_time).value_or(now)) return -1;
  return now < Today(mission.end_time).value_or(now + 1) ? 0 : 1;
}

void BuildDailyMissionData(const List<Row<t_daily_mission_data>>& rows) {
  own::m_vip_daily_mission_data = nullptr;
  own::m_daily_mission_data_dict.clear();
  own::m_daily_mission_record_dict.clear();
  std::set<std::int64_t> changes;
  for (const auto& mission : rows) {
    mission->title = MultilanguageManager::GetStringValue(mission->title);
    mission->content = MultilanguageManager::GetStringValue(mission->content);
    for (const auto& time : {mission->start_time, mission->end_time}) {
      // One second after the change, when the window has already turned. The set keeps times
      // shared by several missions once.
      if (const auto change = Today(time)) changes.insert(*change + 1);
    }
    const auto key = MissionKey(mission);
    if (!own::m_daily_mission_data_dict.emplace(key, mission).second) continue;
    for (const char day : mission->open_day) mission->weekData.insert(std::string(1, day));
    const bool begun = mission->mission_type == 1 || mission->mission_type == MISSION_TYPE::AP;
    own::m_daily_mission_record_dict[key] =
        MakeRow(t_daily_mission_record{mission->mission_type, mission->order, begun, mission->condition});
    if (mission->mission_type == MISSION_TYPE::VIP_DAILY_REWARD) own::m_vip_daily_mission_data.push_back(mission);
  }
  own::m_daily_mission_special_time_list = std::vector(changes.begin(), changes.end());
  // The times were computed for today, so those already past must move to tomorrow.
  RotateToNextDailyMissionTime();
  own::m_daily_mission_record_list = Values(m_daily_mission_record_dict);
}

void BuildDailyMissionRecord(const List<Row<t_daily_mission_record>>& rows) {
  for (const auto& record : rows) own::m_daily_mission_record_dict[MissionKey(record)] = record;
  own::m_daily_mission_record_list = Values(m_daily_mission_record_dict);
}

std::int64_t GetNextDailyMissionTime() {
  return m_daily_mission_special_time_list.empty() ? -1 : m_daily_mission_special_time_list[0];
}

// At 13:00 the times 12:00:01 and 18:00:01 become 18:00:01 today and 12:00:01 tomorrow. Sorting
// afterwards puts the next one in front, where GetNextDailyMissionTime reads it.
void RotateToNextDailyMissionTime() {
  constexpr int kDay = 24 * 60 * 60;
  const auto& times = m_daily_mission_special_time_list;
  for (auto& time : times) {
    if (time <= AppTime::CurrentTime()) time += kDay;
  }
  std::sort(times.begin(), times.end());
}

int GetDailyMissionCount() {
  int count = 0;
  std::set<std::string> to_be_done;  // the next mission of the same type waits for these
  for (const auto& [key, mission] : m_daily_mission_data_dict) {
    const int type = mission->mission_type;
    const auto record = Lookup(m_daily_mission_record_dict, key);
    if (!OpensToday(*mission) || (record && record->flag == 1)) continue;
    const bool in_turn = type != MISSION_TYPE::AP && type != MISSION_TYPE::VIP_DAILY_REWARD && mission->order >= 2;
    if (in_turn && to_be_done.contains(Join("-", type, mission->order - 1))) {
      // A waiting mission holds back its successor too, so of the open orders 1, 2 and 3 just the
      // first is counted. This needs the map to yield order 1 before 2.
      to_be_done.insert(key);
      continue;
    }
    // A mission that is closed or brings nothing is not noted, and so does not hold back the next.
    if (!IsWorthDoing(*mission) || !IsOpenAtThisTime(*mission)) continue;
    if (mission->goto_ui >= 1 && !GameUISystem::CheckGoToCondition(mission->goto_ui, false)) continue;
    to_be_done.insert(key);
    ++count;
  }
  return count;
}

// True once a mission that is open now has reached its condition and its flag is still below 1.
bool DailyMissionRewardChecker() {
  return std::ranges::any_of(m_daily_mission_record_dict, [](const auto& entry) {
    const auto& [key, record] = entry;
    const auto mission = Lookup(m_daily_mission_data_dict, key);
    return mission && record->flag < 1 && record->cur_value >= record->condition && OpensToday(*mission) &&
           IsWorthDoing(*mission) && IsOpenAtThisTime(*mission);
  });
}

void FixedVipDailyMissionData(const Row<t_daily_mission_data>& mission) {
  auto& record = own::m_daily_mission_record_dict[MissionKey(mission)];
  if (!record) {
    record = MakeRow(t_daily_mission_record{mission->mission_type, mission->order});
    // The list does not follow the map by itself, so a new record must be carried over.
    own::m_daily_mission_record_list = Values(m_daily_mission_record_dict);
  }
  const int privilege = mission->order;
  constexpr int kMonthlyCard = 0;
  if (privilege == kMonthlyCard) {
    record->condition = 1;
    record->cur_value = CheckAccountInMonthly() ? 1 : -1;
  } else if (privilege == VIP_TYPE::PLAY_STAGE_TICKET || privilege == VIP_TYPE::DAILY_REVIVE_POINTS) {
    const int level = GetVipUnlockLevel(privilege);
    // Who sweeps for free needs no tickets.
    const bool needless =
        privilege == VIP_TYPE::PLAY_STAGE_TICKET && vip() >= GetVipUnlockLevel(VIP_TYPE::FREE_QUICKLY_PLAY);
    // The condition is met exactly when vip() reaches the level. For level 3, vip 5 gives 5 of 5,
    // and vip 1 gives 1 of 3.
    mission->condition = std::max(level, vip());
    // With 0 here, only a second reward can still make the mission count in IsWorthDoing.
    mission->reward_amount_1 = vip() < level || needless ? 0 : GetVipUnlockMaxCnt(vip(), privilege);
    record->condition = mission->condition;
    record->cur_value = vip();
  }
}

void CheckVipDailyMission() {
  for (const auto& mission : m_vip_daily_mission_data) FixedVipDailyMissionData(mission);
  // Sent after the loop, so that listeners find the records already updated.
  dispatchEvent(GameEventDef::REFRESH_DAILY_MISSION);
}

}  // namespace GameDataSystem
