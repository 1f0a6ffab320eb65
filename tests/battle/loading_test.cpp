/*
 * Follows a stage from the change of scene to the moment the fight may start, and checks which
 * figures are chosen for loading. The first two tests load real scenes and wait with RunUntil,
 * since loading takes many frames. The last one loads nothing: it fills the static name lists,
 * changes the mode and asks the policy directly.
 */
#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/battle/stage/StageLoadingMenu.h"
#include "game/battle/stage/StageLoadingPolicy.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_escort.h"
#include "tests/app/App.h"

namespace {

class Loading : public App {};

TEST_F(Loading, OpensAStageWithEverybodyAtHisPlace) {
  Scenes::Load("FightStage");
  // The instance is tested first because there may be none while the stage is still loading.
  ASSERT_TRUE(RunUntil([] { return StageCharSystem::instance && StageCharSystem::instance->IsGamePlaying(); }, 30));
  // FightStage is only the way in; the scene left active is the one the layout names.
  EXPECT_EQ(Scenes::Active(), StageJsonManager::m_CurrentStage->m_scene_id);
  const auto manager = StageCharSystem::instance;
  EXPECT_EQ(manager->m_roster.m_EnemiesOnStage.size(), StageJsonManager::m_CurrentStage->m_cp_params.size());
  EXPECT_EQ(manager->m_roster.m_curr_players.size(), 3u);
  EXPECT_EQ(manager->m_roster.m_PlayersOnStage.size(), 1u) << "the others wait for their turn";
  EXPECT_EQ(manager->m_roster.GetCharData(0)->m_id, "Char_QVMC0101");
  EXPECT_EQ(StageConfig::SceneGetCharacterObjectByGid("101")->GetComponent<CharDataLink>()->m_inst_gid, "101");

  // This reference does not keep the menu alive: after Release it must read as null.
  const Ref<StageLoadingMenu> menu = StageLoadingMenu::instance;
  EXPECT_FALSE(menu->m_uiPanel->object().active());
  EXPECT_EQ(menu->m_uiProgressMsg->text(), "100%");
  StageLoadingSystem::Release();
  Run(0.1);
  EXPECT_FALSE(menu || StageLoadingSystem::instance);
}

TEST_F(Loading, TellsThePlayerWhenThereIsNoSuchStage) {
  // Static, because the listener is passed as a plain function pointer and so cannot capture a
  // local variable.
  static std::string told;
  GameEventManager::addEventListener(
      Event::MESSAGE_BOX_SHOW, +[](GameEvent& evt) { told = evt.strData; }, true);
  // The name has to be set before the scene is loaded, as the loading starts from it.
  StageLoadingSystem::m_stage_name = "9_9_9";
  Scenes::Load("ReadyToLoadStage");
  EXPECT_TRUE(RunUntil([] { return !told.empty(); }));
}

TEST_F(Loading, BringsTheFiguresThatAModeNeeds) {
  StageConfig::Clear();
  StageConfig::battleNameList = {"Char_A", "Char_B", "", "Char_Friend"};
  StageConfig::supportNameList = {"Char_A", ""};
  StageConfig::opponentNameList = {"Char_Foe"};
  using Figures = std::set<std::string>;
  // Empty names are dropped and Char_A, who is on two lists, comes once. The opponent is left out
  // until the mode calls for him.
  EXPECT_EQ(StageLoadingPolicy::Prepare_Character_Loading_List(), (Figures{"Char_A", "Char_B", "Char_Friend"}));
  GameGlobalMode::m_gameMode = GameMode::PVPB_MODE;
  EXPECT_TRUE(StageLoadingPolicy::Prepare_Character_Loading_List().contains("Char_Foe"));

  GameGlobalMode::m_gameMode = GameMode::CART_MODE;
  GameDataSystem::own::m_escort_guard_cart_id = 2;
  GameDataSystem::own::m_escort_robed_succeed_count = 5;
  // Char_B and Char_Friend drop out in this mode, while three figures that stand on none of the
  // lists above come in.
  EXPECT_EQ(StageLoadingPolicy::Prepare_Character_Loading_List(),
            (Figures{"Char_A", "Char_QVMY0004", "Char_QVMY0005", "Char_QVMY0006"}));
  // The test never fills this list itself, so the entry comes from the call above.
  EXPECT_EQ(StageConfig::hourseNameList[0], "Char_QVMY0006");
}

}  // namespace
