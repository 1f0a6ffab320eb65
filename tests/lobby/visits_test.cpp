// Players look into all screens again and again: the lobby stays as large as it is.
#include "game/data/GameEventDef_data.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameUISystem.h"
#include "tests/lobby/Road.h"

namespace {

struct Visits : Road {
  Visits() : Road("full") {}

  // How many objects there are after so many visits to each screen. The scenes of most have gone meanwhile.
  static int ObjectsAfter(int visits) {
    for (const auto& menu : std::vector(MenuManager::instance->m_menu_stage_data)) {
      for (int i = 0; i < visits; ++i) {
        GameUISystem::OffOtherMenu();
        dispatchEvent(GameEventManager::ConvertEventDef(menu.m_GameEventForShow[0]), {.iData = 1});
        Rest();
      }
    }
    GameUISystem::OffOtherMenu();
    Rest();
    int count = 0;
    for (const auto& root : SceneObject::Roots()) root->Walk([&](SceneObject&) { ++count; });
    return count;
  }
};

TEST_F(Visits, LeaveNothingBehind) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  const int objects = ObjectsAfter(1);
  EXPECT_EQ(ObjectsAfter(2), objects);
}

struct Town : Road {
  Town() : Road("middle") {}
};

TEST_F(Town, LightsItsDotsAgainAfterALesson) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(InTheLobby());
  const auto lit = [] {
    int count = 0;
    for (const char* place : {"Node - Missions", "Node - FirstWeek"}) {
      count += SceneObject::Find(place)->FindChild("animRedBall")->active();
    }
    return count;
  };
  ASSERT_TRUE(Until([&] { return lit() == 2; }));
  TeachingManager::ForceBegin();
  dispatchEvent(GameEventDef::REFRESH_DAILY_MISSION);
  MenuManager::instance->ReturnToMainMenu();
  EXPECT_TRUE(Until([&] { return lit() == 0; }));
  TeachingManager::ForceEnd();
  EXPECT_TRUE(Until([&] { return lit() == 2; }));
}

}  // namespace
