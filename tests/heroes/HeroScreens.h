// The heroes' real screens, under a finger, with a server behind them.
#pragma once

#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/LanguageStringTable.h"
#include "game/heroes/CharHeroExpUI.h"
#include "game/heroes/CharListMenuUIManager.h"
#include "game/heroes/RoleInfoSystem.h"
#include "tests/peer/Played.h"

class HeroScreens : public Played {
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
