// What took weeks to save: it is spent once, when the server agrees, and the account is right also when the player has
// left the screen before the answer.
#include "game/data/GameDataSystem_teams.h"
#include "game/growth/EvolutionManager.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/growth/Recasting_Char.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/inventory/WarehouseListUIManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

namespace {

constexpr int kStaff = 1111, kFood = 1112, kDust = 879, kCharm = 3401, kArtifact = 911, kMapPiece = 921;
constexpr int kChest = 314, kDinner = 321, kWeaponCorner = 2114, kPledgeCorner = 3501;
constexpr auto kMasked = "10009900005";  // a hero with two faces

// Declared ahead because the two types need each other: Way holds functions that take a Spending,
// and Spending takes a Way as its parameter.
class Spending;
// One row of the table below, describing a single way to spend something. The functions are plain
// pointers, so lambdas in the table can't capture anything and pass what they know through the
// Spending they are given.
struct Way {
  // Ends up in the test's name, so it must be unique and made of letters, digits or underscores.
  const char* name;
  // The request's name without its "Handler" ending. The test adds that, then uses the whole name
  // to spoil the request and to count it.
  const char* operation;
  const char* scene;
  const char* screen;          // is left by taking this away
  // Runs before each of the four attempts, so it has to work again on an account that has already
  // paid once.
  void (*prepare)(Spending&);  // whatever one time costs
  void (*open)(Spending&);     // all touches but the last
  // The button whose touch sends the request. Everything before it belongs in open, or it would be
  // mixed up with the spending.
  const char* last;
  const char* account = "middle";
};
// GoogleTest finds this by the type of its argument and prints the name; otherwise a failure would
// show the raw contents of the struct.
void PrintTo(const Way& way, std::ostream* out) { *out << way.name; }

// Runs one row of the table against the test server. The members named in the using line are
// public here, because the table's functions stand outside the class and reach the fixture only
// through a reference. Each attempt goes through Begin, and sn and before carry its state.
class Spending : public Touched, public testing::WithParamInterface<Way> {
 public:
  using Touched::Finish, Touched::Gain, Touched::Give, Touched::Visit, Touched::Find, Touched::Press;

  // A thing of the list that can be seen.
  void Choose(const std::string& key) {
    // A screen can hold several lists, of which the hidden ones are passed over. The key goes
    // straight to the first active list's callback, so the right tab or mode has to be showing
    // already.
    for (const auto& list : SceneObject::Find(GetParam().screen)->GetComponentsInChildren<WarehouseListUIManager>()) {
      if (list->object().active()) return list->onClickCallbackKey(key, nullptr);
    }
    ADD_FAILURE() << "there is no list";
  }
  // New equipment, of its level.
  void Forge(int item, int level = 0) {
    Give({item}, 1);
    // Kept for the open step, which has to pick this very piece again.
    sn = Find(item);
    if (level == 0) return;
    Visit(
        [&](auto& account) { account.SetEquipLevel(account.Equip(sn, ITEM_TYPE::WEAPON), ITEM_TYPE::WEAPON, level); });
  }
  // A hero whose pledges are back, but for the last ones.
  void Pledge(int filled, bool held) {
    sn = GameDataSystem::GetCharByCid("Char_QVMB0004")->sn;
    Visit([&](auto& account) {
      auto& hero = account.Hero(sn);
      account.ResetHero(hero);
      account.GainHeroExp(hero, 1000000);
      hero.star = 3;  // from here on they are put together out of others
      List<int> items, numbers, values;
      GameDataSystem::TryGetStarUpSlotInfo(hero.cid, hero.star, items, numbers, values);
      for (int slot = 0; slot < 6; ++slot) {
        // The store is emptied of each item first, so nothing left from an earlier attempt can
        // stand in for the missing one. Slots count from 1 in the account: with filled = 5, slots
        // 1 to 5 are filled and the sixth stays open.
        account.Take(items[slot], account.Count(items[slot]));
        if (slot < filled) account.FillStarSlot(hero, slot + 1);
      }
      // Only the sixth item matters here. Either it is given ready made, or just the first
      // ingredient of its recipe in the number the recipe asks for, so that it still has to be put
      // together.
      const auto recipe = Lookup(GameDataSystem::m_merge_fusion_data, items[5]);
      held ? account.Give(items[5], numbers[5]) : account.Give(recipe->fusion_ids[0], recipe->numbers[0]);
    });
  }

  // Set by prepare and read by open, for the ways that deal with one particular hero or piece.
  std::string sn;

 protected:
  Spending() : Touched(GetParam().account) {}
  void SetUp() override {
    Touched::SetUp();
    GameDataSystem::InitInAllTeamState();
    // Enough for all four attempts, so that no refusal comes from an empty purse.
    Gain({{"game_money", 10000000}, {"game_gold", 100000}, {"forging_stones", 10000}, {"evo_points", 1000000}});
    Open(GetParam().scene);
  }
  static void Leave() {
    // The screen may not exist yet on the first attempt, hence the check.
    if (const auto screen = SceneObject::Find(GetParam().screen)) screen->SetActive(false);
  }
  // The order matters. The goods are handed out first, the screen is closed so that it opens anew
  // with them, and the account is noted last, so that neither the gifts nor the opening count as a
  // change.
  void Begin() {
    GetParam().prepare(*this);
    Leave();
    GetParam().open(*this);
    before = Held();
  }

  std::string before;
};

void Nothing(Spending&) {}
// The numbers are template arguments so that each combination is a plain function that fits into
// Way. Mind the order: type comes before kind here, but kind before type in Bag.
template <int type, int kind> void Workbench(Spending& he) {
  dispatchEvent(Event::STRENGTHEN_UI_MAIN_SHOW, {.id = type, .iData = kind, .strData = he.sn});
}
template <int kind, int type> void Bag(Spending& he) {
  dispatchEvent(Event::WAREHOUSE_MENU_SHOW);
  he.Press("kindTab " + std::to_string(kind));
  he.Press("typeTab " + std::to_string(type));
}
void Hero(Spending& he) { dispatchEvent(Event::CHAR_INFO_SHOW, {.strData = he.sn}); }
void Waking(Spending&) { dispatchEvent(Event::EVOLUTION_SHOW, {.strData = kMasked}); }
// A way that takes the hero away needs him given again on the next attempt, while after other ways
// he is still there. His sn is looked up each time, since a hero given anew may have another.
void Somebody(Spending& he) {
  he.Visit([](auto& account) {
    if (!GameDataSystem::GetCharByCid("Char_QVMB0013")) account.GiveHero("Char_QVMB0013");
  });
  he.sn = GameDataSystem::GetCharByCid("Char_QVMB0013")->sn;
  he.Visit([&](auto& account) { account.GainHeroExp(account.Hero(he.sn), 40000); });
}

const Way kWays[] = {
    {"Levels", "StrengthenEquip", "UpgradesScene", "upgrade_hub", [](Spending& he) { he.Forge(kStaff); },
     Workbench<0, 21>, "mainEquipUI 1/nodeBtnStrengthen"},
    {"Shine", "ForgingEquip", "UpgradesScene", "upgrade_hub", [](Spending& he) { he.Forge(kStaff); }, Workbench<1, 21>,
     "Button - OnClick_Refining 1"},
    {"Charms", "EnchantingEquip", "UpgradesScene", "upgrade_hub",
     [](Spending& he) { he.Forge(kStaff), he.Give({kCharm}, 1); },
     [](Spending& he) {
       // Choose acts on whichever list is active, so the button between the two choices has to
       // bring up the charms before one can be picked.
       Workbench<2, 21>(he);
       he.Choose(he.sn);
       he.Press("Button - OnClick_ReSelectEnchantItem");
       he.Choose(std::to_string(kCharm));
     },
     "mainEquipUI 3/nodeBtnStrengthen"},
    {"Stars", "StarUpEquip", "UpgradesScene", "upgrade_hub",
     [](Spending& he) { he.Forge(kStaff, 20), he.Give({kDust}, 1); },
     [](Spending& he) {
       Workbench<3, 21>(he);
       // The key is "879-0" here, whereas the bag lists the same thing under the bare "879".
       he.Choose(std::to_string(kDust) + "-0");
     },
     "btnStarUp"},
    {"Artifacts", "StrengthenArtifact", "UpgradesScene", "upgrade_hub",
     [](Spending& he) { he.Give({kMapPiece}, 2), he.Forge(kArtifact); },
     [](Spending& he) {
       Workbench<0, 6>(he);
       he.Choose(he.Find(kMapPiece));
     },
     "mainArtifactUI/nodeBtnStrengthen"},

    {"Weapons", "SellEquip", "BagScene", "bag", [](Spending& he) { he.Forge(kFood); },
     [](Spending& he) {
       Bag<1, 1>(he);
       he.Press("Button - OnClick_SellMode");
       he.Choose(he.sn);
     },
     "Button - OnClick_ConfirmSell"},
    {"Corners", "SellPiece", "BagScene", "bag", [](Spending& he) { he.Give({kWeaponCorner}, 3); },
     [](Spending& he) {
       Bag<1, 2>(he);
       he.Press("Button - OnClick_SellMode");
       he.Choose(std::to_string(kWeaponCorner));
     },
     "Button - OnClick_ConfirmSell"},
    {"Treasures", "SellTreasure", "BagScene", "bag", [](Spending& he) { he.Give({kDust}, 3); },
     [](Spending& he) {
       Bag<5, 1>(he);
       he.Press("Button - OnClick_SellMode");
       he.Choose(std::to_string(kDust));
     },
     "Button - OnClick_ConfirmSell"},
    {"FullSets", "ChangePieceToEquip", "BagScene", "bag", [](Spending& he) { he.Give({kWeaponCorner}, 30); }, Bag<1, 2>,
     "uiListGenerator/WarehouseUnit"},
    {"FullSetsOfPledges", "ChangePieceToFusion", "BagScene", "bag", [](Spending& he) { he.Give({kPledgeCorner}, 30); },
     Bag<5, 2>, "uiListGenerator/WarehouseUnit"},
    {"Chests", "OpenChest", "BagScene", "bag",
     [](Spending& he) {
       // Gives one chest and one of the item named by its id_tag, the key that opens it. The next
       // row takes that key away instead.
       he.Give({kChest, GameDataSystem::GetItemDef(kChest)->id_tag}, 1);
     },
     [](Spending& he) {
       Bag<1, 1>(he);
       he.Press(std::to_string(kChest));
     },
     "Btn - OpenOne"},
    {"Keys", "MarketBuyStoreItem", "BagScene", "bag",
     [](Spending& he) {
       he.Visit([](auto& account) {
         const int key = GameDataSystem::GetItemDef(kChest)->id_tag;
         account.Give(kChest, 1);
         // All keys go, including those the account had from the start, so that the screen has to
         // offer one for sale instead of opening the chest.
         account.Take(key, account.Count(key));
       });
     },
     [](Spending& he) {
       Bag<1, 1>(he);
       he.Press(std::to_string(kChest));
     },
     "Btn - BuyOne"},
    {"Dinners", "UseStoreItem", "BagScene", "bag", [](Spending& he) { he.Give({kDinner}, 1); },
     [](Spending& he) {
       Bag<5, 1>(he);
       he.Choose(std::to_string(kDinner));
     },
     "Button - OnClick_UseStoreItem"},

    {"Pledges", "StarUpChar", "HeroesScene", "HeroInfo", [](Spending& he) { he.Pledge(5, true); },
     [](Spending& he) {
       Hero(he);
       // The sixth slot is the one that Pledge(5, true) left open, with its item ready in store.
       he.Press("fusionItemInfo 6");
     },
     "Button - OnClick_ConfirmEquipFusion"},
    {"Folds", "StarUpChar", "HeroesScene", "HeroInfo", [](Spending& he) { he.Pledge(6, false); }, Hero, "btnStarUp"},
    {"Recipes", "MergeFusion", "HeroesScene", "HeroInfo", [](Spending& he) { he.Pledge(5, false); },
     [](Spending& he) {
       Hero(he);
       // The same open slot as in "Pledges", but only the ingredient is there, so the last touch
       // merges and doesn't fill the slot.
       he.Press("fusionItemInfo 6");
     },
     "btnMerge"},

    {"AFreshStart", "RecastingChar", "GrowthScene", "recycle", Somebody,
     [](Spending& he) {
       // Without an id the event opens the part for heroes; the rows below pass 1 for equipment
       // and 3 for trades.
       dispatchEvent(Event::RECASTING_UI_SHOW);
       he.Choose(he.sn);
       he.Press("nodeRecasting 1/btnPreview");
     },
     "Btn - Reset"},
    {"AFarewell", "RecastingChar", "GrowthScene", "recycle", Somebody,
     [](Spending& he) {
       dispatchEvent(Event::RECASTING_UI_SHOW);
       he.Choose(he.sn);
       he.Press("btnDestroy");
     },
     "Btn - Break"},
    {"AsGoodAsNew", "RecastingEquip", "GrowthScene", "recycle", [](Spending& he) { he.Forge(kStaff, 20); },
     [](Spending& he) {
       dispatchEvent(Event::RECASTING_UI_SHOW, {.id = 1});
       he.Choose(he.sn);
       he.Press("mainRecastingUI 2/btnPreview");
     },
     "Btn - Reset"},
    {"Trades", "ExchangeTrain", "GrowthScene", "recycle",
     [](Spending& he) {
       // One of the two heroes is set back to the start, so that their training differs and the
       // trade has something to change. The list is captured before the visit begins.
       he.Visit([free = Recasting_Char::FreeHeroes()](auto& account) { account.ResetHero(account.Hero(free[0]->sn)); });
     },
     [](Spending& he) {
       // Asked for again and not carried over from prepare, since setting a hero back may change
       // the list or its order.
       const auto free = Recasting_Char::FreeHeroes();
       dispatchEvent(Event::RECASTING_UI_SHOW, {.id = 3});
       he.Choose(free[0]->sn);
       he.Choose(free[1]->sn);
       he.Press("m_btnStartTransfer");
     },
     "Button - OnClick_ConfirmTransfer", "full"},

    {"Dew", "EVO_SlotUp", "GrowthScene", "Evolution", Nothing, Waking, "Button - OnClickEvolutionSlotUp_1", "full"},
    {"MoreDew", "EVO_SlotAllUp", "GrowthScene", "Evolution", Nothing, Waking, "Button - OnClickEvolutionSlotUp_All",
     "full"},
    {"Relics", "MW_Succinct", "WeaponsScene", "MagicWeapons", Nothing,
     [](Spending&) {
       dispatchEvent(Event::MAGIC_WEAPON_SHOW);
       // Lets whatever the opening has set going come to an end before the account is noted and
       // the last button touched.
       Spending::Finish();
     },
     "Button - OnClickChain_1"},
    {"TheOldHand", "ConfirmAccountMasterLevelUp", "MasterLevel", "MasterLevel",
     [](Spending& he) {
       he.Visit([](auto& account) {
         // Experience and points are both topped up well, since every agreed attempt uses some of
         // them.
         account.GainMasterExp(100000);
         account.Gain("master_points", 100000);
       });
     },
     [](Spending&) { dispatchEvent(Event::SHOW_MASTRER_WINDOW); }, "m_btn_Buy"},
};

// Four attempts share one session, so that anything one leaves behind shows up in the next: a
// refusal, an ordinary success, a success whose screen is closed before the answer, and another
// ordinary one.
TEST_P(Spending, HappensOnceAndOnlyWhenTheServerAgrees) {
  const std::string operation = std::string(GetParam().operation) + "Handler", last = GetParam().last;
  Begin();
  server.Spoil(operation, peer::Fault::kRefusal);
  Press(last);
  EXPECT_EQ(Held(), before);
  ExpectRemembered();

  Begin();
  // Tap leaves the request under way, unlike Press, after which the account is compared at once.
  // This gives a moment to see that further touches are blocked until Finish brings the answer.
  Tap(last);
  EXPECT_FALSE(UIEvents::GateIsOpen()) << "a second tap would spend again";
  Finish();
  EXPECT_NE(Held(), before);
  ExpectRemembered();
  Run(3);

  Begin();
  Tap(last);
  // The screen goes away between the touch and the answer, so the account must be put right
  // without its help.
  Leave();
  Finish();
  Run(3);
  EXPECT_NE(Held(), before);
  ExpectRemembered();

  Begin();
  Press(last);
  EXPECT_NE(Held(), before) << "nothing is left over from the answer that came late";
  // One request for each attempt, the refused one included: 1 + 3 = 4. A fifth would mean that
  // something was sent twice.
  EXPECT_EQ(std::ranges::count(server.requests(), operation, &peer::Server::Request::operation), 4);
}

// The last argument names each test after its row, as in
// All/Spending.HappensOnceAndOnlyWhenTheServerAgrees/Levels, so that a single way can be run by a
// filter.
INSTANTIATE_TEST_SUITE_P(All, Spending, testing::ValuesIn(kWays), [](const auto& way) { return way.param.name; });

}  // namespace
