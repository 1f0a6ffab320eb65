// Two teams fight by themselves.
#include "engine/core/Random.h"
#include "game/battle/FightComponent.h"
#include "game/battle/StageCharSystem.h"
#include "tests/app/App.h"

namespace {

class Yard : public App {
 protected:
  Yard() {
    // The seed is set before the scene loads, so the random numbers drawn while loading are the
    // same in each run, too.
    Random::Seed(7);
    Scenes::Load("FightYard");
    Run(0.5);
  }
};

TEST_F(Yard, SeesAFightToItsEnd) {
  const auto& stage = *StageCharSystem::instance;
  const auto heroes = stage.m_PlayersOnStage, enemies = stage.m_EnemiesOnStage;
  ASSERT_EQ(heroes.size(), 3u);
  ASSERT_EQ(enemies.size(), 3u);
  // A fighter whose reference has become empty, or who has no FightComponent, counts as dead as
  // well.
  const auto all_dead = [](const auto& side) {
    return std::ranges::all_of(side, [](const auto& fighter) {
      const auto body = fighter ? fighter->template GetComponent<FightComponent>() : nullptr;
      return !body || body->IsDead();
    });
  };
  EXPECT_TRUE(RunUntil([&] { return all_dead(heroes) || all_dead(enemies); }, 60));
}

}  // namespace
