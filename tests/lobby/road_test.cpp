// Players on the whole way from the first scene into the lobby: all they do is touch the screen.
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/AppStartup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/net/ServerSetting.h"
#include "game/ui/MenuManager.h"
#include "peer/Server.h"
#include "tests/app/App.h"

namespace {

class Road : public App {
 protected:
  Road() {
    Device::assume_network = Device::Network::kLocal;
    UIRoot::SetPixels({1280, 720});
    AppStartup::s_lessons = false;
    server.emplace();
    ServerSetting::Get().port = server->port();
    Scenes::Load("AppSplashUI");
  }
  ~Road() override {
    if (const auto menus = MenuManager::instance) menus->Release();
    Run(0.1);
  }

  // Touches a widget as soon as it is there, has come to rest and nothing lies over it.
  static bool Press(const std::string& name) {
    std::optional<Vec2> place;
    const auto can_be_touched = [&] {
      const auto last = std::exchange(place, UIEvents::PlaceOf(SceneObject::Find(name)));
      return place && place == last;
    };
    if (!Until(can_be_touched)) return false;
    for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
      Input::Send({0, *place, phase});
      Frame::Run(1 / 60.0f);
    }
    return true;
  }
  static bool PressAll(const std::vector<std::string>& names) {
    return std::ranges::all_of(names, [](const auto& name) {
      const bool pressed = Press(name);
      EXPECT_TRUE(pressed) << name;
      return pressed;
    });
  }
  static bool InTheLobby() {
    return Until(
        [] { return MenuManager::instance && SceneObject::Find("m_LabelNickName") && !UIEvents::multi_touch; });
  }
  static std::string Text(const char* label) { return SceneObject::Find(label)->GetComponent<UILabel>()->text(); }

  std::optional<peer::Server> server;
};

const std::vector<std::string> kFirstTime{"Button - HideNewsUI 2", "0-uk", "objFirstLogin/Door/Button - OnClick_Login"};

TEST_F(Road, LeadsNewPlayersAndThoseWhoComeAgain) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(PressAll({"Button - OnClick_RandomName", "Button - OnClick_ApplyUserName"}));
  ASSERT_TRUE(InTheLobby());
  const auto name = GameGlobalVariables::account_username;
  EXPECT_FALSE(name.empty());
  EXPECT_EQ(Text("m_LabelNickName"), name);

  ASSERT_TRUE(PressAll({"Button - OnClickOption", "Button - OnClick_GoToLoginMenu", "m_NodeYesNoBox/Button - OnClickConfirm"}));
  ASSERT_TRUE(PressAll({"Button - HideNewsUI 2", "objLoginNotBinding/Door/Button - OnClick_Login"}));
  ASSERT_TRUE(InTheLobby());
  EXPECT_EQ(Text("m_LabelNickName"), name);
}

TEST_F(Road, EndsAtTheDoorWhenTheLoginIsRefused) {
  server->Spoil("HelloWorldHandler", peer::Fault::kRefusal);
  ASSERT_TRUE(PressAll(kFirstTime));
  server->Spoil("GetMultilanguageTable", peer::Fault::kRefusal);
  for (int i = 0; i < 2; ++i) {  // each time one box, and once more
    ASSERT_TRUE(PressAll({"m_NodeNormalBox/Button - OnClickConfirm", "Button - HideNewsUI 2"}));
    ASSERT_TRUE(Press("objFirstLogin/Door/Button - OnClick_Login"));
  }
  EXPECT_TRUE(Press("Button - OnClick_RandomName"));
}

TEST_F(Road, BeginsAnewWhenTheServerIsDown) {
  ASSERT_TRUE(Until([] { return SceneObject::Find("objNews") != nullptr; }));
  server.reset();
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(Press("m_NodeNormalBox/Button - OnClickConfirm"));
  server.emplace();
  ServerSetting::Get().port = server->port();
  ASSERT_TRUE(PressAll({"Button - HideNewsUI 2", "objFirstLogin/Door/Button - OnClick_Login"}));
  EXPECT_TRUE(Press("Button - OnClick_RandomName"));
}

TEST_F(Road, LeadsBackFromTheLobbyWhenTheConnectionIsLost) {
  ASSERT_TRUE(PressAll(kFirstTime));
  ASSERT_TRUE(PressAll({"Button - OnClick_RandomName", "Button - OnClick_ApplyUserName"}));
  ASSERT_TRUE(InTheLobby());
  server.reset();
  ASSERT_TRUE(Press("m_NodeNormalBox/Button - OnClickConfirm"));
  EXPECT_TRUE(Until([] { return Scenes::Active() == "AppLoginUI"; }));
}

}  // namespace
