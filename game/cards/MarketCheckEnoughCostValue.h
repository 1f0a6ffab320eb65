// Currencies by the names that the server's table gives them, and whether the account can pay.
#pragma once

#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"

// The cost type of each, 0 when the table does not know it.
namespace MARKET_CURRENCY {
inline int ConvertCostNameToId(const std::string& name) { return GameDataSystem::ConvertCostNameToResourceId(name); }
inline int AP() { return ConvertCostNameToId("game_ap"); }
inline int MONEY() { return ConvertCostNameToId("game_money"); }
inline int GOLD() { return ConvertCostNameToId("game_gold"); }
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
inline bool CheckGold(int price) { return CheckAccountResourceEnough("game_gold", price); }
// Why a shop sells nothing: what is missing, and where more of it comes from.
std::string NotEnoughText(int cost_type);
}  // namespace MarketCheckEnoughCostValue
