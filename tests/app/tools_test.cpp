/*
 * Tries the frame counter, the cameras for debugging and the film player, each on a scene object
 * of its own. Input sent between frames is looked at in the next one, so key presses and touches
 * are followed by a frame before the position is checked. The film player gets a script in place
 * of the real program, found through PATH.
 */
#include <sys/stat.h>

#include "engine/device/Input.h"
#include "engine/ui/UILabel.h"
#include "game/app/DuzuzMoviePlayer.h"
#include "game/start/DebugTools.h"
#include "tests/app/App.h"

namespace {

class Tools : public App {};

TEST_F(Tools, CountFrames) {
  auto label = SceneObject::Make("Label")->AddComponent<UILabel>();
  label->object().AddComponent<FpsCounter>();
  // Each frame takes 0.51 / 29 seconds, which makes 56.86 a second, shown without the fraction.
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
    // The release is seen in the next frame, hence the frame between two presses.
    for (const Key key : keys) Input::Send(key, false);
    return camera->position();
  };
  // Both keys mean left, and together they move the camera once, not twice.
  EXPECT_EQ(press({Key::kLeft, Key::kA}), Vec3(-0.1f, 0, 0));
  Frame::Run(0.01f);
  // R together with a direction does not bring the camera back; alone it does.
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

// A desktop whose player writes down what it is to show.
TEST_F(Tools, ShowAFilmAndThenTheNextScene) {
  const auto folder = DataFolder() + "/bin";
  // Shifts down to the last argument, the film's path, and writes it out.
  WriteFile(folder + "/ffplay",
            "#!/bin/sh\nwhile [ $# -gt 1 ]; do shift; done\nprintf '%s' \"$1\" > " + folder + "/film\n");
  chmod((folder + "/ffplay").c_str(), 0700);
  setenv("PATH", (folder + ":" + getenv("PATH")).c_str(), 1);
  const auto shown = [&] {
    auto player = SceneObject::Make("Film")->AddComponent<DuzuzMoviePlayer>();
    player->m_video_filename = "a.mp4";
    player->m_next_stage = "stage_menu";
    Run(0.2);
    return ReadFile(folder + "/film");
  };
  EXPECT_EQ(shown(), "android/Video/a.mp4");
  Run(0.3);
  EXPECT_EQ(Scenes::Active(), "stage_menu");
  // A film of the same name in the data folder goes before the one under "android".
  WriteFile(DataFolder() + "/Video/a.mp4", "downloaded");
  EXPECT_EQ(shown(), DataFolder() + "/Video/a.mp4");
}

}  // namespace
