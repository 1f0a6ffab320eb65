/*
 * Builds the chapters out of the stages and their own table, and from them tells what opens, which
 * stage follows and whether a chapter's reward can be claimed. RebuildStageData has to run before
 * RebuildChapterData, which counts stages in m_stage. Claimed rewards are kept apart from the
 * reward table, under the same "chapter-rank" key.
 */
#include "game/data/GameDataSystem_stages.h"
#include "game/data/MultilanguageManager.h"

namespace GameDataSystem {

namespace {

int CountStages(int chapter, int rank) {
  return static_cast<int>(
      std::ranges::count_if(Lookup(m_stage, chapter), [&](const auto& stage) { return stage->rank_id == rank; }));
}

}  // namespace

void RebuildChapterData(const List<Row<t_chapter_data>>& chapter_data,
                        const List<Row<t_chapter_reward>>& chapter_reward) {
  own::m_chapter.clear();
  own::m_chap_unlock_level_dict.clear();
  for (const auto& [id, stages] : m_stage) {
    // Each later chapter of a kind replaces the one before, so the result is the highest only
    // while m_stage runs in rising order of id.
    if (KindOf(id) == ChapterKind::Front) own::m_max_main_chapter = id;
    if (KindOf(id) == ChapterKind::Back) own::m_max_challenge_chapter = id;
    std::set<int> ranks;
    for (const auto& stage : stages) ranks.insert(stage->rank_id);
    // Ten stages, each at three ranks, give ranks_cnt 3 and stage_cnt 10, since only rank 1 is
    // counted as stages.
    own::m_chapter[id] = MakeRow(
        ChapterData{.chapter_id = id, .ranks_cnt = static_cast<int>(ranks.size()), .stage_cnt = CountStages(id, 1)});
  }
  for (const auto& row : chapter_data) {
    row->chapter_name = MultilanguageManager::GetStringValue(row->chapter_name);
    auto& chapter = own::m_chapter[row->chapter_id];
    // A chapter can have a row before it has stages. It then gets an entry with both counts at 0.
    if (!chapter) chapter = MakeRow(ChapterData{.chapter_id = row->chapter_id});
    chapter->chapter_name = row->chapter_name;
    chapter->chapter_icon = row->chapter_icon;
    chapter->team_level = row->team_level;
    chapter->flag = row->flag;
    own::m_chap_unlock_level_dict[row->team_level].push_back(row->chapter_id);
  }

  own::m_chapter_reward_dict.clear();
  for (const auto& row : chapter_reward) {
    if (row) AddOnce(own::m_chapter_reward_dict, Join("-", row->chapter_id, row->rank_id), row);
  }
}

Row<ChapterData> GetChapterData(int chapter_id) { return Lookup(m_chapter, chapter_id); }

List<int> GetUnlockChapter(int level) {
  const auto chapters = Lookup(m_chap_unlock_level_dict, level);
  std::ranges::sort(chapters);
  return chapters;
}

// With ten stages in chapter 1, stage 4 leads to 5, and stage 10 to stage 1 of chapter 2. The rank
// stays the same. At the end, or in an unknown chapter, the same stage comes back, which tells the
// caller that nothing follows.
StageId GetNextStage(int curr_chapter, int curr_stage, int curr_rank) {
  const auto chapter = GetChapterData(curr_chapter);
  if (chapter && curr_stage < chapter->stage_cnt) return {curr_chapter, curr_stage + 1, curr_rank};
  if (chapter && GetChapterData(curr_chapter + 1)) return {curr_chapter + 1, 1, curr_rank};
  return {curr_chapter, curr_stage, curr_rank};
}

bool CheckChallengeStageUnlock() { return HasWonStage(101, 1, 1); }

// ---- Rewards

Row<t_chapter_reward> GetChapterRewardData(int chapter, int rank) {
  return Lookup(m_chapter_reward_dict, Join("-", chapter, rank));
}

Row<t_account_chapter_reward> GetAccountChapterReward(int chapter, int rank) {
  return Lookup(m_got_chapter_reward_dict, Join("-", chapter, rank));
}

void UpdateAccountChapterReward(const List<Row<t_account_chapter_reward>>& data_rows) {
  for (const auto& data : data_rows) AddAccountChapterReward(data);
}

void AddAccountChapterReward(const Row<t_account_chapter_reward>& data) {
  // emplace does not replace: a reward that is already recorded keeps its first row.
  own::m_got_chapter_reward_dict.emplace(Join("-", data->chapter_id, data->rank_id), data);
}

int CheckChapterRewardState(int chapter, int rank, bool& can_receive) {
  int stars = 0;
  for (const auto& log : m_account_stage_logs) {
    if (log->chapter_id == chapter && log->rank_id == rank) stars += log->stage_star;
  }
  const int stages = CountStages(chapter, rank);
  // Three stars a stage are needed: ten stages ask for 30. The test for stages > 0 matters,
  // because a rank without stages would otherwise pass with 0 of 0 stars.
  can_receive = stages > 0 && stars >= stages * 3 && !GetAccountChapterReward(chapter, rank);
  return stars;
}

}  // namespace GameDataSystem
