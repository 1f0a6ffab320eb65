// Somebody who has never seen the game: all he does is touch what the lessons point at.
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/StageCharSystem.h"
#include "game/net/ServerSetting.h"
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

  peer::Server server;
};

TEST_F(FirstHour, LeadsThroughTheLessonsByTheirHolesAlone) {
  for (const char* button : {"Button - HideNewsUI 2", "0-uk", "objFirstLogin/Door/Button - OnClick_Login",
                             "Button - OnClick_RandomName", "Button - OnClick_ApplyUserName"}) {
    ASSERT_TRUE(Press(button)) << button;
  }
  std::string last;
  std::optional<Vec2> place;
  int rests = 0;
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(400);
  while (!TeachingManager::IsTeached(TeachingDef::FINISH) && std::chrono::steady_clock::now() < end) {
    Web::Wait(0.2);
    Frame::Run(1 / 60.0f);
    const auto overlay = TeachingUI::instance;
    const auto shown = overlay ? overlay->shown() : nullptr;
    const auto now = shown ? shown->Place() : std::nullopt;
    rests = now && now == place ? rests + 1 : 0;
    place = now;
    const std::string step = Join(".", TeachingManager::GetCurTeachingId(), TeachingManager::GetCurTeachingSubId());
    if (step != last) std::printf("%s  (%s)\n", (last = step).c_str(), Scenes::Active().c_str());
    if (rests > 10) {
      std::printf("  tap %.0f %.0f\n", place->x, place->y);
      Tap(*place);
      rests = 0;
    }
  }
  EXPECT_TRUE(TeachingManager::IsTeached(TeachingDef::FINISH)) << last;
}

}  // namespace
