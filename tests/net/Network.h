// The network layer in a scene of its own, with stand-in servers on a free port.
#pragma once

#include <chrono>

#include "engine/device/Web.h"
#include "game/app/GameEventManager.h"
#include "game/net/AppNetworkHandlerManager.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/net/AppSecurity.h"
#include "game/net/ServerSetting.h"
#include "game/net/WebRequestDispatcher.h"
#include "peer/Server.h"
#include "tests/app/App.h"

class Network : public App {
 protected:
  explicit Network(const std::string& account = "new") : server(0, account) {}

  // Whoever asked: what it was told, in order.
  class Caller : public Object {
   public:
    const Type& GetType() const override {
      static const Type type{"Caller"};
      return type;
    }
    struct Told {
      Row<WWWResponse> response;
      int code;
      std::string message;
    };
    std::vector<Told> told;
    _OnResponseCallback Call() { return {this, &Caller::OnResponse}; }
    void OnResponse(const Row<WWWResponse>& JSONobj, int i_error_code, const std::string& str_error_msg) {
      told.push_back({JSONobj, i_error_code, str_error_msg});
    }
  };

  void SetUp() override {
    ServerSetting::Get().port = server.port();
    AppSecurity::Init();
    const auto object = SceneObject::Make("Network");
    object->AddComponent<WebRequestDispatcher>();
    object->AddComponent<WebResponseDispatcher>();
    object->AddComponent<AppNetworkSystem::Facade>();
    object->AddComponent<AppNetworkHandlerManager>();
    auto row = std::make_shared<t_server_list>();
    row->server_ip = "127.0.0.1";
    row->server_port = std::to_string(server.port());
    row->server_web = ServerSetting::Get().web_root;
    AppNetworkSystem::SetupGameServer(row);
    GameEventManager::addEventListener(GameEventDef::MESSAGE_BOX_SHOW,
                                       {&caller, [this](GameEvent& event) { boxes.push_back(event); }}, true);
  }

  static void Step() { Frame::Run(1 / 60.0f); }
  // Frames until all requests are answered and handled.
  static void Finish() {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    do {
      Web::Wait(1);
      Step();
      ASSERT_LT(std::chrono::steady_clock::now(), end);
    } while (WebRequestDispatcher::Instance->Busy() || WebResponseDispatcher::Instance->Busy() ||
             AppNetworkHandlerManager::Instance->Busy());
  }
  void OpenSession() {
    AppNetworkSystem::SessionTest(caller.Call());
    Finish();
    ASSERT_EQ(caller.told.size(), 1u);
    ASSERT_EQ(caller.told[0].code, 0);
    caller.told.clear();
  }

  peer::Server server;
  Caller caller;
  std::vector<GameEvent> boxes;
};
