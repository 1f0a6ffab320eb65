// What the player sees and touches in stages, as they come out of their files.
#include "engine/core/Random.h"
#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_teams.h"
#include "tests/battle/Stages.h"

namespace {

class RealStages : public Stages {
 protected:
  static Vec2 OnScreen(const Vec3& place) { return Vec2(StageCameraSystem::instance->m_MainCamera->ToScreen(place)); }
  static bool CanBeTouched(const char* button) { return UIEvents::PlaceOf(SceneObject::Find(button)).has_value(); }
};

TEST_F(RealStages, LeadTheHeroToATouchAndClearTheScreenForHisBurst) {
  Enter(GameMode::STAGE_MODE, 1, 1);
  if (HasFatalFailure()) return;
  const auto hero = Manager().GetPlayer(0);
  const Vec3 goal = hero->position() - hero->forward();
  Input::Send({0, OnScreen(goal), TouchPhase::kBegan});
  Run(0.1);
  Input::Send({0, OnScreen(goal), TouchPhase::kEnded});
  EXPECT_TRUE(RunUntil([&] { return glm::distance(hero->position(), goal) < 0.3f; }, 3));

  const auto cameras = StageCameraSystem::instance;
  EXPECT_TRUE(CanBeTouched("Button - OnAttackBtn1Clicked"));
  cameras->Attach_Play_PowerCamera();
  EXPECT_FALSE(CanBeTouched("Button - OnAttackBtn1Clicked"));
  cameras->Stop_PowerCamera();
  EXPECT_TRUE(CanBeTouched("Button - OnAttackBtn1Clicked"));
}

TEST_F(RealStages, KeepAllWhoDuelInThePicture) {
  Random::Seed(7);
  GameDataSystem::m_pvpb_opponent_team = MakeRow(*GameDataSystem::GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_B));
  Enter(GameMode::PVPB_MODE, 901, 1);
  if (HasFatalFailure()) return;
  const float middle = UIRoot::pixels().x / 2;
  for (int second = 0; second < 8; ++second) {
    float left = middle, right = middle;
    for (const auto* side : {&Manager().m_PlayersOnStage, &Manager().m_EnemiesOnStage}) {
      for (const auto& fighter : *side) {
        left = std::min(left, OnScreen(fighter->position()).x);
        right = std::max(right, OnScreen(fighter->position()).x);
      }
    }
    EXPECT_TRUE(left > 0 && right < 2 * middle);
    EXPECT_NEAR((left + right) / 2, middle, middle / 4) << "after " << second << " s";
    Run(1);
  }
}

}  // namespace
