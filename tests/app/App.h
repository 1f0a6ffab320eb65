// A test that runs the game itself, in a data folder of its own.
#pragma once

#include <gtest/gtest.h>
#include <stdlib.h>

#include "engine/assets/SceneLoader.h"
#include "engine/core/Frame.h"
#include "engine/formats/File.h"
#include "game/game.h"

class App : public testing::Test {
 protected:
  App() {
    std::string folder = testing::TempDir() + "appXXXXXX";
    setenv("FIVEFOLD_DATA", mkdtemp(folder.data()), 1);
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
};
