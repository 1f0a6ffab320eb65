// What the lobby asks by itself, again and again. Nobody has pressed anything, so a refusal is nobody's business.
#include "tests/peer/Played.h"

namespace {

TEST_F(Played, IsNotToldOfRefusalsInTheBackground) {
  for (const char* question :
       {"RefreshMarqueeHandler", "GetSystemMarqueeListHandler", "CheckRewardScheduleHandler", "CheckAccountLatestMail",
        "CheckAccountLatestRevengeMail", "CheckAccountActivityScheduleHandler",
        "CheckAccountActivityRecordsHandler", "CheckGameApHandler", "CheckSpellPointsHandler", "CheckBloodBooksHandler",
        "CheckFreeGoldDrawApHandler", "CheckFreeMoneyDrawApHandler", "GetOnlineRewardDataHandler"}) {
    server.Spoil(question, peer::Fault::kRefusal);
    EXPECT_LT(Ask(question), 0) << question;
    EXPECT_TRUE(std::exchange(boxes, {}).empty()) << question;
  }
}

}  // namespace
