#include "bench/Session.h"

#include <unistd.h>

#include "bench/ProcessorTime.h"
#include "bench/Samples.h"
#include "engine/core/Frame.h"
#include "game/data/GameDataSystem.h"
#include "game/net/AppNetworkSystem_login.h"
#include "tests/net/MakeNetwork.h"

double TimeFrame() {
  const double begin = ProcessorTime();
  Frame::Run(1 / 60.0f);
  return ProcessorTime() - begin;
}

peer::Server& Connect() {
  static peer::Server server(0, "full");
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
    for (int after = 0; after < 3; after += told) {
      longest = std::max(longest, TimeFrame());
      usleep(1000);
    }
  }
  return longest;
}

double LogIn() {
  peer::Server& server = Connect();
  for (const auto& [operation, text] : LargeTables()) server.Answer(operation, text);
  server.Answer("GetAccountWareHouseHandler", LargeWarehouse());
  using namespace AppNetworkSystem;
  return LongestFrame({GetStaticData_Basic, GetStaticData_Char, GetStaticData_Stage, GetStaticData_CrossArena,
                       GetStaticMsgs, GetAccountData, GetAccountWareHouse});
}
