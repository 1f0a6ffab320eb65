// Players look into all screens again and again: the lobby stays as large as it is.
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

}  // namespace
