#include "game/net/operations/session.h"
#include "tests/net/Network.h"

namespace {

TEST_F(Network, OpensASession) {
  OpenSession();
  EXPECT_EQ(AppNetworkSystem::Session_Id, "session1");
  EXPECT_EQ(AppNetworkSystem::CurrentPacketSN(), 2);
}

}  // namespace
