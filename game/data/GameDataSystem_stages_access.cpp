/*
 * Answers whether the account may play a stage or fight an opponent, and how many plays and resets
 * stand against it. Nothing is stored here: each answer is worked out from the stage tables, the
 * account's logs and the game parameters, so those must be filled first.
 */
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"

namespace GameDataSystem {

bool IsAvailableStage(int chapter_id, int stage_id, int rank_id) {
  const auto stage = GetStageData(chapter_id, stage_id, rank_id);
  return stage && stage->flag == 1;
}

bool CheckFightPointLimitPass(FPLimitType type, int target_points, int fight_points) {
  // For these two the target is the least that the player needs, and 0 asks for nothing.
  if (type == FPLimitType::Stage || type == FPLimitType::Pvpc) {
    return target_points == 0 || fight_points >= target_points;
  }
  // Nobody may fight a player who is that much stronger.
  const auto limits =
      GetGameParameters(type == FPLimitType::Pvpb ? "pvp_b_fight_points_limit" : "escort_rob_fight_points_limit");
  // Only the first row of the parameter counts. A missing row or a 0 means no limit. With a gap of
  // 500 and 2000 points of one's own, a target of 2500 passes and 2501 does not.
  const int gap = limits.empty() ? 0 : limits[0]->_value1;
  return gap == 0 || target_points - fight_points <= gap;
}

int CheckStageFightPoints(int chapter_id, int stage_id, int rank_id, int team_fight_points) {
  const auto stage = GetStageData(chapter_id, stage_id, rank_id);
  if (!stage) return 0;
  // Within about five percent the two count as even. A stage of 1000 points gives a margin of 50:
  // 1050 returns 1, 949 returns -1, and 950 to 1049 return 0, as an unknown stage does.
  const int margin = static_cast<int>(stage->fight_points * 0.05f);
  if (team_fight_points >= stage->fight_points + margin) return 1;
  return team_fight_points < stage->fight_points - margin ? -1 : 0;
}

Row<t_stage_data> CheckUnlockStage(const std::string& target_stage) {
  return Lookup(m_unlock_stage_dict, target_stage);
}

bool CheckNewStageOrNot() {
  return std::ranges::any_of(m_account_stage_logs, [](const auto& log) {
    return log->win_times == 0 && KindOf(log->chapter_id) != ChapterKind::Other;
  });
}

int GetCanStagePlayTimes(int chapter_id, int stage_id, int rank_id) {
  const auto stage = GetStageData(chapter_id, stage_id, rank_id);
  if (!stage) return 0;
  const auto log = GetAccountStageLog(chapter_id, stage_id, rank_id);
  return stage->play_limit_per_day - (log ? log->play_times_per_day : 0);
}

int GetStageResetCount(int chapter_id, int stage_id, int rank_id) {
  // These chapters share one count: resets of 1 and 2 on two of their stages give 3 for either.
  if (KindOf(chapter_id) == ChapterKind::Other) return GetEventStageResetCount(chapter_id);
  const auto log = GetAccountStageLog(chapter_id, stage_id, rank_id);
  return log ? log->reset_counter : 0;
}

int GetEventStageResetCount(int chapter_id) {
  int resets = 0;
  for (const auto& log : m_account_stage_logs) {
    if (log->chapter_id == chapter_id) resets += log->reset_counter;
  }
  return resets;
}

}  // namespace GameDataSystem
