// Players on the whole way from the first scene into the lobby and beyond: all they do is touch the screen.
#pragma once

#include "engine/device/Device.h"
#include "engine/ui/UIRoot.h"
#include "game/app/GameGlobalVariables.h"
#include "game/net/ServerSetting.h"
#include "game/net/WebRequestDispatcher.h"
#include "game/ui/MenuManager.h"
#include "peer/Account.h"
#include "peer/Server.h"
#include "tests/app/App.h"

class Road : public App {
 protected:
  explicit Road(const std::string& account = "new") {
    Device::assume_network = Device::Network::kLocal;
    UIRoot::SetPixels({1280, 720});
    GameGlobalVariables::s_lessons = false;
    server.emplace(0, account);
    server->Visit([](auto& account) { account.chance.seed(1); });
    ServerSetting::Get().port = server->port();
    Scenes::Load("AppSplashUI");
  }
  ~Road() override {
    if (const auto menus = MenuManager::instance) menus->Release();
    Run(0.1);
    if (!server) return;
    Web::Wait(1);  // else it waits for a download that was broken off
    for (const auto& complaint : server->TakeComplaints()) ADD_FAILURE() << complaint;
  }

  // Touches a widget as soon as it is there, has come to rest and nothing lies over it.
  static bool Press(const std::string& name) {
    std::optional<Vec2> place;
    const auto can_be_touched = [&] {
      const auto last = std::exchange(place, UIEvents::PlaceOf(SceneObject::Find(name)));
      return place && place == last && place->x < UIRoot::pixels().x;
    };
    if (!Until(can_be_touched)) return false;
    Tap(*place);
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
  // Until nothing loads any more, and all questions are answered.
  static void Rest() {
    int frames = 0;
    EXPECT_TRUE(Until([&] {
      const auto& requests = WebRequestDispatcher::Instance;
      const bool calm = !Scenes::Busy() && UIEvents::GateIsOpen() && !(requests && requests->Busy());
      frames = calm ? frames + 1 : 0;
      return frames > 20;
    }));
  }
  static inline const std::vector<std::string> kFirstTime{"Button - HideNewsUI 2", "0-uk",
                                                          "objFirstLogin/Door/Button - OnClick_Login"};

  std::optional<peer::Server> server;
};
