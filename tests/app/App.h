// What tests of the whole game share.
#pragma once

#include <gtest/gtest.h>
#include <stdlib.h>

#include <chrono>

#include "engine/device/Web.h"
#include "engine/formats/File.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "game/app/GameGlobalVariables.h"
#include "game/game.h"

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

// Runs the game in a data folder of its own.
class App : public testing::Test {
 protected:
  App() {
    std::string folder = testing::TempDir() + "appXXXXXX";
    setenv("FIVEFOLD_DATA", mkdtemp(folder.data()), 1);
    GameGlobalVariables::m_ab_cache_folder = DataFolder();
    Scenes::make = SceneLoader::Make;
  }
  ~App() override {
    SceneObject::ClearScene();
    DeleteFolder(DataFolder());
  }

  static void Run(double seconds) {
    for (int i = static_cast<int>(seconds * 60 + 0.5); i > 0; --i) Frame::Run(1 / 60.0f);
  }
  // False when it has not come true after so many seconds.
  static bool RunUntil(const std::function<bool()>& done, double seconds = 10) {
    for (int i = static_cast<int>(seconds * 60); i > 0 && !done(); --i) Frame::Run(1 / 60.0f);
    return done();
  }
  // The same where servers answer: large answers are read beside the frames, so these wait for them.
  static bool Until(const std::function<bool()>& done) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!done() && std::chrono::steady_clock::now() < end) {
      Web::Wait(1);
      Frame::Run(1 / 60.0f);
    }
    return done();
  }
};
