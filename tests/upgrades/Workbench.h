// The workbench, with a server behind it.
#pragma once

#include "game/data/LanguageStringTable.h"
#include "tests/peer/Played.h"

class Workbench : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    LanguageStringTable::Init();
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("UpgradesScene")));
    Run(0.1);
  }
};
