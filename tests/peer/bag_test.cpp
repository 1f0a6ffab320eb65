// What lies in the bag is used, changed, opened and sold.
#include "game/data/records/items.h"
#include "game/net/operations/draws.h"
#include "game/net/operations/refining.h"
#include "game/net/operations/vip.h"
#include "game/net/operations/warehouse.h"
#include "tests/peer/Played.h"

namespace {

TEST_F(Played, UsesWhatLiesInTheBag) {
  Give({2114, 3501, 314, 317, 321}, 30);
  Does<UseStoreItemHandler>([](auto& r) { r.item_id = 321; });
  Does<ChangeApHandler>([](auto& r) { r.ap_item_id = 322; });
  Refuses<UseStoreItemHandler>(-118, [](auto& r) { r.item_id = 317; });
  Does<ChangePieceToEquipHandler>([&](auto& r) { r.piece_sn = Find(2114); });
  Does<ChangePieceToFusionHandler>([&](auto& r) { r.piece_sn = Find(3501); });
  Does<MergeFusionHandler>([](auto& r) { r.fusion_id = 3202; });
  Does<OpenChestHandler>([](auto& r) { r.storeItem_id = 314, r.open_times = 10; });
  Refuses<OpenChestHandler>(-111, [](auto& r) { r.storeItem_id = 316, r.open_times = 10; });
}

TEST_F(Played, HearsOfAllThatIsPutIntoItsBag) {
  GameDataSystem::DbLogProcess(server.Visit([](auto& account) {
    for (const int item : {321, 877, 911, 921, 962, 1111, 2114, 3101, 3401, 5001}) account.Give(item, 1);
  }));
  const auto told = Held();
  LogIn();
  EXPECT_EQ(told, Held());
}

TEST_F(Played, SellsThings) {
  Give({1111, 2114}, 2);
  const int money = GameDataSystem::game_money();
  const auto weapon = Find(1111);
  Does<SellEquipHandler>([&](auto& r) { r.item_sns = std::vector{weapon}, r.sub_type = 21; });
  EXPECT_EQ(GameDataSystem::game_money(), money + 100);
  Refuses<SellEquipHandler>(-116, [&](auto& r) { r.item_sns = std::vector{weapon}, r.sub_type = 21; });
  Does<SellPieceHandler>([&](auto& r) { r.piece_sns = std::vector{Find(2114)}, r.numbers = std::vector{2}; });
  Does<SellTreasureHandler>([](auto& r) {
    r.store_ids = std::vector<std::string>(), r.fusion_ids = std::vector<std::string>{"3101"};
    r.store_numbers = r.fusion_numbers = std::vector{4};
  });
  Refuses<SellTreasureHandler>(-111, [](auto& r) {  // all or nothing
    r.fusion_ids = std::vector<std::string>{"3101", "3102"};
    r.store_numbers = r.fusion_numbers = std::vector{1, 9999};
  });
}

}  // namespace
