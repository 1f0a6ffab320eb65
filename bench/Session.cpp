#include "bench/Session.h"

#include <unistd.h>

#include "bench/ProcessorTime.h"
#include "bench/Samples.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/device/Web.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkSystem_login.h"
#include "tests/net/MakeNetwork.h"

double TimeFrame() {
  const double begin = ProcessorTime();
  Frame::Run(1 / 60.0f);
  return ProcessorTime() - begin;
}

peer::Server& Connect() {
  static peer::Server server(0, "full");
  // Later calls end here, so the data system is set up and the session asked for just once.
  if (AppNetworkSystem::Instance) return server;
  GameDataSystem::Initial();
  MakeNetwork(server);
  LongestFrame({AppNetworkSystem::SessionTest});
  return server;
}

double LongestFrame(const std::vector<Ask>& asks) {
  double longest = 0;
  for (const auto& ask : asks) {
    bool told = false;
    ask({AppNetworkSystem::Instance.get(), [&](const auto&, int, const auto&) { told = true; }});
    // Adding a bool counts nothing until the answer is told. After that the frame that told it and
    // two more are measured, as work may follow the answer.
    for (int after = 0; after < 3; after += told) {
      longest = std::max(longest, TimeFrame());
      // Gives other threads time to work. Sleeping takes no processor time, so it would not show
      // in a frame's cost either.
      usleep(1000);
    }
  }
  return longest;
}

static void ExpectLogin() {
  peer::Server& server = Connect();
  for (const auto& [operation, text] : LargeTables()) server.Answer(operation, text);
  server.Answer("GetAccountWareHouseHandler", LargeWarehouse());
}

double LogIn() {
  ExpectLogin();
  GameDataSystem::ClearAll();  // as the login screen does
  using namespace AppNetworkSystem;
  return LongestFrame({GetStaticData_Basic, GetStaticData_Char, GetStaticData_Stage, GetStaticData_CrossArena,
                       GetStaticMsgs, GetAccountData, GetAccountWareHouse});
}

static void PressIfFree(const char* name) {
  const auto place = UIEvents::PlaceOf(SceneObject::Find(name));
  if (!place) return;
  // Each phase gets its own frame, so that the button sees a beginning and then an end.
  for (const auto phase : {TouchPhase::kBegan, TouchPhase::kEnded}) {
    Input::Send({0, *place, phase});
    TimeFrame();
  }
}

void EnterLobby() {
  ExpectLogin();
  GameGlobalVariables::s_lessons = false;
  Device::assume_network = Device::Network::kLocal;
  UIRoot::SetPixels({1280, 720});
  Scenes::make = SceneLoader::Make;
  Scenes::Load("AppSplashUI");
  do {
    // The doors appear at different times, and some perhaps not at all, so each turn tries all
    // three and skips those that have no place.
    for (const char* door : {"Button - HideNewsUI 2", "0-uk", "Button - OnClick_Login"}) PressIfFree(door);
    Web::Wait(0.1);
    TimeFrame();
  } while (!SceneObject::Find("m_LabelNickName") || UIEvents::multi_touch);
  auto& looks = GameDataSystem::own::m_char_settings_dict;
  for (const auto& hero : GameDataSystem::GetWareHouseChars_List()) {  // copies look like their originals
    // A copy's cid is its original's with an ending such as _4, so the first 13 characters find
    // the original's looks. Entries that exist already stay as they are.
    looks.try_emplace(hero->cid, Lookup(looks, hero->cid.substr(0, 13)));
  }
}

void LeaveLobby() {
  for (const auto& root : SceneObject::Roots()) root->Destroy();
  TimeFrame();
}
