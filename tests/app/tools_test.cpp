#include "engine/device/Input.h"
#include "engine/ui/UILabel.h"
#include "game/app/DebugTools.h"
#include "tests/app/App.h"

namespace {

class Tools : public App {};

TEST_F(Tools, CountFrames) {
  auto label = SceneObject::Make("Label")->AddComponent<UILabel>();
  label->object().AddComponent<FpsCounter>();
  for (int i = 0; i < 30; ++i) Frame::Run(0.51f / 29);
  EXPECT_EQ(label->text(), "fps: 56");
  SceneObject::Make("Hidden")->AddComponent<ShowNode_Fps>();
  EXPECT_FALSE(SceneObject::Find("Hidden"));
}

TEST_F(Tools, MoveCameras) {
  auto camera = SceneObject::Make("Camera");
  camera->AddComponent<DebugCameraMoving>();
  Frame::Run(0.01f);
  const auto press = [&](std::initializer_list<Key> keys) {
    for (const Key key : keys) Input::Send(key, true);
    Frame::Run(0.01f);
    for (const Key key : keys) Input::Send(key, false);
    return camera->position();
  };
  EXPECT_EQ(press({Key::kLeft, Key::kA}), Vec3(-0.1f, 0, 0));
  Frame::Run(0.01f);
  EXPECT_EQ(press({Key::kUp, Key::kR}), Vec3(-0.1f, 0, 0.1f));
  Frame::Run(0.01f);
  EXPECT_EQ(press({Key::kR}), Vec3(0));

  camera->GetComponent<DebugCameraMoving>()->Remove();
  camera->AddComponent<DebugCamera>();
  Frame::Run(0.01f);
  for (int i = 1; i <= 4; ++i) {
    Input::Send(Touch{0, Vec2(0, 4 * i), i == 1 ? TouchPhase::kBegan : TouchPhase::kMoved});
    Frame::Run(0.01f);
  }
  EXPECT_EQ(camera->position(), Vec3(0, 0, 0.1f));  // once, when twelve pixels had come together
}

}  // namespace
