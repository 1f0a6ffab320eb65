/*
 * Fires spell emitters of kinds 1 to 8 outside a battle and looks at the particles they send out.
 * Emit builds a spell and its emitter set from JSON and hands them to the emitter for that kind;
 * Flying then finds the working particles among the scene's roots. Emission and flight need
 * frames, so Pass has to run before a check. Hero and target stay where the constructor leaves
 * them, which is what gives the expected directions and end points their numbers.
 */
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/ParticleUnit.h"
#include "game/battle/ParticleUnitHandler.h"
#include "game/battle/SpellEmitterBase.h"
#include "game/battle/SpellSystem.h"
#include "tests/core/Pass.h"

namespace {

// A hero who looks to the right, and his target behind him.
class Emitters : public testing::Test {
 protected:
  Emitters() {
    Copy(SceneLoader::LoadTemplate("SpellSystem"));
    SceneObject::Make("effects")->AddComponent<ParticleEffectSystem>();
    // Emit refers to this template by the name "spark". The object is moved into the template, so
    // the local pointer must not be used afterwards.
    auto spark = SceneObject::MakeAsleep("spark");
    spark->AddComponent<ParticleUnit>();
    ParticleEffectSystem::AddParticleTemplate("spark", Template<SceneObject>(std::move(spark)));
    hero->SetForward({1, 0, 0});
    target->SetPosition({-6, 0, 0});
    Frame::Run(0.05f);
  }

  // The text in more lands beside m_AnimationEmitter, not inside it, and has to begin with a
  // comma. The second particle entry names no particle and must add nothing to the counts.
  void Emit(int kind, const std::string& more = "") {
    // At speed 4 a distance of 4 takes one second, so shots end by distance long before their life
    // of 5 is over, while effects that stay in place use up that life.
    const auto spell = std::make_shared<SpellParametersObj>(
        MakeRow(ReadJson<SpellParametersMono>(R"({"m_SpellName": "test", "m_CastingDistance": 4})")));
    spell->m_caster = hero;
    spell->m_target = target;
    const auto set = ReadJson<SpellBulletEmitterSet>(
        R"({"m_AnimationEmitter": {"m_SpellEmitterDef": )" + std::to_string(kind) +
        R"(, "m_EmitterSpeed": 4, "m_BulletLifeTime": 5, "m_particles": [{"m_Particle_id": "spark"}, {}]})" + more +
        "}");
    const auto emitter = SpellSystem::instance->GetSpellEmitterBase(static_cast<SpellEmitterDef>(kind));
    emitter->DoEmit(spell->MakeEmitter(set, nullptr));
  }
  // The pointers own nothing, so callers fetch the list again once time has passed.
  static std::vector<SceneObject*> Flying() {
    std::vector<SceneObject*> flying;
    for (const auto& root : SceneObject::Roots()) {
      const auto particle = root->GetComponent<ParticleUnitHandler>();
      if (particle && particle->IsWorking()) flying.push_back(root.get());
    }
    return flying;
  }

  // Made before the constructor's body runs, which already turns the one and moves the other.
  const Ref<SceneObject> hero = SceneObject::Make("hero"), target = SceneObject::Make("target");
};

TEST_F(Emitters, ShootWhereTheirKindSays) {
  struct Volley {
    int kind;
    std::vector<float> angles;  // to the hero's right
    Vec3 last;                  // where the first one ends
  };
  // Facing and flight are checked apart: kind 2 looks the hero's way at angle 0 and still ends at
  // -4, on the side of the target.
  for (const auto& [kind, angles, last] : {Volley{1, {0}, {4, 0, 0}},
                                           {2, {0}, {-4, 0, 0}},
                                           {7, {0, 15, -15}, {4, 0, 0}},
                                           {8, {0, 45, 90, 135, 180, 225, 270, 315}, {4, 0, 0}}}) {
    Emit(kind);
    // By now the first shot has covered 0.6 * 4 = 2.4 of its 4 units, so the whole volley is in
    // the air at once.
    Pass(0.6f);  // they come one a frame
    const auto flying = Flying();
    ASSERT_EQ(flying.size(), angles.size()) << kind;
    for (std::size_t i = 0; i < angles.size(); ++i) {
      const float angle = glm::radians(angles[i]);
      // The hero looks along +x and his right is -z, so 90 degrees gives (0, 0, -1).
      const Vec3 way(std::cos(angle), 0, -std::sin(angle));
      EXPECT_TRUE(std::ranges::any_of(flying, [&](auto* one) { return glm::distance(one->forward(), way) < 0.01f; }))
          << kind << " at " << angles[i];
    }
    Vec3 place(0);
    // Keeps the last place seen before the shot vanished, and empties the air for the next kind. A
    // step of 0.05 at speed 4 is 0.2 units, hence the tolerance of 0.25.
    while (!Flying().empty()) {
      place = Flying()[0]->position();
      Pass(0.05f);
    }
    EXPECT_TRUE(angles.size() > 1 || glm::distance(place, last) < 0.25f) << kind;
  }
}

TEST_F(Emitters, PutEffectsOnFightersAndLetThemFollow) {
  Emit(5);
  Pass(0.1f);
  ASSERT_EQ(Flying().size(), 1u);
  EXPECT_EQ(Flying()[0]->position(), hero->position());
  EXPECT_LT(glm::distance(Flying()[0]->forward(), hero->forward()), 0.01f);
  Emit(6);
  Pass(0.1f);
  ASSERT_EQ(Flying().size(), 2u);
  // Index 1 relies on the first effect still working and standing earlier among the roots.
  EXPECT_EQ(Flying()[1]->position(), target->position());
}

TEST_F(Emitters, RepeatAndGo) {
  const auto objects = SceneObject::Roots().size();
  Emit(5, R"(, "m_RepeatEmit": 2, "m_RepeatEmitInterval": 0.3)");
  // Two repeats after the first emission make three, due at 0, 0.3 and 0.6. The checks fall at
  // 0.2, 0.5 and 0.8, well between them.
  for (const std::size_t count : {1, 2, 3}) {
    Pass(0.2f);
    EXPECT_EQ(Flying().size(), count);
    Pass(0.1f);
  }
  Pass(1);
  EXPECT_EQ(Flying().size(), 3u);
  EXPECT_EQ(SceneObject::Roots().size(), objects + 3) << "the emitter is gone";
  for (const int kind : {3, 4}) Emit(kind);
  Emit(1, R"(, "m_RepeatEmit": 2, "m_RepeatEmitInterval": 0)");
  // Longer than the life of 5, so whatever was sent last has ended, too.
  Pass(6);
  EXPECT_EQ(Flying().size(), 0u);
  EXPECT_LE(SceneObject::Roots().size(), objects + 8) << "only carriers and effects, in their pools";
}

}  // namespace
