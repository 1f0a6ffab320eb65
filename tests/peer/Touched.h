// Real screens under a finger, with a server behind them.
#pragma once

#include "engine/device/Input.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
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
  static void Open(const char* scene, Event event, GameEventData data = {}) {
    Open(scene);
    dispatchEvent(event, std::move(data));
    Run(0.3);
    Finish();
  }
  // "m_windowSendMail/Button - Close": the first name anywhere, each further one anywhere below it.
  static Ref<SceneObject> Widget(const std::string& path) {
    const auto names = Split(path, "/");
    auto widget = SceneObject::Find(names[0]);
    for (std::size_t i = 1; i < names.size() && widget; ++i) widget = widget->FindChild(names[i]);
    return widget;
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
  static void Tap(const std::string& path) {
    SCOPED_TRACE(path);
    Tap(Widget(path));
  }
  static void Press(const auto& widget) {
    Tap(widget);
    Finish();
  }
  static std::string Text(const std::string& label) {
    const auto found = Widget(label);
    return found ? found->GetComponent<UILabel>()->text() : "missing";
  }
  static bool Shown(const std::string& name) {
    const auto found = Widget(name);
    return found && found->active();
  }
  // A new login brings nothing that the store does not know.
  void ExpectRemembered() {
    const auto told = Held();
    LogIn();
    EXPECT_EQ(told, Held());
  }
};
