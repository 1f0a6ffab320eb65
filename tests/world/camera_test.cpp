/*
 * The tests turn world points into screen points and back, for perspective and flat cameras, and
 * compare the result with the matrices used for drawing. Screen points count pixels from the lower
 * left, with the distance ahead as z. Unless a test sets another size, the screen is 1280 by 720,
 * with its middle at 640, 360. The last test settles which camera counts as the main one.
 */
#include "engine/world/Camera.h"

#include <gtest/gtest.h>

#include "engine/ui/UIRoot.h"

using namespace engine;

namespace {

void ExpectNear(const Vec3& a, const Vec3& b, float by = 0.01f) {
  EXPECT_LT(glm::distance(a, b), by) << a.x << " " << a.y << " " << a.z << " and " << b.x << " " << b.y << " " << b.z;
}

TEST(Camera, ScreenAndWorldLeadToEachOther) {
  auto camera = SceneObject::Make("Main Camera")->AddComponent<Camera>();
  camera->object().SetPosition({3, 4, -5});
  camera->object().SetLocalAngles({30, 60, 0});
  const Vec3 ahead = camera->object().position() + 10.0f * camera->object().forward();
  for (const bool flat : {false, true}) {
    camera->orthographic = flat;
    ExpectNear(camera->ToScreen(ahead), {640, 360, 10});
    EXPECT_GT(camera->ToScreen(ahead + camera->object().right()).x, 640);
    // The camera looks down by 30 degrees, yet up in the world is still up on the screen, where y
    // grows upwards.
    EXPECT_GT(camera->ToScreen(ahead + Vec3(0, 1, 0)).y, 360);

    const Vec3 point = ahead + Vec3(0.3f, 0.4f, 0.5f);
    const Vec3 screen = camera->ToScreen(point);
    ExpectNear(camera->ToWorld(screen), point);
    const Ray ray = camera->RayThrough(screen);
    // Measured from the ray's own origin and not from the camera, so that it also holds for the
    // flat view, whose rays run side by side.
    ExpectNear(ray.origin + ray.direction * glm::distance(ray.origin, point), point);

    // The picture draws a point where the touches look for it.
    const Vec4 clip = camera->projection() * camera->view() * Vec4(point, 1);
    // Clip space goes from -1 to 1, so adding 1 and multiplying by half the screen gives pixels:
    // -1 becomes 0 and 1 becomes 1280.
    ExpectNear({(clip.x / clip.w + 1) * 640, (clip.y / clip.w + 1) * 360, 0}, {screen.x, screen.y, 0}, 0.1f);
    EXPECT_LT(std::abs(clip.z / clip.w), 1);
  }
}

TEST(Camera, KeepsItsPartOfTheScreen) {
  auto camera = SceneObject::Make("Camera")->AddComponent<Camera>();
  UIRoot::SetPixels({1024, 768});
  camera->SetPixels({0, 96, 1024, 576});
  // The middle of the part is 96 + 576 / 2 = 384, which is also the middle of the screen.
  ExpectNear(camera->ToScreen({0, 0, 5}), {512, 384, 5});
  ExpectNear(camera->ToScreen(camera->ToWorld({0, 96, 5})), {0, 96, 5});
  UIRoot::SetPixels({512, 384});
  // The part is kept as a share of the screen, so half the screen halves its place and its size.
  EXPECT_EQ(camera->pixels(), Rect(0, 48, 512, 288));
}

TEST(Camera, SeesStraightUnderAScaleOfZero) {
  auto rig = SceneObject::Make("Rig");
  auto camera = SceneObject::Make("Camera", rig)->AddComponent<Camera>();
  rig->SetPosition({0, 2, 0});
  // A matrix with this scale has no inverse, so the view must come from the place and the rotation
  // alone.
  rig->SetLocalScale(Vec3(0));
  ExpectNear(camera->ToScreen({0, 2, 5}), {640, 360, 5});
  // Ahead is a positive z in the view as well.
  EXPECT_EQ(camera->view() * Vec4(0, 2, 5, 1), Vec4(0, 0, 5, 1));
}

TEST(Camera, TheMainOneShowsTheWorld) {
  auto ui = SceneObject::Make("UI")->AddComponent<Camera>();
  ui->orthographic = true;
  auto power = SceneObject::Make("Power")->AddComponent<Camera>();
  power->depth = 2;
  auto stage = SceneObject::Make("Stage")->AddComponent<Camera>();
  stage->depth = 1;
  EXPECT_EQ(Camera::All(), (std::vector<Ref<Camera>>{ui, stage, power}));
  // The stage wins as the lowest in depth among those that are not flat. The flat one comes first
  // in the list but is passed over, even when no other is left.
  EXPECT_EQ(Camera::Main(), stage);
  stage->SetEnabled(false);
  EXPECT_EQ(Camera::Main(), power);
  power->object().Destroy();
  EXPECT_EQ(Camera::Main(), nullptr);
}

}  // namespace
