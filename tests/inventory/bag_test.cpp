/*
 * Plays the bag scene against the test server: combining pieces, selling, opening chests, buying
 * keys and using up items. Tests give the account what they need, open a kind tab and a type tab,
 * call the handlers that a touch would reach, and call Finish() before they compare the stores.
 * Amounts are measured against what was held before, because the account may already own some of
 * the items.
 */
#include "engine/ui/UIRoot.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/BaggageMenuUIManager.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/inventory/WarehouseUnit.h"
#include "tests/peer/Played.h"

namespace {

constexpr int kChest = 314;

class Bag : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    LanguageStringTable::Init();
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("BagScene")));
    bag = SceneObject::FindComponent<BaggageMenuUIManager>();
    Run(0.1);
  }
  // The enum values serve as indices into the tab arrays, so their order must match the tabs of
  // the scene.
  void Open(BaggageMenuUIManager::KIND kind, BaggageMenuUIManager::TYPE type) {
    dispatchEvent(Event::WAREHOUSE_MENU_SHOW);
    bag->OnSelect_KindTab(&bag->kindTab[static_cast<int>(kind)]->object());
    bag->OnSelect_TypeTab(&bag->typeTab[static_cast<int>(type)]->object());
  }
  // Goes straight to the list's callback with a null object, so the touched cell need not be in
  // sight.
  void Touch(const std::string& key) { bag->uiListGenerator->onClickCallbackKey(key, nullptr); }
  // A used up item may have no row at all, which counts as zero.
  static int Held(int item) {
    const auto row = GameDataSystem::GetStoreItem(std::to_string(item));
    return row ? row->numbers : 0;
  }
  // Takes the first definition that fits, so no test depends on a fixed id. Without a match it
  // records a failure and returns 0, and the test runs on with that.
  static int Find(const std::function<bool(const t_item_data&)>& fits) {
    for (const auto& item : GameDataSystem::GetItemDefList()) {
      if (fits(*item)) return item->guid;
    }
    ADD_FAILURE() << "there is no such item";
    return 0;
  }

  Ref<BaggageMenuUIManager> bag;
  using KIND = BaggageMenuUIManager::KIND;
  using TYPE = BaggageMenuUIManager::TYPE;
};

TEST_F(Bag, TurnsFullSetsOfPiecesIntoTheirWeapon) {
  // A set of one would leave nothing to hold at needed - 1, so int_tag, the number of pieces in a
  // set, has to be above one.
  const int piece = Find([](auto& item) {
    return item.item_type == ITEM_TYPE::PIECE && item.sub_type == ITEM_TYPE::WEAPON && item.int_tag > 1;
  });
  const auto held = [&] {
    const auto row = GameDataSystem::GetPiecesItem(std::to_string(piece));
    return row ? row->numbers : 0;
  };
  const int needed = GameDataSystem::GetItemDef(piece)->int_tag;
  // Fills up to one below a set: if ten are needed and four are held, five are given and nine are
  // there.
  Give({piece}, needed - 1 - held());
  Open(KIND::WEAPON, TYPE::PIECE);
  Touch(std::to_string(piece));
  Finish();
  EXPECT_EQ(held(), needed - 1) << "there are not enough yet";
  // Nine and two make eleven; one set of ten goes into the weapon and one piece stays for the sale
  // below.
  Give({piece}, 2);
  const auto weapons = GameDataSystem::GetWarehouseWeaponList().size();
  Touch(std::to_string(piece));
  Finish();
  EXPECT_EQ(held(), 1);
  EXPECT_EQ(GameDataSystem::GetWarehouseWeaponList().size(), weapons + 1);

  // The last one is sold.
  bag->OnClick_SellMode();
  // In sell mode the same touch opens the sale window instead of combining pieces.
  Touch(std::to_string(piece));
  EXPECT_TRUE(bag->windowSellItem->active());
  EXPECT_EQ(bag->labelSellAmount->text(), "1/1");
  const int money = GameDataSystem::game_money();
  bag->OnClick_ConfirmSell();
  Finish();
  EXPECT_EQ(held(), 0);
  EXPECT_EQ(GameDataSystem::game_money(), money + GameDataSystem::GetItemDef(piece)->sell_money);
  EXPECT_FALSE(bag->windowSellItem->active());
}

TEST_F(Bag, SellsNothingThatIsWorn) {
  Open(KIND::WEAPON, TYPE::WAREHOUSE);
  const auto all = GameDataSystem::GetWarehouseWeaponList();
  // A wearer of "0" means that nobody wears it.
  const auto worn = std::ranges::count_if(all, [](auto& equip) { return equip->equip_char_sn != "0"; });
  // With nothing worn, the last comparison would hold even if sell mode hid nothing.
  ASSERT_GT(worn, 0);
  EXPECT_EQ(bag->uiListGenerator->amount(), std::ssize(all));
  bag->OnClick_SellMode();
  EXPECT_EQ(bag->uiListGenerator->amount(), std::ssize(all) - worn);
}

TEST_F(Bag, OpensChestsAsLongAsThereAreKeys) {
  // The chest's id_tag is the id of the key that opens it.
  const int key = GameDataSystem::GetItemDef(kChest)->id_tag;
  Give({kChest}, 5);
  Give({key}, 3);
  // The button opens ten at most, and no more than there are chests or keys: with five chests and
  // three keys it opens three.
  const int chests = Held(kChest), keys = Held(key), most = std::min({10, chests, keys});
  Open(KIND::TREASURES, TYPE::WAREHOUSE);
  bag->OnClick_Chest(bag->object().FindChild(std::to_string(kChest)));
  ASSERT_TRUE(bag->windowOpenChest->active());
  bag->OnClick_OpenChest(bag->windowOpenChest->FindChild("Btn - OpenTen"));
  Finish();
  EXPECT_EQ(Held(kChest), chests - most);
  EXPECT_EQ(Held(key), keys - most);
  EXPECT_EQ(bag->labelChestAmount[0]->text(), std::to_string(chests - most));
  EXPECT_FALSE(bag->windowOpenChest->active());
}

TEST_F(Bag, SellsKeysForWhatTheirWindowSays) {
  const int key = GameDataSystem::GetItemDef(kChest)->id_tag;
  Give({kChest}, 1);
  Gain({{"game_gold", 1000}});
  Ask("GetMarketShopDataHandler");
  Open(KIND::TREASURES, TYPE::WAREHOUSE);
  for (int bought = 0; bought < 2; ++bought) {  // each one costs more
    // Without a key the chest leads to the shop window. Taking them all in each round also makes
    // the count after buying exactly one.
    Visit([&](auto& account) { account.Take(key, account.Count(key)); });
    bag->OnClick_Chest(bag->object().FindChild(std::to_string(kChest)));
    const auto button = bag->windowShop->FindChild("Btn - BuyOne");
    // Read afresh from the label in each round, because the second key costs more than the first.
    const int price = ToInt(button->FindChild("Label - Cost")->GetComponent<UILabel>()->text());
    const int gold = GameDataSystem::game_gold();
    bag->OnClick_Shop(button);
    Finish();
    EXPECT_EQ(Held(key), 1);
    EXPECT_EQ(GameDataSystem::game_gold(), gold - price);
  }
}

TEST_F(Bag, UsesDinners) {
  const int dinner = Find([](auto& item) { return item.sub_type == ITEM_TYPE::ADD_AP && item.id_tag > 0; });
  Give({dinner}, 1);
  const auto item = GameDataSystem::GetItemDef(dinner);
  // For a dinner id_tag names the resource that it fills and int_tag how much it adds.
  const int held = Held(dinner), before = GameDataSystem::GetAccountResource(item->id_tag);
  Open(KIND::TREASURES, TYPE::WAREHOUSE);
  Touch(std::to_string(dinner));
  ASSERT_TRUE(bag->windowUseStoreItem->active());
  bag->OnClick_UseStoreItem();
  Finish();
  EXPECT_EQ(Held(dinner), held - 1);
  EXPECT_EQ(GameDataSystem::GetAccountResource(item->id_tag), before + item->int_tag);
  EXPECT_FALSE(bag->windowUseStoreItem->active());
}

TEST_F(Bag, BeginsAMonthOfPresents) {
  const int pass = Find([](auto& item) { return item.sub_type == ITEM_TYPE::MONTHLY_COUPON; });
  Give({pass}, 2);
  const int held = Held(pass);
  Open(KIND::TREASURES, TYPE::WAREHOUSE);
  // The first pass starts the month. The second is turned down because the month is running, so
  // only one of the two is gone at the end.
  for (const char* message : {"USED_MONTHLY_COUPON", "CHANGE_MONTHLY_COUPON_IN_MONTHLY"}) {
    boxes.clear();
    Touch(std::to_string(pass));
    // The window need not open for both passes; the handler is called only if it did.
    if (bag->windowUseStoreItem->active()) bag->OnClick_UseStoreItem();
    Finish();
    ASSERT_EQ(boxes.size(), 1u) << message;
    EXPECT_EQ(boxes[0].strData, StringTable::GetStringByKey(message));
  }
  EXPECT_EQ(Held(pass), held - 1);
}

}  // namespace
