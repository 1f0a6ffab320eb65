// The workbench: stars, shine, charms and artifacts.
#include "game/app/Number.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/inventory/WarehouseUnit.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/upgrades/Strengthen_Artifact.h"
#include "game/upgrades/Strengthen_EnchantUI.h"
#include "game/upgrades/Strengthen_RefiningUI.h"
#include "game/upgrades/Strengthen_SpellBook.h"
#include "game/upgrades/Strengthen_StarUpUI.h"
#include "tests/upgrades/Workbench.h"

namespace {

// Ids from the item tables whose traits the tests lean on: kFood is used up as a spare weapon,
// kDust and kCharm are counted as fusion items, and kMapPiece is fed to kArtifact.
constexpr int kStaff = 1111, kFineStaff = 1116, kFood = 1112, kDust = 879, kCharm = 3401, kArtifact = 911,
              kMapPiece = 921;

class Upgrades : public Workbench {
 protected:
  void SetUp() override {
    Workbench::SetUp();
    // Enough of both that no test here fails for want of money or stones.
    Gain({{"game_money", 1000000}, {"forging_stones", 1000}});
  }
  // The event carries the page, the kind of thing and the piece to choose; an empty sn opens the
  // page with none chosen. The short run lets the page appear before it is looked up.
  template <class T> Ref<T> Open(STRENGTHEN_TYPE type, int kind, const std::string& sn) {
    dispatchEvent(Event::STRENGTHEN_UI_MAIN_SHOW, {.id = static_cast<int>(type), .iData = kind, .strData = sn});
    Run(0.1);
    return SceneObject::FindComponent<T>();
  }
  // Looked up anew at each call, so it shows the state after the last answer. The row is empty
  // once the piece is gone.
  static Row<t_account_warehouse_equip> Weapon(const std::string& sn) {
    return GameDataSystem::GetEquip(sn, ITEM_TYPE::WEAPON);
  }
};

TEST_F(Upgrades, StarsComeOfDustAndSpareThings) {
  Give({kStaff, kFood}, 1);
  Give({kDust}, 5);
  const auto sn = Find(kStaff), food = Find(kFood);
  // The level limits how many stars a weapon may have, so a new one is raised before it is fed.
  Visit([&](auto& account) { account.SetEquipLevel(account.Equip(sn, ITEM_TYPE::WEAPON), ITEM_TYPE::WEAPON, 20); });
  const auto screen = Open<Strengthen_StarUpUI>(STRENGTHEN_TYPE::STAR_UP, ITEM_TYPE::WEAPON, sn);
  ASSERT_TRUE(screen->nodeON->active()) << "the piece of the event is chosen";
  // The list knows its entries by keys with an ending, here "879-0". A spare weapon's key is its
  // sn with "-21".
  const auto dust = std::to_string(kDust) + "-0";
  const auto held = [] { return GameDataSystem::GetWarehouseFusionItemAmount(kDust); };
  const int had = held(), star = Weapon(sn)->star;
  screen->OnClick_Unit(food + "-21", nullptr);
  screen->OnClick_Unit(dust, nullptr);
  screen->OnClick_Unit(dust, nullptr);
  EXPECT_NE(screen->labelCost->text(), "0");

  // The first attempt is refused. Nothing may be taken, and the chosen things must stay chosen,
  // since the next click sends them without choosing again.
  server.Spoil("StarUpEquipHandler", peer::Fault::kRefusal);
  screen->OnClick_EquipStarkUp();
  Finish();
  EXPECT_EQ(held(), had);
  // Read after the refusal and before the click that succeeds. Afterwards the label shows 0.
  const int money = GameDataSystem::game_money(), cost = ToInt(screen->labelCost->text());
  screen->OnClick_EquipStarkUp();
  Finish();
  // By now nothing is chosen any more, so this click spends nothing: two dust are gone, not four.
  screen->OnClick_EquipStarkUp();
  Finish();
  EXPECT_EQ(held(), had - 2) << "it is taken once, also by a second tap";
  EXPECT_EQ(GameDataSystem::game_money(), money - cost);
  EXPECT_FALSE(Weapon(food));
  EXPECT_GT(Weapon(sn)->star, star);
  // The star is won at once in the account, but the label follows when the show on the screen is
  // over.
  Run(8);
  EXPECT_EQ(screen->labelCurrStar->text(), std::to_string(Weapon(sn)->star));
  EXPECT_EQ(screen->labelCost->text(), "0");
}

TEST_F(Upgrades, NothingIsWastedOnALockedStar) {
  Give({kStaff}, 1);
  Give({kDust}, 20);
  const auto sn = Find(kStaff);
  Visit([&](auto& account) { account.SetEquipLevel(account.Equip(sn, ITEM_TYPE::WEAPON), ITEM_TYPE::WEAPON, 20); });
  const auto screen = Open<Strengthen_StarUpUI>(STRENGTHEN_TYPE::STAR_UP, ITEM_TYPE::WEAPON, sn);
  // Emptied first, so that the count below covers the refused clicks alone.
  boxes.clear();
  for (int i = 0; i < 10; ++i) screen->OnClick_Unit(std::to_string(kDust) + "-0", nullptr);
  // Its level allows two stars, for 400. The second one that reaches them is taken, and no more.
  EXPECT_EQ(boxes.size(), 8u);
  EXPECT_EQ(screen->labelCost->text(), "400");
  boxes.clear();
  // Holding repeats the click, but the refusal is shown for the first time only.
  screen->OnHold_Unit(std::to_string(kDust) + "-0", nullptr);
  Run(2);
  EXPECT_EQ(boxes.size(), 1u) << "who keeps holding is told once";
  boxes.clear();
}

TEST_F(Upgrades, PolishingMakesItShine) {
  Give({kStaff}, 1);
  const auto sn = Find(kStaff);
  const auto screen = Open<Strengthen_RefiningUI>(STRENGTHEN_TYPE::REFINING, ITEM_TYPE::WEAPON, sn);
  const auto stones = [] { return GameDataSystem::GetAccountResource("forging_stones"); };
  const int had = stones(), cost = ToInt(screen->labelCostStoneNormal->text());
  EXPECT_GT(cost, 0);
  int tries = 0;
  // Polishing may fail, so it is tried until it works, twenty times at most. The price is read
  // once, which is right because the loop ends as soon as the value leaves 0.
  for (; tries < 20 && Weapon(sn)->forging == 0; ++tries) {
    screen->OnClick_Refining(1);
    Finish();
    EXPECT_TRUE(screen->nodeRefiningWindow->active());
    // The window has to play to its end before the next try.
    Run(6);
  }
  EXPECT_GT(Weapon(sn)->forging, 0);
  // Failed tries are paid for too.
  EXPECT_EQ(stones(), had - tries * cost);
  EXPECT_EQ(Split(screen->labelEquipForgingValue->text(), " ")[0], std::to_string(Weapon(sn)->forging));
}

TEST_F(Upgrades, CharmsAreFoldedIn) {
  Give({kFineStaff}, 1);
  Give({kCharm}, 2);
  const auto sn = Find(kFineStaff);
  // Opened without a piece, so that the click below has to choose it.
  const auto screen = Open<Strengthen_EnchantUI>(STRENGTHEN_TYPE::ENCHANT, ITEM_TYPE::WEAPON, "");
  const auto held = [] { return GameDataSystem::GetWarehouseFusionItemAmount(kCharm); };
  const int had = held();
  screen->OnClick_Unit(sn, nullptr);
  EXPECT_EQ(screen->labelName[2]->text() + screen->labelValue[2]->text(), EquipDesLabel::Aura("Equip_Fury"))
      << "what is special about a thing is said in words, without a number";
  screen->OnClick_ReSelectEnchantItem();
  // One attempt to put a charm on the weapon, up to the server's answer or the question to the
  // player.
  const auto fold = [&] {
    screen->OnClick_Unit(std::to_string(kCharm), nullptr);
    screen->OnClick_Strengthen();
    Finish();
  };
  fold();
  EXPECT_EQ(Weapon(sn)->enchanting, kCharm);
  EXPECT_EQ(held(), had - 1);
  // The weapon keeps its charm and the second one is not spent until the player confirms. After
  // that two are gone in all.
  fold();
  EXPECT_EQ(held(), had - 1) << "it has one already: the player is asked first";
  ASSERT_TRUE(screen->noticeWindow->active());
  screen->OnClick_ConfirmEnchant();
  Finish();
  EXPECT_EQ(held(), had - 2);

  Give({kStaff}, 1);
  // A plain staff is opened for stars, so the enchanted one could be offered as food. Its key
  // would have the same ending as the spare weapon's in the first test.
  const auto stars = Open<Strengthen_StarUpUI>(STRENGTHEN_TYPE::STAR_UP, ITEM_TYPE::WEAPON, Find(kStaff));
  for (const auto& entry : stars->uiListGenerator->customGrid->GetListData()) {
    EXPECT_NE(entry.As<WarehouseListUIManager::UIWarehouseData>()->key, sn + "-21") << "nobody feeds a charm to a star";
  }
}

TEST_F(Upgrades, ArtifactsEatOthers) {
  Give({kArtifact}, 1);
  Give({kMapPiece}, 8);
  const auto sn = Find(kArtifact);
  const auto artifact = [&] { return GameDataSystem::GetEquip(sn, ITEM_TYPE::EQUIP_ARTIFACT); };
  const auto screen = Open<Strengthen_Artifact>(STRENGTHEN_TYPE::STRENGTHEN, ITEM_TYPE::ARTIFACT, sn);
  ASSERT_TRUE(screen->nodeON->active());
  const auto all = GameDataSystem::GetWarehouseArtifactList().size();
  // Noted before the feeding, so that the gain can be compared with five pieces' worth.
  const int exp = artifact()->strengthen_exp;
  int fed = 0;
  for (const auto& food : GameDataSystem::GetWarehouseArtifactList()) {
    if (food->equip_id != kMapPiece) continue;
    screen->OnClick_Unit(food->sn, nullptr);
    ++fed;
  }
  // At least eight, since the account may own more of them already.
  EXPECT_GE(fed, 8);
  screen->OnClick_Strengthen();
  Finish();
  // A second click without a new choice does nothing, so five are gone and not the rest as well.
  screen->OnClick_Strengthen();
  Finish();
  EXPECT_EQ(GameDataSystem::GetWarehouseArtifactList().size(), all - 5) << "five at a time";
  EXPECT_EQ(artifact()->strengthen_exp, exp + 5 * GameDataSystem::GetItemDef(kMapPiece)->int_tag);
}

TEST_F(Upgrades, SpellBooksShowWhatOthersWouldBring) {
  // Takes the first item of that kind and rank. The table must hold one, as the result is used
  // without a check.
  const auto item_of = [](int sub_type, int rank) {
    const auto& items = GameDataSystem::GetItemDefList();
    const auto is_it = [&](const auto& item) { return item->sub_type == sub_type && item->rank == rank; };
    return (*std::ranges::find_if(items, is_it))->guid;
  };
  // Writes the book straight into the client's table, so the server has never heard of it. The
  // test needs this twice: for exact experience values, and for the refusal below. A wearer of "0"
  // means that nobody wears it.
  const auto add = [](const std::string& sn, int item, int level, int exp, const std::string& wearer = "0") {
    GameDataSystem::own::m_warehouse_spell_books[sn] = MakeRow(t_account_warehouse_spell_book{
        .sn = sn, .spell_id = item, .spell_level = level, .equip_char_sn = wearer, .strengthen_exp = exp});
  };
  // What the account brought along would change the counts below.
  GameDataSystem::own::m_warehouse_spell_books.clear();
  const int blue = item_of(ITEM_TYPE::NORMAL_SPELL, 3), white = item_of(ITEM_TYPE::PASSIVE_SPELL, 1);
  const auto hero = GameDataSystem::m_warehouse_chars.begin()->first;
  // Ten short of the 800 at which a blue book is full at level 9, so one more blue book fills it.
  add("main", blue, 8, 790);
  add("young", white, 2, 130);
  add("full", blue, 9, 800);
  add("worn", blue, 1, 0, hero);
  for (const auto* sn : {"a", "b"}) add(sn, blue, 1, 0);
  add("c", white, 1, 0);

  const auto screen = SceneObject::FindComponent<Strengthen_SpellBook>();
  screen->ShowMenu();
  Run(0.1);
  EXPECT_TRUE(screen->nodeOFF->active());
  const auto press = [&](std::initializer_list<const char*> sns) {
    for (const auto* sn : sns) screen->OnClick_Unit(sn, nullptr);
  };
  const auto shown = [&] {
    // Joins what the screen shows into one string: books laid in, new level, progress and price,
    // as in "1 8 96% ...".
    const auto fed = std::ranges::count_if(screen->subSpellBook, [](auto& cell) { return cell->object().active(); });
    return Join(" ", fed, screen->labelNewValue[0]->text(), screen->labelExpValue->text(), screen->labelCost->text());
  };
  // The price depends on the rank and level of the book that eats, times the number eaten.
  const auto price = [&](int rank, int level, int count) {
    return GameDataSystem::m_strengthen_data_spell_book.at(Join("-", rank, level))->money * count;
  };
  press({"main"});
  EXPECT_EQ(shown(), "0 8 90% 0");
  // The worn one is refused, a fills the book up, and b is refused because nothing more fits.
  press({"worn", "a", "b"});
  EXPECT_EQ(shown(), Join(" ", 1, 9, "100%", Number(price(3, 8, 1))))
      << "it can grow no further, and a worn one is not eaten";
  // Pressing a again takes it out, which makes room for c. That one is white and brings less, from
  // 90% to 96%.
  press({"a", "c"});
  EXPECT_EQ(shown(), Join(" ", 1, 8, "96%", Number(price(3, 8, 1))));

  // The server refuses, so the choice stays on the screen and c stays in the table.
  screen->OnClick_Strengthen();
  Finish();
  EXPECT_EQ(shown(), Join(" ", 1, 8, "96%", Number(price(3, 8, 1))))
      << "the server does not know them: nothing is lost";
  EXPECT_TRUE(GameDataSystem::GetSpellBook("c"));
  boxes.clear();

  screen->OnClick_ReSelectMainSpellBook();
  press({"young", "a"});
  EXPECT_EQ(shown(), Join(" ", 1, 2, "80%", Number(price(1, 2, 1)))) << "a better one brings more";
  // Of the seven books one eats and one is worn, which leaves five. The price is still that of
  // level 2, where young stands now, although it would reach level 4.
  screen->OnClick_SelectRowRank();
  EXPECT_EQ(shown(), Join(" ", 5, 4, "55%", Number(price(1, 2, 5))));
  screen->OnClick_ReSelectMainSpellBook();
  // A full book has nothing to gain, so the button goes and a text takes the place of the new
  // level.
  press({"full"});
  EXPECT_FALSE(screen->nodeBtnStrengthen->active());
  EXPECT_EQ(screen->labelNewValue[0]->text(), StringTable::GetStringByKey("STRENGTHEN_LV_IS_MAX"));
  EXPECT_EQ(screen->labelNewValue[1]->text(), "");
  screen->HideMenu();
}

}  // namespace
