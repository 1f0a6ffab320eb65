// Stages, chapters, and what the account did in them.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/stages.h"

// One chapter: what its stages tell, and its own row.
struct ChapterData {
  int chapter_id = 0;
  int ranks_cnt = 0;   // difficulty ranks that it has
  int stage_cnt = 0;   // stages at rank 1
  int team_level = 0;  // opens it
  int flag = 0;        // 0 when the map may open it
  std::string chapter_name;
  std::string chapter_icon;
};

// The last fight against a chapter's lords.
struct chapter_lord_score {
  float team_hp = 0;  // left at the end
  float game_timer = 0;
  float score = 0;
  float score_gap = 0;
  int win = 0;
  int rankup_order = 0;      // the place reached; the first three are the lords
  bool rankup_flag = false;  // for the lords' screen
};

// What a stage can drop, as the reward panel shows it.
struct stage_reward_display {
  int exist_equip_rank_w = 0;
  int exist_equip_rank_g = 0;
  std::vector<int> item_ids;
};

// Which test of fight points stands before a fight.
enum class FPLimitType { Stage, Pvpb, Pvpc, Escort };

namespace GameDataSystem {

// ---- Stages and what they drop
PER_LOGIN(m_stage, OrderedMap<int, List<Row<t_stage_data>>>);
PER_LOGIN(m_stage_dict, OrderedMap<std::string, Row<t_stage_data>>);         // by chapter, stage and rank joined by "-"
PER_LOGIN(m_unlock_stage_dict, OrderedMap<std::string, Row<t_stage_data>>);  // the stage whose clear opens this one
KEPT(m_stage_reward_group_items_dict, OrderedMap<int, List<int>>);           // items by reward group
KEPT(m_stage_reward_item_source_dict, OrderedMap<int, List<std::string>>);   // stages by item
KEPT(m_stage_reward_dict, OrderedMap<std::string, List<int>>);               // items by stage
PER_LOGIN(m_stage_first_clear_reward_dict, OrderedMap<std::string, Row<t_stage_first_clear_reward>>);
PER_LOGIN(m_stage_first_clear_reward_data, List<Row<t_stage_first_clear_reward>>);
PER_LOGIN(m_stage_fullStar_reward_dict, OrderedMap<std::string, Row<t_stage_fullstar_reward_data>>);
KEPT(m_stage_loading_hints, List<Row<t_stage_loading_hint>>);
KEPT(m_stage_loading_pics, List<Row<t_stage_loading_pic>>);

// ---- Chapters
KEPT(m_chapter, OrderedMap<int, Row<ChapterData>>);
KEPT(m_max_main_chapter, int);
KEPT(m_max_challenge_chapter, int);
KEPT(m_chap_unlock_level_dict, OrderedMap<int, List<int>>);  // chapters by team level
PER_LOGIN(m_chapter_reward_dict, OrderedMap<std::string, Row<t_chapter_reward>>);

// ---- What the account did there
PER_LOGIN(m_account_stage_logs, List<Row<t_account_stage_log>>);
PER_LOGIN(m_dict_account_stage_logs, OrderedMap<std::string, Row<t_account_stage_log>>);
PER_LOGIN(m_account_first_clear_reward_dict, OrderedMap<std::string, bool>);
PER_LOGIN(m_got_chapter_reward_dict, OrderedMap<std::string, Row<t_account_chapter_reward>>);

// ---- Chapter lords
PER_ACCOUNT(m_chapter_lords_dict, OrderedMap<std::string, List<Row<t_chapter_lords_records>>>);
PER_ACCOUNT(m_chapter_lords_data, List<Row<t_chapter_lords_records>>);
PER_ACCOUNT(old_lord_data, List<Row<t_chapter_lords_records>>);
KEPT(m_chapter_lord_tex_amount, int);
PER_ACCOUNT(m_chapter_lord_score, Row<chapter_lord_score>);

// ---- Event stages
PER_ACCOUNT(m_event_stage_dict, OrderedMap<std::string, Row<t_event_stage_data>>);
PER_ACCOUNT(m_event_stage_state_dict, OrderedMap<int, bool>);
PER_ACCOUNT(m_daily_boss_data, Row<t_event_stage_daily_boss_data>);  // always there
KEPT(m_daily_boss_rewards, OrderedMap<int, List<Row<t_daily_boss_rewards>>>);

// ---- The stage chosen on the map
KEPT(m_current_selected_chapter, int);
KEPT(m_current_selected_stage, int);
KEPT(m_current_selected_rank, int);
KEPT(m_current_selected_stage_data, Row<t_stage_data>);

struct StageId {
  int chapter_id, stage_id, rank_id;
};

// ---- Stages. Tables may be missing in an answer.
void RebuildStageData(const List<Row<t_stage_data>>& stage_data);
void BuildStageDrops(const List<Row<t_stage_reward_group_items>>& group_items,
                     const List<Row<t_stage_reward_group_prop>>& normal,
                     const List<Row<t_stage_reward_group_prop_rare>>& rare);
Row<t_stage_data> GetStageData(int chapter_id, int stage_id, int rank_id);
// Orders stage keys by their numbers: 1-2-3 comes before 1-10-1.
bool SortByName(const std::string& a, const std::string& b);
List<std::string> GetItemSourceStageList(int item_id);  // the stages that drop it; none when no stage does

// ---- The account's log of each stage that it has played or opened
void Rebuild_Account_Stage_Logs_Dict();
void RebuildAccountStageLogs();
Row<t_account_stage_log> GetAccountStageLog(int chapter_id, int stage_id, int rank_id);
// Makes a new log where there is none yet. None for what is no stage.
Row<t_account_stage_log> BeginAccountStageLog(const std::string& str_stage);
bool HasWonStage(int chapter_id, int stage_id, int rank_id);
bool HasWonLastStage(int chapter_id, int rank_id);
// Sweeps and daily bosses (special_mode 1) always count as won. A log without a win: the stage is open.
void Add_Account_Stage_Log(const std::string& str_stage, int win, int play_times, int stage_star, int special_mode);

// ---- Chapters
void RebuildChapterData(const List<Row<t_chapter_data>>& chapter_data,
                        const List<Row<t_chapter_reward>>& chapter_reward);
inline int GetMaxMainChapter() { return m_max_main_chapter; }
inline int GetMaxChallengeChapter() { return m_max_challenge_chapter; }
Row<ChapterData> GetChapterData(int chapter_id);
List<int> GetUnlockChapter(int level);  // what opens at a team level; none when nothing does
StageId GetNextStage(int curr_chapter, int curr_stage, int curr_rank);
bool CheckChallengeStageUnlock();

// ---- Their rewards, one for all stars at a difficulty rank
Row<t_chapter_reward> GetChapterRewardData(int chapter, int rank);
Row<t_account_chapter_reward> GetAccountChapterReward(int chapter, int rank);  // none until it is claimed
void UpdateAccountChapterReward(const List<Row<t_account_chapter_reward>>& data_rows);
void AddAccountChapterReward(const Row<t_account_chapter_reward>& data);
int CheckChapterRewardState(int chapter, int rank, bool& can_receive);  // the stars that the account has there

// ---- Who may play where, and how often today
bool IsAvailableStage(int chapter_id, int stage_id, int rank_id);
bool CheckFightPointLimitPass(FPLimitType type, int target_points, int fight_points);
// 1 when the team is stronger than the stage asks for, -1 when it is weaker.
int CheckStageFightPoints(int chapter_id, int stage_id, int rank_id, int team_fight_points);
Row<t_stage_data> CheckUnlockStage(const std::string& target_stage);  // whose clear opens the target
bool CheckNewStageOrNot();                                            // whether a stage is open and not yet won
int GetCanStagePlayTimes(int chapter_id, int stage_id, int rank_id);
int GetStageResetCount(int chapter_id, int stage_id, int rank_id);
int GetEventStageResetCount(int chapter_id);

// ---- Event stages, which open on some days, and the daily boss, one of them
void BuildEventStageData(const List<Row<t_event_stage_data>>& stage_data);
void RebuildDailyBossEventStageData(const Row<t_event_stage_daily_boss_data>& daily_boss_data);
bool CheckEventStageDateState(const std::string& key, Row<t_event_stage_data>& stage);  // whether it is open today
bool CheckEventStageDateState(int key);                                                 // the same for a chapter
void GetEventStagePlayTimes(int chapter_id, int& play_times, int& play_max_times);
int GetEventStageRemainTimes(int iChapter);
void SetupDailyBossRewards(const List<Row<t_daily_boss_rewards>>& daily_boss_rewards);

// ---- Chapter lords, the best players of a stage. Keys are "chapter-stage".
void BuildChapterLordsData(const List<Row<t_chapter_lords_records>>& data);
List<Row<t_chapter_lords_records>> GetChapterLordDataByKey(const std::string& key);
// With take_new_record 1 the lords of now, else those that the last such call gave: a screen shows who rose.
List<Row<t_chapter_lords_records>> GetChapterLordDataByState(const std::string& key, int take_new_record);
inline void SetChapterLordTexAmount(int amount) { own::m_chapter_lord_tex_amount = amount; }
inline int GetChapterLordTexAmount() { return m_chapter_lord_tex_amount; }
void SetChapterLordScoreData(float team_hp, float game_timer, float score, float score_gap, int win, int rankup_order);
inline Row<chapter_lord_score> GetChapterLordScoreData() { return m_chapter_lord_score; }

// ---- The stage chosen on the map
void CacheCurrentSelectedStage(int chapter_id, int stage_id, int rank_id);
void ClearCurrentSelectedStage();
inline Row<t_stage_data> GetCurrentSelectedStage() { return m_current_selected_stage_data; }

// ---- What stages give
// Where a kind of reward stands among those of a fight.
int GetFightStageAwardOrder(int item_type, int sub_type);
// What a stage can drop, without odds and ends. False when no table tells.
bool TryGetStageRewardDisplayData(const std::string& stage_key, stage_reward_display& display);
void RebuildStageFullStarReward(const List<Row<t_stage_fullstar_reward_data>>& rows);
Row<t_stage_fullstar_reward_data> GetStageFullStarReward(int chapter, int rank, int stage);
void RebuildStageFirstClearReward(const List<Row<t_stage_first_clear_reward>>& rows);
Row<t_stage_first_clear_reward> GetStageFirstClearReward(int chapter_id, int stage_id, int rank_id);
void RebuildAccountFirstClearRewardRecords(const List<Row<t_account_first_clear_reward_records>>& rows);
bool CheckAccountFirstClearRewardExist(int chapter_id, int stage_id, int rank_id);  // whether the account has had it
void UpdateAccountFirstClearRewardState(int chapter_id, int stage_id, int rank_id);
void GetFirstClearPieceAmount(int& now, int& total);  // the pieces that first clears give: got, and all

void SetupStageLoadingData(const List<Row<t_stage_loading_hint>>& stage_loading_hints,
                           const List<Row<t_stage_loading_pic>>& stage_loading_pics);

}  // namespace GameDataSystem
