/*
 * Particle systems are run in steps of a tenth of a second, and their particles are counted,
 * placed and outlived. Emission, the limit in number and each particle's life decide together how
 * many there are. Further tests cover restarting with the children, effects made by name, and
 * materials that one renderer can change without touching the others.
 */
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/world/ParticleSystem.h"
#include "tests/core/Pass.h"

using namespace engine;

namespace {

TEST(Particles, AreBornUpToTheirNumberAndFinishWhenEmissionStops) {
  auto object = SceneObject::Make("smoke");
  auto smoke = object->AddComponent<ParticleSystem>();
  smoke->m_burst = 0;
  smoke->m_rate = 20;
  smoke->m_loop = true;
  smoke->m_life = 0.5f;
  smoke->m_columns = smoke->m_rows = 4;
  Pass(1, 0.1);
  // 20 a second that live for half a second make 10 at a time, give or take what falls on the
  // edges of the steps.
  EXPECT_NEAR(smoke->particles().size(), 10, 2);
  smoke->m_maxParticles = 3;
  Pass(1, 0.1);
  // A second is longer than a life, so the older ones are gone and the lower limit alone decides.
  EXPECT_EQ(smoke->particles().size(), 3u);
  smoke->particles()[0].age = 0.26f;
  // 0.26 / 0.5 is 0.52 of its life, and 0.52 of the 16 cells is 8.32, so it shows cell 8.
  EXPECT_EQ(smoke->CellOf(smoke->particles()[0]), 8);
  smoke->SetEmission(false);
  Pass(0.1f, 0.1);
  EXPECT_FALSE(smoke->particles().empty());
  // Those already born live out their half second, so 0.6 is enough for the last of them.
  Pass(0.6f, 0.1);
  EXPECT_TRUE(smoke->particles().empty());
}

TEST(Particles, AreRewoundWithAllBelowAndStayBehindInTheWorld) {
  auto object = SceneObject::Make("spark");
  auto spark = object->AddComponent<ParticleSystem>();
  auto below = SceneObject::Make("below", object)->AddComponent<ParticleSystem>();
  spark->m_worldSpace = true;
  object->SetLocalPosition({1, 0, 0});
  Pass(0.5f, 0.1);
  object->SetLocalPosition({5, 0, 0});
  ASSERT_EQ(spark->particles().size() + below->particles().size(), 2u);
  // Born at 1 in the world, it stays there, while the one below, placed relative to its object,
  // goes along to 5.
  EXPECT_EQ(spark->PlaceOf(spark->particles()[0]).x, 1);
  EXPECT_EQ(below->PlaceOf(below->particles()[0]).x, 5);
  Pass(1.5f, 0.1);
  EXPECT_FALSE(spark->IsAlive() || below->IsAlive());
  // Called on the upper one only, yet both have a particle again, and the new one is born where
  // the object stands now.
  spark->Restart();
  Pass(0.1f, 0.1);
  EXPECT_EQ(spark->particles().size() + below->particles().size(), 2u);
  EXPECT_EQ(spark->PlaceOf(spark->particles()[0]).x, 5);
}

TEST(Particles, EffectsEndByThemselves) {
  auto slash = SceneObject::Place(MakeEffect("slash"));
  auto arrow = SceneObject::Place(MakeEffect("arrow"));
  auto book = slash->GetComponentInChildren<ParticleSystem>();
  const auto own = book->materials()[0];  // to be drawn later, or in another colour
  Pass(0.1f, 0.1);
  EXPECT_TRUE(book->IsAlive());
  EXPECT_TRUE(own->Picture("_MainTex"));
  EXPECT_TRUE(arrow->GetComponentInChildren<MeshRenderer>()->mesh());
  Pass(0.5f, 0.1);
  EXPECT_FALSE(book->IsAlive());
}

TEST(Particles, AndTrailsCanBeDrawnLaterThanOthersOfTheirKind) {
  auto object = SceneObject::Make("star");
  object->AddComponent<ParticleSystem>();
  object->AddComponent<TrailRenderer>();
  for (auto& renderer : object->GetComponentsInChildren<Renderer>()) {
    // materials() gives the renderer its own copy, which it then draws with, as the shared list
    // shows. Were the material common to the kind, the trail made last would also have 4000. at()
    // throws if a renderer has no material.
    renderer->materials().at(0)->queue = 4000;
    EXPECT_EQ(renderer->sharedMaterials()[0]->queue, 4000);
  }
  EXPECT_EQ(SceneObject::Make("other")->AddComponent<TrailRenderer>()->materials()[0]->queue, 3000);
}

}  // namespace
