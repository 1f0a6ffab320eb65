/*
 * Takes a player through the friends screen by touches, from one tab to the other. A friend is
 * first asked for, his yes fetched and the friend list loaded, since the rows are later counted
 * against m_my_friends. One friend is then deleted through his info window, and a stranger found
 * by chance is asked from the search window.
 */
#include "game/data/GameDataSystem_social.h"
#include "game/net/AppNetworkSystem_social.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Touched.h"

namespace {

using namespace GameDataSystem;

// The small screen of friends, with a page for a guild.
TEST_F(Touched, FindsAFriendAndSaysGoodbyeToAnother) {
  AppNetworkSystem::AskAddFriend("200007");
  Finish();
  Ask("CheckSystemMailScheduleHandler");  // with the next letters he says yes
  Ask("GetAccountFriendsDataHandler");
  Open("FriendTabs", Event::SHOW_COMMUNITY_MENU);
  const auto count = m_my_friends->size();
  ASSERT_GT(count, 0u);
  EXPECT_EQ(Widget("m_gridFriendList")->children().size(), count);
  Press("m_gridFriendList/Sprite - Row");
  ASSERT_TRUE(Shown("m_windowFriendInfo"));
  EXPECT_EQ(Text("m_windowFriendInfo/labelName"), Text("m_gridFriendList/labelName"));
  Press("Button - OnClick_Delete");
  EXPECT_FALSE(Shown("m_windowFriendInfo"));
  EXPECT_EQ(m_my_friends->size(), count - 1);

  Press("Button - OnClick_RandomFriend");
  ASSERT_TRUE(Shown("m_windowSearchSuccessed"));
  Press("Button - OnClick_AddFriend");
  EXPECT_FALSE(Shown("m_windowSearchSuccessed"));
  Press("Tab - Guild");
  EXPECT_TRUE(Shown("m_contents 2"));
  EXPECT_FALSE(Shown("m_contents 1"));
  boxes.clear();
}

}  // namespace
