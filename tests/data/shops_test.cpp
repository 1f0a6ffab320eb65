/*
 * Checks currencies, shop goods, purchase counts, hero draws and VIP privileges. Tables are loaded
 * through the build and add functions, the account's level and counters are set directly, and the
 * lookups are compared with worked results. Several cases load a table twice or with repeated
 * rows, because each table has its own rule on whether the first or the last row wins and whether
 * an empty table clears the old one.
 */
#include "game/app/AppTime.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "tests/data/Store.h"
#include "tests/data/WallClock.h"

using namespace GameDataSystem;

namespace {

TEST_F(App, KnowsItsCurrenciesBeforeAnyTable) {
  Initial();
  EXPECT_EQ(ConvertCostNameToResourceId("game_ap"), 1);
  EXPECT_EQ(GetAccontResourceMax("game_ap"), 999);
  EXPECT_EQ(GetMarketCostTypeName(10), "hero_exp");
  // The built-in currencies have to survive clearing, as costs are looked up before a table
  // arrives.
  ClearAll();
  EXPECT_EQ(ConvertCostNameToResourceId("game_gold"), 3);

  // A table replaces the built-in currencies altogether, so hero_exp is unknown and gives 0. Both
  // rows stay reachable by id, while the name they share leads to the later one, 8.
  SetMarketCostType(Rows<t_market_cost_type>({{7, "coins", 10, "Coins", "old"}, {8, "coins", 10, "Coins", "new"}}));
  EXPECT_EQ(ConvertCostNameToResourceId("coins"), 8);
  EXPECT_EQ(GetMarketCostTypeIcon(7), "old");
  EXPECT_EQ(ConvertCostNameToResourceId("hero_exp"), 0);
  EXPECT_EQ(GetResourceDesByCostType(10), "");
  // An empty table clears the currencies, unlike the draw and VIP tables below.
  SetMarketCostType({});
  EXPECT_EQ(GetMarketCostTypeName(7), "");
}

TEST_F(Store, FindsGoodsAndWhatWasBoughtOfThem) {
  InitMarketShopData(Rows<t_market_shop_data>({{.shop_id = 3, .shop_item_id = 1, .shop_item_cost_value = 10},
                                               {.shop_id = 3, .shop_item_id = 2, .shop_item_cost_value = 20},
                                               {.shop_id = 3, .shop_item_id = 1, .shop_item_cost_value = 30},
                                               {.shop_id = 4, .shop_item_id = 1, .exchange_item_id = 500}}));
  // The raw rows and the goods are two separate stores. Among the goods the later row for shop 3,
  // item 1 wins with 30, and shop 4 is left out. The raw rows still give the first match, 10, and
  // find shop 4 by its exchange item.
  for (const auto& row : m_market_shop_data) AddMarketShopData(row);
  ASSERT_EQ(GetMarketShopItemList().size(), 2u);
  EXPECT_EQ(GetMarketShopItemList()[0]->shop_item_cost_value, 30);
  EXPECT_EQ(GetShopDataCost(3, 2), 20);
  EXPECT_EQ(GetShopDataCost(3, 9), 0);
  EXPECT_FALSE(GetMarketShopData(4, 1));
  EXPECT_EQ(GetMarketShopDataByExcItemId(500)->shop_id, 4);
  EXPECT_EQ(GetMarketShopDataByShopId(3)->shop_item_cost_value, 10);

  // Shops 5 to 9 have one row for all items, and nobody counts what is bought in shop 5.
  for (int shop = 2; shop <= 11; ++shop) {
    if (shop == 4) continue;
    // With one row for all items the item number does not matter: in shop 7, item 99 costs 7 and
    // counts 107 bought, just like item 17. In shop 3 it is unknown and gives 0 for both.
    const bool by_item = shop < 5 || shop > 9;
    AddMarketShopData(MakeRow(t_market_shop_data{.shop_id = shop, .shop_item_id = 17, .shop_item_cost_value = shop}));
    AddMarketShopDataRecord(MakeRow(t_market_record_data{shop, 17, 100 + shop}));
    EXPECT_EQ(GetShopDataCost(shop, 17), shop);
    EXPECT_EQ(GetShopDataCost(shop, 99), by_item ? 0 : shop);
    EXPECT_EQ(GetAccountShopCount(shop, 17), shop == 5 ? 0 : 100 + shop);
    EXPECT_EQ(GetAccountShopCount(shop, 99), by_item || shop == 5 ? 0 : 100 + shop);
  }
  ClearAll();
  for (int shop = 2; shop <= 11; ++shop)
    EXPECT_EQ(GetShopDataCost(shop, 17) + GetAccountShopCount(shop, 17), 0) << shop;
}

TEST_F(Store, KeepsTheGoodsOfEachRefreshingShop) {
  const auto count = [] {
    return Join(" ", m_secret_market_shop_data.size(), m_market_recycle_shop_data.size(),
                m_pvpb_market_shop_data.size(), m_pvpc_market_shop_data.size(), m_market_force_shop_data.size(),
                m_market_arena_shop_data.size(), m_market_rich_shop_data.size());
  };
  for (std::size_t shop = 0; shop <= 9; ++shop) {
    // Each shop gets as many rows as its number, so a size tells which shop filled a list. Numbers
    // 0, 7 and 9 fill none of these seven.
    RefreshMultipleShopById(static_cast<int>(shop), Rows(std::vector<t_multiple_shop_data>(shop)));
  }
  EXPECT_EQ(count(), "1 2 3 4 5 6 8");
  // Clearing empties the recycle shop alone; the other lists keep their goods.
  ClearAll();
  EXPECT_EQ(count(), "1 0 3 4 5 6 8");
}

TEST_F(Store, TellsWhenShopsGetNewGoods) {
  using namespace std::chrono;
  // The text changes at 9, 12 and 21 o'clock, and the full hour already belongs to the next one.
  // The times 30 seconds before show that the old text holds until then.
  const std::pair<seconds, const char*> times[] = {{hours(0), "52_NEXT_RESET_TIME_MORNING"},
                                                   {hours(9) - seconds(30), "52_NEXT_RESET_TIME_MORNING"},
                                                   {hours(9), "53_NEXT_RESET_TIME_AFTERNOON"},
                                                   {hours(12), "54_NEXT_RESET_TIME_NIGHT"},
                                                   {hours(21) - seconds(30), "54_NEXT_RESET_TIME_NIGHT"},
                                                   {hours(21), "55_NEXT_RESET_TIME_TOMORROW"}};
  for (const auto& [time, key] : times) {
    SetWallClock(time);
    // The dictionary has just the expected key, so any other key could not return this text.
    LanguageStringTable::m_StringDict = {{Join("", "TREASURESTAGE_", key), {"here"}}};
    EXPECT_EQ(GetShopNextResetTime(), "here") << time.count();
  }
}

TEST_F(Store, CountsTheDrawsUntilAGoldenHero) {
  struct {
    // Above all levels of the table a golden hero comes with draw 6 and then every 10: after 9
    // draws the next is 16, so 7 are left. Up to level 20 draws 3 and 8 come first, and after them
    // the usual series goes on at 16. Level 25 uses the row for 40, so after 8 draws 4 remain
    // until 12.
    int team_level, drawn, left;
  } const cases[] = {{45, 0, 6}, {45, 5, 1}, {45, 6, 10}, {45, 9, 7}, {45, 16, 10}, {15, 1, 2},
                     {15, 3, 5}, {15, 8, 8}, {15, 9, 7},  {25, 8, 4}, {20, 0, 3}};
  // The repeated 3 is dropped, and the empty table that follows leaves everything in place.
  BuildDrawCardFakeRandomData(Rows<t_draw_card_fake_random_data>({{20, 3}, {20, 8}, {20, 3}, {40, 12}}));
  BuildDrawCardFakeRandomData({});
  EXPECT_EQ(m_draw_card_fake_random_data.at(20).size(), 2u);
  for (const auto& [team_level, drawn, left] : cases) {
    m_account_level->team_level = team_level;
    // Two counters add up to the number of draws; 5 is split into 2 and 3.
    own::m_account_achievement_values[20] = drawn / 2;
    own::m_account_achievement_values[21] = drawn - drawn / 2;
    EXPECT_EQ(GetNextGoldCardCount(), left) << team_level << " " << drawn;
  }
  // The order of the table counts, not that of the levels.
  BuildDrawCardFakeRandomData(Rows<t_draw_card_fake_random_data>({{40, 100}, {20, 50}}));
  // Level 10 fits both rows, and the one for 40 stands first, so its 100 is used.
  m_account_level->team_level = 10;
  own::m_account_achievement_values = {};
  EXPECT_EQ(GetNextGoldCardCount(), 100);
}

TEST_F(Store, KnowsWhatVipsMayDo) {
  // The last row wins for a VIP level, so level 3 has 2 points of experience. For an unlock the
  // first one wins, so the eighth use costs 70 and not 99.
  BuildVipData(Rows<t_vip_def>({{.vip_level = 3, .vip_exp = 1}, {.vip_level = 1}, {.vip_level = 3, .vip_exp = 2}}),
               Rows<t_vip_unlock_data>({{4, 0, 0, 2, 50, 1},
                                        {4, 3, 0, 5, 60},
                                        {4, 6, 0, 8, 70},
                                        {4, 6, 0, 8, 99},
                                        {9, 7, 50, 1},
                                        {9, 5, 30, 1},
                                        {6, 2, 0, 14}}),
               {});
  // Without VIP levels the whole call is ignored, its row for 77 included; otherwise 77 would be
  // closed to VIP 0 further down.
  BuildVipData({}, Rows<t_vip_unlock_data>({{77, 1}}), {});
  EXPECT_EQ(vip_max(), 3);
  EXPECT_EQ(GetVipDefList().size(), 2u);
  EXPECT_EQ(GetVipDef(3)->vip_exp, 2);

  // A level without a row uses the nearest lower one: 4 gets the 5 of level 3, and 9 gets the 8 of
  // level 6.
  const std::pair<int, int> caps[] = {{-1, 0}, {0, 2}, {4, 5}, {6, 8}, {9, 8}};
  for (const auto& [level, cap] : caps) EXPECT_EQ(GetVipUnlockMaxCnt(level, 4), cap) << level;
  EXPECT_EQ(GetVipUnlockMaxLevel(4), 6);
  EXPECT_EQ(GetVipNextUnlockLevel(3, 4), 6);
  EXPECT_EQ(GetVipNextUnlockLevel(6, 4), 0);
  EXPECT_EQ(GetVipUnlockCostByCount(4, 8), 70);
  EXPECT_EQ(GetVipUnlockCostByCount(4, 3), -1);
  EXPECT_EQ(CheckCumulateLoginVipLevelByDay(14), 2);
  EXPECT_EQ(CheckCumulateLoginVipLevelByDay(15), -1);

  int vip_level, team_level;
  // The shorter call asks for the VIP level alone. The longer one also accepts the team level, so
  // VIP 2 with team level 30 is let in. Both report the lowest row, VIP 5 or team level 30,
  // although the row for 7 was loaded first.
  const auto open = [&](int vip, int level, int type) {
    m_account_level->vip = vip;
    m_account_level->team_level = level;
    return std::pair(GetVipUnlockByType(type, vip_level), GetVipUnlockByType(type, vip_level, team_level));
  };
  EXPECT_EQ(open(2, 29, 9), std::pair(false, false));
  EXPECT_EQ(open(2, 30, 9), std::pair(false, true));
  EXPECT_EQ(open(5, 1, 9), std::pair(true, true));
  EXPECT_EQ(vip_level, 5);
  EXPECT_EQ(team_level, 30);
  EXPECT_EQ(open(0, 1, 77), std::pair(true, true)) << "nothing is known of it";
  EXPECT_EQ(GetVipUnlockMaxCnt(9, 77) + GetVipUnlockCostByCount(77, 1), 0);
}

TEST_F(Store, CountsWhatVipsBought) {
  BuildVipData(Rows<t_vip_def>({{.vip_level = 3}}), Rows<t_vip_unlock_data>({{17, 0, 0, 2}}), {});
  BuildAccountVipPackageRecords(Rows<t_account_vip_package_records>({{"", 3, 700}}));
  EXPECT_FALSE(CanBuyVipPackage(3, 700));
  EXPECT_TRUE(CanBuyVipPackage(3, 701));
  EXPECT_FALSE(CanBuyVipPackage(4, 701));
  // The records are replaced as a whole, so an empty answer makes the package available again.
  BuildAccountVipPackageRecords({});
  EXPECT_TRUE(CanBuyVipPackage(3, 700));
  // Three revivals bought against two allowed give -1; the result is not cut off at 0.
  AddMarketShopDataRecord(MakeRow(t_market_record_data{11, 17, 3}));
  EXPECT_EQ(GetRemainReviveTimes(), -1);
  own::m_team_level_data = Rows<t_team_level_data>({{.team_level = 1, .vip_def_money = 80}, {.team_level = 2}});
  EXPECT_EQ(GetVipDefMoney(), 80);
  // Level 3 has no row in the table, which gives 0 and not the value of the last level.
  m_account_level->team_level = 3;
  EXPECT_EQ(GetVipDefMoney(), 0);
}

}  // namespace
