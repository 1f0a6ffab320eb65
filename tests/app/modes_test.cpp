/*
 * Sets up game modes one after another and reads back the rules that follow from each, then checks
 * a curve helper. The mode is global state, so each case overwrites the one before, and the part
 * about locking relies on the last case of the table.
 */
#include <gtest/gtest.h>

#include "engine/world/Physics.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalMode.h"
#include "game/data/GameModeManager.h"

namespace {

TEST(GameModes, DecideWhoFightsWhom) {
  using enum GameMode;
  struct Case {
    GameMode mode;
    bool pve, pk, touch;
    int players, supporters;
  };
  for (const auto& [mode, pve, pk, touch, players, supporters] : {
           Case{STAGE_MODE, true, false, false, 3, 2},
           {DUAL_MODE, false, true, true, 5, 0},
           {CART_MODE, false, false, false, 3, 2},
           {FORCE_WAR, false, true, true, 5, 0},
           {PVPB_MODE, false, true, true, 3, 2},
           {UI_MODE, false, false, true, 3, 2},
       }) {
    SCOPED_TRACE(static_cast<int>(mode));
    GameGlobalMode::SetupGameMode(mode, 0);
    EXPECT_EQ(GameGlobalMode::IsPveMode(), pve);
    EXPECT_EQ(GameGlobalMode::IsPkMode(), pk);
    for (const auto* name : {"Player", "Enemy"}) EXPECT_EQ(Physics::LayersTouch(Layer(name), Layer(name)), touch);
    EXPECT_EQ(GameGlobalMode::m_TeamPlayerCountMax, players);
    EXPECT_EQ(GameGlobalMode::m_SupporterCountMax, supporters);
    EXPECT_EQ(GameGlobalMode::GetGameElementRatio(), 1);
  }
  GameGlobalMode::Lock();
  // A locked mode ignores the setup, so UI_MODE from the last case is still there. The same call
  // works after unlocking and brings its ratio of 2.
  GameModeManager::SetupGameMode(1, 1, 1, STAGE_MODE, 2);
  EXPECT_EQ(GameGlobalMode::GetGameMode(), UI_MODE);
  GameGlobalMode::UnLock();
  GameModeManager::SetupGameMode(1, 1, 1, STAGE_MODE, 2);
  EXPECT_EQ(GameGlobalMode::GetGameElementRatio(), 2);
}

TEST(GameTools, BendCurves) {
  // The result is relative to the start, so the depth of 5 becomes 0. Halfway, a quarter of each
  // end and half of the middle point give (1, 1, 5), and less the start that is (1, 1, 0).
  const Vec3 from(0, 0, 5), to(2, 0, 5), over(1, 2, 5);
  EXPECT_EQ(GameTools::BezierCurve(from, to, over, 0, 2), Vec3(0, 0, 0));
  EXPECT_EQ(GameTools::BezierCurve(from, to, over, 1, 2), Vec3(1, 1, 0));
  EXPECT_EQ(GameTools::BezierCurve(from, to, over, 2, 2), Vec3(2, 0, 0));
}

}  // namespace
