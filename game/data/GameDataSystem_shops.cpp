/*
 * Keeps the currencies, the fixed and refreshing shops and the counts behind golden draws. For a
 * fixed shop, Goods and Records turn a shop id into a Shelf that points at the stored rows, and
 * the functions that add rows and those that read them go through the same Shelf, so both agree on
 * where a shop lives. Currencies sit in two maps, one by type and one by field name, which
 * SetupMarketCostType fills together. Refreshing shops are replaced as whole lists, and
 * GetNextGoldCardCount works from the lists that BuildDrawCardFakeRandomData has grouped by level.
 */
#include "game/data/GameDataSystem_shops.h"

#include "game/app/AppTime.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/Tables.h"

namespace GameDataSystem {

using MultilanguageManager::GetStringValue;

namespace {

// Where a fixed shop keeps its rows: one for each item, or a single one. Nowhere for shops that keep none.
template <class T> struct Shelf {
  // Goods and Records set at most one of the two pointers. They point at the stored data itself,
  // so a Shelf owns nothing and is made anew for each call.
  OrderedMap<int, Row<T>>* by_item = nullptr;
  Row<T>* single = nullptr;

  // A Shelf with neither pointer drops the row silently, which is what happens to rows of a shop
  // id that Goods or Records does not list.
  void Put(int item, const Row<T>& row) const {
    if (by_item) (*by_item)[item] = row;
    if (single) *single = row;
  }
  // The map goes first, then the single row whatever the item, and an empty row when the shop has
  // no place at all.
  Row<T> Get(int item) const { return by_item ? Lookup(*by_item, item) : single ? *single : nullptr; }
};

// A new fixed shop needs a case here, and one in Records too if its purchases are to be counted.
Shelf<t_market_shop_data> Goods(int shop_id) {
  switch (shop_id) {
    case MARKET_SHOP_ID::BUY_MONEY:
      return {.by_item = &own::m_market_money_shop_dict};
    case MARKET_SHOP_ID::BUY_ITEM:
      return {.by_item = &own::m_market_item_shop_dict};
    case MARKET_SHOP_ID::RESET_CHALLENGE_STAGE:
      return {.single = &own::m_reset_chal_stage_shop_data};
    case MARKET_SHOP_ID::BUY_REVIVE_POINTS:
      return {.single = &own::m_buy_revive_points_shop_data};
    case MARKET_SHOP_ID::BUY_PVPB_AP:
      return {.single = &own::m_buy_pvpb_ap_shop_data};
    case MARKET_SHOP_ID::BUY_SKILL_POINT:
      return {.single = &own::m_buy_spell_points_shop_data};
    // The names differ here: this shop id goes with the pvp_af_ap fields, in Records as well.
    case MARKET_SHOP_ID::BUY_BLOOD_BOOKS:
      return {.single = &own::m_buy_pvp_af_ap_shop_data};
    case MARKET_SHOP_ID::BUY_BLOCK_FIGHT:
      return {.by_item = &own::m_buy_block_fight_shop_data_dict};
    case MARKET_SHOP_ID::BUY_VIP_TYPE:
      return {.by_item = &own::m_buy_vip_shop_data_dict};
  }
  return {};
}

// RESET_CHALLENGE_STAGE has goods but no case here, so its records are not kept and
// GetAccountShopCount gives 0 for it.
Shelf<t_market_record_data> Records(int shop_id) {
  switch (shop_id) {
    case MARKET_SHOP_ID::BUY_MONEY:
      return {.by_item = &own::m_market_money_record_dict};
    case MARKET_SHOP_ID::BUY_ITEM:
      return {.by_item = &own::m_market_item_record_dict};
    case MARKET_SHOP_ID::BUY_REVIVE_POINTS:
      return {.single = &own::m_buy_revive_points_shop_records};
    case MARKET_SHOP_ID::BUY_PVPB_AP:
      return {.single = &own::m_buy_pvpb_ap_shop_records};
    case MARKET_SHOP_ID::BUY_SKILL_POINT:
      return {.single = &own::m_buy_spell_points_shop_records};
    case MARKET_SHOP_ID::BUY_BLOOD_BOOKS:
      return {.single = &own::m_buy_pvp_af_ap_shop_records};
    case MARKET_SHOP_ID::BUY_BLOCK_FIGHT:
      return {.by_item = &own::m_buy_block_fight_shop_records_dict};
    case MARKET_SHOP_ID::BUY_VIP_TYPE:
      return {.by_item = &own::m_buy_vip_shop_records_dict};
  }
  return {};
}

// The first of the whole table that has this value.
Row<t_market_shop_data> FindShopData(int t_market_shop_data::*field, int value) {
  // A plain walk through the table in its own order, which costs more than a Shelf but does not
  // need the shop to be listed in Goods. Without a match the result is an empty row.
  for (const auto& row : m_market_shop_data) {
    if ((*row).*field == value) return row;
  }
  return {};
}

}  // namespace

// ---- Currencies

void InitMarketDef() {
  const t_market_cost_type known[] = {
      {1, "game_ap", 999, "体力"},
      {2, "game_money", 99999999, "铜钱"},
      {3, "game_gold", 99999999, "元宝"},
      {4, "friend_points", 99999999, "友情点数"},
      {9, "hero_points", 99999999, "侠客令"},
      {10, "hero_exp", 99999999, "经验丹"},
  };
  // These go through the same function as table rows, so both maps know them.
  for (const auto& row : known) SetupMarketCostType(MakeRow(row));
}

void SetMarketCostType(const List<Row<t_market_cost_type>>& rows) {
  // The built-in currencies go too, so afterwards only those in the given rows are known.
  own::m_market_cost_type.clear();
  own::m_market_cost_names.clear();
  for (const auto& row : rows) {
    // The row itself is changed, before it is stored, so GetResourceDesByCostType can hand out the
    // text without another lookup.
    row->cost_description = GetStringValue(row->cost_description);
    SetupMarketCostType(row);
  }
}

void SetupMarketCostType(const Row<t_market_cost_type>& row) {
  // A later row of the same cost_type replaces the earlier one. If its field name differs, the old
  // name still leads to that type in the second map.
  own::m_market_cost_type[row->cost_type] = row;
  own::m_market_cost_names[row->cost_fieldname] = row->cost_type;
}

std::string GetMarketCostTypeName(int cost_type) {
  const auto row = Lookup(m_market_cost_type, cost_type);
  return row ? row->cost_fieldname : "";
}
std::string GetMarketCostTypeIcon(int cost_type) {
  const auto row = Lookup(m_market_cost_type, cost_type);
  return row ? row->cost_icon : "";
}
std::string GetResourceDesByCostType(int cost_type) {
  const auto row = Lookup(m_market_cost_type, cost_type);
  return row ? row->cost_description : "";
}

// ---- Shops

void InitMarketShopData(const List<Row<t_market_shop_data>>& rows) {
  for (const auto& row : rows) {
    // Name and description are replaced in the rows themselves, so readers of the table get
    // finished text.
    row->shop_item_name = GetStringValue(row->shop_item_name);
    row->shop_item_description = GetStringValue(row->shop_item_description);
  }
  own::m_market_shop_data = rows;
}

// In a shop with a single row, the row added last wins whatever its shop_item_id is.
void AddMarketShopData(const Row<t_market_shop_data>& row) { Goods(row->shop_id).Put(row->shop_item_id, row); }
void AddMarketShopDataRecord(const Row<t_market_record_data>& record) {
  Records(record->shop_id).Put(record->shop_item_id, record);
}

Row<t_market_shop_data> GetMarketShopData(int shop_id, int item_id) { return Goods(shop_id).Get(item_id); }
Row<t_market_record_data> GetAccountShopRecord(int shop_id, int item_id) { return Records(shop_id).Get(item_id); }

int GetAccountShopCount(int shop_id, int item_id) {
  const auto record = GetAccountShopRecord(shop_id, item_id);
  // No record means nothing bought yet, which counts as 0.
  return record ? record->shop_counter : 0;
}
int GetShopDataCost(int shop_id, int item_id) {
  const auto row = GetMarketShopData(shop_id, item_id);
  // A missing row also costs 0, so a caller that must tell it from a free item has to ask
  // GetMarketShopData.
  return row ? row->shop_item_cost_value : 0;
}

List<Row<t_market_shop_data>> GetMarketShopItemList() { return Values(m_market_item_shop_dict); }
List<Row<t_market_shop_data>> GetMarketShopMoneyList() { return Values(m_market_money_shop_dict); }
Row<t_market_shop_data> GetMarketShopDataByShopId(int shop_id) {
  return FindShopData(&t_market_shop_data::shop_id, shop_id);
}
Row<t_market_shop_data> GetMarketShopDataByExcItemId(int item_id) {
  return FindShopData(&t_market_shop_data::exchange_item_id, item_id);
}

void RefreshMultipleShopById(int shop_id, const List<Row<t_multiple_shop_data>>& rows) {
  // Each refresh replaces the whole list of its shop. An id without a case changes nothing.
  switch (shop_id) {
    case MultipleShopType::secret_shop:
      own::m_secret_market_shop_data = rows;
      break;
    case MultipleShopType::recycle_shop:
      own::m_market_recycle_shop_data = rows;
      break;
    case MultipleShopType::pvpb_shop:
      own::m_pvpb_market_shop_data = rows;
      break;
    case MultipleShopType::pvpc_shop:
      own::m_pvpc_market_shop_data = rows;
      break;
    case MultipleShopType::force_shop:
      own::m_market_force_shop_data = rows;
      break;
    case MultipleShopType::arena_shop:
      own::m_market_arena_shop_data = rows;
      break;
    case MultipleShopType::rich_shop:
    // Both rich shops share one list, so refreshing either of them replaces the goods of the
    // other.
    case MultipleShopType::rich_inner_shop:
      own::m_market_rich_shop_data = rows;
      break;
  }
}

std::string GetShopNextResetTime() {
  const auto now = TimeTool::Now();
  // Cutting the time down to whole days gives midnight, and the rest is cut to whole hours, 0 to
  // 23. At 13:30 this is 13, which picks the night text; at 9:00 sharp it is 9, which already
  // picks the afternoon text.
  const auto hour = std::chrono::floor<std::chrono::hours>(now - std::chrono::floor<std::chrono::days>(now)).count();
  return LanguageStringTable::GetText(hour < 9    ? "TREASURESTAGE_52_NEXT_RESET_TIME_MORNING"
                                      : hour < 12 ? "TREASURESTAGE_53_NEXT_RESET_TIME_AFTERNOON"
                                      : hour < 21 ? "TREASURESTAGE_54_NEXT_RESET_TIME_NIGHT"
                                                  : "TREASURESTAGE_55_NEXT_RESET_TIME_TOMORROW");
}

// ---- Draws

void BuildDrawCardFakeRandomData(const List<Row<t_draw_card_fake_random_data>>& rows) {
  // A missing list keeps the earlier data, while an empty one clears it.
  if (!rows) return;
  own::m_draw_card_fake_random_data.clear();
  // Draw numbers are grouped under their level limit. GetNextGoldCardCount takes the first number
  // that is high enough, so the rows of a level have to come in rising order.
  for (const auto& row : rows) AddNew(own::m_draw_card_fake_random_data[row->level_up_limit], row->draw_times);
}

int GetNextGoldCardCount() {
  constexpr int kGuests = 20, kMoreGuests = 21;
  // Both counters make up the number of draws so far.
  const int drawn = GetAccountAchievementValue(kGuests) + GetAccountAchievementValue(kMoreGuests);
  // The first list that is not below the player's level, in the order of the table.
  for (const auto& [level, draws] : m_draw_card_fake_random_data) {
    if (level < team_level()) continue;
    // With the draws 5, 15 and 30 and 10 drawn so far, this stops at 15 and the answer is 5.
    const auto from = std::ranges::find_if(draws, [=](int draw) { return draw >= drawn; });
    // If the draw just made was itself on the list, the next entry counts, or the answer would be
    // 0. With 15 drawn out of 5, 15 and 30 it moves on to 30, and 15 remain.
    const auto next = from != draws.end() && *from == drawn ? from + 1 : from;
    if (next != draws.end()) return *next - drawn;
    // Only the first fitting list is asked. Once its numbers are used up, the rule below takes
    // over and not the list of a higher level.
    break;
  }
  // Beyond the lists it is every draw whose number ends in 6.
  const int digit = drawn % 10;
  // After 23 draws the digit is 3 and 3 remain, up to 26. After 26 it is 10 and after 27 it is 9,
  // both up to 36, so the answer stays between 1 and 10.
  return digit < 6 ? 6 - digit : 16 - digit;
}

}  // namespace GameDataSystem
