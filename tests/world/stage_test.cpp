/*
 * Opens scenes as stages and probes them through physics, navigation and the scene tree. Each test
 * places a stage with Open, two of them dress it with PutUpSet, and the checks then read what
 * stands there. Physics and navigation are asked through static calls and not through the stage,
 * so the tests take their stage down with Destroy and run a frame.
 */
#include "engine/world/Stage.h"

#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "engine/scenes/Frame.h"
#include "engine/world/Navigation.h"
#include "engine/world/Physics.h"
#include "engine/world/Renderer.h"
#include "engine/world/StageSet.h"

using namespace engine;

namespace {

Ref<SceneObject> Open(const char* scene) {
  auto top = SceneObject::MakeAsleep("scene_root");
  top->layer = Layer("Stage");
  top->AddComponent<Stage>()->m_scene = scene;
  return SceneObject::Place(std::move(top));
}

TEST(Stage, HasWallsThatTapsOnTheGroundDoNotHitAndTakesItsGroundAlong) {
  const auto stage = Open("stage_ferry");
  const Ray from_behind{{0, 2, -12}, {0, 0, 1}};  // where the camera is when a fight begins
  ASSERT_TRUE(Physics::CastRay(from_behind));
  EXPECT_EQ(Physics::CastRay(from_behind)->object->name, "Collider");
  EXPECT_FALSE(Physics::CastRay(from_behind, 100, LayerMask("Stage")));

  Navigation::Path path;
  EXPECT_TRUE(Navigation::FindPath({0, 0, 0}, {0, 0, 30}, path));
  stage->Destroy();
  Frame::Run(0.02f);
  EXPECT_FALSE(Navigation::FindPath({0, 0, 0}, {0, 0, 30}, path));
}

// And to look on: the camera is 7 m high, 10 m behind the hero.
TEST(StageSet, LeavesRoomToFight) {
  const Json::Value sets = Assets::ReadTable("sets");
  // With no sets the loop below would check nothing and pass.
  ASSERT_GT(sets.size(), 0U);
  for (const auto& set : sets.list()) {
    const std::string layout = set["layouts"][0].Text() + "_1_A";
    const auto stage = Open("stage_road");
    PutUpSet(*stage, layout);
    ASSERT_TRUE(stage->FindChild("Things")) << layout;
    int inside = 0;
    for (const auto& corner : stage->FindChild("Things")->GetComponent<MeshRenderer>()->mesh()->corners) {
      const Vec3& at = corner.position;
      // Counts corners in the space of hero and camera: with the hero at z 0, the camera at y 7
      // and z -10 lies within it. Ground up to 0.3 is left out.
      inside += std::abs(at.x) < 5 && at.z > -14 && at.z < 13 && at.y > 0.3f && at.y < 7.5f;
    }
    EXPECT_EQ(inside, 0) << layout;
    stage->Destroy();
    Frame::Run(0.02f);
  }
}

TEST(StageSet, LetsTheRiverRunUphill) {
  const auto stage = Open("stage_ferry");
  PutUpSet(*stage, "1_4_1_A");
  EXPECT_FALSE(stage->FindChild("Floor")->active());
  const auto lost = stage->FindChild("Moving");
  const Vec3 before = lost->position();
  // One second in all, so the drift along z must average more than 0.5 a second.
  for (int i = 0; i < 60; ++i) Frame::Run(1 / 60.0f);
  EXPECT_GT(lost->position().z, before.z + 0.5f);
  EXPECT_GT(lost->position().y, before.y);
  stage->Destroy();
  Frame::Run(0.02f);
}

}  // namespace
