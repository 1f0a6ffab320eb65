#include "engine/core/Scenes.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "tests/app/App.h"

namespace {

class Transitions : public App {
 protected:
  // Each scene that is asked for, in turn. Those of the transitions are real, the others empty.
  Transitions() {
    opened.clear();
    Scenes::make = [this](const std::string& name) {
      opened += name + " ";
      return name.starts_with("ReadyTo") ? SceneLoader::Make(name) : Scenes::Objects(std::in_place);
    };
    GameGlobalMode::UnLock();
    GameGlobalMode::SetupGameMode(GameMode::PVPB_MODE, 1);
    GameGlobalMode::Lock();  // as a fight leaves it
  }
  ~Transitions() override { GameGlobalMode::UnLock(); }
  std::string opened;
};

TEST_F(Transitions, ReachTheLobbyAndTheLogin) {
  struct Case {
    const char* first;
    const char* opened;
    GameMode mode;
  };
  for (const auto& one : {Case{"ReadyToLoginStage", "ReadyToLoginStage AppLoginUI ", GameMode::STAGE_MODE},
                          Case{"ReadyToLoadMainMenu", "ReadyToLoadMainMenu AppMainMenu ", GameMode::UI_MODE}}) {
    opened.clear();
    Scenes::Load(one.first);
    Run(0.2);
    EXPECT_EQ(opened, one.opened);
    EXPECT_EQ(GameGlobalMode::GetGameMode(), one.mode) << one.first;
  }
}

TEST_F(Transitions, LeaveAFightWhenThePictureThatCoversItIsThere) {
  Scenes::Load("ReadyToExitStage");
  Run(0.5);
  EXPECT_EQ(opened, "ReadyToExitStage ");
  SceneObject::Find("ReadyToExitStage")->Send("LoadingHintIsReady");
  Run(0.1);
  EXPECT_EQ(opened, "ReadyToExitStage AppMainMenu ");
  EXPECT_EQ(GameGlobalMode::GetGameMode(), GameMode::UI_MODE);
}

}  // namespace
