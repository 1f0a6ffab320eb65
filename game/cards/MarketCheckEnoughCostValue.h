// Currencies by the names that the server's table gives them, and whether the account can pay.
#pragma once

#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"

// The cost type of each, 0 when the table does not know it.
namespace MARKET_CURRENCY {
inline int ConvertCostNameToId(const std::string& name) { return GameDataSystem::ConvertCostNameToResourceId(name); }
inline int NONE() { return ConvertCostNameToId("none"); }
inline int AP() { return ConvertCostNameToId("game_ap"); }
inline int MONEY() { return ConvertCostNameToId("game_money"); }
inline int GOLD() { return ConvertCostNameToId("game_gold"); }
inline int FRIEND_POINTS() { return ConvertCostNameToId("friend_points"); }
inline int STAGE_POINTS() { return ConvertCostNameToId("stage_points"); }
inline int HERO_POINTS() { return ConvertCostNameToId("hero_points"); }
inline int HERO_EXP() { return ConvertCostNameToId("hero_exp"); }
inline int PLAY_STAGE_TICKET() { return ConvertCostNameToId("play_stage_ticket"); }
inline int PVP_C_MONEY() { return ConvertCostNameToId("pvp_c_money"); }
inline int DESTINY_POINTS() { return ConvertCostNameToId("destiny_points"); }
inline int FORGING_STONES() { return ConvertCostNameToId("forging_stones"); }
inline int ARENA_COINTS() { return ConvertCostNameToId("arena_coin"); }
inline int CHAR_CNT_MAX() { return ConvertCostNameToId("char_cnt_max"); }
inline int EQUIP_CNT_MAX() { return ConvertCostNameToId("equip_cnt_max"); }
inline int SPELL_CNT_MAX() { return ConvertCostNameToId("spell_cnt_max"); }
inline int STORE_ITEM_CNT_MAX() { return ConvertCostNameToId("store_item_cnt_max"); }
inline int DRAGON_POINTS() { return ConvertCostNameToId("dragon_points"); }
inline int TEAM_EXP() { return ConvertCostNameToId("team_exp"); }
inline int TEAM_CHAR_EXP() { return ConvertCostNameToId("team_char_exp"); }
inline int PACKAGE() { return ConvertCostNameToId("package"); }
inline int CHARACTER() { return ConvertCostNameToId("character"); }
}  // namespace MARKET_CURRENCY

namespace MarketCheckEnoughCostValue {
inline bool CheckAccountResourceEnough(int cost_type, int price) {
  return GameDataSystem::GetAccountResource(cost_type) >= price;
}
inline bool CheckAccountResourceEnough(const std::string& name, int price) {
  return GameDataSystem::GetAccountResource(name) >= price;
}
inline bool MarketCheckEnoughCost(int cost_type, int price) { return CheckAccountResourceEnough(cost_type, price); }
inline bool CheckMoney(int price) { return CheckAccountResourceEnough("game_money", price); }
inline bool CheckGold(int price) { return CheckAccountResourceEnough("game_gold", price); }
// Why a shop sells nothing: what is missing, and where more of it comes from.
std::string NotEnoughText(int cost_type);
}  // namespace MarketCheckEnoughCostValue
