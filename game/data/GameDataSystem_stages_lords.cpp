/*
 * Keeps the best players of each stage and the result of the last fight against them.
 */
#include "game/data/GameDataSystem_stages.h"

namespace GameDataSystem {

void BuildChapterLordsData(const List<Row<t_chapter_lords_records>>& data) {
  own::m_chapter_lords_data = data;
  if (!data) return LogWarning("There are no chapter lords yet");
  // New lists: screens keep the old ones.
  own::m_chapter_lords_dict.clear();
  for (const auto& lord : data) own::m_chapter_lords_dict[Join("-", lord->chapter_id, lord->stage_id)].push_back(lord);
}

List<Row<t_chapter_lords_records>> GetChapterLordDataByKey(const std::string& key) {
  return Lookup(m_chapter_lords_dict, key);
}

List<Row<t_chapter_lords_records>> GetChapterLordDataByState(const std::string& key, int take_new_record) {
  // There is one kept list for all keys, so a screen must call with 1 for its own key before it
  // asks for the old lords.
  if (take_new_record == 1) own::old_lord_data = GetChapterLordDataByKey(key);
  return old_lord_data;
}

void SetChapterLordScoreData(float team_hp, float game_timer, float score, float score_gap, int win, int rankup_order) {
  // A new row each time; rankup_flag is not passed and so starts as false.
  own::m_chapter_lord_score = MakeRow(chapter_lord_score{team_hp, game_timer, score, score_gap, win, rankup_order});
}

}  // namespace GameDataSystem
