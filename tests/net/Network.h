// The network layer in a scene of its own, with stand-in servers on a free port.
#pragma once

#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "tests/app/App.h"
#include "tests/net/MakeNetwork.h"

class Network : public App {
 protected:
  explicit Network(const std::string& account = "new") : server(0, account) {}
  ~Network() override {
    SceneObject::ClearScene();
    if (const auto network = WebRequestDispatcher::Instance) network->object().Destroy();
  }

  // Whoever asked: what it was told, in order.
  struct Caller : Listener {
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
    MakeNetwork(server);
    GameEventManager::addEventListener(GameEventDef::MESSAGE_BOX_SHOW,
                                       {&caller, [this](GameEvent& event) { boxes.push_back(event); }}, true);
  }
  // A request without what its operation needs, or with something of another kind, is a fault of the client.
  void TearDown() override {
    for (const auto& complaint : server.TakeComplaints()) ADD_FAILURE() << complaint;
  }

  static void Step() { Frame::Run(1 / 60.0f); }
  // Frames until all requests are answered and handled.
  static void Finish() {
    const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    do {
      StepOnline();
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
