/*
 * Prepares the tables, the team and the stage name, then loads the level that reads them, so the
 * load comes last.
 */
#include "game/battle/FightStage.h"

#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/FightYard.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_fights.h"

REGISTER(FightStage)

void FightStage::Start() {
  object().KeepAcrossLoads();  // who looks for this scene finds it in the stage's
  GameGlobalVariables::m_bAssetBundleMode = true;
  FightYard::LoadTables();
  StageConfig::Clear();
  // Copies over existing elements: battleNameList must have at least as many places as there are
  // heroes.
  std::ranges::copy(m_heroes, StageConfig::battleNameList.begin());
  GameDataSystem::ResetFightStage(1, 1, 1);
  StageLoadingSystem::m_stage_name = m_layout;
  GameGlobalFunctions::ApplicationLoadLevel("ReadyToLoadStage");
}
