// The heroes' real screens, under a finger, with a server behind them.
#pragma once

#include "game/data/GameDataSystem_teams.h"
#include "game/heroes/CharHeroExpUI.h"
#include "game/heroes/CharListMenuUIManager.h"
#include "game/heroes/RoleInfoSystem.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

class HeroScreens : public Touched {
 protected:
  using Touched::Touched;

  void SetUp() override {
    Touched::SetUp();
    GameDataSystem::InitInAllTeamState();
    Open("HeroesScene");
    list = SceneObject::FindComponent<CharListMenuUIManager>();
    screen = SceneObject::FindComponent<RoleInfoSystem>();
    dispatchEvent(Event::CHAR_LIST_SHOW);
    Run(0.2);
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
