/*
 * Checks the scene before the tutorial fight and the one after it. The first has to set up the
 * heroes and settings for the fight and go on to loading. The second fades titles and pictures in
 * and out by the clock, so its test runs for exact times and compares what is visible, then lets
 * the story end and sees the lobby requested.
 */
#include "engine/core/Scenes.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/app/SystemSetting.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/login/TutorialStages.h"
#include "game/tutorial/TeachingManager.h"
#include "tests/app/App.h"

namespace {

class Tutorial : public App {
 protected:
  // Each scene that is asked for, in turn. Only those of the tutorial are real.
  Tutorial() {
    opened.clear();
    // Notes each name before the scene is made. Other scenes are empty, so the trail stops after
    // the first one the tutorial asks for.
    Scenes::make = [this](const std::string& name) {
      opened += name + " ";
      return name.ends_with("TutorialStage") ? SceneLoader::Make(name) : Scenes::Objects(std::in_place);
    };
  }
  // What can be seen, and how clearly, in steps of 5 %: "m_Title_1:50 ".
  static std::string Shown() {
    std::string shown;
    for (const char* name : {"m_BGPic_1", "m_BGPic_2", "m_Title_1", "m_Title_2"}) {
      const auto object = SceneObject::Find(name);
      const auto widget = object ? object->GetComponent<UIWidget>() : nullptr;
      // Rounds to the nearest twentieth: 0.52 gives 10.4, then 10, and so 50. This leaves room for
      // a frame more or less. Whatever is missing, has no widget or rounds to 0 is left out.
      const int alpha = widget ? static_cast<int>(std::lround(widget->alpha() * 20)) * 5 : 0;
      if (alpha > 0) shown += name + (":" + std::to_string(alpha)) + " ";
    }
    return shown;
  }
  std::string opened;
};

TEST_F(Tutorial, BeginsWithAFightOfItsOwnHeroes) {
  // Switched on first, to show that the scene switches it off.
  SystemSetting::auto_attack_on = 1;
  Scenes::Load("PreTutorialStage");
  Run(0.2);
  EXPECT_EQ(opened, "PreTutorialStage ReadyToLoadStage ");
  // The list has seven places. Only three are named here, so the other four have to be empty.
  EXPECT_EQ(StageConfig::battleNameList,
            (std::array<std::string, 7>{"Char_QVMB0010", "Char_QVMB0011", "Char_QVMB0009"}));
  EXPECT_EQ(StageConfig::supportNameList, (std::array<std::string, 2>{"Char_QVMC0118", "Char_QVMG0014"}));
  EXPECT_EQ(SystemSetting::auto_attack_on, 0);
  EXPECT_EQ(GameDataSystem::m_fight_stage_block_cnt, 1);
  EXPECT_TRUE(StageLoadingSystem::m_is_teaching_stage);
}

TEST_F(Tutorial, TellsATaleBeforeTheLobby) {
  Scenes::Load("AfterTutorialStage");
  Run(0.4);
  EXPECT_EQ(Shown(), "");
  // Times add up from the load: nothing at 0.4 s, half at 1.55 s, full at 3.05 s.
  Run(1.15);
  EXPECT_EQ(Shown(), "m_Title_1:50 ");
  Run(1.5);
  EXPECT_EQ(Shown(), "m_Title_1:100 ");
  EXPECT_FALSE(TeachingManager::IsTeached(1));
  // However long it waits, the scene stays at the first picture and does not ask for the lobby.
  Run(10);
  EXPECT_EQ(Shown(), "m_BGPic_1:100 ");  // until the story has been told
  EXPECT_TRUE(TeachingManager::IsTeached(1));
  EXPECT_EQ(opened, "AfterTutorialStage ");

  // Called by hand in place of the story's end. From here the second picture and title come up
  // together, half at about 2 s and full at 3.5 s.
  TeachingManager::GetTeachingFuncByID(5001)();
  Run(2.05);
  EXPECT_EQ(Shown(), "m_BGPic_2:50 m_Title_2:50 ");
  Run(1.5);
  EXPECT_EQ(Shown(), "m_BGPic_2:100 m_Title_2:100 ");
  EXPECT_EQ(opened, "AfterTutorialStage ");
  // The fading has begun by the time the lobby is asked for, which must not happen earlier.
  Run(1);
  EXPECT_EQ(Shown(), "m_BGPic_2:45 m_Title_2:45 ");  // behind the lobby that loads
  EXPECT_EQ(opened, "AfterTutorialStage ReadyToLoadMainMenu ");
}

}  // namespace
