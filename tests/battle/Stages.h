// Fights in real stages, from the lobby into them and back, with all that the stand-in server says of it.
#pragma once

#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameModeManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/tutorial/StoryManager.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Played.h"

// SetUp ends in the lobby, Enter leads from there into a stage, and GoToNextBlock from one layout
// of it to the next. They are called in that order, since Manager() and GoToNextBlock use
// instances unchecked that a loaded stage has to provide.
class Stages : public Played {
 protected:
  explicit Stages(const std::string& account = "middle") : Played(account) {}

  void SetUp() override {
    Played::SetUp();
    GameDataSystem::ReLoadCharSettings();
    LanguageStringTable::Init();
    GameGlobalVariables::m_bOfflineMode = false;
    GameGlobalVariables::m_bAssetBundleMode = true;
    TeachingManager::SetTutorialMode(false);
    for (const char* before : {"ST0101", "ST0204"}) StoryManager::SaveStoryKey(before);  // they have been told
    OpenLobby();
  }
  ~Stages() override {
    // The flags are static and outlive the test, so they are put back last, after a tenth of a
    // second in which what was released can go.
    StageCharSystem::Release();
    if (const auto menus = MenuManager::instance) menus->Release();
    Run(0.1);
    GameGlobalMode::UnLock();
    GameGlobalVariables::m_bOfflineMode = true;
  }

  // As much of it as sends players into fights.
  static void OpenLobby() {
    auto lobby = SceneObject::MakeAsleep("MenuManager");
    // Made asleep so that this is set before the object is placed and its component can start.
    lobby->AddComponent<MenuManager>()->m_EnableLoadBackground3D = false;
    SceneObject::Place(std::move(lobby));
  }

  // Once the server has agreed.
  static void Enter(GameMode mode, int chapter, int stage, int rank = 1) {
    // Other modes, and stages without a row, get an element ratio of 1.
    const auto row = mode == GameMode::STAGE_MODE ? GameDataSystem::GetStageData(chapter, stage, rank) : nullptr;
    GameModeManager::SetupGameMode(chapter, stage, rank, mode, row ? row->condition_element_ratio : 1);
    dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{chapter, stage, rank}});
    // A failed ASSERT returns from this function alone; a test that must not go on has to ask
    // HasFatalFailure.
    ASSERT_TRUE(RunUntil([] { return StageCharSystem::instance && StageCharSystem::instance->IsGamePlaying(); }, 60));
  }
  // As a portal does.
  static void GoToNextBlock(const std::string& layout) {
    dispatchEvent(Event::PLAYER_ENTER_PORTAL);
    // Goes empty when the old stage is destroyed. Without it the wait could end at once on the old
    // stage, still playing.
    const auto before = StageCharSystem::instance;
    StageLoadingSystem::instance->ReadyToLoadNextStage();
    dispatchEvent(Event::READY_TO_LOAD_NEXT_STAGE, {.strData = layout});
    ASSERT_TRUE(RunUntil([&] { return !before && StageCharSystem::instance && Manager().IsGamePlaying(); }, 60));
  }
  static StageCharSystem& Manager() { return *StageCharSystem::instance; }
  static void FightByItself() {
    const auto minds = ArpgAI_Center::Instance;
    minds->m_auto_search = minds->m_auto_spell = true;
  }
};
