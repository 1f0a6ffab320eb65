/*
 * Keeps the record of a stage fight and hands out what its enemies carry. The two reset functions
 * clear the shared fields. The counts of enemies and key men must be filled in after
 * ResetFightStageInfo and before SetupRewardBox, which divides money and items by them. Drops wait
 * in lists and enter the totals only when a Save function books them, oldest first. At the end the
 * counters can be joined into one line of text.
 */
#include "game/data/GameDataSystem_fights.h"

#include "engine/core/Random.h"
#include "engine/formats/Text.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameEventDef_data.h"

namespace GameDataSystem {

namespace {

// Moves the amount at the front of the list into the total. The entry is gone and the total raised
// before the event goes out, so a listener that reads them finds the state after the arrival.
// iData carries the amount, bData tells money from items.
void BookOldest(List<int>& in_flight, int& total, bool is_money) {
  if (in_flight.empty()) return;
  GameEvent event(GameEventDef::IN_FIGHT_DATA_UPDATE);
  event.bData = is_money;
  event.iData = in_flight[0];
  in_flight->erase(in_flight.begin());
  total += event.iData;
  dispatchEvent(event);
}

// Draws one box at random and removes it, so no box is handed out twice. The index relies on
// Random::Int leaving out its upper bound: with 3 boxes it may be 0, 1 or 2.
int TakeAny(List<int>& boxes) {
  if (boxes.empty()) return 0;
  const auto box = boxes.begin() + Random::Int(0, static_cast<int>(boxes.size()));
  const int amount = *box;
  boxes->erase(box);
  return amount;
}

}  // namespace

void ResetFightStageInfo() {
  own::m_fight_stage_total_enemies_cnt = 0;
  own::m_fight_stage_total_key_man_cnt = 0;
  m_fight_stage_block_cnt = 1;
  own::m_fight_stage_reward_money_box = own::m_fight_stage_reward_item_box = nullptr;
}

// Drops still in flight are discarded here without being counted. The enemy counts and the reward
// boxes stay as they are, since ResetFightStageInfo clears those.
void ResetFightStage(int chapter_id, int stage_id, int rank_id) {
  own::m_pvp_op_mode = 0;
  own::m_current_chapter_id = chapter_id;
  own::m_current_stage_id = stage_id;
  own::m_current_rank_id = rank_id;
  own::m_current_rank_lv = 0;
  own::m_current_block_id = 1;
  own::m_fight_stage_money_total = 0;
  own::m_fight_stage_item_total = 0;
  own::m_fight_stage_money_list = nullptr;
  own::m_fight_stage_item_list = nullptr;
  ClearStageFightingTimer();
  own::m_fight_stage_total_killed_enemies = 0;
  own::m_fight_stage_total_killed_player = 0;
  own::m_fight_stage_killed_enemies.clear();
  own::m_fight_stage_player_attack_cnt = 0;
  own::m_fight_stage_player_spellcast_cnt = 0;
  own::m_fight_stage_player_attack_damage_max = 0;
  own::m_fight_stage_player_beattack_damage_max = 0;
  own::m_fight_stage_player_beattack_hit_cnt = 0;
  own::m_fight_stage_player_change_member_cnt = 0;
  own::m_called_friend = false;
  GameGlobalVariables::m_bGameResult = false;
  GameGlobalVariables::m_bGameOver = false;
}

// Looks the stage up by the three ids that ResetFightStage stored, so it has to run after it. If
// the table has no such stage, the level stays at the 0 set there.
void SetupFightStageRank() {
  const auto stage = GetStageData(m_current_chapter_id, m_current_stage_id, m_current_rank_id);
  if (!stage) return;
  own::m_current_rank_lv = stage->rank_lv;
  own::m_current_rank_xml = stage->rank_xml;
}

void AddFightStageDeadEnemy(const std::string& cid) { ++own::m_fight_stage_killed_enemies[cid]; }
int GetFightStageDeadEnemyCnt(const std::string& cid) { return Lookup(m_fight_stage_killed_enemies, cid); }

void AddFightStageMoney(int amount) { own::m_fight_stage_money_list.push_back(amount); }
void AddFightStageItemCnt(int count) { own::m_fight_stage_item_list.push_back(count); }
void SaveFightStageMoney() { BookOldest(own::m_fight_stage_money_list, own::m_fight_stage_money_total, true); }
void SaveFightStageItemCnt() { BookOldest(own::m_fight_stage_item_list, own::m_fight_stage_item_total, false); }
void SaveAllThatFlies() {
  while (!m_fight_stage_money_list.empty()) SaveFightStageMoney();
  while (!m_fight_stage_item_list.empty()) SaveFightStageItemCnt();
}

void SetupRewardBox(int money, int item_cnt) {
  if (const int enemies = own::m_fight_stage_total_enemies_cnt; enemies >= 1) {
    std::vector<int> boxes;
    int rest = money;
    // Each share is a random part of the whole sum, cut to an integer and capped by what is left.
    // With 1000 for 3 enemies and draws of 10, 20 and 5, the boxes get 100, 200 and 50.
    for (int i = 0; i < enemies && rest > 0; ++i) {
      // The percentage is divided in double precision: so a share of 20 % is a whole fifth.
      const auto part = static_cast<float>(Random::Float(0, 20) * 0.01);
      boxes.push_back(std::min(rest, static_cast<int>(money * part)));
      rest -= boxes.back();
    }
    if (!boxes.empty()) {
      // The first box takes the remainder, 650 in that example, and ends at 750, so the boxes
      // together hold exactly the money. If the money ran out early, resize gives the remaining
      // enemies boxes of 0.
      boxes[0] += rest;
      boxes.resize(enemies);
    }
    own::m_fight_stage_reward_money_box = boxes;
  }
  if (const int key_men = m_fight_stage_total_key_man_cnt; key_men >= 1) {
    std::vector<int> boxes(key_men);
    // Items fall one at a time, so one key man may get several and another none, but the sum stays
    // item_cnt.
    for (int i = 0; i < item_cnt; ++i) ++boxes[Random::Int(0, key_men)];
    own::m_fight_stage_reward_item_box = boxes;
  }
}

int GetRewardMoneyFromRewardBox() { return TakeAny(own::m_fight_stage_reward_money_box); }
int GetRewardItemFromRewardBox() { return TakeAny(own::m_fight_stage_reward_item_box); }

std::string GetFinalGameLog() {
  // The values carry no names in the text, so their order is part of the format.
  return Join(",", m_fight_stage_player_attack_cnt, m_fight_stage_player_spellcast_cnt,
              ToText(m_fight_stage_player_attack_damage_max), ToText(m_fight_stage_player_beattack_damage_max),
              m_fight_stage_player_beattack_hit_cnt, m_fight_stage_player_change_member_cnt);
}

}  // namespace GameDataSystem
