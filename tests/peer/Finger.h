// A player with a finger on the real screens, and a server behind them.
#pragma once

#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/data/LanguageStringTable.h"
#include "tests/peer/Played.h"

class Finger : public Played {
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
  // Touches a widget as soon as it has come to rest and nothing lies over it. The answer is still to come.
  static void Tap(const Ref<SceneObject>& widget) {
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
  }
  static void Tap(const std::string& name) {
    SCOPED_TRACE(name);
    Tap(SceneObject::Find(name));
  }
  static void Press(const std::string& name) {
    Tap(name);
    Finish();
  }
  // A new login brings nothing that the store does not know.
  void ExpectRemembered() {
    const auto told = Held();
    LogIn();
    EXPECT_EQ(told, Held());
  }
};
