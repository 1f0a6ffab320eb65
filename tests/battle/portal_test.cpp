/*
 * Loads a stage of two blocks and leads the hero through the portal between them. SetUp fills the
 * tables and chooses the stage before the scene is loaded, then waits until the fight is playing.
 * Tests open the portal by killing the enemies or, in WaitOnThreshold, by an event, and listen for
 * PLAYER_ENTER_PORTAL. A working power spell holds the passage back, and what happens during that
 * wait is the subject of the last three tests.
 */
#include "engine/assets/Assets.h"
#include "engine/device/Input.h"
#include "engine/formats/File.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharData.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/FightYard.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/net/operations/static_tables.h"
#include "game/tutorial/StoryManager.h"
#include "tests/app/App.h"

namespace {

// A stage of two blocks, from one through the portal to the other.
class Portals : public App {
 protected:
  void SetUp() override {
    FightYard::LoadTables();
    const auto file = Assets::Path(Assets::Kind::Table, "GetStaticTable_Stage");
    const auto tables = ReadJson<GetStaticTable_Stage::Response>(ReadText(file.value()).value());
    GameDataSystem::RebuildStageData(tables.stage_data);
    StoryManager::SaveStoryKey("ST0304");  // it has been told
    StageConfig::Clear();
    StageConfig::battleNameList = {"Char_QVMC0101", "Char_QVMB0002", "Char_QVMC0114"};
    GameDataSystem::ResetFightStage(3, 4, 1);
    GameDataSystem::m_fight_stage_block_cnt = StageJsonManager::GetStageBlocksInfo(3, 4, 1)->m_total_block_cnt;
    StageLoadingSystem::m_stage_name = StageConfig::GetStageNameWithRank(3, 4, 1, 1);
    Scenes::Load("ReadyToLoadStage");
    WaitForFight();
  }
  static void WaitForFight() {
    ASSERT_TRUE(RunUntil([] { return StageCharSystem::instance && StageCharSystem::instance->IsGamePlaying(); }, 60));
  }
  static void KillAll() {
    auto& manager = *StageCharSystem::instance;
    for (const auto& enemy : StageCharSystem::Fighters(manager.m_roster.m_EnemiesOnStage)) {
      manager.m_roster.GetCharDataByTransform(enemy)->m_hp = 0;
      manager.SetTargetDead(enemy);
    }
  }
  // Somebody bursts while the hero comes to an early portal.
  void WaitOnThreshold() {
    Listen(&caller, Event::PLAYER_ENTER_PORTAL, [this](GameEvent&) { ++entered; });
    // The flag stands in for a burst that is still running, so the hero is on an open portal
    // without being taken. Tests clear the flag to let him go.
    FightComponentCenter::m_bPowerSpellWorking = true;
    dispatchEvent(Event::OPEN_DOOR);
    auto& manager = *StageCharSystem::instance;
    manager.m_roster.GetPlayer(0)->SetPosition(manager.GetPortal()->position());
    Run(0.3);
  }
  Listener caller;
  int entered = 0;
};

TEST_F(Portals, LeadTheTeamToTheNextBlockAsItIs) {
  EXPECT_EQ(StageJsonManager::m_CurrentStageName, "3_4_1_A");
  const auto hero = StageCharSystem::instance->m_roster.GetPlayer(0);
  const auto portal = StageCharSystem::instance->GetPortal();
  ASSERT_TRUE(hero && portal);
  hero->SetPosition(portal->position());
  Run(1);
  EXPECT_TRUE(StageCharSystem::instance->IsGamePlaying()) << "it is closed";
  // Away from the portal, because the deaths open it; his health and the listener have to be set
  // before he enters.
  hero->SetPosition({0, 0, 0});
  KillAll();
  Run(1.5);
  // 77 is a mark: it has to be found again in the next block, so health is neither refilled nor
  // reckoned anew.
  StageCharSystem::instance->m_roster.GetCharDataByTransform(hero)->SetHp(77);
  hero->SetPosition(portal->position());
  Listen(&caller, Event::PLAYER_ENTER_PORTAL, [&](GameEvent&) {
    GlobalCharGameEventMgr::DispatchMessage(hero, "PowerSpellState");  // his burst begins in that frame
  });
  ASSERT_TRUE(RunUntil([] { return GameDataSystem::m_current_block_id == 2; }, 10));
  Run(0.5);
  WaitForFight();
  EXPECT_EQ(StageJsonManager::m_CurrentStageName, "3_4_2_A");
  // The old portal is gone with its block, while the hero has to be the same object as before.
  EXPECT_FALSE(portal);
  EXPECT_EQ(StageCharSystem::instance->m_roster.GetPlayer(0), hero);
  EXPECT_TRUE(hero->GetComponent<CharacterMoveSystem>()->GetCanMoveFlag());
  EXPECT_EQ(StageCharSystem::instance->m_roster.GetCharDataByTransform(hero)->HP(), 77);
  EXPECT_EQ(StageCharSystem::instance->m_roster.m_curr_players.size(), 3u);

  bool won = false;
  Listen(hero.get(), Event::GAME_WIN, [&](GameEvent&) { won = true; });
  KillAll();
  EXPECT_TRUE(RunUntil([&] { return won; }, 20));
}

TEST_F(Portals, TakeWhoTapsTheirFoot) {
  auto& manager = *StageCharSystem::instance;
  const Vec3 gate = manager.GetPortal()->position();
  // He stands 4 away from the gate, so it takes the touch to bring him in. It lands beside the
  // gate's middle, and its beginning and end come at separate moments, as from a finger.
  manager.m_roster.GetPlayer(0)->SetPosition(gate - Vec3(0, 0, 4));
  KillAll();
  Run(3);
  Listen(&caller, Event::PLAYER_ENTER_PORTAL, [this](GameEvent&) { ++entered; });
  const Vec2 foot(StageCameraSystem::instance->m_MainCamera->ToScreen(gate - Vec3(0.8f, 0, 1.2f)));
  for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
    Input::Send({0, foot, phase});
    Run(0.1);
  }
  EXPECT_TRUE(RunUntil([&] { return entered == 1; }, 3));
}

TEST_F(Portals, WaitForWhoBurstsOnTheThreshold) {
  auto& manager = *StageCharSystem::instance;
  const auto hero = manager.m_roster.GetPlayer(0);
  const auto burst = [&] {
    manager.m_roster.GetCharDataByTransform(hero)->AddPower(5000);
    return manager.StartPreparePowerExplosionSkill();
  };
  bool left = false;
  Listen(hero.get(), Event::PLAYER_ENTER_PORTAL, [&](GameEvent&) {
    left = true;
    EXPECT_FALSE(FightComponentCenter::m_bPowerSpellWorking) << "nobody would bring his camera back";
  });
  KillAll();
  Run(1.5);
  hero->SetPosition(manager.GetPortal()->position());
  // The burst starts while he is on the threshold, so the portal has to wait for its end. Once he
  // has left, another one is refused although power was added again.
  EXPECT_TRUE(burst());
  ASSERT_TRUE(RunUntil([&] { return left; }, 15));
  EXPECT_FALSE(burst());
}

TEST_F(Portals, TakeNobodyTwice) {
  WaitOnThreshold();
  // A second cause to enter comes while the first still waits; when the flag falls, one entry must
  // come out of both.
  dispatchEvent(Event::STAGE_CLEAR);  // the last enemy has fallen behind him
  Run(0.3);
  FightComponentCenter::m_bPowerSpellWorking = false;
  Run(0.3);
  EXPECT_EQ(entered, 1);
}

TEST_F(Portals, TakeNobodyAfterADefeat) {
  WaitOnThreshold();
  auto& manager = *StageCharSystem::instance;
  // The defeat falls into the wait, and clearing the flag afterwards must not send the dead team
  // on.
  for (const auto& hero : StageCharSystem::Fighters(manager.m_roster.m_curr_players)) manager.SetTargetDead(hero);
  EXPECT_TRUE(GameGlobalVariables::m_bGameOver);
  FightComponentCenter::m_bPowerSpellWorking = false;
  Run(0.3);
  EXPECT_EQ(entered, 0);
}

}  // namespace
