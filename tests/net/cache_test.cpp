// Answers that are kept on the device.
#include <fstream>

#include "engine/formats/Archive.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/operations/account.h"
#include "peer/GameServer.h"
#include "tests/net/Network.h"

namespace {

class Kept : public Network {
 protected:
  // Asks for the tips; gives the digest that went out.
  std::string Ask() {
    caller.told.clear();
    AppNetworkSystem::GetGameTips(caller.Call());
    Finish();
    return server.requests().back().json["md5"].Text();
  }
  std::size_t Tips() {
    EXPECT_EQ(caller.told.size(), 1u);
    EXPECT_EQ(caller.told[0].code, 0);
    return dynamic_cast<GetGameTipsHandler::Response&>(*caller.told[0].response).game_tips.size();
  }
};

TEST_F(Kept, ServesUntilTheServerHasNewRows) {
  OpenSession();
  EXPECT_EQ(Ask(), "");
  const auto count = Tips();
  EXPECT_GT(count, 0u);
  const std::string file = DataFolder() + "/AppNetwork/GetGameTipsHandler_Request.z";
  EXPECT_EQ(ZipReader::OpenFile(file).Names(), std::vector<std::string>{"GetGameTipsHandler_Request"});

  const auto digest = Ask();
  const auto request = server.requests().back().json;
  server.Visit([&](auto&) {  // while it does nothing else, as both know the same players
    EXPECT_EQ(peer::GameServer("new").Answer("GetGameTipsHandler", request), R"({"err_code":1})");
  });
  EXPECT_EQ(Tips(), count);  // though the server sent none

  AppNetworkSystem::Instance->m_BuildOfflineData = true;
  EXPECT_EQ(Ask(), "");
  EXPECT_EQ(Tips(), count);
  AppNetworkSystem::Instance->m_BuildOfflineData = false;

  std::ofstream(file) << "damaged";
  EXPECT_EQ(Ask(), "");
  EXPECT_EQ(Tips(), count);
  EXPECT_EQ(Ask(), digest);
}

TEST_F(Kept, NeverTakesNothingForCurrentRows) {
  server.Answer("GetGameTipsHandler", R"({"err_code":1})");
  Ask();
  ASSERT_EQ(caller.told.size(), 1u);
  EXPECT_EQ(caller.told[0].code, -9992);

  // What an older client has kept, and this one cannot read: it asks for all of it at once.
  AppNetworkSystem::StorePacketToCache("GetGameTipsHandler_Request", R"({"old_member":1})");
  server.Answer("GetGameTipsHandler", R"({"err_code":1})");
  const auto requests = server.requests().size();
  EXPECT_EQ(Ask(), "");
  EXPECT_EQ(server.requests().size(), requests + 2);
  EXPECT_GT(Tips(), 0u);
  EXPECT_NE(Ask(), "");
}

}  // namespace
