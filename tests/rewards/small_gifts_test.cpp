// Gifts that are a few things come on a slip, which holds nobody up.
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/rewards/RewardUIManager.h"
#include "tests/peer/Touched.h"

namespace {

// Gives rewards through the same log lines for each test and looks at whether the slip or the
// window brings them. Both belong to the scene that is opened here.
struct SmallGifts : Touched {
  void SetUp() override {
    Touched::SetUp();
    Open("Rewards");
  }
  static void Give(const List<std::string>& logs) {
    // Old logs are dropped first, or gifts given before would be counted with these. The lines are
    // then read and built into rewards before anything is shown.
    GameDataSystem::ResetRewardLogs();
    GameDataSystem::DbLogProcess(logs);
    GameDataSystem::BuildRewardLogs();
    RewardUIManager::Show(RewardUIManager::WINDOW, true);
  }
  static void GiveCoppers() { Give(std::vector<std::string>{"ar+,2,500"}); }
  Callback<> Count() {
    // Each call adds one, so a callback that runs twice is noticed.
    return {&caller, [this] { ++heard; }};
  }
  int heard = 0;
};

TEST_F(SmallGifts, ComeAndGoByThemselves) {
  Listen(&caller, Event::DO_CHECK_TEAM_LEVEL_UP, [this](GameEvent&) { ++heard; });
  GiveCoppers();
  Run(0.5);
  EXPECT_TRUE(Shown("m_slip"));
  EXPECT_FALSE(Shown("nodeWindow"));
  EXPECT_EQ(Text("m_slip/m_labelCount"), "x500");
  EXPECT_EQ(heard, 1) << "it may have brought a level";
  // Nobody has touched anything, so the slip has gone by its own time.
  Run(4);
  EXPECT_FALSE(Shown("m_slip"));
}

TEST_F(SmallGifts, ComeInTheWindowWhenSomebodyWaitsForItsEnd) {
  GiveCoppers();
  Run(0.5);  // the slip of another gift is still there
  // Somebody waits for the end now, so the same small gift has to come in the window, which has to
  // be closed.
  RewardUIManager::RegisterWindowCloseCallback(Count());
  GiveCoppers();
  Run(0.5);
  // Showing the window is not its end, so nothing may be called yet.
  EXPECT_EQ(heard, 0);
  Press("nodeUIShowType 1/Button - OnClose");
  EXPECT_EQ(heard, 1);
  GiveCoppers();
  // Registered after the gift was given but before a frame has run, which is still early enough
  // for the window.
  RewardUIManager::RegisterWindowCloseCallback(Count());  // some think of it afterwards
  Run(0.5);
  Press("nodeUIShowType 1/Button - OnClose");
  // One more and not two: the first callback was used up when its window closed.
  EXPECT_EQ(heard, 2);
}

TEST_F(SmallGifts, AreNotMany) {
  // Four different things are too many for the slip.
  Give(std::vector<std::string>{"ar+,2,500", "ar+,1,5", "ar+,3,5", "ar+,5,5"});
  Run(0.5);
  EXPECT_TRUE(Shown("nodeWindow"));
  EXPECT_FALSE(Shown("m_slip"));
}

}  // namespace
