// Heroes are raised by touches on their real screens, and the server remembers it.
#include "game/heroes/CharPieceExchange.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/UIScrollViewVisibleCheck.h"
#include "tests/heroes/HeroScreens.h"

namespace {

TEST_F(HeroScreens, GiveLevels) {
  const auto hero = OpenLearner();
  // Copied as plain numbers, because the hero's row changes in place when he learns.
  const int level = hero->level, pool = GameDataSystem::GetAccountResource("hero_exp");
  Press("CharHeroExpUP");
  // The price comes from the label, so the test also proves that the player pays what he was
  // shown.
  const int cost = ToInt(SceneObject::Find("labelCostHeroExp")->GetComponent<UILabel>()->text());
  Press("btnPlusOne");
  EXPECT_EQ(hero->level, level + 1);
  EXPECT_EQ(GameDataSystem::GetAccountResource("hero_exp"), pool - cost);
  EXPECT_TRUE(RunUntil([] { return SceneObject::Find("groupBtn") != nullptr; })) << "the bar has run";
  const auto shown = SceneObject::Find("labelOldLevel 1")->GetComponent<UILabel>()->text();
  // Once the bar has run, the label for the old level shows the level just reached, ready for the
  // next lesson.
  EXPECT_EQ(shown, std::to_string(level + 1));
  MenuManager::HideShowingMenu();  // the back key closes the lessons only
  EXPECT_FALSE(SceneObject::Find("btnPlusOne"));
  EXPECT_TRUE(screen->object().active());
  EXPECT_EQ(Remembered(hero).level, level + 1);
}

TEST_F(HeroScreens, PourOutAllLessonsForUpToFiveLevels) {
  const auto sn = OpenLearner()->sn;
  Visit([&](auto& account) {
    auto& beginner = account.Hero(sn);
    beginner.level = 1;
    beginner.add_exp = 0;
    // Leaves one point more than level 3 costs. With 1000 in the pool and a cost of 300 he pays
    // 699 and keeps 301. Level and experience are reset first, since the cost is worked out from
    // them.
    account.Pay("hero_exp", GameDataSystem::GetAccountResource("hero_exp") - CharHeroExpUI::CostOf(beginner, 3) - 1);
  });
  screen->Refresh_Char(sn);
  Press("CharHeroExpUP");
  Press("btnPlusFive");
  // The buttons are hidden while the bar runs.
  EXPECT_FALSE(Shown("groupBtn"));
  Tap("Button - OnClick_CancelAnim");
  EXPECT_TRUE(Shown("groupBtn")) << "nobody has to wait for the bar";
  EXPECT_EQ(screen->hero()->level, 3);
  // The odd point goes in as well: pouring out takes the whole pool even when it falls short of
  // five levels.
  EXPECT_EQ(GameDataSystem::GetAccountResource("hero_exp"), 0);
}

TEST_F(HeroScreens, LightStars) {
  const auto hero = OpenLearner();
  const int stars = hero->strengthen;
  // Plenty of corners, so that only the server's answer decides whether the star is lit.
  Visit([&](auto& account) { account.Give(GameDataSystem::GetCharPieceId(hero->cid), 200); });
  screen->Refresh_Char(hero->sn);
  Press("detailTabs 4");
  // A refusal may come with a negative code or with zero, and neither may pass for success.
  for (const int refusal : {-5, 0}) {
    Press("Btn - Strength");
    server.Spoil("StrengthenCharHandler", peer::Fault::kRefusal, 1, refusal);
    // Boxes from earlier steps would spoil the count of exactly one.
    boxes.clear();
    Press("Button - OnClick_ConfirmStrengthen");
    EXPECT_EQ(boxes.size(), 1u) << refusal;
    EXPECT_EQ(screen->hero()->strengthen, stars);
    EXPECT_TRUE(screen->nodeDetail->active()) << "nothing is to be celebrated";
  }
  Press("Btn - Strength");
  Press("Button - OnClick_ConfirmStrengthen");
  EXPECT_EQ(screen->hero()->strengthen, stars + 1);
  // Success hides the details behind the animation until it is closed.
  EXPECT_FALSE(screen->nodeDetail->active());
  Press("Button - OnClick_CloseAnim");
  EXPECT_TRUE(screen->nodeDetail->active());
  EXPECT_EQ(Remembered(hero).strengthen, stars + 1);
}

// Also when he is none of those that the arrows lead to.
TEST_F(HeroScreens, WakeWhomTheyShow) {
  std::string woken;
  // Stands in for the screen that would open and only notes which hero it was asked for.
  GameEventManager::addEventListener(Event::EVOLUTION_SHOW, {&caller, [&](GameEvent& event) { woken = event.strData; }},
                                     true);
  const auto hero = GameDataSystem::GetWareHouseChars_List()->back();
  // The case needs a hero outside the stage team; with a team member the test would prove nothing.
  ASSERT_FALSE(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->CheckInTeam(hero->sn));
  dispatchEvent(Event::CHAR_INFO_SHOW, {.strData = hero->sn});
  // The message names no hero, so the screen has to add the one it is showing.
  screen->object().SendUp("OnClick_Evolution");
  EXPECT_EQ(woken, hero->sn);
}

TEST_F(HeroScreens, TakeCornersForThanks) {
  const int points = GameDataSystem::GetAccountResource("hero_points");
  Press("typeTabs 5");
  Press("btnExchange");
  Press("Btn -  BrowseMode");
  const auto exchange = SceneObject::FindComponent<CharPieceExchange>();
  Press(exchange->gridPiece->cells().at(0));
  Press("Button - OnClick_SellPiece");
  const int bring = ToInt(SceneObject::Find("Label - HeroPoint")->GetComponent<UILabel>()->text());
  // Without this, a price of 0 would let the comparison of points succeed though nothing was sold.
  EXPECT_GT(bring, 0);
  Press("Button - OnClick_ConfirmSellPiece");
  EXPECT_EQ(GameDataSystem::GetAccountResource("hero_points"), points + bring);
  EXPECT_FALSE(SceneObject::Find("nodeExchange"));
  EXPECT_TRUE(exchange->gridExchange->cells().empty()) << "they would be offered again";
}

// One step back closes the window of a hero to come. Whoever follows his corners elsewhere has left it.
TEST_F(HeroScreens, LeadToCornersAndThings) {
  // A short pattern of our own makes the expected text independent of the real wording.
  StringTable::BuildStringMsgMap("UI_KARMA_ACHIEVED_TIP_EQUIP_SOURCE", "At{0}{1}", true);
  const auto& window = list->roleInfoWindow->object();
  // Chooses the first hero still to come, then touches the given spot.
  const auto look = [this](const char* at) {
    Press(list->gridTobeObtain->cells().at(0));
    Press(at);
  };
  Press("typeTabs 2");
  look("m_selectButton 2");
  Press("roleInfoWindow/godWeaponInfoUnit/Condition0");
  EXPECT_EQ(Text("roleInfoWindow/Label - IsExist"), "At\nArtifact raids");
  // One step back is used up by closing the hero's window.
  EXPECT_TRUE(MenuManager::ExecuteMenuCallback());
  EXPECT_FALSE(window.active());

  look("Button - OnClick_ShowHowToGetWindow");
  Press("roleInfoWindow/m_gridSource/btnGoToStage");
  EXPECT_FALSE(list->object().active());
  // Following the source left the list and its window, so no step back may remain that would act
  // on them.
  EXPECT_FALSE(MenuManager::ExecuteMenuCallback());
}

// An account that owns all heroes, so the tab of those still to come is empty.
struct AllHeroes : HeroScreens {
  AllHeroes() : HeroScreens("full") {}
};

TEST_F(AllHeroes, LeaveNoHeadingOverNothing) {
  Press("typeTabs 2");
  EXPECT_TRUE(list->gridTobeObtain->cells().empty());
  EXPECT_FALSE(Shown("Node - NotYet"));
}

// Cells out of view are off: none may stay so when a tab, the finger or a wider window brings it back.
TEST_F(AllHeroes, AreThereWhenTheyComeIntoView) {
  const auto view = Widget("panelCharList/Panel - List")->GetComponent<UIScrollView>();
  // Checks that a cell in view is switched on, and returns how many cells are off, so that the
  // caller can tell whether any were hidden at all.
  const auto look = [&](const std::string& when) {
    SCOPED_TRACE(when);
    int seen = 0, off = 0;
    for (const auto& cell : view->object().GetComponentsInChildren<UIScrollViewVisibleUnit>()) {
      seen += cell->isVisible();
      off += !cell->object().activeSelf();
      EXPECT_TRUE(!cell->isVisible() || cell->object().activeSelf()) << cell->object().name;
    }
    // With no cell in view, the check in the loop would pass without testing anything.
    EXPECT_GT(seen, 0);
    return off;
  };
  int off = 0;
  for (const char* tab : {"typeTabs 2", "typeTabs 3", "typeTabs 1"}) {
    Press(tab);
    off += look(tab);
    // Jumps to the end of the list, where other cells come into view than at the top.
    view->SetAmount({0, 1});
    off += look(std::string("end of ") + tab);
  }
  // If no cell were ever off, the test would say nothing about bringing one back.
  EXPECT_GT(off, 0);
  for (const float width : {960.0f, 1560.0f}) {
    UIRoot::SetPixels({width, 720});
    Run(0.1);
    look(std::to_string(width));
    // The narrow window is looked at from the end of the list, the wide one from its start.
    view->SetAmount({0, 0});
  }
}

TEST_F(HeroScreens, KnowEverybodyWithATicket) {
  int heroes = 0;
  // A label such as "3/12" adds 12, the number after the slash.
  for (const auto& label : list->TabLabels) heroes += ToInt(Split(label->text(), "/").back());
  const auto items = GameDataSystem::GetItemDefList();
  const auto is_corner = [](const auto& item) { return item->sub_type == ITEM_TYPE::CHAR_PIECE; };
  // Every hero has one kind of corner, so the totals on the tabs must add up to the number of
  // corner items; a hero missing from the tabs would make them differ.
  EXPECT_EQ(heroes, std::ranges::count_if(items, is_corner));
}

}  // namespace
