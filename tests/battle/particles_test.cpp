/*
 * Requests effects and moves time forward to see when they appear, how they fly and when they are
 * given back. Request hands InstantiateParticle a callback that runs later, places the particle
 * and adds it to shown, so the size of shown counts the effects that have really started. Finished
 * units are put to sleep and handed out again, within a static limit that tests set first where
 * they depend on it.
 */
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/ParticleUnit.h"
#include "game/battle/ParticleUnitManager_emitters.h"
#include "tests/core/Pass.h"

namespace {

class Effects : public testing::Test {
 protected:
  Effects() {
    SceneObject::Make("effects")->AddComponent<ParticleEffectSystem>();
    auto spark = SceneObject::MakeAsleep("spark");
    auto unit = spark->AddComponent<ParticleUnit>();
    unit->m_explosion_time = 0.5f;
    auto system = spark->AddChild(SceneObject::MakeAsleep("book")).AddComponent<ParticleSystem>();
    system->m_worldSpace = true;
    system->m_life = 9;
    unit->m_DelayTracing_Particles = {system};
    ParticleEffectSystem::AddParticleTemplate("spark", Template<SceneObject>(std::move(spark)));
  }

  // Starts one in front of the caster, and remembers it.
  void Request(
      const std::string& id = "spark", float delay = 0,
      const std::function<void(ParticleUnitHandler&)>& prepare = [](auto&) {}) {
    const auto start = [=, this](const Ref<ParticleUnitHandler>& particle) {
      particle->PU_Initial({0, 1, 0}, {0, 0, 1});
      prepare(*particle);
      shown.push_back(particle);
    };
    ParticleUnitManager::InstantiateParticle(id, start, delay);
  }

  std::vector<Ref<ParticleUnitHandler>> shown;
};

TEST_F(Effects, AreUsedAgainAndNeverMoreThanTheLimit) {
  ParticleUnitManager::s_ParticleUnitsLimitsCurrent = 2;
  for (int i = 0; i < 2; ++i) {
    Request();
    Pass(0.2f);
  }
  Request();  // one too many: a carrier without anything to be seen
  ASSERT_EQ(shown.size(), 3u);
  const auto first = shown[0]->GetPu(), second = shown[1]->GetPu();
  EXPECT_TRUE(first && second && first != second);
  EXPECT_FALSE(shown[2]->GetPu());
  EXPECT_TRUE(first->object().active());
  // By now the units have outlived their 0.5 s and sleep in the pool; the next request must get
  // the first of them, not a new one.
  Pass(1.5f);
  EXPECT_FALSE(first->object().active());
  const auto objects = SceneObject::Roots().size();
  Request();
  Pass(0.1f);
  EXPECT_EQ(shown.back()->GetPu(), first);
  EXPECT_TRUE(first->object().active());
  EXPECT_EQ(SceneObject::Roots().size(), objects - 1);  // it lies below its carrier now
  EXPECT_EQ(first->GetPSS()[0]->particles().size(), 1u);

  ParticleUnitManager::Release();
  Pass(0.05f);
  // The reference turns empty when its object is destroyed, so this shows that Release drops the
  // pooled units; a later request has to build one from the template again.
  EXPECT_FALSE(first);
  Request();
  Pass(0.2f);
  EXPECT_TRUE(shown.back()->GetPu());
}

TEST_F(Effects, ComeAfterTheirDelayAndOnlyOnce) {
  Request();
  Pass(1);
  Request("spark", 0.9f);
  // 0.85 s is short of the delay of 0.9 s, 0.95 s is past it, and the last wait would catch a
  // second start.
  Pass(0.85f);
  EXPECT_EQ(shown.size(), 1u);
  Pass(0.1f);
  EXPECT_EQ(shown.size(), 2u);
  Pass(0.1f);
  EXPECT_EQ(shown.size(), 2u);
}

TEST_F(Effects, ThatNobodyStartsOrThatAreMissingGoBackToTheirPools) {
  // With a limit of 1, a slot kept by either of the two requests that come to nothing would leave
  // the last one without a unit.
  ParticleUnitManager::s_ParticleUnitsLimitsCurrent = 1;
  ParticleUnitManager::InstantiateParticle("spark", [](const auto&) {});  // its target is gone
  Pass(0.2f);
  Request("nothing");
  Pass(0.2f);
  EXPECT_TRUE(shown.empty());
  const auto objects = SceneObject::Roots().size();
  Request();
  Pass(0.2f);
  ASSERT_EQ(shown.size(), 1u);
  EXPECT_TRUE(shown[0]->GetPu());
  EXPECT_LE(SceneObject::Roots().size(), objects);
}

TEST_F(Effects, FlyAsFarAsTheyMayOrToTheirTarget) {
  const auto target = SceneObject::Make("target");
  target->SetPosition({0, 1, 3});
  struct Flight {
    ParticleMoveType type;
    float most, seconds;
    Vec3 last;  // where it is seen last
  };
  // At a speed of 2 the time follows from the way: 4 / 2 = 2 s to the greatest distance, 3 / 2 =
  // 1.5 s to the target at z = 3, and 2 / 2 = 1 s where the distance ends before the target. What
  // doesn't move lasts its 3 s.
  for (const auto& [type, most, seconds, last] : {Flight{ParticleMoveType::MoveForward, 4, 2, {0, 1, 4}},
                                                  {ParticleMoveType::MoveToTarget, 9, 1.5f, {0, 1, 3}},
                                                  {ParticleMoveType::MoveToTarget, 2, 1, {0, 1, 2}},
                                                  {ParticleMoveType::None, 9, 3, {0, 1, 0}}}) {
    Request("spark", 0, [&, type = type, most = most](ParticleUnitHandler& particle) {
      particle.SetupLifeTime(3);
      particle.SetupAttackTarget(target);
      particle.SetupMovingType(EmitFromType::Base, type);
      particle.SetupMovingSpeed(2);
      particle.SetupMaxDistance(most);
    });
    Pass(0.1f);
    const auto particle = shown.back();
    Vec3 place(0);
    float time = 0;
    // The place is read before time moves on, so it is the last one at which the effect still
    // worked. The bound of 5 s ends the loop for one that doesn't stop.
    for (; particle->IsWorking() && time < 5; time += 0.05f) {
      place = particle->object().position();
      Pass(0.05f);
    }
    EXPECT_NEAR(time, seconds, 0.15f) << static_cast<int>(type);
    EXPECT_LT(glm::distance(place, last), 0.2f) << static_cast<int>(type);
  }
}

TEST_F(Effects, RewardsFlyToTheHeroWithAllTheirParts) {
  const auto hero = SceneObject::Make("hero");
  hero->SetPosition({5, 0, 0});
  ParticleUnitManager::TracingParticleUnit flight;
  flight.SetupParticle(nullptr, nullptr, "spark", hero, 0.3f);
  flight.SetupInitPos({0, 0, 0}, {0, 0, 1});
  flight.SetupLifeTime(10, 10);
  flight.SetupMoveType(EmitFromType::Base, ParticleMoveType::PS_MoveToTarget);
  int arrived = 0;
  flight.m_callback = {hero.get(), [&] { ++arrived; }};
  flight.Generate();
  Pass(0.5f);
  EXPECT_EQ(arrived, 0);
  Pass(3.5f);
  EXPECT_EQ(arrived, 1);
}

}  // namespace
