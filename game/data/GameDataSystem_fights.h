// The fight that runs, and the last one.
#pragma once

#include "game/data/Stored.h"

struct CharData;
struct StageConditionElement;

namespace GameDataSystem {

// ---- The stage
KEPT(m_current_chapter_id, int);
KEPT(m_current_stage_id, int);
KEPT(m_current_rank_id, int);
KEPT(m_current_rank_lv, int);
KEPT(m_current_block_id, int);
KEPT(m_current_rank_xml, int);
KEPT(m_fight_stage_total_enemies_cnt, int);
KEPT(m_fight_stage_total_key_man_cnt, int);
inline int m_fight_stage_block_cnt = 1;

// ---- What happened in it
KEPT(m_fight_stage_money_list, List<int>);
KEPT(m_fight_stage_item_list, List<int>);
KEPT(m_fight_stage_killed_enemies, OrderedMap<std::string, int>);  // by enemy character id
KEPT(m_called_friend, bool);
KEPT(m_fight_stage_total_killed_enemies, int);
KEPT(m_fight_stage_total_killed_player, int);
KEPT(m_fight_stage_player_attack_cnt, int);
KEPT(m_fight_stage_player_spellcast_cnt, int);
KEPT(m_fight_stage_player_attack_damage_max, float);
KEPT(m_fight_stage_player_beattack_damage_max, float);
KEPT(m_fight_stage_player_beattack_hit_cnt, int);
KEPT(m_fight_stage_player_change_member_cnt, int);
KEPT(m_fight_stage_call_friend_cnt, int);
KEPT(m_fight_stage_money_total, int);
KEPT(m_fight_stage_item_total, int);
KEPT(m_fight_stage_reward_money_box, List<int>);
KEPT(m_fight_stage_reward_item_box, List<int>);

// ---- Its fighters
PER_ACCOUNT(m_char_data_instance_dict, OrderedMap<int, Row<CharData>>);    // by m_instance_sn
PER_ACCOUNT(m_char_data_sn_dict, OrderedMap<std::string, Row<CharData>>);  // by m_char_sn
PER_ACCOUNT(m_fight_player_char_data, List<Row<CharData>>);

// ---- The record of the fight. It stays readable until the next one starts.
void ResetFightStageInfo();  // what the layout holds
void ResetFightStage(int chapter_id, int stage_id, int rank_id);
void SetupFightStageRank();  // how strong that stage's enemies are, by the table of stages
void AddFightStageDeadEnemy(const std::string& cid);
int GetFightStageDeadEnemyCnt(const std::string& cid);
// What enemies drop flies to the player, and counts when it arrives.
void AddFightStageMoney(int amount);
void AddFightStageItemCnt(int count);
void SaveFightStageMoney();
void SaveFightStageItemCnt();
void SaveAllThatFlies();
// For the server: attacks, skills, highest damage dealt and taken, hits taken, changes of the hero.
std::string GetFinalGameLog();

// ---- What the enemies of a stage carry: money for each, items for the key men among them
void SetupRewardBox(int money, int item_cnt);
int GetRewardMoneyFromRewardBox();  // any box that is left; 0 when none is
int GetRewardItemFromRewardBox();

// ---- Conditions for stars: whether the fight meets them as it stands
using _CheckConditionMethod = bool (*)(const StageConditionElement& condition);
_CheckConditionMethod GetCheckStageConditionMethod(const StageConditionElement& condition);  // none for unknown types
bool CheckStageConditionComplete(const StageConditionElement& condition);
std::string FormatStageConditionDesc(const StageConditionElement& condition);
bool CheckStageCondition_PlayTime(const StageConditionElement& condition);
bool CheckStageCondition_EnemyAllDead(const StageConditionElement& condition);
bool CheckStageCondition_KillSpecChar(const StageConditionElement& condition);
bool CheckStageCondition_MainCharHp(const StageConditionElement& condition);
bool CheckStageCondition_TeamTotalHp(const StageConditionElement& condition);
bool CheckStageCondition_AliveCount(const StageConditionElement& condition);
bool CheckStageCondition_Sex(const StageConditionElement& condition);
bool CheckStageCondition_GameWin(const StageConditionElement& condition);

}  // namespace GameDataSystem
