/*
 * Takes pictures of every scene, and of one layout for each distant view, against a green that
 * stands for nothing at all. Four cameras share the screen and look in four directions, so one
 * picture covers the whole round. LookAround builds a stage, counts green points on a grid and
 * clears the stage away for the next one.
 */
#include "engine/world/Stage.h"

#include <set>

#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "engine/scenes/Frame.h"
#include "engine/world/Camera.h"
#include "engine/world/StageSet.h"
#include "tests/picture/Screen.h"

namespace engine {
namespace {

class StagePicture : public Screen {
 protected:
  // What somebody sees who looks level in all four directions, near the end of the way where heroes come in.
  void LookAround(const std::string& scene, const std::string& layout) {
    // Made asleep, so that layer and scene are set before Place puts it up.
    auto top = SceneObject::MakeAsleep("scene_root");
    top->layer = Layer("Stage");
    top->AddComponent<Stage>()->m_scene = scene;
    const auto stage = SceneObject::Place(std::move(top));
    PutUpSet(*stage, layout);
    Frame::Run(0.02f);
    Look();
    int gaps = 0;
    for (float x = -630; x < 640; x += 10) {
      for (float y = -350; y < 360; y += 5) gaps += At(x, y) == 'g';
    }
    EXPECT_EQ(gaps, 0) << scene << " " << layout;
    stage->Destroy();
    Frame::Run(0.02f);
  }
};

TEST_F(StagePicture, NothingGapesBetweenGroundAndSky) {
  for (int side = 0; side < 4; ++side) {
    const auto camera = SceneObject::Make("Camera")->AddComponent<Camera>();
    camera->background = {0, 1, 0, 1};
    // Each camera has a quarter of the width: side 2 starts at 0.5 and looks towards 180 degrees.
    camera->area = {static_cast<float>(side) / 4, 0, 0.25f, 1};
    camera->fieldOfView = 90;
    camera->object().SetPosition({0, 1.8f, -8});
    camera->object().SetLocalAngles({0, 90.0f * static_cast<float>(side), 0});
  }
  const Json::Value scenes = Assets::ReadTable("scenes"), sets = Assets::ReadTable("sets");
  for (const auto& [scene, row] : scenes.members()) LookAround(scene, "");
  std::set<std::string> seen;  // one for each place whose hills they have
  for (const auto& set : sets.list()) {
    if (seen.insert(set["far"].Text()).second) LookAround("stage_road", set["layouts"][0].Text());
  }
}

}  // namespace
}  // namespace engine
