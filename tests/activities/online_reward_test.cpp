// Rewards for staying online, on their real buttons.
#include "game/activities/GameEventDef_activities.h"
#include "game/activities/OnlineRewardMgr.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameEventDef_data.h"
#include "game/net/GameEventDef_net.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

using namespace GameDataSystem;

namespace {

class OnlineReward : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    Ask("GetOnlineRewardDataHandler");
    // No time passes here, but the game learns the time before the screen opens.
    Wait(0);
    Open("OnlineReward", Event::MAIN_MENU_SHOW);
  }
  // A type that the answer did not bring makes at() throw, so a missing row fails the test and
  // cannot pass for a count of zero.
  static int Received(int type) { return m_account_online_reward_data_dict.at(type)->maxOrder; }
  // The account's clock moves first and the game asks for the time afterwards, or its countdowns
  // would still go by the old one. The run lasts a little over a second, so that a text which
  // changes once a second has changed.
  void Wait(int seconds) {
    Visit([=](auto& account) { account.Pass(seconds); });
    Ask("ServerTimeSyncHandler");
    Run(1.1);
  }
};

TEST_F(OnlineReward, ComesWithTime) {
  EXPECT_EQ(Text("Type_1/labelTime").substr(0, 4), "00:0");
  Press("Type_1/spriteIcon");
  EXPECT_TRUE(Shown("rewardWindowManager"));
  EXPECT_EQ(Text("rewardWindowManager/m_labelCount"), "x2,000");
  // The window lies over the icon, so there is no place left to tap it. Opening the window has not
  // yet taken the reward.
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("Type_1/spriteIcon")));
  EXPECT_EQ(Received(1), 0);
  Wait(120);
  Press("rewardWindowManager/Btn - Confirm");
  EXPECT_EQ(Received(1), 1);
  EXPECT_FALSE(Shown("rewardWindowManager"));

  // The next one waits longer, and can be taken without its window.
  Wait(120);
  EXPECT_NE(Text("Type_1/labelTime").find(':'), std::string::npos);
  // With the 120 seconds above this makes 300 since the first reward. After 120 the label was
  // still counting.
  Wait(180);
  Press("Type_1/spriteIcon");
  EXPECT_EQ(Received(1), 2);
  // The count is fetched anew, which shows that the server has noted both rewards as well.
  Ask("GetOnlineRewardDataHandler");
  EXPECT_EQ(Received(1), 2);
}

TEST_F(OnlineReward, BeginsWithAGiftForTheFirstGold) {
  own::m_account_achievement_values.clear();
  dispatchEvent(Event::REFRESH_ONLINE_REWARD);
  Press("Type_0/spriteIcon");
  Run(0.3);
  EXPECT_TRUE(Shown("firstStoredValueWindow"));
  Press("firstStoredValueWindow/Skill");
  EXPECT_TRUE(Shown("firstStoredValueCharDetail/Skill"));
  EXPECT_FALSE(Shown("firstStoredValueCharDetail/Karma"));
  EXPECT_FALSE(UIEvents::PlaceOf(Widget("firstStoredValueWindow/Btn - Confirm"))) << "its paper lies over that";
  MenuManager::HideShowingMenu();  // the back key
  EXPECT_FALSE(Shown("firstStoredValueCharDetail"));
  EXPECT_TRUE(Shown("firstStoredValueWindow"));
  // No gold has been bought yet, so this press must take nothing.
  Press("firstStoredValueWindow/Btn - Confirm");
  EXPECT_EQ(Received(0), 0);
  Press("firstStoredValueWindow/m_ReturnButton");
  EXPECT_FALSE(Shown("firstStoredValueWindow"));

  Open("MainMenu");  // the purse sees it
  Gain({{"game_gold", 10}});
  dispatchEvent(Event::ON_GAME_AP_UPDATE);
  Widget("MainMenu")->Destroy();
  // The gift depends on this value, so the presses below would tell nothing if it were still zero.
  ASSERT_GT(add_vip_exp(), 0);
  Press("Type_0/spriteIcon");
  Run(0.3);
  Press("firstStoredValueWindow/Btn - Confirm");
  EXPECT_EQ(Received(0), 1);
  EXPECT_FALSE(Shown("Type_0"));
}

}  // namespace
