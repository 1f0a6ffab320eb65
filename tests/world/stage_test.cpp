#include "engine/world/Stage.h"

#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/world/Navigation.h"
#include "engine/world/Physics.h"

using namespace engine;

namespace {

TEST(Stage, HasWallsThatTapsOnTheGroundDoNotHitAndTakesItsGroundAlong) {
  auto top = SceneObject::MakeAsleep("scene_root");
  top->layer = Layer("Stage");
  top->AddComponent<Stage>()->m_scene = "stage_ferry";
  auto stage = SceneObject::Place(std::move(top));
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

}  // namespace
