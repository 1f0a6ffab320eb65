// Somebody who has never seen the game: he touches what the lessons point at, and strikes whom he sees.
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/StageCameraSystem.h"
#include "game/lobby/CharAnimManager.h"
#include "game/net/ServerSetting.h"
#include "game/shops/ChestUIManager.h"
#include "game/tutorial/StoryUI.h"
#include "game/tutorial/TeachingManager.h"
#include "game/tutorial/TeachingUI.h"
#include "game/tutorial/TeachingUnitUI.h"
#include "game/ui/MenuManager.h"
#include "peer/Server.h"
#include "tests/app/App.h"

namespace {

class FirstHour : public App {
 protected:
  FirstHour() {
    Device::assume_network = Device::Network::kLocal;
    UIRoot::SetPixels({1280, 720});
    ServerSetting::Get().port = server.port();
    Scenes::Load("AppSplashUI");
  }
  ~FirstHour() override {
    if (const auto menus = MenuManager::instance) menus->Release();
    Run(0.1);
  }

  static void Tap(Vec2 place) {
    for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
      Input::Send({0, place, phase});
      Frame::Run(1 / 60.0f);
    }
  }
  static bool Press(const std::string& name) {
    std::optional<Vec2> place;
    const bool there = Until([&] {
      const auto last = std::exchange(place, UIEvents::PlaceOf(SceneObject::Find(name)));
      return place && place == last;
    });
    if (there) Tap(*place);
    return there;
  }

  // What he would touch now.
  static std::optional<Vec2> Wish() {
    if (const auto story = SceneObject::FindComponent<StoryUI>(); story && story->object().active()) {
      return UIEvents::PlaceOf(story->object().FindChild("Button - OnClick"));
    }
    const auto overlay = TeachingUI::instance;
    if (const auto step = overlay ? overlay->shown() : nullptr) return step->Place();
    // Prizes and faces are looked at, and then away they go.
    const auto chest = SceneObject::FindComponent<ChestUIManager>();
    const auto face = SceneObject::FindComponent<CharAnimManager>();
    if ((chest && chest->object().active()) || (face && face->object().active())) return Vec2(640, 600);
    for (const char* onward : {"objButtonCommit", "Button - OnClickCommit_FirstClearReward", "Button - OnClick_Hide"}) {
      if (const auto place = UIEvents::PlaceOf(SceneObject::Find(onward))) return place;
    }
    const auto fight = StageCharSystem::instance;
    if (!fight || !fight->IsGamePlaying()) return std::nullopt;
    const auto enemy = fight->GetNearestEnemy(9999);
    if (!enemy) return std::nullopt;
    const Vec3 place = StageCameraSystem::instance->m_3D_Camera->ToScreen(enemy->position() + Vec3(0, 0.5f, 0));
    return glm::clamp(Vec2(place), Vec2(300, 200), Vec2(980, 500));  // who is out of sight is walked to
  }

  peer::Server server;
};

TEST_F(FirstHour, DISABLED_LeadsThroughTheLessonsByTheirHolesAlone) {
  for (const char* button : {"Button - HideNewsUI 2", "0-uk", "objFirstLogin/Door/Button - OnClick_Login",
                             "Button - OnClick_RandomName", "Button - OnClick_ApplyUserName"}) {
    ASSERT_TRUE(Press(button)) << button;
  }
  std::string last;
  double due = 0;
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(400);
  while (!TeachingManager::IsTeached(TeachingDef::FINISH) && std::chrono::steady_clock::now() < end) {
    Web::Wait(0.2);
    Frame::Run(1 / 60.0f);
    const std::string step = Join(".", TeachingManager::GetCurTeachingId(), TeachingManager::GetCurTeachingSubId());
    if (step != last) std::printf("%.0f %s  (%s)\n", Time::now, (last = step).c_str(), Scenes::Active().c_str());
    if (Time::real_now < due) continue;
    if (static double said = 0; Time::now > said + 5) {
      said = Time::now;
      const auto overlay = TeachingUI::instance;
      const auto fight = StageCharSystem::instance;
      std::printf("%.0f shown %d playing %d enemies %zu players %zu pause %d scene %s\n", Time::now, overlay && overlay->shown(), fight && fight->IsGamePlaying(), fight ? fight->m_EnemiesOnStage.size() : 0, fight ? fight->m_PlayersOnStage.size() : 0, GameGlobalVariables::m_bGamePause, Scenes::Active().c_str());
    }
    if (const auto place = Wish()) {
      if (Time::now > 60) std::printf("tap %.0f %.0f\n", place->x, place->y);
      Tap(*place);
      due = Time::real_now + 0.7;
    }
  }
  EXPECT_TRUE(TeachingManager::IsTeached(TeachingDef::FINISH)) << last;
}

}  // namespace
