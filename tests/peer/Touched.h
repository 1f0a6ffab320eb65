// Real screens under a finger, with a server behind them.
#pragma once

#include "engine/ui/UIRoot.h"
#include "game/app/GameEventManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "tests/peer/Played.h"

class Touched : public Played {
 protected:
  using Played::Played;

  void SetUp() override {
    Played::SetUp();
    LanguageStringTable::Init();
    GameDataSystem::ReLoadCharSettings();
    UIRoot::SetPixels({1280, 720});
    Ask("GetMarketShopDataHandler");
  }
  static void Open(const char* scene) {
    SceneObject::PlaceAll(std::move(*SceneLoader::Make(scene)));
    Run(0.1);
  }
  static void Open(const char* scene, EventName event, GameEventData data = {}) {
    Open(scene);
    dispatchEvent(event, std::move(data));
    Run(0.3);
    Finish();
  }
  static void Press(const auto& widget) {
    Tap(widget);
    Finish();
  }
  // A new login brings nothing that the store does not know.
  void ExpectRemembered() {
    const auto told = Held();
    LogIn();
    EXPECT_EQ(told, Held());
  }
};
