// Progress: stages, missions, activities, travels, fights with other players, the board game, tutorials.
#include "game/app/AppTime.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/AccountLog.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameEventDef_data.h"
#include "game/data/MailCacheSystem.h"
#include "game/data/RichDataSystem.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

LOG_COMMAND("+reset_challenge_stage_counter") {
  const int chapter = log.Number(1), stage = log.Number(2), rank = log.Number(3), counter = log.Number(4);
  // The key is made of the three numbers: 3, 5 and 1 give "3-5-1".
  const auto reset = BeginAccountStageLog(Join("-", chapter, stage, rank));
  reset->reset_counter = counter;
  reset->play_times_per_day = 0;
  // Only chapters 201 to 399 go on to the loop below.
  if (chapter <= 200 || chapter >= 400) return;
  // The stages of an event chapter are reset together.
  for (const auto& played : m_account_stage_logs) {
    if (played->chapter_id != chapter) continue;
    const auto definition = GetStageData(chapter, played->stage_id, played->rank_id);
    if (!definition) return;
    played->play_times_per_day = definition->play_limit_per_day != 0;
  }
}

LOG_COMMAND("stage-first-play-log") {
  // An existing entry is kept, since emplace does not overwrite; a new one starts as false.
  own::m_account_first_clear_reward_dict.emplace(Join("-", log.Number(1), log.Number(2), log.Number(3)), false);
}

LOG_COMMAND("playstage-quickly-log") { NewCacheRewardLogs(); }

LOG_COMMAND("+ach-v") { AddAccountAchievementValue(log.Number(1), log.Number(2)); }
LOG_COMMAND("ach-v=") { SetAccountAchievementValue(log.Number(1), log.Number(2)); }

LOG_COMMAND("update-daily-mission") {
  // All records of the type get the value, and the event goes out even when none matched.
  const int type = log.Number(1), value = log.Number(3);
  for (const auto& record : m_daily_mission_record_list) {
    if (record->mission_type == type) record->cur_value = value;
  }
  dispatchEvent(GameEventDef::REFRESH_DAILY_MISSION);
}

LOG_COMMAND("vip_daily_mission_reset") {
  // The key joins both numbers, as in "2-14"; an unknown record is passed over.
  const auto record = Lookup(m_daily_mission_record_dict, Join("-", log.Number(1), log.Number(2)));
  if (record) record->flag = 0;
}

LOG_COMMAND("confirm_activity_reward") {
  const int flag = log.Number(5);
  if (const auto record = Lookup(m_account_activity_records_dict, log.Text(2), log.Number(4))) record->flag = flag;
}

LOG_COMMAND("buy_activity_reward") {
  const int type = log.Number(3), order = log.Number(4), buy = log.Number(5);
  const auto& time = log.Text(6);
  // For the two funds one purchase marks each order of the activity as bought; for other types
  // only the order in field 4 is marked.
  const bool pays_all = type == ACTIVITY_ID::FUND || type == ACTIVITY_ID::LEVEL_UP_FUND;
  for (const auto& [key, record] : Lookup(m_account_activity_records_dict, log.Text(2))) {
    if (!pays_all && key != order) continue;
    record->buy = buy;
    record->buy_time = time;
  }
}

LOG_COMMAND("ref_activity_records_time") {
  const auto& time = log.Text(2);
  if (time.empty()) return;
  // The flag is only raised here, and only when the time in the log is later than the last check;
  // an equal or earlier one leaves the flag as it is.
  const auto checked = TimeTool::DateTimeStringToLong(m_activity_record_check_time);
  if (TimeTool::DateTimeStringToLong(time) > checked) own::m_refresh_activity_records = true;
}

LOG_COMMAND("confirm_team_level_reward") {
  AddTeamLvRewardRecords(
      MakeRow(t_account_team_lv_reward_records{GameGlobalVariables::account_guid, log.Number(2), log.Text(3)}));
}

LOG_COMMAND("confirm-xiatravel-reward") {
  // Matching is by order alone, so all friends with this order are set back to 0.
  const int order = log.Number(2);
  for (const auto& traveller : m_my_friends) {
    if (traveller->mission_order == order) traveller->mission_state = 0;
  }
}

LOG_COMMAND("xiatravel-change-mission") {
  const int group = log.Number(2), count = log.Number(3);
  // The count replaces the old one; it is not added.
  own::m_account_xiatravel_change_mission_dict[group] = count;
}

LOG_COMMAND("delete-mail") {
  // Both the account data and MailCacheSystem are told, under the same id.
  DeleteMail(log.Text(2));
  MailCacheSystem::DeleteMail(log.Text(2));
}

LOG_COMMAND("+pvp_af_account") {
  // Both numbers are read before either call, so a bad one leaves opponent and refresh unchanged.
  const int kind = log.Number(2), piece = log.Number(3);
  Add_PVP_AF_MatchOpponent(log.Text(1), kind, piece);
  Add_PVP_AF_MatchRefresh(piece);
}

// Fields 3 and 4 are kept as one text: 1 and 0 become "1,0".
LOG_COMMAND("pvp-af-match-result") { own::m_pvp_af_now_match_logs = Join(",", log.Number(3), log.Number(4)); }
// Entered with an empty body: the command changes nothing.
LOG_COMMAND("block_fight_time_refresh") {}

LOG_COMMAND("escort-robed-data") {
  // The highest field is read first. If it is missing or no number, the command ends before any of
  // the three values changes, so they do not come to mix two different logs.
  const int augur = log.Number(7);
  own::m_escort_robed_int_data = std::vector{log.Number(2), log.Number(3), log.Number(4)};
  // The middle text is left empty; field 1 is at index 0 and field 6 at index 2.
  own::m_escort_robed_string_data = std::vector<std::string>{log.Text(1), "", log.Text(6)};
  own::m_now_escort_robed_augur_id = augur;
}

LOG_COMMAND("del_adv_record") { RemoveAccountAdvRecord(log.Text(2)); }

// The three numbers are read before the assignment, so a bad one keeps the old reward.
LOG_COMMAND("gvg_fight_reward") { *own::m_force_battle_reward = {log.Number(2), log.Number(3), log.Number(4)}; }

LOG_COMMAND("block-force-id") { AddNew(own::m_BlockForceIds, log.Number(1)); }

LOG_COMMAND("+rich-mission-v") {
  const int key = log.Number(1), amount = log.Number(2);
  RichDataSystem::m_account_rich_mission_value_dict[key] += amount;
}
LOG_COMMAND("+rich-mission-records") {
  // The pair becomes one text, so 12 and 3 are recorded as "12-3".
  AddNew(RichDataSystem::m_account_rich_mission_records_list, Join("-", log.Number(1), log.Number(2)));
}
LOG_COMMAND("+update-mission-reward-logs") { AddNew(RichDataSystem::m_rich_mission_reward_logs_list, log.Number(1)); }
LOG_COMMAND("update-rich-records") {
  const int amount = log.Number(1);
  // Points that arrive while there is no record row are dropped.
  if (const auto& records = RichDataSystem::m_account_rich_records) records->active_point += amount;
}

}  // namespace GameDataSystem
