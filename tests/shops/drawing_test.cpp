/*
 * Draws guests and things from the summons screen and checks what is paid, what is shown and what
 * is still known afterwards. The fixture opens the scenes and keeps three parts: the summons
 * screen where a draw starts, the chest that opens, and the reward window that comes last. Most
 * tests press the real buttons and compare the gold before and after with the price table. The
 * chest tests at the end hand their lists straight to the chest, without any draw.
 */
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lobby/CharAnimManager.h"
#include "game/rewards/ChestUIManager.h"
#include "game/rewards/RewardUIManager.h"
#include "game/rewards/RewardWindowManager.h"
#include "game/shops/UIMarketSummonAnimationMgr.h"
#include "game/shops/UIMarketSummonMgr.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

namespace {

class Drawing : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    Gain({{"game_gold", 10000}, {"game_money", 1000000}});
    Open("Rewards");
    // The scene of a hero's show is planted under the name "Show". The tests look for that name to
    // learn whether a show is running, and send it their skip.
    Copy(SceneLoader::ReadTemplate(
        "Show", R"({"name": "Show", "use": "new_hero", "depth": 60, "components": {"CharAnimManager": {}}})"));
    Open("SummonsScene");
    dispatchEvent(Event::MARKET_UI_SUMMON_SHOW);
    Finish();
    // The three parts are looked up last, since they belong to scenes opened above.
    summon = SceneObject::FindComponent<UIMarketSummonMgr>();
    chest = SceneObject::FindComponent<ChestUIManager>();
    window = RewardUIManager::instance->rewardWindowMgr;
  }
  static int Gold() { return GameDataSystem::game_gold(); }
  static int Price(const char* kind) { return GameDataSystem::GetGameCostData(kind)->_value; }
  static int Heroes() { return GameDataSystem::GetWareHouseChars_DictCount(); }
  // How many things lie on the table.
  int Shown() const {
    int count = 0;
    for (const auto& cell : chest->nodeMultiItem->children()) count += cell->activeSelf();
    return count;
  }

  Ref<UIMarketSummonMgr> summon;
  Ref<ChestUIManager> chest;
  Ref<RewardWindowManager> window;
};

TEST_F(Drawing, TenGuestsCostTheirPriceOnceAndAllAreShown) {
  const int gold = Gold();
  // The place is looked up while the button can surely be found. The second tap goes to that spot
  // on the screen and not to the widget, as an impatient finger would.
  const auto place = UIEvents::PlaceOf(Widget("Button - OnClickSummon_3_10"));
  Tap("Button - OnClickSummon_3_10");
  Tap(place.value());  // nobody hears it
  Finish();
  // Had the second tap been heard, the price would have gone twice.
  EXPECT_EQ(Gold(), gold - Price("draw_card_ten_times"));
  ASSERT_TRUE(chest->object().active());
  ExpectRemembered();

  // All of them, however often the best hold up the rest.
  const auto done = [&] { return window->object().active(); };
  // Each round skips whatever is in front, a hero's show if there is one and otherwise the chest,
  // and then lets 0.3 seconds pass. The bound of 200 rounds, 60 seconds in all, keeps a chest that
  // never ends from hanging the test.
  for (int i = 0; i < 200 && !done(); ++i) {
    if (const auto show = SceneObject::Find("Show")) {
      show->Send("OnClick_Skip");
    } else {
      chest->OnClick_Skip();
      chest->OnClick_SkipLight();
    }
    Run(0.3);
  }
  ASSERT_TRUE(done());
  EXPECT_FALSE(chest->object().active());
  // Cells are sorted by the prefix of their names. Adding the bool of starts_with counts one for
  // each match.
  int corners = 0, guests = 0;
  for (const auto& cell : window->gridItems->cells()) {
    corners += cell->name.starts_with("[1]");
    guests += cell->name.starts_with("[0]");
  }
  EXPECT_GT(corners + guests, 0);
  // The mix of guests and other things is left to the draw, so just the sum of both logs is
  // certain: ten.
  EXPECT_EQ(GameDataSystem::m_reward_logs_char().size() + GameDataSystem::m_reward_logs_item().size(), 10u);
}

TEST_F(Drawing, OneGuestIsFreeAndTheNextIsPaidFromTheWindow) {
  Visit([](auto& account) { account.SetAmount("free_gold_draw", 1); });
  // The screen is shown again because the free draw was granted after SetUp had already opened it.
  dispatchEvent(Event::MARKET_UI_SUMMON_SHOW);
  EXPECT_TRUE(summon->m_FreeObj[1]->active());
  const int gold = Gold();
  Press("Button - OnClickSummon_3_1");
  EXPECT_EQ(Gold(), gold);
  EXPECT_FALSE(summon->m_FreeObj[1]->active());
  ExpectRemembered();

  // The chest is put away and the window brought up by hand, so the test needn't wait for the
  // opening to play.
  chest->Hide();
  window->Show();
  EXPECT_EQ(Text("Button - OnCallback/UILabel - ItemCost"), "[b]288[/b]")
      << "nobody pays without having seen the price";
  Press("Button - OnCallback");
  EXPECT_EQ(Gold(), gold - Price("draw_card_once"));
  ExpectRemembered();
}

TEST_F(Drawing, TheLastTicketsCanBeSeenOnceMore) {
  const auto reveal = summon->m_Reveal;
  // Counts the cards that can be seen in the grid of the reveal, which tells whether it has been
  // laid out or closed again.
  const auto cards = [&] {
    int count = 0;
    for (const auto& card : summon->m_SummonGrid->object().children()) count += card->active();
    return count;
  };
  // Each draw goes with the index of its button in m_AgainObj. The first entry is spelled
  // std::pair to give the list its type; the second takes it over.
  for (const auto& [draw, again] : {std::pair("Button - OnClickSummon_3_10", 1), {"Button - OnClickSummon_1_10", 0}}) {
    SCOPED_TRACE(draw);
    Press(draw);
    chest->Hide();
    // With the logs emptied, the ten cards have to come from what was kept of the draw itself.
    GameDataSystem::ResetRewardLogs();  // something else has been bought
    Press(summon->m_AgainObj[again]);
    ASSERT_TRUE(RunUntil([&] { return cards() > 0 || reveal->m_ButtonConfirm->active(); }, 8));
    // The wait above also ends when the confirm button appears before any card. Then the reveal is
    // pushed on, with skip as long as that is offered and with confirm otherwise.
    if (cards() == 0) Press(reveal->m_ButtonSkip->active() ? reveal->m_ButtonSkip : reveal->m_ButtonConfirm);
    EXPECT_EQ(cards(), 10);
    Press("m_GetCharWindow_II/Button - ShowMenu");
    // Closing has to clear the grid, or the next round would find old cards and not wait for its
    // own.
    EXPECT_EQ(cards(), 0);
  }
}

TEST_F(Drawing, ARefusalTakesNothingAndOneMayTryAgain) {
  const auto before = Held();
  for (const auto* draw : {"Button - OnClickSummon_3_1", "Button - OnClickSummon_1_10"}) {
    // Index 23 is the digit behind the underscore: "Button - " takes 0 to 8, "OnClickSummon" 9 to
    // 21 and the underscore 22. A 3 there draws guests, a 1 draws things, and each has its own
    // operation to refuse.
    server.Answer(draw[23] == '3' ? "MarketDrawCardHandler" : "MarketDrawItemHandler", R"({"err_code": -111})");
    Press(draw);
    EXPECT_EQ(before, Held());
    EXPECT_FALSE(chest->object().active());
    EXPECT_EQ(boxes.size(), 1u);
    // Emptied so that the next refusal is again counted from none.
    boxes.clear();
  }
  Press("Button - OnClickSummon_3_1");
  EXPECT_TRUE(chest->object().active());
}

TEST_F(Drawing, WhatComesLateIsNotLost) {
  const int gold = Gold();
  Tap("Button - OnClickSummon_3_10");
  // The whole scene goes between the tap and the answer. What follows therefore looks at the data
  // alone and not at any widget.
  summon->object().root()->Destroy();
  Finish();
  EXPECT_EQ(Gold(), gold - Price("draw_card_ten_times"));
  EXPECT_EQ(GameDataSystem::m_reward_logs_char().size() + GameDataSystem::m_reward_logs_item().size(), 10u);
  ExpectRemembered();
}

TEST_F(Drawing, NobodyIsAskedWhoCannotPay) {
  // Static, so that the listeners can count without capturing anything. It is set to 0 separately
  // because an initialiser would run just once, even if the test is repeated.
  static int notices;
  notices = 0;
  GameEventManager::addEventListener(Event::SHOW_BUY_GOLD_NOTICE, {&caller, [](GameEvent&) { ++notices; }}, true);
  GameEventManager::addEventListener(Event::VIP_BUY_RESOURCE, {&caller, [](GameEvent&) { ++notices; }}, true);
  // The purse is emptied in GameDataSystem's own table and not through Visit, so it is the game's
  // own look at the purse that has to stop the draw.
  GameDataSystem::own::m_account_warehouse_resources_dict[MARKET_COST_TYPE::GOLD] = 0;
  GameDataSystem::own::m_account_warehouse_resources_dict[MARKET_COST_TYPE::MONEY] = 0;
  const auto before = Held();
  Press("Button - OnClickSummon_3_10");
  Press("Button - OnClickSummon_1_10");
  // Both events count into one number, so this says that each press gave its notice, not which of
  // the two it was.
  EXPECT_EQ(notices, 2);
  EXPECT_EQ(before, Held());
}

TEST_F(Drawing, TimesAreReadAsOnAClock) {
  // 3725 is 1 * 3600 + 2 * 60 + 5.
  EXPECT_EQ(UIMarketSummonMgr::TimeConvert(3725), "01:02:05");
  // Hours don't roll over into days: 360000 / 3600 is 100, and the field grows to three digits.
  EXPECT_EQ(UIMarketSummonMgr::TimeConvert(360000), "100:00:00");
}

// ---- The chest

TEST_F(Drawing, OnlyTheBestHoldUpTheOthers) {
  // Finds the first hero of a rank whom the player doesn't have yet. Nothing is gained between the
  // calls, so {3, 5, 3} names the same hero of rank 3 twice. If nobody is left, the id is empty.
  const auto hero = [](int rank) {
    for (const auto& def : GameDataSystem::GetCharacterDefList()) {
      if (def->rank == rank && !GameDataSystem::GetCharByCid(def->cid)) return def->cid;
    }
    return std::string();
  };
  const auto lists = [&](std::vector<int> ranks) {
    List<Row<t_reward_char>> heroes;
    for (const int rank : ranks) heroes.push_back(MakeRow(t_reward_char{.char_id = hero(rank), .char_amount = 1}));
    chest->Refresh({}, {}, heroes, "GOLD_DRAW", true);
    chest->Show();
  };
  const auto shows = [] { return SceneObject::Find("Show") != nullptr; };
  // The five stands in the middle, so there is one before it that needs no show and one behind it
  // that has to wait.
  lists({3, 5, 3});
  EXPECT_EQ(chest->openBox->spriteName(), "Hbox_open");
  Run(1.3);
  EXPECT_EQ(Shown(), 0);
  ASSERT_TRUE(RunUntil(shows, 3)) << "the second has a show";
  // The first one and the best itself lie there; the show belongs to the second.
  EXPECT_EQ(Shown(), 2);
  Run(6);
  EXPECT_EQ(Shown(), 2) << "the third waits for its end";
  SceneObject::Find("Show")->Send("OnClick_Skip");
  ASSERT_TRUE(RunUntil([&] { return window->object().active(); }, 5));

  // A tap opens all up to the next show, also before the lid is open. Nothing flies out twice.
  window->OnClose();
  lists({3, 3, 5, 3});
  // Much earlier than the 1.3 seconds after which nothing lay on the table above, so this skip
  // comes during the opening.
  Run(0.2);
  chest->OnClick_Skip();
  // Two plain ones and the five make three. The fourth stays back until the show has ended,
  // however long that takes.
  EXPECT_EQ(Shown(), 3);
  ASSERT_TRUE(shows());
  Run(5);
  EXPECT_EQ(Shown(), 3);
}

TEST_F(Drawing, ADrawHidesItsSmallChange) {
  const auto money = MakeRow(t_reward_currency{.type = MARKET_COST_TYPE::MONEY, .amount = 5});
  const auto book = MakeRow(t_reward_currency{.type = MARKET_COST_TYPE::EVO_BOOK, .amount = 1});
  // With the flag set, the coppers beside the book are left out and one thing remains, hence the
  // node for a single item. The same list without the flag fills the node for several.
  chest->Refresh(std::vector{money, book}, {}, {}, "", true);
  EXPECT_TRUE(chest->nodeSingleItem->activeSelf());
  EXPECT_EQ(chest->closeBox->spriteName(), "Dbox_close");
  // The name picks the box: an empty one gives "Dbox_close", this icon "Abox_close", and the name
  // of a box stands for itself, as below.
  chest->Refresh(std::vector{money, book}, {}, {}, "ICON_C_B036", false);
  EXPECT_TRUE(chest->nodeMultiItem->activeSelf());
  EXPECT_EQ(chest->closeBox->spriteName(), "Abox_close");
  chest->Refresh(std::vector{money, book}, {}, {}, "Bbox_close", false);
  EXPECT_EQ(chest->closeBox->spriteName(), "Bbox_close");
}

}  // namespace
