/*
 * Picks, by the mode of the game, the scene that a fight adds and the figures that must be loaded
 * for it. The figures come from the rosters in StageConfig. For a cart these are rewritten first,
 * so SetupCart has to run before they are read.
 */
#include "game/battle/stage/StageLoadingPolicy.h"

#include "game/app/GameGlobalMode.h"
#include "game/battle/stage/StageConfig.h"
#include "game/data/GameDataSystem_escort.h"

std::string StageLoadingPolicy::GetStageStuffName() {
  if (GameGlobalMode::IsPveMode()) return "AppFightStage_StageStuff";
  if (GameGlobalMode::IsDualMode()) return "AppFightStage_EscortRobStageStuff";
  if (GameGlobalMode::IsForceWarMode()) return "AppFightStage_ForceWarStageStuff";
  if (GameGlobalMode::IsCartMode()) return "AppFightStage_EscortGuardStageStuff";
  if (GameGlobalMode::IsPkMode()) return "AppFightStage_PvpStageStuff";
  return "";
}

// The more often it was robbed, the emptier it looks: there are three figures of each cart.
static void SetupCart(std::set<std::string>& figures) {
  // Cart 1 has the figures 1 to 3, cart 2 those from 4 to 6. Cart 2 shows 4 when it was never
  // robbed, 5 after one robbery and 6 after two or more.
  const int first = 3 * GameDataSystem::m_escort_guard_cart_id - 2;
  const auto figure = [](int number) { return "Char_QVMY000" + std::to_string(number); };
  for (int i = 0; i < 3; ++i) figures.insert(figure(first + i));
  StageConfig::hourseNameList[0] = figure(first + std::min(GameDataSystem::m_escort_robed_succeed_count, 2));
  // Leaves the first fighter alone in the team.
  std::fill(StageConfig::battleNameList.begin() + 1, StageConfig::battleNameList.end(), "");
}

std::set<std::string> StageLoadingPolicy::Prepare_Character_Loading_List() {
  std::set<std::string> figures;
  if (GameGlobalMode::IsCartMode()) SetupCart(figures);
  const auto add = [&](const auto& roster) { figures.insert(roster.begin(), roster.end()); };
  add(StageConfig::battleNameList);
  if (!GameGlobalMode::IsCartMode()) add(StageConfig::supportNameList);
  if (GameGlobalMode::IsPkMode()) {
    add(StageConfig::opponentNameList);
    add(StageConfig::opponentSupportNameList);
  }
  // Blank places of the rosters are no figures to load.
  figures.erase("");
  return figures;
}
