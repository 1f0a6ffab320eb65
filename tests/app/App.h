// What tests of the whole game share.
#pragma once

#include <gtest/gtest.h>
#include <stdlib.h>

#include <chrono>

#include "engine/assets/Bundle.h"
#include "engine/core/Beside.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/device/Input.h"
#include "engine/device/Web.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/game.h"
#include "tests/core/Pass.h"

// Rows as answers bring them.
template <class T> List<Row<T>> Rows(std::vector<T> rows) {
  std::vector<Row<T>> shared;
  for (auto& row : rows) shared.push_back(std::make_shared<T>(std::move(row)));
  return shared;
}

// Somebody to be called back.
struct Listener : Object {
  const Type& GetType() const override {
    static const Type type{"Listener"};
    return type;
  }
};

// Runs the game in a data folder of its own. What the game throws fails the test; who throws to see what happens says
// "on purpose".
class App : public testing::Test {
 protected:
  App() {
    std::string folder = testing::TempDir() + "appXXXXXX";
    setenv("FIVEFOLD_DATA", mkdtemp(folder.data()), 1);
    GameGlobalVariables::m_ab_cache_folder = DataFolder();
    Scenes::make = SceneLoader::Make;
    Bundle::patience = 10;
    Random::Seed(1);
    Random::looks.seed(1);
    AddLogListener({&ear_, [](LogKind kind, const std::string& text) {
                      if (kind == LogKind::kException && text.find("on purpose") == text.npos) ADD_FAILURE() << text;
                    }});
  }
  ~App() override {
    SceneObject::ClearScene();
    DeleteFolder(DataFolder());
  }

  static void Run(double seconds) { Pass(seconds, kFrame); }
  // False when it has not come true after so many seconds.
  static bool RunUntil(const std::function<bool()>& done, double seconds = 10) {
    for (int i = static_cast<int>(seconds * 60); i > 0 && !done(); --i) Frame::Run(1 / 60.0f);
    return done();
  }
  // The same where servers answer: however slow the machine is, game time waits for them.
  static bool Until(const std::function<bool()>& done) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    while (!done() && std::chrono::steady_clock::now() < end) StepOnline();
    return done();
  }
  static void StepOnline() {
    Web::Wait(1);
    Beside::Finish();
    Frame::Run(1 / 60.0f);
  }

  // ---- What a player sees and touches

  // "m_windowSendMail/Button - Close": the first name anywhere, each further one anywhere below it.
  static Ref<SceneObject> Widget(const std::string& path) {
    const auto names = Split(path, "/");
    auto widget = SceneObject::Find(names[0]);
    for (std::size_t i = 1; i < names.size() && widget; ++i) widget = widget->FindChild(names[i]);
    return widget;
  }
  static bool Shown(const std::string& path) {
    const auto found = Widget(path);
    return found && found->active();
  }
  static std::string Text(const std::string& path) {
    const auto found = Widget(path);
    return found ? found->GetComponent<UILabel>()->text() : "missing";
  }
  // With patience for buttons that take no hasty taps.
  static void Tap(Vec2 pixels) {
    const auto under = UIEvents::Under(pixels);
    const auto button = under ? under->GetComponent<UIButton>() : nullptr;
    while (button && button->IsDeaf()) Frame::Run(1 / 60.0f);
    TapNow(pixels);
  }
  static void TapNow(Vec2 pixels) {
    for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
      Input::Send({0, pixels, phase});
      Frame::Run(1 / 60.0f);
    }
  }
  // A hand that has not stopped tapping when the widget comes to lie under it.
  static void Hammer(const std::string& path) {
    SCOPED_TRACE(path);
    const auto place = [&] { return UIEvents::PlaceOf(Widget(path)); };
    ASSERT_TRUE(Until([&] {
      TapNow({1, 1});
      return place().has_value();
    }));
    for (const double pause : {0.1, 0.5}) {
      for (int taps = 0; taps < 10 && place(); ++taps) TapNow(*place()), Run(pause);
    }
  }
  // As soon as it has come to rest and nothing lies over it. What it asks a server for is still to come.
  static void Tap(const Ref<SceneObject>& widget) {
    std::optional<Vec2> place;
    const auto rests = [&] {
      const auto last = std::exchange(place, UIEvents::PlaceOf(widget));
      return place && place == last;
    };
    ASSERT_TRUE(RunUntil(rests, 8)) << (widget ? widget->name : "missing");
    Tap(*place);
  }
  static void Tap(const std::string& path) {
    SCOPED_TRACE(path);
    Tap(Widget(path));
  }

 private:
  Listener ear_;
};
