/*
 * Follows the scenes that lead from one part of the game to the next: out of a fight, to the lobby
 * and to the login. A hook in place of the scene loader writes down each name that is asked for,
 * and the tests compare that trail. The fixture starts in a locked fight mode, so each way also
 * has to arrive in the right mode in spite of the lock.
 */
#include "engine/core/Scenes.h"
#include "engine/ui/UILabel.h"
#include "game/app/AppManager.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/data/GameDataSystem_stages.h"
#include "tests/app/App.h"

namespace {

class Transitions : public App {
 protected:
  // Each scene that is asked for, in turn. Those of the transitions are real, the others empty.
  Transitions() {
    opened.clear();
    // Scenes whose names begin with "ReadyTo" are built for real, because they do the work. The
    // others come up empty, so the trail ends there and nothing of theirs can disturb it.
    Scenes::make = [this](const std::string& name) {
      opened += name + " ";
      return name.starts_with("ReadyTo") ? SceneLoader::Make(name) : Scenes::Objects(std::in_place);
    };
    // A lock from before would stand in the way of setting the mode.
    GameGlobalMode::UnLock();
    GameGlobalMode::SetupGameMode(GameMode::PVPB_MODE, 1);
    GameGlobalMode::Lock();  // as a fight leaves it
  }
  // The mode is global and outlives the fixture, so the lock must not be left to the next test.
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

TEST_F(Transitions, CoverTheWayFromAFightToTheLobby) {
  // The second row has no text. The label has to show the first.
  GameDataSystem::own::m_stage_loading_hints = Rows<t_stage_loading_hint>({{.hint_content = "Mind the tea"}, {}});
  Scenes::Load("ReadyToExitStage");
  Run(0.5);
  EXPECT_EQ(opened, "ReadyToExitStage AppMainMenu ");
  EXPECT_EQ(GameGlobalMode::GetGameMode(), GameMode::UI_MODE);
  const auto text = [](const char* label) { return SceneObject::Find(label)->GetComponent<UILabel>()->text(); };
  EXPECT_EQ(text("m_loadingHint"), "Mind the tea");
  // One of four templates gives 92%, not 25%: the bar is already far along when the templates
  // begin.
  dispatchEvent(Event::MENU_TEMPLATE_INIT, {.iData = 4});
  dispatchEvent(Event::MENU_TEMPLATE_LOADING, {.iData = 1});
  Run(0.02);
  EXPECT_EQ(text("m_uiProgressMsg"), "92%");
  // The label has to follow the event at once, without a frame in between.
  dispatchEvent(Event::MENU_TEMPLATE_LOADING, {.iData = 4});
  EXPECT_EQ(text("m_uiProgressMsg"), "100%");
  // The cover stays for at least a second after 100% and is gone half a second later.
  Run(1);
  EXPECT_TRUE(SceneObject::Find("m_uiPanel"));
  Run(0.5);
  EXPECT_FALSE(SceneObject::Find("m_uiPanel"));
}

// Whatever is on its way when the player has to go back there.
TEST_F(Transitions, EndAtTheLoginFromEachMomentAfterAFight) {
  // From 0 frames, where the exit scene has not run at all, up to 9. At each of these moments the
  // way back to the login has to win, also over the request for the lobby that comes after it.
  for (int frames = 0; frames < 10; ++frames) {
    SCOPED_TRACE(frames);
    Scenes::Load("ReadyToExitStage");
    for (int i = 0; i < frames; ++i) Frame::Run(1 / 60.0f);
    AppManager::BackToLoginStage();
    GameGlobalFunctions::ApplicationLoadLevel("AppMainMenu");  // by somebody who does not know yet
    Run(0.5);
    EXPECT_TRUE(opened.ends_with("ReadyToLoginStage AppLoginUI ")) << opened;
    EXPECT_FALSE(SceneObject::Find("ReadyToExitStage"));
  }
}

}  // namespace
