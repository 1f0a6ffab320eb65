// What a fight has granted, thing by thing, as cells show it.
#pragma once

#include "game/cards/ItemInfoUnit.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_stages.h"

// Calls next_cell(order) for the cell of each thing. Experience and stamina are told elsewhere, and what the tables
// don't know is left out.
template <class NextCell> void FillRewardCells(t_reward_info& rewards, NextCell next_cell) {
  using GameDataSystem::GetFightStageAwardOrder;
  rewards.MergeData();
  const std::array elsewhere{MARKET_CURRENCY::TEAM_EXP(), MARKET_CURRENCY::TEAM_CHAR_EXP(), MARKET_CURRENCY::AP()};
  for (const auto& currency : rewards.m_merged_reward_currency) {
    if (std::ranges::find(elsewhere, currency->type) != elsewhere.end()) continue;
    next_cell(GetFightStageAwardOrder(0, currency->type)).Refresh(currency);
  }
  for (const auto& hero : rewards.m_merged_reward_chars) {
    if (GameDataSystem::GetCharacterDef(hero->char_id)) next_cell(GetFightStageAwardOrder(5, 42)).Refresh(hero);
  }
  for (const auto& item : rewards.m_merged_reward_items) {
    const auto def = GameDataSystem::GetItemDef(item->item_id);
    if (def) next_cell(GetFightStageAwardOrder(def->item_type, def->sub_type)).Refresh(item);
  }
}
