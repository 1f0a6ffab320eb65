// Somebody who has never seen the game: he touches what the lessons point at, and strikes whom he sees.
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/AppManager.h"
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

class FirstHour : public App, public testing::WithParamInterface<Vec2> {
 protected:
  FirstHour() {
    Device::assume_network = Device::Network::kLocal;
    UIRoot::SetPixels(GetParam());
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
    for (const char* onward : {"objButtonCommit", "Button - OnClickCommit_FirstClearReward",
                               "Node - Tip/Button - OnClick", "Button - OnClick_SkipLevelUpInfo"}) {
      if (const auto place = UIEvents::PlaceOf(SceneObject::Find(onward))) return place;
    }
    const auto fight = StageCharSystem::instance;
    if (!fight || !fight->IsGamePlaying()) return std::nullopt;
    const auto enemy = fight->GetNearestEnemy(9999);
    if (!enemy) return std::nullopt;
    const Vec3 place = StageCameraSystem::instance->m_3D_Camera->ToScreen(enemy->position() + Vec3(0, 0.5f, 0));
    return glm::clamp(Vec2(place), Vec2(300, 200), Vec2(980, 500));  // who is out of sight is walked to
  }

  // Takes one lesson after the other, until that one is learnt or none is left.
  void Learn(TeachingDef last) {
    std::string step;
    double due = 0, since = 0;
    while (!TeachingManager::IsTeached(last) && TeachingManager::CheckNowShouldBeTeaching() != -1) {
      Web::Wait(0.2);
      Frame::Run(1 / 60.0f);
      const auto now = Join(".", TeachingManager::GetCurTeachingId(), TeachingManager::GetCurTeachingSubId());
      if (std::exchange(step, now) != now) since = Time::real_now;
      ASSERT_LT(Time::real_now, since + 200) << "there is no way on from step " << step;
      if (Time::real_now < due) continue;
      auto place = Wish();
      // Who has looked at a screen for a while goes home.
      if (!place && Time::real_now > due + 3)
        place = UIEvents::PlaceOf(SceneObject::Find("Button - OnClickReturnMain"));
      if (!place) continue;
      Tap(*place);
      due = Time::real_now + 0.7;
    }
  }

  peer::Server server;
};

TEST_P(FirstHour, LeadsThroughAllLessons) {
  for (const char* button : {"Button - HideNewsUI 2", "0-uk", "objFirstLogin/Door/Button - OnClick_Login",
                             "Button - OnClick_RandomName", "Button - OnClick_ApplyUserName"}) {
    ASSERT_TRUE(Press(button)) << button;
  }
  Learn(TeachingDef::ENTER_FOURTH_STAGE);
  ASSERT_FALSE(HasFatalFailure());

  // The game is closed in the middle of a lesson, and goes on with it.
  AppManager::BackToLoginStage();
  for (const char* button : {"Button - HideNewsUI 2", "objLoginNotBinding/Door/Button - OnClick_Login"}) {
    ASSERT_TRUE(Press(button)) << button;
  }
  Learn(TeachingDef::FINISH);
  EXPECT_TRUE(TeachingManager::IsTeached(TeachingDef::FINISH));
  Learn(static_cast<TeachingDef>(0));  // and those that have opened meanwhile
}
INSTANTIATE_TEST_SUITE_P(On, FirstHour, testing::Values(Vec2(1280, 720), Vec2(960, 720)),
                         [](const auto& size) { return size.param.x > 1000 ? "APhone" : "ATablet"; });

}  // namespace
