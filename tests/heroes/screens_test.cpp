// Heroes are raised by touches on their real screens, and the server remembers it.
#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/LanguageStringTable.h"
#include "game/heroes/CharHeroExpUI.h"
#include "game/heroes/CharListMenuUIManager.h"
#include "game/heroes/RoleInfoSystem.h"
#include "tests/peer/Played.h"

namespace {

class RaisedHeroes : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    LanguageStringTable::Init();
    GameDataSystem::ReLoadCharSettings();
    GameDataSystem::InitInAllTeamState();
    UIRoot::SetPixels({1280, 720});
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("HeroesScene")));
    list = SceneObject::FindComponent<CharListMenuUIManager>();
    screen = SceneObject::FindComponent<RoleInfoSystem>();
    Run(0.1);
    dispatchEvent(Event::CHAR_LIST_SHOW);
    Run(0.2);
  }
  // Touches a widget as soon as it has come to rest and nothing lies over it.
  static void Press(const Ref<SceneObject>& widget) {
    std::optional<Vec2> place;
    const auto rests = [&] {
      const auto last = std::exchange(place, UIEvents::PlaceOf(widget));
      return place && place == last;
    };
    ASSERT_TRUE(RunUntil(rests, 8)) << (widget ? widget->name : "missing");
    for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
      Input::Send({0, *place, phase});
      Step();
    }
    Finish();
  }
  static void Press(const std::string& name) {
    SCOPED_TRACE(name);
    Press(SceneObject::Find(name));
  }
  // Opens the screen of the first hero who can still learn.
  Row<t_account_warehouse_char> OpenLearner() {
    for (const auto& cell : list->gridOwnCharacter->cells()) {
      const auto sn = cell->name.substr(cell->name.rfind('-') + 1);
      const auto hero = GameDataSystem::GetChar(sn);
      if (!hero || !CharHeroExpUI::HasRoom(*hero)) continue;
      Press(cell);
      EXPECT_EQ(screen->hero(), hero);
      return hero;
    }
    ADD_FAILURE() << "nobody can learn";
    return nullptr;
  }
  // What the hero is after the next login.
  t_account_warehouse_char Remembered(const Row<t_account_warehouse_char>& hero) {
    LogIn();
    return *GameDataSystem::GetChar(hero->sn);
  }

  Ref<CharListMenuUIManager> list;
  Ref<RoleInfoSystem> screen;
};

TEST_F(RaisedHeroes, GiveLevels) {
  const auto hero = OpenLearner();
  const int level = hero->level, pool = GameDataSystem::GetAccountResource("hero_exp");
  Press("CharHeroExpUP");
  const int cost = ToInt(SceneObject::Find("labelCostHeroExp")->GetComponent<UILabel>()->text());
  Press("btnPlusOne");
  EXPECT_EQ(hero->level, level + 1);
  EXPECT_EQ(GameDataSystem::GetAccountResource("hero_exp"), pool - cost);
  EXPECT_TRUE(RunUntil([] { return SceneObject::Find("groupBtn") != nullptr; })) << "the bar has run";
  const auto shown = SceneObject::Find("labelOldLevel 1")->GetComponent<UILabel>()->text();
  EXPECT_EQ(shown, std::to_string(level + 1));
  EXPECT_EQ(Remembered(hero).level, level + 1);
}

TEST_F(RaisedHeroes, LightStars) {
  const auto hero = OpenLearner();
  const int stars = hero->strengthen;
  Visit([&](auto& account) { account.Give(GameDataSystem::GetCharPieceId(hero->cid), 200); });
  screen->Refresh_Char(hero->sn);
  Press("detailTabs 4");
  Press("Btn - Strength");
  server.Spoil("StrengthenCharHandler", peer::Fault::kRefusal);
  Press("Button - OnClick_ConfirmStrengthen");
  EXPECT_EQ(screen->hero()->strengthen, stars);
  EXPECT_TRUE(screen->nodeDetail->active()) << "nothing is to be celebrated";
  Press("Btn - Strength");
  Press("Button - OnClick_ConfirmStrengthen");
  EXPECT_EQ(screen->hero()->strengthen, stars + 1);
  EXPECT_FALSE(screen->nodeDetail->active());
  Press("Button - OnClick_CloseAnim");
  EXPECT_TRUE(screen->nodeDetail->active());
  EXPECT_EQ(Remembered(hero).strengthen, stars + 1);
}

TEST_F(RaisedHeroes, TakeCornersForThanks) {
  const int points = GameDataSystem::GetAccountResource("hero_points");
  Press("typeTabs 5");
  Press("btnExchange");
  Press("Btn -  BrowseMode");
  Press(SceneObject::FindComponent<CharPieceExchange>()->gridPiece->cells().at(0));
  Press("Button - OnClick_SellPiece");
  const int bring = ToInt(SceneObject::Find("Label - HeroPoint")->GetComponent<UILabel>()->text());
  EXPECT_GT(bring, 0);
  Press("Button - OnClick_ConfirmSellPiece");
  EXPECT_EQ(GameDataSystem::GetAccountResource("hero_points"), points + bring);
  EXPECT_FALSE(SceneObject::Find("nodeExchange"));
}

}  // namespace
