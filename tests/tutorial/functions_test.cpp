// Whatever the steps of lessons do is done by a screen.
#include "engine/formats/Json.h"
#include "engine/scenes/SceneReader.h"
#include "game/assets/AppGameSettings.h"
#include "game/data/records/TeachingUnit.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

namespace {

// The menus are released and a few frames run while the scene still stands, before the base class
// clears up.
struct Lessons : Touched {
  ~Lessons() override {
    if (const auto menus = MenuManager::instance) menus->Release();
    Run(0.1);
  }
};

TEST_F(Lessons, HaveAScreenForEachOfTheirSteps) {
  // Made asleep so that the setting is in place before the manager wakes.
  auto lobby = SceneObject::MakeAsleep("MenuManager");
  lobby->AddComponent<MenuManager>()->m_EnableLoadBackground3D = false;
  SceneObject::Place(std::move(lobby));
  const auto menus = SceneReader::ReadFile("AppMainMenu")["objects"].list()[0]["components"]["MenuManager"];
  // The steps find their functions by number once the screens are open, so all screens must be
  // opened before the search below. The list comes from the game's own scene, and a menu added
  // there is covered too.
  for (const auto& menu : menus["m_menu_stage_data"].list()) Open(menu["m_menu_engine_name"].Text().c_str());
  for (const char* scene : {"MainMenu", "AppMainMenu_Stuff", "AfterTutorialStage", "Rewards", "LevelUp", "FightCore",
                            "FightHud", "FightResult"}) {
    Open(scene);
  }
  std::set<std::string> missing;
  for (const auto& step : AppGameSettings::GetSettings<TeachingSettings>("TeachingSettings")->m_teachingUnitList) {
    const int id = static_cast<int>(step->m_TeachingFuncID);
    if (id == 0 || TeachingManager::GetTeachingFuncByID(id)) continue;
    // Collected rather than asserted one by one, so a failure names them all: function 12 in step
    // 4 of lesson 3 reads "12 of 3.4".
    missing.insert(Join("", id, " of ", step->m_iId, ".", step->m_iSubId));
  }
  EXPECT_EQ(missing, std::set<std::string>());
}

TEST_F(Lessons, AreForgottenWithTheirPlayer) {
  TeachingManager::Init();
  TeachingManager::SetEnable(true);
  // A lesson must really be running first, or the 0 at the end would prove nothing.
  TeachingManager::Run(5, 1, false);
  ASSERT_EQ(TeachingManager::GetCurTeachingId(), 5);
  Finish();
  GameDataSystem::ClearAccount();
  EXPECT_EQ(TeachingManager::GetCurTeachingId(), 0) << "its helper is offered to whoever logs in next";
}

}  // namespace
