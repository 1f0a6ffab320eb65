/*
 * Keeps the event stages, narrows the daily boss down to the one of today, and counts plays in an
 * event chapter. BuildEventStageData comes first and keeps a full set;
 * RebuildDailyBossEventStageData then filters that set into the store, which the play counts read
 * in turn.
 */
#include "game/data/GameDataSystem_stages.h"
#include "game/data/MultilanguageManager.h"

namespace GameDataSystem {

// With the bosses of all days. The store has the one that can be fought today.
static OrderedMap<std::string, Row<t_event_stage_data>> all_event_stages;
// The set lies outside the store, so it needs its own clearing. The variable exists only so that
// the callback is registered when the program starts.
static const bool forgets = AtClearAccount([] { all_event_stages.clear(); });

void BuildEventStageData(const List<Row<t_event_stage_data>>& stage_data) {
  own::m_event_stage_dict.clear();
  own::m_event_stage_state_dict.clear();
  for (const auto& stage : stage_data) {
    AddOnce(own::m_event_stage_dict, Join("-", stage->chapter_id, stage->stage_id, stage->rank_id), stage);
    own::m_event_stage_state_dict.emplace(stage->chapter_id, stage->date_state == 1);  // the first one speaks for all
  }
  all_event_stages = m_event_stage_dict;
}

void RebuildDailyBossEventStageData(const Row<t_event_stage_daily_boss_data>& daily_boss_data) {
  OrderedMap<std::string, Row<t_event_stage_data>> stages;
  // Filtering starts from the full set, not from the store, so a boss dropped earlier can come
  // back. With boss_stage_id 3, the boss chapter keeps only its stage 3, and other chapters keep
  // all of theirs.
  for (const auto& [key, stage] : all_event_stages) {
    const bool boss = stage->chapter_id == EVENT_STAGE_ID::DAILY_BOSS_STAGE;
    if (!boss || stage->stage_id == daily_boss_data->boss_stage_id) stages[key] = stage;
  }
  own::m_event_stage_dict = stages;
}

bool CheckEventStageDateState(const std::string& key, Row<t_event_stage_data>& stage) {
  // The caller gets the row even when the stage is closed; it is empty only for a key without a
  // stage.
  stage = Lookup(m_event_stage_dict, key);
  return stage && stage->date_state == 1;
}

bool CheckEventStageDateState(int key) { return Lookup(m_event_stage_state_dict, key); }

void GetEventStagePlayTimes(int chapter_id, int& play_times, int& play_max_times) {
  // Set before the early return, because GetEventStageRemainTimes passes variables without a
  // value.
  play_times = play_max_times = 0;
  if (!m_account_stage_logs) return;
  // Of the bosses, only today's counts: another's fights may be of yesterday.
  const auto counts = [&](const auto& stage) {
    return stage->chapter_id == chapter_id &&
           (chapter_id != EVENT_STAGE_ID::DAILY_BOSS_STAGE ||
            m_event_stage_dict.contains(Join("-", chapter_id, stage->stage_id, stage->rank_id)));
  };
  for (const auto& log : m_account_stage_logs) {
    if (counts(log)) play_times += log->play_times_per_day;
  }
  for (const auto& stage : Lookup(m_stage, chapter_id)) {
    if (counts(stage)) play_max_times += stage->play_limit_per_day;
  }
}

int GetEventStageRemainTimes(int iChapter) {
  int play_times, play_max_times;
  GetEventStagePlayTimes(iChapter, play_times, play_max_times);
  return play_max_times - play_times;
}

void SetupDailyBossRewards(const List<Row<t_daily_boss_rewards>>& daily_boss_rewards) {
  own::m_daily_boss_rewards.clear();
  for (const auto& row : daily_boss_rewards) {
    row->reward_description = MultilanguageManager::GetStringValue(row->reward_description);
    own::m_daily_boss_rewards[row->boss_stage_id].push_back(row);
  }
}

}  // namespace GameDataSystem
