// What is paid is gone, and what is bought is there.
#include "game/net/operations/shops.h"

#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/net/operations/draws.h"
#include "game/net/operations/market.h"
#include "game/net/operations/teams.h"
#include "game/net/operations/vip.h"
#include "peer/rules/missions.h"
#include "tests/peer/Played.h"

namespace {

TEST_F(Played, BuysAtTheCounter) {
  Gain({{"game_gold", 5000}});
  // Makes the function that fills a request. One shape serves all these handlers, which differ in
  // shop, item and amount.
  const auto buy = [](int shop, int item, int amount) {
    return [=](auto& r) { r.shop_id = shop, r.shop_item_id = item, r.buy_amount = amount; };
  };
  Does<MarketBuyStoreItemHandler>(buy(3, 2, 3));
  EXPECT_EQ(GameDataSystem::GetAccountShopCount(3, 2), 3);
  // Three are bought already, and eight more would make eleven. The answer is -113, and the next
  // day the count starts from 0 again.
  Refuses<MarketBuyStoreItemHandler>(-113, buy(3, 2, 8));
  Does<MarketBuyMoneyHandler>(buy(2, 1, 1));
  Does<MarketBuyApHandler>(buy(3, 3, 1));
  Does<MarketBuyChestItemHandler>(buy(3, 9, 1));
  Does<MarketExpandWarehouseSizeHandler>(buy(3, 4, 1));
  Does<MarketBuyStoreItemHandler>(buy(11, VIP_TYPE::BUY_MONEY, 1));
  Does<MarketBuyStoreItemHandler>(buy(11, VIP_TYPE::KEY_FOR_GOLDEN_CHEST, 1));
  Does<MarketBuySpellPointsHandler>([](auto&) {});
  Does<BuyVipPackageHandler>([](auto& r) { r.vip_level = 2; });
  // The package of level 2 was bought a line above, and each comes once. Level 8, beyond his 7,
  // gets another code, -112.
  Refuses<BuyVipPackageHandler>(-114, [](auto& r) { r.vip_level = 2; });
  EXPECT_EQ(GameDataSystem::vip(), 7) << "regulars are known by the Gold Leaf that they have earned";
  Refuses<BuyVipPackageHandler>(-112, [](auto& r) { r.vip_level = 8; });

  Visit([](auto& account) { account.Pass(86400); });
  // The count is the client's own, so he logs in again to see that of the new day.
  LogIn();
  EXPECT_EQ(GameDataSystem::GetAccountShopCount(3, 2), 0);
}

TEST_F(Played, BuysWhereGoodsChange) {
  Gain({{"game_gold", 5000}});
  // A purchase names both the place on the shelf and the goods he believes to lie there.
  const auto buy = [](auto& r) { r.shop_id = 1, r.shop_item_sn = 2, r.shop_item_id = 102; };
  const auto look = [](auto& r) { r.shop_id = 1; };
  Ask<GetAccountMultipleShopDataHandler>(look);
  Does<BuyAccountMultipleShopHandler>(buy);
  Refuses<BuyAccountMultipleShopHandler>(-114, buy);
  // Place 2 again, but with goods 103 instead of 102. The override must come after buy, which
  // writes 102 first.
  Refuses<BuyAccountMultipleShopHandler>(-6602, [&](auto& r) { buy(r), r.shop_item_id = 103; });
  Does<AccountShopRefreshItemHandler>(look);
  Ask<GetAccountMultipleShopDataHandler>(look);
  // The list counts from 0 and the places from 1, so entry 1 is place 2. After the refresh this
  // place can be bought from again.
  const int second = GameDataSystem::m_secret_market_shop_data[1]->shop_item_id;
  Does<BuyAccountMultipleShopHandler>([&](auto& r) { buy(r), r.shop_item_id = second; });

  // Since he looked, the shelf has been filled anew: the same goods may cost more there.
  const int third = GameDataSystem::m_secret_market_shop_data[2]->shop_item_id;
  Visit([](auto& account) { account.Pass(86400); });
  Refuses<BuyAccountMultipleShopHandler>(-6602, [=](auto& r) { buy(r), r.shop_item_sn = 3, r.shop_item_id = third; });
  // Read after the day has passed, to show that the next refresh takes no gold.
  const int gold = GameDataSystem::game_gold();
  EXPECT_EQ(Ask<AccountShopRefreshItemHandler>(look), 1);
  EXPECT_EQ(GameDataSystem::game_gold(), gold) << "it has come by itself";
  Does<AccountShopRefreshItemHandler>(look);
}

TEST_F(Played, DrawsGuestsAndFinds) {
  Gain({{"game_gold", 5000}, {"game_money", 90000}, {"free_gold_draw", 1}});
  // Boxes 4 and 6 are marked as free draws, the others are paid for.
  const auto draw = [](int box, int count, int tutorial = 0) {
    return [=](auto& r) {
      r.draw_box = box, r.draw_count = count, r.free_draw = box == 4 || box == 6, r.tutorial_mode = tutorial;
    };
  };
  Does<MarketDrawCardHandler>(draw(4, 1));
  // Gain gave one free draw, and the line above has used it.
  Refuses<MarketDrawCardHandler>(-111, draw(4, 1));
  // The client says how many draws are left until one of five folds comes, and so it is.
  const int left = GameDataSystem::GetNextGoldCardCount();
  // Counts all but one of the draws that are left. Were there ten, nine would be entered as done,
  // and the draw below would be the tenth.
  Visit([=](auto& account) { peer::Did(account, peer::deeds::kDrawGuest, left - 1); });
  Does<MarketDrawCardHandler>(draw(3, 1));
  const auto guests = GameDataSystem::m_reward_logs_char();
  const auto corners = GameDataSystem::m_reward_logs_item();
  // A draw brings either a guest or an item, so the rank is taken from whichever came.
  EXPECT_EQ(guests.empty() ? GameDataSystem::GetItemDef(corners[0]->item_id)->rank : guests[0]->char_rank, 5);
  Does<MarketDrawCardHandler>(draw(3, 10));
  Refuses<MarketDrawCardHandler>(-114, draw(2, 1, 3));  // each lesson has one, and this one is learnt
  Does<MarketDrawItemHandler>(draw(5, 10));
  // With the timer far ahead the free draw is refused with -117; once it lies in the past, the
  // same draw succeeds.
  Visit([](auto& account) { account.Timer("free_money_draw").timer_value = "2124-01-01 08:00:00"; });
  Refuses<MarketDrawItemHandler>(-117, draw(6, 1));
  Visit([](auto& account) { account.Timer("free_money_draw").timer_value = "2023-12-31 08:00:00"; });
  Does<MarketDrawItemHandler>(draw(6, 1));
}

TEST_F(Played, GetsRewardsOfTeamLevels) {
  Does<ConfirmTeamLevelRewardHandler>([](auto& r) { r.team_level = 15; });
  Refuses<ConfirmTeamLevelRewardHandler>(-114, [](auto& r) { r.team_level = 15; });
  // Level 40 gets -112, unlike level 15, which gets -114 because its reward has been taken.
  Refuses<ConfirmTeamLevelRewardHandler>(-112, [](auto& r) { r.team_level = 40; });
  Does<BuyTeamLevelPackageHandler>([](auto& r) { r.team_level = 10, r.idx = 1; });
  Refuses<BuyTeamLevelPackageHandler>(-114, [](auto& r) { r.team_level = 10, r.idx = 1; });
}

}  // namespace
