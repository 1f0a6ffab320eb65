/*
 * Maps a cost type to the message for a purchase that can't be paid. The listed currencies get two
 * lines, the second from the key with "_HINT" added.
 */
#include "game/cards/MarketCheckEnoughCostValue.h"

#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

std::string MarketCheckEnoughCostValue::NotEnoughText(int cost_type) {
  static const std::map<int, std::string> keys{
      {MARKET_COST_TYPE::MONEY, "UI_GAME_MONEY_NOT_ENOUGH"},
      {MARKET_COST_TYPE::GOLD, "UI_GAME_GOLD_NOT_ENOUGH"},
      {MARKET_COST_TYPE::HERO_POINTS, "UI_HERO_POINTS_NOT_ENOUGH"},
      {MARKET_COST_TYPE::PVP_C_MONEY, "UI_C_MONEY_NOT_ENOUGH"},
      {MARKET_COST_TYPE::ARENA_COINTS, "UI_ARENA_COIN_NOT_ENOUGH"},
      {MARKET_COST_TYPE::DRAGON_POINTS, "UI_DRAGON_SLIVER_NOT_ENOUGH"},
  };
  const auto key = Lookup(keys, cost_type);
  // A type outside the map gets the general message. Its line break stays, so the second line is
  // there but empty.
  if (key.empty()) return StringTable::GetStringByKey("MARKET_RESOURCE_NOT_ENOUGH") + "\n";
  return LanguageStringTable::GetText(key) + "\n" + LanguageStringTable::GetText(key + "_HINT");
}
