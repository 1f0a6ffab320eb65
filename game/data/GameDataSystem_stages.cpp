/*
 * Fills and reads the tables of stages, their drops and the account's logs, and keeps the stage
 * chosen on the map. Rows are found by a text key such as "1-2-3", built from chapter, stage and
 * rank, so all tables must join those three in the same order. Writes go through own::, reads
 * through the plain names. The logs are held twice, as a list and as a dictionary over the same
 * rows: a change to a row shows in both, but a new row needs the list rebuilt.
 */
#include "game/data/GameDataSystem_stages.h"

#include "engine/formats/Text.h"
#include "game/data/MultilanguageManager.h"

namespace GameDataSystem {

namespace {

// What a stage can drop, and which stages drop an item.
void AddDrops(const auto& row, bool drops) {
  const auto stage = Join("-", row.chapter_id, row.stage_id, row.rank_id);
  auto& items = own::m_stage_reward_dict[stage];
  if (!items) items = std::vector<int>();  // a stage that drops nothing is known, too
  if (!drops) return;
  for (const int item : Lookup(m_stage_reward_group_items_dict, row.group_id)) {
    // The same item can come from several groups, or from the normal and the rare table. Without
    // this test the stage would be listed twice as a source of that item.
    if (item < 1 || std::ranges::find(items, item) != items.end()) continue;
    items.push_back(item);
    own::m_stage_reward_item_source_dict[item].push_back(stage);
  }
}

// "1-10-1" becomes {1, 10, 1}. Vectors compare number by number, so 2 comes before 10, where plain
// text would put "10" first.
std::vector<int> Numbers(const std::string& stage_key) {
  std::vector<int> numbers;
  for (const auto& part : Split(stage_key, "-")) numbers.push_back(ToInt(part));
  return numbers;
}

}  // namespace

// ---- Stages

void RebuildStageData(const List<Row<t_stage_data>>& stage_data) {
  own::m_stage.clear();
  own::m_stage_dict.clear();
  own::m_unlock_stage_dict.clear();
  for (const auto& stage : stage_data) {
    // A repeated stage is skipped whole, or it would stand twice in its chapter's list. ToString
    // must give the same text as the Join in GetStageData, or lookups miss.
    if (!AddOnce(own::m_stage_dict, stage->ToString(), stage)) continue;
    stage->stage_name = MultilanguageManager::GetStringValue(stage->stage_name);
    own::m_stage[stage->chapter_id].push_back(stage);
    // One stage may open several: "1-2-1,1-3-1" gives two entries that both lead back to this
    // stage. If two stages name the same target, the later row stays.
    for (const auto& key : Split(stage->unlock_stages, ",")) own::m_unlock_stage_dict[key] = stage;
  }
  ReloadStageCondition();
}

void BuildStageDrops(const List<Row<t_stage_reward_group_items>>& group_items,
                     const List<Row<t_stage_reward_group_prop>>& normal,
                     const List<Row<t_stage_reward_group_prop_rare>>& rare) {
  own::m_stage_reward_group_items_dict.clear();
  own::m_stage_reward_dict.clear();
  own::m_stage_reward_item_source_dict.clear();
  // The groups must be complete before the rows below are read, because AddDrops looks its items
  // up here.
  for (const auto& row : group_items) own::m_stage_reward_group_items_dict[row->group_id].push_back(row->item_id);
  // A normal group with group_prop below 1 adds no items, yet its stage still gets an entry.
  for (const auto& row : normal) AddDrops(*row, row->group_prop >= 1);
  for (const auto& row : rare) AddDrops(*row, true);
}

Row<t_stage_data> GetStageData(int chapter_id, int stage_id, int rank_id) {
  return Lookup(m_stage_dict, Join("-", chapter_id, stage_id, rank_id));
}

bool SortByName(const std::string& a, const std::string& b) { return Numbers(a) < Numbers(b); }

List<std::string> GetItemSourceStageList(int item_id) {
  const auto stages = Lookup(m_stage_reward_item_source_dict, item_id);
  std::ranges::sort(stages, SortByName);
  return stages;
}

// ---- The account's logs

void Rebuild_Account_Stage_Logs_Dict() {
  // Without a list the dictionary stays as it was.
  if (!m_account_stage_logs) return;
  own::m_dict_account_stage_logs.clear();
  for (const auto& log : m_account_stage_logs) {
    AddOnce(own::m_dict_account_stage_logs, Join("-", log->chapter_id, log->stage_id, log->rank_id), log);
  }
}

void RebuildAccountStageLogs() {
  own::m_account_stage_logs = std::vector<Row<t_account_stage_log>>();
  for (const auto& [key, log] : m_dict_account_stage_logs) own::m_account_stage_logs.push_back(log);
}

Row<t_account_stage_log> GetAccountStageLog(int chapter_id, int stage_id, int rank_id) {
  return Lookup(m_dict_account_stage_logs, Join("-", chapter_id, stage_id, rank_id));
}

// The only place here that makes a log. Since the key is split into its ids, a new row always
// agrees with the key it is stored under.
Row<t_account_stage_log> BeginAccountStageLog(const std::string& str_stage) {
  if (const auto log = Lookup(m_dict_account_stage_logs, str_stage)) return log;
  const auto ids = Numbers(str_stage);
  if (ids.size() != 3) return {};
  const auto log = MakeRow(t_account_stage_log{.chapter_id = ids[0], .stage_id = ids[1], .rank_id = ids[2]});
  own::m_dict_account_stage_logs[str_stage] = log;
  // Code that walks the list, such as the star count of a chapter, would miss the new log
  // otherwise.
  RebuildAccountStageLogs();
  return log;
}

bool HasWonStage(int chapter_id, int stage_id, int rank_id) {
  const auto log = GetAccountStageLog(chapter_id, stage_id, rank_id);
  return log && log->win_times > 0;
}

// A rank without stages of its own ends where the first one does.
bool HasWonLastStage(int chapter_id, int rank_id) {
  int last = 0, last_of_first_rank = 0;
  for (const auto& stage : Lookup(m_stage, chapter_id)) {
    if (stage->rank_id == rank_id) last = std::max(last, stage->stage_id);
    if (stage->rank_id == 1) last_of_first_rank = std::max(last_of_first_rank, stage->stage_id);
  }
  // With ten stages at rank 1 and none at rank 2, asking for rank 2 looks for a win of stage 10 at
  // rank 2.
  return HasWonStage(chapter_id, last > 0 ? last : last_of_first_rank, rank_id);
}

void Add_Account_Stage_Log(const std::string& str_stage, int win, int play_times, int stage_star, int special_mode) {
  if (!m_account_stage_logs) return;
  // Must be read before BeginAccountStageLog, which adds the key and would make this false each
  // time.
  const bool first = !m_dict_account_stage_logs.contains(str_stage);
  const auto log = BeginAccountStageLog(str_stage);
  if (!log) return;
  log->play_times += play_times;
  // A lost fight raises only play_times. The daily count stays, so a loss uses up none of the
  // day's plays, and the stars keep their best value: 3 and then 1 stays 3.
  if (win == 1 || special_mode == 1) {
    log->win_times += first ? 1 : play_times;
    log->play_times_per_day += play_times;
    log->stage_star = std::max(log->stage_star, stage_star);
  }
}

// ---- The stage chosen on the map

void CacheCurrentSelectedStage(int chapter_id, int stage_id, int rank_id) {
  const auto stage = GetStageData(chapter_id, stage_id, rank_id);
  // An unknown stage leaves the earlier choice in place, so the row and its three ids keep
  // matching.
  if (!stage) return LogWarning("There is no stage " + Join("-", chapter_id, stage_id, rank_id) + " to choose");
  own::m_current_selected_stage_data = stage;
  own::m_current_selected_chapter = chapter_id;
  own::m_current_selected_stage = stage_id;
  own::m_current_selected_rank = rank_id;
  LogInfo("Chose the stage " + stage->ToString());
}

void ClearCurrentSelectedStage() {
  own::m_current_selected_stage_data = nullptr;
  own::m_current_selected_chapter = own::m_current_selected_stage = own::m_current_selected_rank = -1;
}

void SetupStageLoadingData(const List<Row<t_stage_loading_hint>>& stage_loading_hints,
                           const List<Row<t_stage_loading_pic>>& stage_loading_pics) {
  for (const auto& hint : stage_loading_hints) {
    hint->hint_content = MultilanguageManager::GetStringValue(hint->hint_content);
  }
  own::m_stage_loading_hints = stage_loading_hints;
  own::m_stage_loading_pics = stage_loading_pics;
}

}  // namespace GameDataSystem
